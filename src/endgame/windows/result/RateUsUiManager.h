// Our own request for a rating. Every way out but its golden button counts as a dismissal.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class RateUsUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Group> canvasGroup;
        Ref<Text> rateUsText;
        kit::TextButton rateUs;
        kit::IconButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit RateUsUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void CloseSelf() override;
    void BackClicked() override { CloseSelf(); }

  private:
    void RateUsClicked();

    View _view;
};
