// The collectibles window with everything collected, drawn without a graphics processor.
#include <benchmark/benchmark.h>

#include <chrono>

#include "DrawnGame.h"
#include "harness/scenes/AlbumScenes.h"
#include "rewards/albums/CollectiblesTabToFocus.h"
#include "runtime/program/Tasks.h"
#include "runtime/widgets/ScrollView.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

namespace {

// The harness waits for the workers before each frame, which the program never does: that time is left out.
double SecondsOnMainThread(const std::function<void()>& work) {
    // Waiting comes before the clock starts, so time spent on pending background work stays out of
    // the figure.
    Workers::WaitForAll();
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void Collectibles(benchmark::State& state) {
    constexpr int FRAMES_OF_A_WAY = 300;
    DrawnGame game(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    game.Start();
    CollectStories(19, 5, 6);
    CollectPostcards({3, 3, 3, 3, 3, 3});
    // Opening is timed once, ahead of the loop: the request together with the first frame that
    // follows it.
    state.counters["opening_ms"] =
        1000 * SecondsOnMainThread([&] {
            game.Screen().DisplayCollectibles(static_cast<int>(CollectiblesTabToFocus::SOL_STORIES));
            game.Frame();
        });
    // Looked up after the window was displayed, because the result is dereferenced at once.
    ScrollView& scroll = *game.Windows().uiAreaRT->Find("Albums")->Get<ScrollView>();
    int frame = 0;
    double slowest = 0;
    for (auto _ : state) {
        // The first frame sets 1/300 and the last 300/300 = 1. FRAMES_OF_A_WAY has to match the
        // number of iterations registered below, or the list stops short or is pushed past 1.
        scroll.SetNormalizedPosition({0, static_cast<float>(++frame) / FRAMES_OF_A_WAY});
        const double seconds = SecondsOnMainThread([&] { game.Frame(); });
        // Needed by UseManualTime: the reported time is this one, without the wait for the
        // workers.
        state.SetIterationTime(seconds);
        slowest = std::max(slowest, seconds);
    }
    state.counters["slowest_ms"] = 1000 * slowest;
}
BENCHMARK(Collectibles)
    ->Args({537, 952})
    ->Args({952, 537})
    ->Args({1074, 1905})
    ->Iterations(300)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
