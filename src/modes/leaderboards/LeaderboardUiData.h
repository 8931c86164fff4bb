// What the leaderboard window shows.
#pragma once

#include "modes/daily/SolvedDailyChallenges.h"
#include "runtime/Standard.h"

enum class HighScoreType : int;
enum class SolitaireType : int;

struct LeaderboardUiData {
    std::string PlayerName;
    ::SolitaireType SolitaireType{};
    HighScoreType StartingCategory{};
    SolvedDailyChallenge DailyChallengeSolvedStats;         // zeros when the player hasn't solved it
    std::optional<std::vector<std::string>> AllHighscores;  // by HighScoreType; none until the reply arrives
    bool WasErrorLoadingLeaderboard = false;
    int MinRank = 1;
    int MaxRank = 0;
};
