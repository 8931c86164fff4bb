// A short message to be closed.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class MessagePopupUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    MessagePopupUiManager(Image& emblem, Text& message, kit::TextButton close);
    void Initialize(WindowType windowType) override;

  private:
    Ref<Image> _emblem;
    Ref<Text> _message;
    kit::TextButton _close;
};
