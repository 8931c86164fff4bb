// How fast cards fly, for one orientation. Speeds are screen diagonals a second, the rest seconds.
#pragma once

struct MovementSettings {
    float delayAfterClickingCard = 0.05f;  // before a tapped card flies off
};
