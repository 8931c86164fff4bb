// Moves the game's calendar clock by whole hours, for later runs too.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class TimeMachineDevToolsManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    void Initialize(WindowType windowType) override;

  private:
    void SetOffsetClicked();
    void ClearOffsetClicked();

    Ref<TextInput> _offsetInHoursInput;
    Ref<Text> _message;
};
