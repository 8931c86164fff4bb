// Hint searches per second in the middle of a game: one runs after every move.
#include <benchmark/benchmark.h>

#include "assist/hints/BaseHintManager.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "search/Replay.h"

namespace {

void FindHints(benchmark::State& state) {
    const auto type = static_cast<SolitaireType>(state.range(0));
    state.SetLabel(EnumName(type));
    constexpr int DEALS = 20;
    constexpr int STEPS = 30;
    // The games are prepared outside the timed loop: deals 1 to 20, each played for up to 30
    // steps.
    std::vector<std::shared_ptr<BaseGameController>> games;
    for (int deal = 1; deal <= DEALS; ++deal) {
        auto game = Deal(type, deal);
        for (int step = 0; step < STEPS && game->GameState == SolitaireGameState::DURING_GAME; ++step) {
            const auto hint = game->HintManager()->SuggestHints(true);
            // A hinted move is played unless its card comes from the stock. In that case, or
            // without a usable hint, the top card of the stock is clicked, if there is one.
            if (hint && hint->Card && hint->Origin != game->Stock)
                game->MoveCardToContainer(hint->DropZone, hint->Card);
            else if (game->Stock && game->Stock->NotEmpty())
                game->CardClicked(game->Stock->TopCard());
        }
        games.push_back(std::move(game));
    }
    size_t next = 0;
    // Goes round the prepared games without playing on, so iteration 20 searches the game of
    // iteration 0 again.
    for (auto _ : state)
        benchmark::DoNotOptimize(games[next++ % games.size()]->HintManager()->SuggestHints(true));
    state.SetItemsProcessed(state.iterations());
}

// Registers one run for each member of the enumeration, so a new type is measured without a change
// here.
BENCHMARK(FindHints)->Apply([](benchmark::internal::Benchmark* benchmark) {
    for (const SolitaireType type : EnumMembers<SolitaireType>()) benchmark->Arg(static_cast<int>(type));
});

}  // namespace
