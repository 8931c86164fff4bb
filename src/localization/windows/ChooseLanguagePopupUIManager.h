// Offers two or three languages at the start, where the system's language leaves the choice open.
#pragma once

#include "ui/kit/Panels.h"
#include "ui/windowing/AbstractUiWindow.h"

class ChooseLanguagePopupUIManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> header, explanationText;
        Ref<Object> lines;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit ChooseLanguagePopupUIManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void CloseSelf() override;
    void BackClicked() override { CloseSelf(); }

  private:
    void SetTexts();

    View _view;
};
