// How many cards move together with so many empty piles and cells.
#pragma once

#include <string>
#include <vector>

struct MovableCardsRow {
    int emptyPiles = 0, emptyCells = 0, movableCards = 0;
};

// Finds the table by the name of its picture. It leaves out numbers of cards that no run reaches.
std::vector<MovableCardsRow> MovableCardsTable(const std::string& name);
