// How long the wand takes to examine all its candidates, over 100 positions from the middle of a game.
#include <benchmark/benchmark.h>

#include "assist/wand/WandFamily.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/base/Chance.h"
#include "search/Replay.h"

namespace {

// Random taps on cards lead into the middle of a game.
std::shared_ptr<BaseGameController> MiddleOfGame(SolitaireType type, int number) {
    auto game = Deal(type, number);
    for (int taps = 0; taps < 150; ++taps) {
        const std::vector<Card*> cards = game->GetAllDraggableCards();
        if (cards.empty() || game->GameState != SolitaireGameState::DURING_GAME) break;
        game->CardClicked(cards[static_cast<size_t>(Chance::Integer(0, static_cast<int>(cards.size())))]);
        game->FinishPending();
    }
    return game;
}

void WandSearch(benchmark::State& state) {
    std::vector<double> times;
    for (auto _ : state) {
        state.PauseTiming();
        const auto game =
            MiddleOfGame(static_cast<SolitaireType>(state.range(0)), static_cast<int>(times.size()) + 1);
        state.ResumeTiming();
        const auto start = std::chrono::steady_clock::now();
        const auto family = WandFamily::Of(*game);
        benchmark::DoNotOptimize(
            family->PrepareSearch(family->GetPossibleMagicWandMoves())(std::numeric_limits<int>::max()));
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::ranges::sort(times);
    state.counters["ms_99th"] = times[98];
    state.counters["ms_slowest"] = times.back();
}

}  // namespace

// Klondike, Double Klondike, Spider with one and four suits, FreeCell, Yukon, Forty Thieves.
BENCHMARK(WandSearch)
    ->ArgsProduct({{1, 3, 6, 8, 11, 15, 17}})
    ->Iterations(100)
    ->Unit(benchmark::kMillisecond);
