// Covers the screen while the game starts, and between the chapters of the first game.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class LoadingUiManager : public Component {
  public:
    static LoadingUiManager& Build(Object& parent);

    void Woken() override;

    // Fades the loading screen out once the game has started.
    Routine FadeoutLoadingCanvasCoroutine();
    void FadeoutAndClose();
    // A curtain while the next chapter is dealt.
    void FadeInOutOnboarding();

    Ref<Object> rectTransform;  // the turning picture
    Ref<Group> canvasGroup;
    Ref<Image> table;

  private:
    Routine Rotate();
    Routine Curtain();

    Running _rotateCoroutine;
};
