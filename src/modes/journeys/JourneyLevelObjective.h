// The goal of a journey level.
#pragma once

#include "modes/journeys/JourneyLevelObjectiveType.h"
#include "runtime/Standard.h"

enum class Rank : int;
enum class Suit : int;

struct JourneyLevelObjective {
    JourneyLevelObjectiveType ObjectiveType = JourneyLevelObjectiveType::NO_TYPE;
    Rank RelevantRank{12};  // the king
    std::vector<Suit> RelevantSuits;
    bool RestrictingMoves = false;
    int MaxMovesAllowed = -1;
    bool RestrictingTime = false;
    float MaxTimeAllowed = -1;  // seconds

    template <class V>
    void Fields(V&& visit) {
        visit("ObjectiveType", ObjectiveType);
        visit("RelevantRank", RelevantRank);
        visit("RelevantSuits", RelevantSuits);
        visit("RestrictingMoves", RestrictingMoves);
        visit("MaxMovesAllowed", MaxMovesAllowed);
        visit("RestrictingTime", RestrictingTime);
        visit("MaxTimeAllowed", MaxTimeAllowed);
    }
};
