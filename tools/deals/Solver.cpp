/*
 * Deals a game, copies it into a board and searches that for a win; the win can then be played in
 * the real game as proof. Only dealing and replaying hold the lock, so solvers on several threads
 * search side by side.
 */
#include "Solver.h"

#include <mutex>
#include <optional>
#include <stdexcept>
#include <string>

#include "Replay.h"
#include "core/EnumName.h"
#include "engine/controllers/BaseGameController.h"

namespace {

// The running game is one for the whole program.
std::mutex theGame;

}  // namespace

SearchResult Solver::Solve(SolitaireType type, int deal, const SearchPlan& plan) {
    std::optional<Tableau> tableau;
    std::optional<Peaks> peaks;
    {
        const std::lock_guard lock(theGame);
        const auto game = Deal(type, deal);
        if (game->Rules->MovingCardToFoundationRule == MovingCardToFoundationRule::PAIR_OF_SAME_RANK)
            return {true, 0, 0, {}};
        if (game->Rules->PyramidStructure || game->Rules->GolfSequenceRule != GolfSequenceRule::NOT_RELEVANT)
            peaks.emplace(*game, plan.weights);
        else
            tableau.emplace(*game, plan.weights);
    }
    // The game is gone by now: the search works on the board alone and needs no lock.
    return peaks ? _peaks.Run(*peaks, peaks->Start(), plan.limit)
                 : _tableau.Run(*tableau, tableau->Start(), plan.limit);
}

SearchResult Solver::SolveAndReplay(SolitaireType type, int deal) {
    SearchResult result = Solve(type, deal);
    if (!result.isWon) return result;
    const std::lock_guard lock(theGame);
    const auto game = Deal(type, deal);
    // A win without steps comes from the early return for pairs of the same rank, which has
    // nothing to replay.
    if (!(result.steps.empty() ? WinByLooking(*game) : Replay(*game, result.steps)))
        throw std::logic_error("the game isn't won: " + EnumName(type) + ", deal " + std::to_string(deal));
    return result;
}
