// The album page shown after a win.
#pragma once

#include "ui/AbstractUiWindow.h"

class SolStoriesEndGameUiManager : public AbstractUiWindow {
  public:
    void RewardAdClosed() {}
};
