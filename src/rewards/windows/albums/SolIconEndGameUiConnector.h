// The album icon of the end-of-game screen: a ring that fills in sixths as the story card is uncovered.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class SolIconEndGameUiConnector : public Component {
  public:
    // Makes BUTTON the icon's button. PICTURE is its empty round place, and LIGHT the place of its rays
    // behind the neighbours; the screen writes the CAPTION. BUBBLE_RISE is how far above the icon the screen
    // has room for a message; 0: beside it.
    static SolIconEndGameUiConnector& Build(Object& button, Object& picture, Object& light, Text& caption,
                                            float bubbleRise);

    void Initialize();
    // Presents what the win has brought.
    void ShowSolIcon();
    // Empties the ring and, after a while, fills its first sixth.
    Routine ShowFirstPieceProgressCoroutine();
    void StopHighlightSolIconCoroutine();
    // The icon is grey while the album screen lies over it.
    void EnableSolButton() { SetGrey(false); }
    void DisableSolButton() { SetGrey(true); }
    void IconClicked();

  private:
    Routine ShowRegular();
    Routine ShowIntro();
    void ShowBubble();
    Routine HighlightSolIcon();
    Routine RunGlowAnimation(bool shouldPlaySFX);
    Routine RotateRays();
    Routine FillProgressCircle(float from, float to);
    void SetFill(float amount);
    void SetGrey(bool isGrey);

    Ref<Object> _whole, _solIcon, _emptyBar, _grey, _signGrey;
    Ref<Image> _fillImage, _glowImage, _rays;
    Ref<Group> _cardCompletedSign, _messageBubble;
    Ref<Text> _solIconText;
    Running _presentation, _reminder, _reminderPulse, _rayRotation;
    float _bubbleRise = 0;
    bool _isGrey = false;
};
