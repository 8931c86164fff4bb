// Tells how hard deals are by how many simulated players, from careless to careful, win them.
#pragma once

#include <vector>

enum class SolitaireType : int;

struct Grades {
    // Pairs of a deal and the percentage of players who won it, the easiest deal first.
    std::vector<int> numbers;
    // The players come in two pools that differ only in their luck. These are the rank correlations between
    // the pools: of the orders that they give, and of their wins alone, where many deals may tie.
    double orderAgreement = 0, winsAgreement = 0;
};

// The result depends neither on the order of the deals nor on the number of threads.
Grades GradeDeals(SolitaireType type, std::vector<int> deals, int threads);
