// Looks for misfits in many languages at the price of few games: a change of language rebuilds every open
// window, so a scene or a tour is set up once and then shown in one language after the other.
#pragma once

#include "harness/scenes/Staging.h"
#include "harness/scenes/Tours.h"

// Both take a game from StartStage, and give a line for each misfit and each logged error:
// "GERMAN OPTIONS-portrait: ...". A scene must also open the window whose name it has.
std::vector<std::string> MisfitsOf(const Showing& scene, TestGame& game,
                                   const std::vector<Language>& languages);
std::vector<std::string> MisfitsOf(const Tour& tour, TestGame& game, const std::vector<Language>& languages);
