// The options window.
#pragma once

#include "ui/AbstractUiWindow.h"

class OptionsUIManager : public AbstractUiWindow {
  public:
    void ResetVegasCumulativeScoreConfirmed() {}
};
