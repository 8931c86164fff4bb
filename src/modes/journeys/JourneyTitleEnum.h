// The names of the journeys; the number of each is its journey id.
#pragma once

enum class JourneyTitleEnum : int {
    WORLD_VOYAGE = 0,
    CANDY_CRUISE = 1,
    DEEP_DIVE = 2,
    POLAR_EXPEDITION = 3,
    ANCIENT_ODDYSSEY = 4,
    TROPICAL_TRIP = 5,
    TAIL_TRAIL = 6,
    SPACE_EXPLORATION = 7,
};
