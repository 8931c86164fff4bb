// What the leaderboard window shows.
#pragma once

#include "modes/HighScoreType.h"
#include "runtime/Standard.h"

enum class SolitaireType : int;

struct LeaderboardUiData {
    std::string PlayerName;
    std::string GameName;
    ::SolitaireType SolitaireType{};
    HighScoreType StartingCategory{};
    std::optional<std::vector<std::string>> AllHighscores;  // none until the reply is there
    bool WasErrorLoadingLeaderboard = false;
    int MinRank = 1;
    int MaxRank = 0;
};
