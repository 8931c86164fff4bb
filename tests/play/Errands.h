// The way from the table to every window, for a player who doesn't want to wait for chance.
#pragma once

#include "play/World.h"

// Presses the buttons that lead there. Anything that takes weeks of play or a rare accident is staged first.
// Throws CannotDo where this edition, or the progress made so far, has no such way.
void RunErrand(World& world, WindowType window);

// One of the gallery's scenes, in the midst of a life.
void StageScene(World& world, const std::string& scene);

// The seed of a world in which a new player can run that errand.
unsigned SeedForErrand(WindowType window);
