// Frames in which the map of a journey scrolls, drawn without a graphics processor.
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <chrono>

#include "core/Singletons.h"
#include "harness/TestGame.h"
#include "modes/windows/journeys/map/JourneyMapUiManager.h"
#include "runtime/draw/canvas/Canvases.h"
#include "runtime/widgets/ScrollView.h"

namespace {

// Up and down the whole path; the first way up also draws the scenery for the first time.
void FrameOfScrollingJourneyMap(benchmark::State& state) {
    constexpr int FRAMES_OF_A_WAY = 150;
    const int width = static_cast<int>(state.range(0)), height = static_cast<int>(state.range(1));
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    const std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window(
        SDL_CreateWindow("map", 0, 0, width, height, 0), SDL_DestroyWindow);
    TestGame game({.width = width, .height = height, .makeCanvas = [&] {
                       return runtime::MakeWindowCanvas(window.get());
                   }});
    game.Start();
    game.Open(WindowType::JOURNEY_MAP);
    ScrollView& scroll = *Singletons::Instance()->JourneyMapUiManager->GetObject().GetBelow<ScrollView>();
    int frame = 0;
    // By the clock on the wall: processor time would count the pictures that are drawn beside the frames.
    std::chrono::duration<double, std::milli> slowest{};
    for (auto _ : state) {
        const int fromTop = std::abs(frame++ % (2 * FRAMES_OF_A_WAY) - FRAMES_OF_A_WAY);
        scroll.SetNormalizedPosition({0, 1 - static_cast<float>(fromTop) / FRAMES_OF_A_WAY});
        const auto start = std::chrono::steady_clock::now();
        game.Frame();
        slowest = std::max<decltype(slowest)>(slowest, std::chrono::steady_clock::now() - start);
    }
    state.counters["slowest_ms"] = slowest.count();
}
BENCHMARK(FrameOfScrollingJourneyMap)
    ->Args({537, 952})
    ->Args({952, 537})
    ->Args({1074, 1905})
    ->Iterations(300)
    ->Unit(benchmark::kMillisecond);

}  // namespace
