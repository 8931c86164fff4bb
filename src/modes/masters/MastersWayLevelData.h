// One level of the Masters Way as its window shows it; it is never stored.
#pragma once

#include <algorithm>
#include <array>

#include "core/Constants.h"

enum class SolitaireType : int;

struct MastersWayChallengeData {
    bool IsSolved = false;
    bool IsCurrentGame = false;
};

struct MastersWayLevelData {
    static constexpr int CHALLENGES = Constants::NUMBER_OF_CHALLENGES_IN_MASTERS_WAY_LEVEL;
    static constexpr int CHALLENGES_TO_COMPLETE =
        Constants::NUMBER_OF_SOLVES_TO_UNLOCK_NEXT_MASTERS_WAY_LEVEL;

    auto SolvedCount() const {
        return std::ranges::count(AllChallenges, true, &MastersWayChallengeData::IsSolved);
    }
    bool IsSolved() const { return SolvedCount() >= CHALLENGES_TO_COMPLETE; }
    bool LocksNextLevel() const { return IsBonusLevel && !IsSolved(); }

    ::SolitaireType SolitaireType{};
    int LevelId = 0;                   // from 0
    float LevelDifficultyPercent = 0;  // 0 to 1: the share of players who don't solve it
    bool IsBonusLevel = false;
    bool IsLastLevel = false;
    std::array<MastersWayChallengeData, CHALLENGES> AllChallenges{};
};
