// A short message to be closed.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class MessagePopupUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    MessagePopupUiManager(Text& message, Text& closeButtonText);
    void Initialize(WindowType windowType) override;

  private:
    Ref<Text> message, closeButtonText;
};
