// Stands in for a window that is not built yet: a panel with its title.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class EmptyWindow : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    EmptyWindow(Text* title, Text* closeButtonText);
    void Initialize(WindowType windowType) override;
    void BackClicked() override { CloseSelf(); }

  private:
    Ref<Text> _title, _closeButtonText;
};
