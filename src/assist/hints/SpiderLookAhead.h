// Plays a few moves ahead on a copy of the piles, to find a move between suits that leads somewhere.
#pragma once

#include "assist/hints/HintData.h"
#include "engine/cards/SimulationCard.h"

class Pile;

class SpiderLookAhead {
  public:
    explicit SpiderLookAhead(const std::vector<Pile*>& piles);

    // The first hint after which, within DESIREDDEPTH more moves, a run joins its suit, a pile becomes empty
    // or a card turns up. Null if there is none.
    const HintData* GetHintWithSuitOrderingMoveDownTheLine(
        int desiredDepth, const std::vector<std::shared_ptr<HintData>>& hints);

  private:
    using SimulatedPile = std::vector<SimulationCard>;

    bool SpiderGoodMoveExistsAfterHintRecursion(unsigned affectedPiles, int depth, int desiredDepth);
    // Length of the run on top.
    static size_t TopRun(const SimulatedPile& pile);
    static void MoveCards(SimulatedPile& from, SimulatedPile& to, size_t amount);

    std::vector<SimulatedPile> _simPiles;
};
