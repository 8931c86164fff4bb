// A player who has come so far in the story albums.
#pragma once

#include "harness/scenes/Scenes.h"

// All albums before this one are complete, and the introduction has been seen.
void CollectStories(int album, int card, int pieces, int newStoriesIntroCounter = -1);
// Wins a game and skips to its result.
void WinToResult(TestGame& game);
// So many badges in each of the first journeys.
void CollectPostcards(const std::vector<int>& badges);
