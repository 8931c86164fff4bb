#include "ui/windowing/WindowTable.h"

#include "endgame/windows/EndGameUIManager.h"
#include "ui/windowing/EmptyWindow.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windows/LoadGamePopupUiManager.h"
#include "ui/windows/MenuUiManager.h"
#include "ui/windows/MessagePopupUiManager.h"
#include "ui/windows/MoreGamesUIManager.h"
#include "ui/windows/NewGameUIManager.h"
#include "ui/windows/NumberedGameIdUiManager.h"
#include "ui/windows/QuestionPopupUiManager.h"
#include "ui/windows/RewardErrorUiManager.h"
#include "ui/windows/StreakWillBeLostPopupUiManager.h"
#include "ui/windows/VegasWinRatePopupUiManager.h"

// A window that has been built stands here with its own function instead of EMPTY.
std::span<const WindowRow> WindowTable() {
    using enum WindowType;
    using enum WindowPlace;
    constexpr auto EMPTY = &EmptyWindow::Build;
    constexpr auto QUESTION = &QuestionPopupUiManager::Build;
    constexpr auto MESSAGE = &MessagePopupUiManager::Build;
    constexpr auto REWARD = &RewardErrorUiManager::Build;
    constexpr auto QUITS = WindowBackBehaviour::QUIT_APP;
    constexpr auto CLOSES = WindowBackBehaviour::CLOSE_WINDOW;
    constexpr auto OWN = WindowBackBehaviour::WINDOW_SPECIFIC_BACK_BEHAVIOUR;
    constexpr bool KEEPS_TIME_RUNNING = false;
    static const WindowRow rows[] = {
        // clang-format off
        {IN_GAME,                                        &GameCanvasUIManager::Build,                  SCENE,      QUITS},
        {END_GAME,                                       &EndGameUIManager::Build,                     SCENE,      QUITS},
        {SOL_STORIES_END_GAME,                           EMPTY,                                        SCENE,      OWN},

        {OPTIONS,                                        EMPTY,                                        UI_AREA,    CLOSES},
        {DAILY_CHALLENGE,                                EMPTY,                                        UI_AREA,    CLOSES},
        {STATISTICS,                                     EMPTY,                                        UI_AREA,    CLOSES},
        {LEADERBOARD,                                    EMPTY,                                        UI_AREA,    CLOSES},
        {NEW_GAME,                                       &NewGameUIManager::Build,                     UI_AREA,    OWN},
        {MORE_GAMES,                                     &MoreGamesUIManager::Build,                   UI_AREA,    CLOSES},
        {LANGUAGES,                                      EMPTY,                                        TOP_WINDOW, CLOSES},
        {CHOOSE_SERBIAN_OR_CROATIAN,                     EMPTY,                                        UI_AREA,    OWN},
        {RATE_US,                                        EMPTY,                                        UI_AREA,    OWN},
        {ACHIEVEMENTS,                                   EMPTY,                                        UI_AREA,    CLOSES},
        {RESET_ACHIEVEMENTS,                             QUESTION,                                     TOP_WINDOW, CLOSES},
        {STATISTICS_OPTIONS,                             EMPTY,                                        TOP_WINDOW, CLOSES},
        {RESET_STATS_FOR_GAME,                           QUESTION,                                     TOP_WINDOW, CLOSES},
        {RESET_STATS_FOR_ALL_GAMES,                      QUESTION,                                     TOP_WINDOW, CLOSES},
        {TUTORIAL,                                       EMPTY,                                        UI_AREA,    CLOSES},
        {NUMBERED_GAME_FROM_OPTIONS,                     &NumberedGameIdUiManager::BuildFromOptions,   TOP_WINDOW, CLOSES},
        {INVALID_NUMBERED_GAME,                          MESSAGE,                                      TOP_WINDOW, CLOSES},
        {GENERAL_INTERNAL_ERROR,                         MESSAGE,                                      TOP_WINDOW, CLOSES},
        {SHOULD_OPEN_CLASSIC_CHALLENGES_INSTEAD_VEGAS,   QUESTION,                                     TOP_WINDOW, CLOSES},
        {SHOULD_OPEN_CLASSIC_MASTERS_WAY_INSTEAD_VEGAS,  QUESTION,                                     TOP_WINDOW, CLOSES},
        {THIRD_CHALLENGE_LOCKED_POPUP,                   MESSAGE,                                      TOP_WINDOW, CLOSES},
        {THEMES,                                         EMPTY,                                        UI_AREA,    CLOSES},
        {PRIVACY_POLICY,                                 EMPTY,                                        TOP_WINDOW, CLOSES},
        {FEEDBACK,                                       EMPTY,                                        TOP_WINDOW, CLOSES},
        {CHANGE_PLAYER_NAME_FROM_OPTION,                 EMPTY,                                        TOP_WINDOW, CLOSES},
        {CHANGE_PLAYER_NAME_AFTER_END_GAME,              EMPTY,                                        UI_AREA,    CLOSES},
        {SHOULD_RESET_CUMULATIVE_SCORE,                  QUESTION,                                     TOP_WINDOW, CLOSES},
        {MASTERS_WAY,                                    EMPTY,                                        UI_AREA,    CLOSES},
        {MASTERS_WAY_NOT_AVIABLE_FOR_THIS_GAME,          MESSAGE,                                      TOP_WINDOW, CLOSES},
        {IN_GAME_MENU,                                   &MenuUiManager::Build,                        UI_AREA,    OWN},
        {LOAD_GAME_CONFIRMATION,                         &LoadGamePopupUiManager::Build,               UI_AREA,    CLOSES},
        {NO_GAME_TO_LOAD,                                MESSAGE,                                      UI_AREA,    CLOSES},
        {CANT_SAVE_DAILY_CHALLENGE_GAME,                 MESSAGE,                                      UI_AREA,    CLOSES},
        {MASTERS_WAY_HELP,                               EMPTY,                                        TOP_WINDOW, OWN},
        {MASTERS_WAY_LOCKED_LEVEL_EXPLANATION,           MESSAGE,                                      TOP_WINDOW, CLOSES},
        {SHOULD_QUIT_APP,                                QUESTION,                                     UI_AREA,    CLOSES},
        {MOST_VEGAS_GAMES_UNSOLVABLE,                    &VegasWinRatePopupUiManager::Build,           UI_AREA,    CLOSES},
        {ONBOARDING,                                     EMPTY,                                        UI_AREA,    OWN, KEEPS_TIME_RUNNING},
        {CANT_SAVE_DURING_THIS_GAME,                     MESSAGE,                                      UI_AREA,    CLOSES},
        {NUMBERED_GAME_FROM_END_GAME,                    &NumberedGameIdUiManager::BuildFromEndGame,   UI_AREA,    CLOSES},
        {DEVICE_MIGRATION,                               EMPTY,                                        TOP_WINDOW, CLOSES},
        {REPORT_AN_AD,                                   EMPTY,                                        TOP_WINDOW, CLOSES},
        {STREAK_WILL_BE_LOST_POPUP,                      &StreakWillBeLostPopupUiManager::Build,       UI_AREA,    CLOSES},
        {UPDATE_STREAK,                                  EMPTY,                                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS,                                      EMPTY,                                        TOP_WINDOW, CLOSES},
        {FREECELL_EXPLANATION,                           EMPTY,                                        UI_AREA,    CLOSES},
        {JOURNEY_MAP,                                    EMPTY,                                        UI_AREA,    OWN},
        {JOURNEY_LEVEL_LOSS,                             EMPTY,                                        UI_AREA,    CLOSES},
        {NEXT_JOURNEY_AVAILABLE_IN,                      EMPTY,                                        UI_AREA,    CLOSES},
        {JOURNEY_OBJECTIVE_EXPLANATION,                  EMPTY,                                        UI_AREA,    CLOSES},
        {MORE_JOURNEYS_SOON,                             EMPTY,                                        UI_AREA,    CLOSES},
        {SHOULD_OPEN_KLONDIKE_JOURNEY,                   QUESTION,                                     UI_AREA,    CLOSES},
        {CANT_SAVE_DURING_JOURNEY,                       MESSAGE,                                      UI_AREA,    CLOSES},
        {CANT_SAVE_FINISHED_GAME,                        MESSAGE,                                      UI_AREA,    CLOSES},
        {PREVIOUS_JOURNEY_IS_OVER,                       EMPTY,                                        UI_AREA,    CLOSES},
        {THEMES_REWARD_UNLOCKED_FROM_END_GAME,           EMPTY,                                        UI_AREA,    OWN},
        {THEMES_REWARD_AD_NO_INTERNET_END_GAME,          REWARD,                                       UI_AREA,    CLOSES},
        {THEMES_REWARD_AD_NO_INTERNET_THEMES,            REWARD,                                       UI_AREA,    CLOSES},
        {REWARD_AD_WATCH_TILL_END,                       REWARD,                                       UI_AREA,    CLOSES},
        {REWARD_AD_LOADING,                              REWARD,                                       UI_AREA,    OWN},
        {THEMES_REWARD_CAN_BE_CLAIMED_IN_THEMES,         REWARD,                                       UI_AREA,    CLOSES},
        {GENERAL_NO_INTERNET,                            MESSAGE,                                      TOP_WINDOW, CLOSES},
        {THEME_PREVIEW,                                  EMPTY,                                        UI_AREA,    CLOSES},
        {COLLECTIBLES,                                   EMPTY,                                        UI_AREA,    CLOSES},
        {SHOULD_QUIT_ONBOARDING,                         QUESTION,                                     UI_AREA,    CLOSES},
        {DEV_TOOLS_THRASK,                               EMPTY,                                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_MONETIZATION,                         EMPTY,                                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_TIME_MACHINE,                         EMPTY,                                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_INFO,                                 EMPTY,                                        TOP_WINDOW, CLOSES},
        {DEV_TOOLS_AD_HISTORY,                           EMPTY,                                        TOP_WINDOW, CLOSES},
        {CHOOSE_ENGLISH_OR_RUSSIAN,                      EMPTY,                                        UI_AREA,    OWN},
        {NEW_GAME_IN_JOURNEYS,                           &NewGameUIManager::Build,                     TOP_WINDOW, OWN},
        {WELCOME_SCREEN,                                 EMPTY,                                        UI_AREA,    OWN},
        {ZOOM,                                           EMPTY,                                        UI_AREA,    OWN},
        {USER_INTERFACE_TUTORIAL,                        EMPTY,                                        UI_AREA,    CLOSES},
        {USER_INTERFACE_NEW_FEATURES_V176,               EMPTY,                                        UI_AREA,    CLOSES},
        {MAGIC_WAND_REFILL_COOLDOWN,                     EMPTY,                                        UI_AREA,    CLOSES},
        // clang-format on
    };
    return rows;
}

bool IsWindowBuilt(WindowType windowType) {
    const auto rows = WindowTable();
    const auto row = std::find_if(rows.begin(), rows.end(),
                                  [&](const WindowRow& row) { return row.WindowType == windowType; });
    return row != rows.end() && row->Template != &EmptyWindow::Build;
}
