// Tells a new player of Vegas games that few of them can be solved.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class VegasWinRatePopupUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> mostGamesAreUnsolvableText, vegasGoalText;
        Ref<Group> canvasGroup;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit VegasWinRatePopupUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;

  private:
    View _view;
};
