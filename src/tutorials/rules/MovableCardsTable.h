// How many cards can move together, by the number of empty piles and cells.
#pragma once

#include <vector>

struct MovableCardsRow {
    int emptyPiles = 0, emptyCells = 0, movableCards = 0;
};

// For a game with that many cells. Numbers of cards that no run reaches are left out.
std::vector<MovableCardsRow> MovableCardsTable(int cells);
