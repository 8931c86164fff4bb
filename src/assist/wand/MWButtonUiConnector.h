// A button of the magic wand with the number of wands that are left.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class MWButtonUiConnector : public Component {
  public:
    void SetCounter(int counter);
    void ResetCounterText();
    // Shows the number with a pop.
    Routine AnimateNumber(int value);
    // Puts the button back into its resting state after an animation was cut short.
    void Rest();

    Ref<Object> rectTransform;
    Ref<Button> button;
    Ref<Group> buttonCanvasGroup;
    Ref<Object> counterRT;
    Ref<Text> counterText;
    Ref<Group> yellowBg;  // behind the button
    Ref<Object> iconRT;
    Ref<Object> counterAdIconGo;  // in place of the number when no wand is left
    Vector2 counterTextPosition;
};
