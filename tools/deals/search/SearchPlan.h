// How the deals of each game type are searched.
#pragma once

#include <string>

#include "search/Tableau.h"

enum class SolitaireType : int;

struct SearchPlan {
    int limit = 100'000;  // positions, before a deal is given up
    SearchWeights weights;
};

const SearchPlan& PlanFor(SolitaireType type);
// All its numbers: the same plan finds the same wins.
std::string Describe(const SearchPlan& plan);
