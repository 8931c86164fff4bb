// What must hold on every table at any time, and what must be seen once nothing moves.
#pragma once

#include "harness/TestGame.h"

// A place on the screen, as the driver reads it: "537 952".
inline std::string Written(runtime::Vector2 place) {
    return std::to_string(std::lround(place.x)) + " " + std::to_string(std::lround(place.y));
}

// The first thing that is wrong; empty when all is well.
std::string FaultOfBoard(const BaseGameController& game);
std::string FaultOfPicture(const BaseGameController& game);
