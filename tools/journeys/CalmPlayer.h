// Stands in for a person: makes the obvious moves, overlooks some, never plans and never undoes. How often it
// wins, and in how many moves, is the measure of a level's difficulty.
#pragma once

#include <vector>

#include "Dice.h"
#include "GoalBoard.h"

struct CalmGame {
    bool isWon = false;
    int moves = 0;
    std::vector<Step> steps;
};

CalmGame PlayCalmly(const GoalBoard& board, Dice& dice);
