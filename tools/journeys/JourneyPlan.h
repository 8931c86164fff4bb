// Which goal, difficulty and kind of limit each level gets, before any deal is looked at.
#pragma once

#include <string>
#include <vector>

#include "Goals.h"

enum class Limit { NONE, MOVES, TIME };

struct LevelOrder {
    std::string id;
    int number = 0;  // no two orders have the same; the deals that are tried follow from it
    Goal goal{};
    int difficulty = 0;
    Limit limit = Limit::NONE;
};

std::vector<LevelOrder> PlanJourney(int set);
std::vector<LevelOrder> PlanSecondChances();
