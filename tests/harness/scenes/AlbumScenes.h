// A player who has come some way in the story albums and journeys.
#pragma once

#include "harness/scenes/Scenes.h"

// All albums before this one are complete, and the introduction has been seen.
void CollectStories(int album, int card, int pieces, int newStoriesIntroCounter = -1);
// Wins a game and skips to its result.
void WinToResult(TestGame& game);
// The number of badges in each of the first journeys.
void CollectPostcards(const std::vector<int>& badges);
