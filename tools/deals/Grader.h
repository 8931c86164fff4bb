// Tells how hard deals are by how many simulated players, from careless to careful, win them.
#pragma once

#include <vector>

enum class SolitaireType : int;

struct GradedDeal {
    int number = 0;
    double share = 0;  // of the players who win it

    // As players are told: every deal can be won, and none is won by everybody.
    int Percent() const;
};

struct Grades {
    std::vector<GradedDeal> deals;  // the easiest first
    // The players come in two pools that differ only in their luck: the correlation between the shares that
    // they give.
    double agreement = 0;
};

// The result depends neither on the order of the deals nor on the number of threads.
Grades GradeDeals(SolitaireType type, std::vector<int> deals, int threads);
