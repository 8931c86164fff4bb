// What the end of a won game shows about the daily challenges of its day. Ids count from 0.
#pragma once

#include <array>

#include "modes/daily/DailyChallengeData.h"

struct DailyChallengesEndGameUiData {
    bool AllThreeChallengesSolved = false;
    int ChallengeId = -1;      // just won
    int NextChallengeId = -1;  // the next of this day; -1 for none
    std::array<bool, CHALLENGES_A_DAY> SolvedChallenges{};
};
