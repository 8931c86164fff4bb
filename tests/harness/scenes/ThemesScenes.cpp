// The themes screen and its preview, for a player who is some way up the ladder.
#include "core/Singletons.h"
#include "harness/scenes/Scenes.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"

namespace {

// All but the last three levels reached are claimed; on a complete ladder all are.
std::function<void(TestGame&)> Themes(int level, std::vector<std::string> buttons = {}) {
    return [=](TestGame& game) {
        ThemesRewardsManager& ladder = *Registry().RewardsManager->ThemesRewardsManager;
        const auto climb = [&](int to) {
            to = std::min(to, ladder.MaxRewardNumber);
            ladder.Debug_SetNumberOfWinsAndRecalculateCurrentLevel(
                ladder.GetNumberOfCumulativeWinsForLevel(to));
        };
        climb(level < ladder.MaxRewardNumber ? level - 3 : level);
        ladder.Debug_ClaimAllUnlockedRewards();
        climb(level);
        game.Screen().DisplayThemes(ThemesItemType::BACKGROUND);
        for (const std::string& button : buttons) {
            game.Advance(1, TestGame::LONG_FRAME);
            game.Press(button);
        }
    };
}

// Only day mode leads to a preview: dark mode covers the items, and leaving it asks nothing.
std::function<void(TestGame&)> Preview(std::vector<std::string> buttons) {
    return [=](TestGame& game) {
        OptionsManager& options = *Registry().OptionsManager;
        if (options.DarkMode) options.ChangeOption(OptionType::DARK_MODE);
        Themes(13, buttons)(game);
    };
}

}  // namespace

Showings ThemesScenes() {
    return {
        {"THEMES", Themes(13)},
        {"THEMES_CARD_SETS", Themes(5, {"CardSets"})},
        {"THEMES_CARD_BACKS", Themes(13, {"CardBacks"})},
        {"THEMES_ALL_COLLECTED", Themes(50)},
        {"THEME_PREVIEW", Preview({"Item604"})},
        {"THEME_PREVIEW_FOUR_COLORS", Preview({"CardSets", "Item20"})},
        {"THEME_PREVIEW_DARK_MODE", Preview({"DarkMode"})},
    };
}
