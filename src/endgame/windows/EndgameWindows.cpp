// The windows of this room.
#include "endgame/windows/achievements/AchievementsUIManager.h"
#include "endgame/windows/result/EndGameThemesLevelUnlockedPopupUiManager.h"
#include "endgame/windows/result/EndGameUIManager.h"
#include "endgame/windows/result/RateUsUiManager.h"
#include "endgame/windows/statistics/StatisticsOptionsPopupUiManager.h"
#include "endgame/windows/statistics/StatisticsUIManager.h"
#include "endgame/windows/statistics/UpdateStreakUiManager.h"
#include "ui/windowing/WindowTable.h"
#include "ui/windows/QuestionPopupUiManager.h"

// Rows go by window type: each pairs one with the static Build function that makes it, and two
// constants say where it is placed and how it is left. A new window of this room needs its row
// here.
std::span<const WindowRow> EndgameWindows() {
    using namespace window_rows;
    // The array is static because the returned span only points at it; a local array would be gone
    // once the function returns. Four rows share QuestionPopupUiManager::Build, which gets no
    // window type among its arguments here, so the type in the row is what sets these questions
    // apart. The columns are aligned by hand, hence the formatter switches.
    static const WindowRow rows[] = {
        // clang-format off
        {END_GAME,                             &EndGameUIManager::Build,                         SCENE,      QUITS},
        {RATE_US,                              &RateUsUiManager::Build,                          UI_AREA,    OWN},
        {THEMES_REWARD_UNLOCKED_FROM_END_GAME, &EndGameThemesLevelUnlockedPopupUiManager::Build, UI_AREA,    OWN},

        {STATISTICS,                           &StatisticsUIManager::Build,                      UI_AREA,    CLOSES},
        {STATISTICS_OPTIONS,                   &StatisticsOptionsPopupUiManager::Build,          TOP_WINDOW, CLOSES},
        {UPDATE_STREAK,                        &UpdateStreakUiManager::Build,                    TOP_WINDOW, CLOSES},
        {RESET_STATS_FOR_GAME,                 &QuestionPopupUiManager::Build,                   TOP_WINDOW, CLOSES},
        {RESET_STATS_FOR_ALL_GAMES,            &QuestionPopupUiManager::Build,                   TOP_WINDOW, CLOSES},
        {SHOULD_RESET_CUMULATIVE_SCORE,        &QuestionPopupUiManager::Build,                   TOP_WINDOW, CLOSES},
        {ACHIEVEMENTS,                         &AchievementsUIManager::Build,                    UI_AREA,    CLOSES},
        {RESET_ACHIEVEMENTS,                   &QuestionPopupUiManager::Build,                   TOP_WINDOW, CLOSES},
        // clang-format on
    };
    // Converts to a span without copying, so callers see the same rows at every call.
    return rows;
}
