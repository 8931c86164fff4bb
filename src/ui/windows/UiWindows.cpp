// The windows of this room.
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowTable.h"
#include "ui/windows/LoadGamePopupUiManager.h"
#include "ui/windows/MenuUiManager.h"
#include "ui/windows/MessagePopupUiManager.h"
#include "ui/windows/QuestionPopupUiManager.h"
#include "ui/windows/StreakWillBeLostPopupUiManager.h"
#include "ui/windows/VegasWinRatePopupUiManager.h"
#include "ui/windows/newgame/MoreGamesUIManager.h"
#include "ui/windows/newgame/NewGameUIManager.h"
#include "ui/windows/newgame/NumberedGameIdUiManager.h"

std::span<const WindowRow> UiWindows() {
    using namespace window_rows;
    static const WindowRow rows[] = {
        // clang-format off
        {IN_GAME,                        &GameCanvasUIManager::Build,                SCENE,      QUITS},
        {NEW_GAME,                       &NewGameUIManager::Build,                   UI_AREA,    OWN},
        {MORE_GAMES,                     &MoreGamesUIManager::Build,                 UI_AREA,    CLOSES},
        {NUMBERED_GAME_FROM_OPTIONS,     &NumberedGameIdUiManager::BuildFromOptions, TOP_WINDOW, CLOSES},
        {INVALID_NUMBERED_GAME,          &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {GENERAL_INTERNAL_ERROR,         &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {IN_GAME_MENU,                   &MenuUiManager::Build,                      UI_AREA,    OWN},
        {LOAD_GAME_CONFIRMATION,         &LoadGamePopupUiManager::Build,             UI_AREA,    CLOSES},
        {NO_GAME_TO_LOAD,                &MessagePopupUiManager::Build,              UI_AREA,    CLOSES},
        {CANT_SAVE_DAILY_CHALLENGE_GAME, &MessagePopupUiManager::Build,              UI_AREA,    CLOSES},
        {SHOULD_QUIT_APP,                &QuestionPopupUiManager::Build,             UI_AREA,    CLOSES},
        {MOST_VEGAS_GAMES_UNSOLVABLE,    &VegasWinRatePopupUiManager::Build,         UI_AREA,    CLOSES},
        {CANT_SAVE_DURING_THIS_GAME,     &MessagePopupUiManager::Build,              UI_AREA,    CLOSES},
        {NUMBERED_GAME_FROM_END_GAME,    &NumberedGameIdUiManager::BuildFromEndGame, UI_AREA,    CLOSES},
        {STREAK_WILL_BE_LOST_POPUP,      &StreakWillBeLostPopupUiManager::Build,     UI_AREA,    CLOSES},
        {CANT_SAVE_DURING_JOURNEY,       &MessagePopupUiManager::Build,              UI_AREA,    CLOSES},
        {CANT_SAVE_FINISHED_GAME,        &MessagePopupUiManager::Build,              UI_AREA,    CLOSES},
        {GENERAL_NO_INTERNET,            &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {PROGRESS_CANT_BE_SAVED,         &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {INVITATION_COPIED,              &MessagePopupUiManager::Build,              TOP_WINDOW, CLOSES},
        {NEW_GAME_IN_JOURNEYS,           &NewGameUIManager::Build,                   TOP_WINDOW, OWN},
        // clang-format on
    };
    return rows;
}
