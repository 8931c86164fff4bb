// Lets the player put back a winning streak that was lost by accident.
#pragma once

#include "runtime/widgets/TextInput.h"
#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class UpdateStreakUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Text> title, request, remark, error;
        Ref<TextInput> input;
        kit::TextButton close, update;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit UpdateStreakUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

  private:
    void UpdateClicked();

    View _view;
};
