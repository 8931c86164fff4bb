#include "modes/LeaderboardManager.h"

#include "core/Singletons.h"
#include "core/tables/Dictionaries.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"

LeaderboardManager::LeaderboardManager() { Singletons::Instance()->LeaderboardManager = this; }

bool LeaderboardManager::IsPerformanceHasChanceEnteringLeaderboard(int totalScore,
                                                                   SolitaireType solitaireType) const {
    const auto& row = Dictionaries::GamesDictionary()[solitaireType];
    const InGameStatistics& stats = *Singletons::Instance()->Game->InGameStats;
    return totalScore > row.MinScoreForLeaderboard || stats.Moves < row.MaxMovesForLeaderboard ||
           stats.Timer < row.MaxTimeForLeaderboard;
}

void LeaderboardManager::DisplayLeaderboard() {}

void LeaderboardManager::DisplayLeaderboardForCurrentlyEndedGame(HighScoreType) {}
