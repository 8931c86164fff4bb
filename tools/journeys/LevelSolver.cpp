/*
 * Sets up a journey level as a real game, searches a board model of it for a win, and replays the
 * steps found to confirm them. The level is handed over through the shared JourneysManager, so
 * each deal replaces the current level there. That slot and the one static search serve every
 * call, so calls must not overlap.
 */
#include "LevelSolver.h"

#include "GoalBoard.h"
#include "core/GameStartupData.h"
#include "core/Singletons.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "search/Replay.h"
#include "search/Search.h"

namespace {

constexpr int MOST_POSITIONS = 12'000;
// First a thrifty search, then ever greedier ones.
constexpr int COSTS_OF_MOVE[] = {3, 1, 0};

}  // namespace

std::shared_ptr<BaseGameController> DealLevel(const JourneyLevel& level) {
    Registry().JourneysManager->CurrentJourneyLevel = std::make_shared<JourneyLevel>(level);
    auto game = BaseGameController::Create(level.SolitaireType);
    game->New(*GameStartupData::SetJourneyMode(StartGameOrigin::JOURNEY_MAP, level.SolitaireType, 0,
                                               level.LevelNumber, level.SeedNumber));
    return game;
}

std::optional<std::vector<Step>> SolveLevel(const BaseGameController& game) {
    static Search<GoalBoard> search;  // static, so that its memory is reused
    const JourneyLevelObjective& objective = game.CurrentJourneyLevel()->Objective;
    for (const int cost : COSTS_OF_MOVE) {
        const GoalBoard board(game, cost);
        const SearchResult result = search.Run(board, board.Start(), MOST_POSITIONS);
        // Moves already played count against the limit too.
        int moves = game.InGameStats->Moves;
        // Moving cards adds one move however many go: 2 draws with count 3 make 3 moves, with
        // count 0 only 2.
        for (const Step& step : result.steps) moves += step.draws + (step.count > 0);
        // A win over the limit is dropped and the next cost tried.
        if (result.isWon && (!objective.RestrictingMoves || moves <= objective.MaxMovesAllowed))
            return result.steps;
    }
    return std::nullopt;
}

std::optional<int> ProveLevel(const JourneyLevel& level) {
    const auto game = DealLevel(level);
    if (game->IsJourneyLevelWon() || game->IsJourneyLevelLost()) return std::nullopt;
    const auto steps = SolveLevel(*game);
    if (!steps) return std::nullopt;
    if (!Replay(*game, *steps))
        throw std::logic_error("the game isn't won: level " + level.JourneyGeneratorId);
    // Replay has advanced the game, so this is its own count, not the solver's sum.
    return game->InGameStats->Moves;
}
