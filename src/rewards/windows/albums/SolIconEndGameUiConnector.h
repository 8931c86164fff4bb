// The album icon of the end-of-game screen: a ring that fills in sixths as the story card is uncovered.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class SolIconEndGameUiConnector : public Component {
  public:
    // Makes BUTTON the icon's button. PICTURE is its empty round place; the screen writes the CAPTION.
    static SolIconEndGameUiConnector& Build(Object& button, Object& picture, Text& caption, bool isPortrait);

    void Initialize();
    void ShowSolIcon();
    Routine ShowFirstPieceProgressCoroutine();
    void StopHighlightSolIconCoroutine() {}
    void EnableSolButton();
    void DisableSolButton();
    void IconClicked();

  private:
    Ref<Image> _fillImage;
    Ref<Text> _solIconText;
};
