// The windows of this room.
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"
#include "rewards/windows/collectibles/CollectiblesUiManager.h"
#include "rewards/windows/themes/ThemePreviewUiManager.h"
#include "rewards/windows/themes/ThemesUiManager.h"
#include "ui/windowing/WindowTable.h"
#include "ui/windows/RewardErrorUiManager.h"

std::span<const WindowRow> RewardsWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {SOL_STORIES_END_GAME,                   &SolStoriesEndGameUiManager::Build,         SCENE,      OWN},
        {COLLECTIBLES,                           &CollectiblesUiManager::Build,              UI_AREA,    CLOSES},

        {THEMES,                                 &ThemesUiManager::Build,                    UI_AREA,    CLOSES},
        {THEME_PREVIEW,                          &ThemePreviewUiManager::Build,              UI_AREA,    CLOSES},
        {THEMES_REWARD_AD_NO_INTERNET_END_GAME,  &RewardErrorUiManager::Build,               UI_AREA,    CLOSES},
        {THEMES_REWARD_AD_NO_INTERNET_THEMES,    &RewardErrorUiManager::Build,               UI_AREA,    CLOSES},
        {THEMES_REWARD_CAN_BE_CLAIMED_IN_THEMES, &RewardErrorUiManager::Build,               UI_AREA,    CLOSES},
        {REWARD_AD_WATCH_TILL_END,               &RewardErrorUiManager::Build,               UI_AREA,    CLOSES},
        {REWARD_AD_LOADING,                      &RewardErrorUiManager::Build,               UI_AREA,    OWN},
        // clang-format on
    };
    return rows;
}
