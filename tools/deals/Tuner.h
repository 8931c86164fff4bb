// Looks for weights with which a type's deals are won in fewer positions.
#pragma once

#include "search/SearchPlan.h"

// Starts at the type's plan, or at random weights when a seed is given, and prints each clearly better plan
// until it is stopped.
void Tune(SolitaireType type, int deals, int seed);
