// Positions per second that the search for winnable deals examines, on one core.
#include <benchmark/benchmark.h>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "search/Solver.h"

namespace {

void SearchDeals(benchmark::State& state) {
    const auto type = static_cast<SolitaireType>(state.range(0));
    state.SetLabel(EnumName(type));
    Solver solver;
    int deal = 0;
    int64_t positions = 0;
    for (auto _ : state) positions += solver.Solve(type, ++deal).positions;
    state.SetItemsProcessed(positions);
}

// A fixed number of deals, since no two take equally long.
BENCHMARK(SearchDeals)
    ->Arg(static_cast<int>(SolitaireType::CLASSIC_FREECELL))
    ->Arg(static_cast<int>(SolitaireType::KLONDIKE_1_CARD))
    ->Arg(static_cast<int>(SolitaireType::KLONDIKE_3_CARDS))
    ->Iterations(200)
    ->Unit(benchmark::kMillisecond);

}  // namespace
