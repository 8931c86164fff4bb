// Saved games hold the numbers, -1 for none.
#pragma once

enum class ScoreableAction : int {
    PAIR_TO_FOUNDATION = 0,
    FLIP = 1,  // a card turned without moving
    FULL_SUIT_TO_FOUNDATION = 2,
};
