// What must hold on every table at any time, and what must be seen once nothing moves.
#pragma once

#include "harness/TestGame.h"

// The first thing that is wrong; empty when all is well.
std::string FaultOfBoard(const BaseGameController& game);
std::string FaultOfPicture(const BaseGameController& game);
