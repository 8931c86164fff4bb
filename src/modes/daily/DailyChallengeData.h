// One daily challenge as it stood when it was asked for; it is never stored.
#pragma once

#include "core/Constants.h"

enum class SolitaireType : int;

constexpr int CHALLENGES_A_DAY = Constants::NUMBER_OF_DAILY_CHALLENGES_PER_DAY;

enum class ChallengeState : int { LOCKED = 0, UNLOCKED = 1, SOLVED = 2 };

struct DailyChallengeData {
    ::SolitaireType SolitaireType{};
    int ChallengeDate = 0;  // a day number
    int ChallengeId = 0;    // 0 to 2
    ChallengeState State{};
};
