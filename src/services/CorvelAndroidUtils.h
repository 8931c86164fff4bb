// What only the phone's own system can tell or do. Any of it may fail with an exception.
#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

class CorvelAndroidUtils {
  public:
    virtual ~CorvelAndroidUtils() = default;

    virtual int GetDeviceNavigationMode() = 0;  // 2 means gestures
    // Whether the game is one window among others, which doesn't take the whole screen unasked.
    virtual bool IsWindowed() = 0;
    // Where the system ignores its own gestures, in pixels of the game's window.
    virtual void SetGestureExclusionRects(int start, int screenHeight, int screenWidth) = 0;
    virtual void CancelGestureExclusionRects() = 0;
    // The banner's upper left corner: x, y.
    virtual std::vector<int> CalculateBannerDpPosition(int bannerWidthPx, int yPositionInPixelsFromBottom,
                                                       int screenHeight) = 0;
    virtual std::string GetNavigationBarPosition() = 0;  // "top", "right", "bottom", "left" or anything else
    virtual std::vector<int> GetInsetsValues() = 0;      // pixels: top, right, bottom, left

    virtual bool HasSystemFeature(const std::string& name) = 0;
    virtual int GetCurrentModeType() = 0;  // 4 means a television
    // Texts of the build: "DEVICE", "PRODUCT", "MODEL".
    virtual std::string BuildText(const std::string& name) = 0;
    // A text that a service has left in the application's preferences.
    virtual std::string GetSharedPref(const std::string& key) = 0;
    // The version of the helper on the phone that answers all these questions.
    virtual int GetOurVersion() = 0;

    static CorvelAndroidUtils& Current();
    // Null brings back the back end for a computer, which has none of this.
    static void SetCurrent(std::shared_ptr<CorvelAndroidUtils> utils);
};

// A computer has no navigation bar. It answers as a device with gestures, where going back from the table
// asks first.
class DesktopUtils : public CorvelAndroidUtils {
  public:
    int GetDeviceNavigationMode() override { return 2; }
    bool IsWindowed() override { return true; }
    void SetGestureExclusionRects(int, int, int) override {}
    void CancelGestureExclusionRects() override {}
    std::vector<int> CalculateBannerDpPosition(int, int, int) override { return {}; }
    std::string GetNavigationBarPosition() override { return {}; }
    std::vector<int> GetInsetsValues() override;
    bool HasSystemFeature(const std::string&) override { return false; }
    int GetCurrentModeType() override { return 0; }
    std::string BuildText(const std::string&) override { return {}; }
    std::string GetSharedPref(const std::string& key) override;
    int GetOurVersion() override { throw std::runtime_error("a computer has no such helper"); }
};
