// Tells a new player of Vegas games that few of them can be solved.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class VegasWinRatePopupUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> mostGamesAreUnsolvableText, vegasGoalText, closeButtonText;
        Ref<Group> canvasGroup;
        Ref<Button> close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit VegasWinRatePopupUiManager(View view) : _view(std::move(view)) {}
    void Woken() override;
    void Initialize(WindowType windowType) override;

  private:
    View _view;
};
