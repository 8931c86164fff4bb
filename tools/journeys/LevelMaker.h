// Looks for the deal and the limit that make a level as hard as it was ordered.
#pragma once

#include "JourneyPlan.h"
#include "modes/journeys/JourneyLevel.h"

struct MadeLevel {
    JourneyLevel level;
    int solution = 0;     // moves, in the real game
    int calmPercent = 0;  // of the calm player's games that are won within the limit
};

// Throws when no deal will do.
MadeLevel MakeLevel(const LevelOrder& order);
