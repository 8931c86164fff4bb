// The album page shown after a win.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

class SolStoriesEndGameUiManager : public AbstractUiWindow {
  public:
    void RewardAdClosed() {}
    void ShowAddCardToAlbumAnimation() {}
};
