#pragma once

enum class JourneyLevelLossReason : int {
    MOVES = 0,
    TIME = 1,
    FINISHED = 2,  // every card is on the foundations, but the goal was missed
    NONE = 3,
};
