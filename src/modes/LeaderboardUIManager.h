// The leaderboard window.
#pragma once

#include "ui/AbstractUiWindow.h"

enum class LeaderboardFailureReason : int;

class LeaderboardUIManager : public AbstractUiWindow {
  public:
    void CreateOutputOfHighscoresData() {}
    void DisplayLeaderboardLoadFailed(LeaderboardFailureReason) {}
};
