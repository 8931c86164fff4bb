// What is fixed about a journey. Levels count from 0.
#pragma once

#include "runtime/Standard.h"

enum class JourneyBadgeType : int;

// The key levels of a journey. They form stages of three; the third key of a stage earns its badge.
struct JourneyKeys {
    static constexpr int STAGES = 3;
    static constexpr int KEYS_IN_STAGE = 3;

    // The level's index among the keys; -1 for a level without a key.
    int PositionOf(int level) const;
    bool IsKey(int level) const { return PositionOf(level) >= 0; }
    JourneyBadgeType BadgeOf(int level) const;
    int LevelOf(JourneyBadgeType badge) const;
    int KeysUpTo(int solvedLevel) const;
    int BadgesUpTo(int solvedLevel) const { return KeysUpTo(solvedLevel) / KEYS_IN_STAGE; }

    std::vector<int> Levels = {4, 9, 14, 20, 27, 34, 42, 50, 59};
};

struct JourneySetup {
    // All journeys, in the order in which they are played.
    static const std::vector<JourneySetup>& All();
    // Null when no journey has that id.
    static const JourneySetup* Find(int journeyId);

    int JourneyId = 0;
    int JourneyLevelsSet = 0;
    int DurationInSeconds = 7 * 24 * 3600;  // from the first look at its map
    int CooldownAfterInSeconds = 3600;
    JourneyKeys JourneyKeysIndices{};
};
