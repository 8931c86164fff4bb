// The small board that shows the goal of a journey level with that level's own cards.
#pragma once

#include "runtime/Use.h"
#include "tutorials/boards/BoardScript.h"

struct JourneyLevel;

BoardScript JourneyGoalScript(const JourneyLevel& level);
// Fills the area, which must already have its size.
void AddJourneyGoalBoard(Object& area, const JourneyLevel& level);
