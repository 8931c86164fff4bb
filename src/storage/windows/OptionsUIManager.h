// The options window.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class OptionsUIManager : public AbstractUiWindow {
  public:
    // The body is empty, so a call leaves every score unchanged.
    void ResetVegasCumulativeScoreConfirmed() {}
};
