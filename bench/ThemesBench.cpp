// Opening and scrolling the themes screen with every item owned, drawn without a graphics processor.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <ctime>

#include "DrawnGame.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "rewards/windows/themes/ThemesUiManager.h"
#include "ui/hub/UiManager.h"

namespace {

void StartWithEverythingOwned(TestGame& game) {
    game.Start();
    ThemesRewardsManager& ladder = *Singletons::Instance()->RewardsManager->ThemesRewardsManager;
    ladder.Debug_SetNumberOfWinsAndRecalculateCurrentLevel(
        ladder.GetNumberOfCumulativeWinsForLevel(ladder.MaxRewardNumber));
    ladder.Debug_ClaimAllUnlockedRewards();
    game.Settle();
}

// The first opening of a run, up to its first frame. The argument is the tab.
void OpeningThemes(benchmark::State& state) {
    DrawnGame game(537, 952);
    StartWithEverythingOwned(game);
    for (auto _ : state) {
        game.Screen().DisplayThemes(static_cast<ThemesItemType>(state.range(0)));
        game.Frame();
    }
}
BENCHMARK(OpeningThemes)->DenseRange(0, 2)->Iterations(1)->Unit(benchmark::kMillisecond);

// From the top to the bottom of a tab that was never seen. The harness waits for the workers in each frame,
// so the processor time is the main thread's share and the real time an upper bound.
void FrameOfScrollingThemes(benchmark::State& state) {
    DrawnGame game(537, 952);
    StartWithEverythingOwned(game);
    game.Screen().DisplayThemes(static_cast<ThemesItemType>(state.range(0)));
    game.Advance(0.5);
    ScrollView& scroll = *Singletons::Instance()->ThemesUiManager->GetObject().GetBelow<ScrollView>();
    const auto threadMilliseconds = [] {
        timespec now{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
        return 1e3 * static_cast<double>(now.tv_sec) + 1e-6 * static_cast<double>(now.tv_nsec);
    };
    float frame = 0;
    double slowest = 0;
    for (auto _ : state) {
        scroll.SetNormalizedPosition({0, 1 - ++frame / static_cast<float>(state.max_iterations)});
        const double start = threadMilliseconds();
        game.Frame();
        slowest = std::max(slowest, threadMilliseconds() - start);
    }
    state.counters["slowest_ms"] = slowest;
}
BENCHMARK(FrameOfScrollingThemes)->DenseRange(0, 2)->Iterations(90)->Unit(benchmark::kMillisecond);

// Every item is previewed and set, in a window of the default size. Run it alone: the peak is that of the
// whole process.
void MemoryAfterAllThemes(benchmark::State& state) {
    DrawnGame game(537, 952);
    StartWithEverythingOwned(game);
    // The items in use at first come last, since one in use has no preview.
    auto items = Constants::THEMES_ITEMS_SETUP;
    std::reverse(items.begin(), items.end());
    for (auto _ : state) {
        for (const ThemesItemSetup& item : items) {
            if (item.IsDarkMode) continue;
            game.Screen().DisplayThemes(item.ItemType);
            for (const std::string& button : {"Item" + std::to_string(item.ItemId), std::string("Set")}) {
                game.Advance(0.75, TestGame::LONG_FRAME);
                game.Press(button);
            }
            game.Advance(0.75, TestGame::LONG_FRAME);
        }
    }
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    state.counters["peak_MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
}
BENCHMARK(MemoryAfterAllThemes)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
