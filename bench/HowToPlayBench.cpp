// Frames in which the rules scroll past with their boards running, drawn without a graphics processor.
#include <benchmark/benchmark.h>

#include <ctime>

#include "DrawnGame.h"
#include "runtime/program/Program.h"
#include "runtime/scene/Scene.h"
#include "runtime/widgets/ScrollView.h"
#include "ui/windowing/WindowType.h"

namespace {

// Once from top to bottom, so that every card is drawn for the first time on the way.
void FrameOfScrollingRules(benchmark::State& state) {
    DrawnGame game(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    game.Start();
    game.Deal(SolitaireType::CLASSIC_FREECELL, 1);
    game.Open(WindowType::TUTORIAL);
    auto& scroll = *game.Program().GetScene().Find("HowToPlay")->GetBelow<runtime::ScrollView>();
    float position = 1;
    std::clock_t slowest = 0;
    for (auto _ : state) {
        scroll.SetNormalizedPosition({0, position -= 1 / static_cast<float>(state.max_iterations)});
        const std::clock_t start = std::clock();
        game.Frame();
        slowest = std::max(slowest, std::clock() - start);
    }
    state.counters["slowest_ms"] = 1000.0 * static_cast<double>(slowest) / CLOCKS_PER_SEC;
}
BENCHMARK(FrameOfScrollingRules)
    ->Args({537, 952})
    ->Args({952, 537})
    ->Args({1074, 1905})
    ->Iterations(200)
    ->Unit(benchmark::kMillisecond);

}  // namespace
