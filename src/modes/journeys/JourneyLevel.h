// One level of a journey: a deal and a goal.
#pragma once

#include "core/SolitaireType.h"
#include "modes/journeys/JourneyLevelObjective.h"

struct JourneyLevel {
    ::SolitaireType SolitaireType = ::SolitaireType::KLONDIKE_1_CARD;
    std::string JourneyGeneratorId;
    int LevelNumber = -1;  // from 0
    int LevelDifficulty = -1;
    int SeedNumber = -1;
    bool IsFromHash = false;  // the board is described by HashString
    std::string HashString;
    JourneyLevelObjective Objective;
    bool KingNotTheHighestRank = false;  // the deck ends at HighestRank
    Rank HighestRank{12};
    bool DealFacingFront = false;

    template <class V>
    void Fields(V&& visit) {
        visit("SolitaireType", SolitaireType);
        visit("JourneyGeneratorId", JourneyGeneratorId);
        visit("LevelNumber", LevelNumber);
        visit("LevelDifficulty", LevelDifficulty);
        visit("SeedNumber", SeedNumber);
        visit("IsFromHash", IsFromHash);
        visit("HashString", HashString);
        visit("Objective", Objective);
        visit("KingNotTheHighestRank", KingNotTheHighestRank);
        visit("HighestRank", HighestRank);
        visit("DealFacingFront", DealFacingFront);
    }
};
