#pragma once

enum class Rank : int {
    ACE = 0,
    TWO = 1,
    THREE = 2,
    FOUR = 3,
    FIVE = 4,
    SIX = 5,
    SEVEN = 6,
    EIGHT = 7,
    NINE = 8,
    TEN = 9,
    JACK = 10,
    QUEEN = 11,
    KING = 12,
};

// How many ranks FIRST lies above SECOND.
constexpr int RankDifference(Rank first, Rank second) {
    return static_cast<int>(first) - static_cast<int>(second);
}
