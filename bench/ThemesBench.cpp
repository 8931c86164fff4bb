// The memory in use once every theme has been seen, drawn without a graphics processor.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "DrawnGame.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "ui/hub/UiManager.h"

namespace {

void StartWithEverythingOwned(TestGame& game) {
    game.Start();
    ThemesRewardsManager& ladder = *Registry().RewardsManager->ThemesRewardsManager;
    ladder.Debug_SetNumberOfWinsAndRecalculateCurrentLevel(
        ladder.GetNumberOfCumulativeWinsForLevel(ladder.MaxRewardNumber));
    ladder.Debug_ClaimAllUnlockedRewards();
    game.Settle();
}

// Every item is previewed and set, in a window of the default size. Run it alone: the peak is that of the
// whole process.
void MemoryAfterAllThemes(benchmark::State& state) {
    DrawnGame game(537, 952);
    StartWithEverythingOwned(game);
    // The items that the game starts with come last, since one in use has no preview.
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
