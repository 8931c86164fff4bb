// Finds out whether a deal can be won, and how.
#pragma once

#include <variant>

#include "search/Peaks.h"
#include "search/Search.h"
#include "search/SearchPlan.h"
#include "search/Tableau.h"

// One for each thread; the game itself is dealt and replayed by one at a time.
class Solver {
  public:
    SearchResult Solve(SolitaireType type, int deal) { return Solve(type, deal, PlanFor(type)); }
    SearchResult Solve(SolitaireType type, int deal, const SearchPlan& plan);
    // From where the cards of that game lie now. Memory is won without any step.
    SearchResult Solve(const BaseGameController& game, const SearchPlan& plan);
    // Solves it and plays the solution in the real game. Throws when the game disagrees.
    SearchResult SolveAndReplay(SolitaireType type, int deal);

    // A game packed for the search that suits it; Memory needs none.
    using Packed = std::variant<std::monostate, Tableau, Peaks>;
    static Packed Pack(SolitaireType type, int deal, const SearchWeights& weights);

  private:
    static Packed Pack(const BaseGameController& game, const SearchWeights& weights);
    SearchResult Run(const Packed& game, int limit);

    Search<Tableau> _tableau;
    Search<Peaks> _peaks;
};
