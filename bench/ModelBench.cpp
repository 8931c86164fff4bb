// Deals per second, and moves with their undo per second, without a screen.
#include <benchmark/benchmark.h>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "engine/controllers/BaseGameController.h"
#include "search/Replay.h"

namespace {

void DealGame(benchmark::State& state) {
    const auto type = static_cast<SolitaireType>(state.range(0));
    state.SetLabel(EnumName(type));
    int deal = 0;
    // Each iteration takes the next number, 1, 2, 3 and so on, so the figure is an average over
    // different deals.
    for (auto _ : state) benchmark::DoNotOptimize(Deal(type, ++deal));
    state.SetItemsProcessed(state.iterations());
}

// Every legal move of the deal in turn, each taken back at once.
void MoveAndUndo(benchmark::State& state) {
    const auto type = static_cast<SolitaireType>(state.range(0));
    state.SetLabel(EnumName(type));
    auto game = Deal(type, 1);
    // The pairs point into the game, which must live as long as they are used.
    std::vector<std::pair<Card*, BaseSolitaireObject*>> moves;
    for (Card* card : game->GetAllDraggableCards()) {
        for (BaseSolitaireObject* zone : game->GetDropZones(card)) moves.emplace_back(card, zone);
    }
    // Without this the modulo in the loop would divide by zero.
    if (moves.empty()) {
        state.SkipWithError("the deal has no move");
        return;
    }
    size_t next = 0;
    for (auto _ : state) {
        const auto& [card, zone] = moves[next++ % moves.size()];
        game->MoveCardToContainer(zone, card);
        // The undo brings back the position in which the pairs were collected, so the next one can
        // be played as well.
        game->PerformUndo();
    }
    // One item is a move together with its undo.
    state.SetItemsProcessed(state.iterations());
}

void FindMoves(benchmark::State& state) {
    const auto type = static_cast<SolitaireType>(state.range(0));
    state.SetLabel(EnumName(type));
    auto game = Deal(type, 1);
    for (auto _ : state) {
        // The list of draggable cards is built anew each time, so one item is a complete scan of
        // the opening position, not a single card.
        for (Card* card : game->GetAllDraggableCards()) benchmark::DoNotOptimize(game->GetDropZones(card));
    }
    state.SetItemsProcessed(state.iterations());
}

void Types(benchmark::internal::Benchmark* benchmark) {
    using enum SolitaireType;
    for (const SolitaireType type : {KLONDIKE_1_CARD, SPIDER_SUIT4, CLASSIC_FREECELL})
        benchmark->Arg(static_cast<int>(type));
}

BENCHMARK(DealGame)->Apply(Types);
BENCHMARK(MoveAndUndo)->Apply(Types);
BENCHMARK(FindMoves)->Apply(Types);

}  // namespace
