// A small box that slides into sight again and again to point at something.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

enum class WindowType : int;

class SlideboxAnimationUiConnector : public Component {
  public:
    // A gleam across a golden button, up to its round corners. The button must already have its size.
    static SlideboxAnimationUiConnector& AddShine(Object& button, float cornerRadius = 36);

    void RunSlideboxAnimation(bool shouldPlaySound, float delayBeforeStartInSeconds,
                              float delayBetweenCycles);
    void StopSlidebox();

    Ref<Object> maskRT;      // inside which the box is seen
    Ref<Object> slideBoxRT;  // the box
    Vector2 originAnchoredPosition, distanceToMove;
    float transitionDuration = 0.5f;

  private:
    Routine Run(bool shouldPlaySound, float delayBeforeStart, float delayBetweenCycles);
    std::optional<WindowType> _windowWhenOpened;  // no sound is played while another window is on top
};
