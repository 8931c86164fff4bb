/*
 * Deals a game, packs it into the form that its search understands and runs that search. The lock
 * is held only while the real game is dealt, packed or replayed, so threads search side by side.
 */
#include "search/Solver.h"

#include <mutex>
#include <stdexcept>
#include <string>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "engine/controllers/BaseGameController.h"
#include "search/Replay.h"

namespace {

// The program has only one running game, so the threads take turns with it.
std::mutex theGame;

}  // namespace

Solver::Packed Solver::Pack(const BaseGameController& game, const SearchWeights& weights) {
    if (IsWonByLooking(game)) return {};
    // The rules decide, not the type: a pyramid layout or a golf sequence goes to Peaks,
    // everything else to Tableau.
    if (game.Rules->PyramidStructure || game.Rules->GolfSequenceRule != GolfSequenceRule::NOT_RELEVANT)
        return Peaks(game, weights);
    return Tableau(game, weights);
}

Solver::Packed Solver::Pack(SolitaireType type, int deal, const SearchWeights& weights) {
    const std::lock_guard lock(theGame);
    return Pack(*Deal(type, deal), weights);
}

SearchResult Solver::Run(const Packed& game, int limit) {
    if (const auto* peaks = std::get_if<Peaks>(&game)) return _peaks.Run(*peaks, peaks->Start(), limit);
    if (const auto* piles = std::get_if<Tableau>(&game)) return _tableau.Run(*piles, piles->Start(), limit);
    // Neither form is held, so the game was won by looking: no positions, no steps.
    return {true, 0, 0, {}};
}

SearchResult Solver::Solve(const BaseGameController& game, const SearchPlan& plan) {
    return Run(Pack(game, plan.weights), plan.limit);
}

SearchResult Solver::Solve(SolitaireType type, int deal, const SearchPlan& plan) {
    return Run(Pack(type, deal, plan.weights), plan.limit);
}

SearchResult Solver::SolveAndReplay(SolitaireType type, int deal) {
    // This takes and releases the lock itself. Locking before it would block forever, as
    // std::mutex can't be locked twice by one thread.
    SearchResult result = Solve(type, deal);
    if (!result.isWon) return result;
    const std::lock_guard lock(theGame);
    const auto game = Deal(type, deal);
    if (!Replay(*game, result.steps))
        throw std::logic_error("the game isn't won: " + EnumName(type) + ", deal " + std::to_string(deal));
    return result;
}
