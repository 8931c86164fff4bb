// The leaderboard window.
#pragma once

#include "ui/windowing/AbstractUiWindow.h"

enum class LeaderboardFailureReason : int;

class LeaderboardUIManager : public AbstractUiWindow {
  public:
    void CreateOutputOfHighscoresData() {}
    void DisplayLeaderboardLoadFailed(LeaderboardFailureReason) {}
};
