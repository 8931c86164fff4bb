// What the end of a won game shows about the Masters Way.
#pragma once

#include <array>

enum class EndGameNotificationType : int;

struct MastersWayEndGameUiData {
    ::EndGameNotificationType EndGameNotificationType{};
    int LevelId = 0;
    int CurrentChallengeId = 0;  // just won, 0 to 3
    std::array<bool, 4> SolvedChallengesIds{};
    int NumberOfChallengesLeftToUnlockLevel = 0;
};
