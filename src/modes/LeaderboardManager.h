// The leaderboard.
#pragma once

#include "core/SolitaireType.h"
#include "modes/HighScoreType.h"
#include "runtime/Use.h"

class LeaderboardManager : public Referable {
  public:
    LeaderboardManager();

    bool IsPerformanceHasChanceEnteringLeaderboard(int totalScore, SolitaireType solitaireType) const;
    void DisplayLeaderboard();
    void DisplayLeaderboardForCurrentlyEndedGame(HighScoreType highScoreType);
};
