// Explains the Masters Way.
#pragma once

#include "ui/kit/Panels.h"
#include "ui/windowing/AbstractUiWindow.h"

// Holds the parts of the help popup and sends both the close button and the back action through
// the same CloseSelf, so that neither can skip its extra step.
class MastersWayHelpUIManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Group> group;
        Ref<Text> title, help;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    explicit MastersWayHelpUIManager(View view) : _view(std::move(view)) {}

    void Initialize(WindowType) override;
    void CloseSelf() override;
    void BackClicked() override { CloseSelf(); }

  private:
    View _view;
};
