// Counts down to the moment when new wands can be had.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class MWCantRefillNowPopupUiConnector : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> comeBackInMessageText, timerText;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit MWCantRefillNowPopupUiConnector(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;

  private:
    Routine Countdown();

    View _view;
};
