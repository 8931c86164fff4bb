// A question with "yes" and "no". What is asked, and what "yes" does, depends on the kind of window.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class QuestionPopupUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Object> window;
        Ref<Object> body;
        Ref<Image> emblem;
        Ref<Text> question;
        kit::TextButton confirm, cancel;
    };
    static View BuildView(Object& parent);
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit QuestionPopupUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;

  protected:
    View _view;
    std::function<void()> _confirmAction;
};
