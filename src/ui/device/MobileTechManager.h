// Facts about the phone that its system has to be asked for. A question that fails has a neutral answer.
#pragma once

#include "runtime/Use.h"

enum class NavigationBarPosition : int;
enum class ThraskDeviceType : int;

class MobileTechManager : public Referable {
  public:
    MobileTechManager();

    // -1 when it can't be found out.
    int AndroidApiLevel() const { return _androidApiLevel; }
    bool IsDeviceUsingAndroidQGestures() const { return _isDeviceUsingAndroidQGestures; }
    // Finds out whether the device is controlled by gestures.
    void GetIsAndroidQGesturesMode();
    bool ShouldSetAppDefaultToFullScreenOnFirstOpen() const;
    NavigationBarPosition GetNavigationBarPosition() const;
    // The insets of the screen in pixels: top, right, bottom, left.
    std::array<int, 4> GetInsets() const;
    ThraskDeviceType GetMobileDeviceType() const;
    // The banner's upper left corner, in density-independent pixels.
    std::pair<int, int> CalcBannerPosition(int yPositionInPixelsFromBottom, int bannerWidthPx,
                                           int screenHeight) const;

    // The first keeps the system's gestures off cards at the screen's edge while the game fills the screen.
    void SetAndroidQGestureExclusionRectsIfNeeded();
    void CancelAndroidQGestureExclusionRects();
    // Whether the game covers the status bar.
    void SetFullScreen(bool isFullScreen) { _isFullScreen = isFullScreen; }

  private:
    static int GetAndroidApiLevel();

    int _androidApiLevel;
    bool _isDeviceUsingAndroidQGestures = false;
    bool _isFullScreen = false;
};
