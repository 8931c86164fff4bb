// How the windows of this room are shown with real data, and their further states.
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/EndGameUiData.h"
#include "endgame/statistics/StatisticsManager.h"
#include "harness/scenes/Scenes.h"
#include "modes/daily/DailyChallengesEndGameUiData.h"
#include "modes/masters/MastersWayEndGameUiData.h"
#include "rewards/themes/ThemesRewardsEndGameUiData.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr double RESULT = 7;  // seconds from the opening of the end-of-game screen

// A plain win, to which CHANGE may add, SECONDS after its screen has opened.
void ShowWin(TestGame& game, double seconds, void (*change)(EndGameUiData&) = nullptr) {
    // The win goes through the game's own path, so the end-of-game screen is open and its
    // EndGameUiData filled before anything is changed here.
    game.WinGames(SolitaireType::KLONDIKE_1_CARD);
    EndGameUiData& data = *game.Screen().EndGameUiData;
    // These three resets come before CHANGE, so that the picture holds no level progress, request
    // for a review or notification that CHANGE has not put there itself.
    data.LevelsEndGameUiData = nullptr;
    data.ReviewPopupType = ReviewPopupType::DONT_SHOW;
    data.Notifications.clear();
    if (change) change(data);
    // The open screen was built from the data of the plain win, so it has to be built again before
    // the time runs.
    game.Windows().RebuildOpenWindows();
    game.Advance(seconds, TestGame::LONG_FRAME);
}

// Differs from UnlockReward in three places: the second flag is false, the last number is 14 and
// not 20, and no item is handed over.
void ShowProgress(EndGameUiData& data) {
    data.LevelsEndGameUiData = std::make_shared<ThemesRewardsEndGameUiData>(
        ThemesRewardsEndGameUiData{true, false, 12, 13, 20, 14, nullptr});
}

// The same item goes to two places: to the UI manager for the preview, and into the data of the
// screen. Both are set before ShowWin rebuilds the windows.
void UnlockReward(EndGameUiData& data) {
    const ThemesItemSetup fronts{19, ThemesItemType::CARD_FRONT, ThemesItemMode::REWARD, false};
    const auto item = std::make_shared<ThemesItemUiData>(13, ThemesRewardState::UNLOCKED, fronts);
    Registry().UIManager->SetThemesItemPreviewUiDataForNewLevel(*item);
    data.LevelsEndGameUiData = std::make_shared<ThemesRewardsEndGameUiData>(
        ThemesRewardsEndGameUiData{true, true, 12, 13, 20, 20, item});
}

// The game that ShowWin has won is an ordinary Klondike, so the play mode has to be changed along
// with the data that belongs to it.
void WinDailyChallenge(EndGameUiData& data) {
    data.PlayMode = PlayMode::DAILY_CHALLENGE;
    data.DailyChallengesEndGameUiData =
        std::make_shared<DailyChallengesEndGameUiData>(DailyChallengesEndGameUiData{false, 0, 1});
}

void CompleteDay(EndGameUiData& data) {
    data.PlayMode = PlayMode::DAILY_CHALLENGE;
    data.DailyChallengesEndGameUiData =
        std::make_shared<DailyChallengesEndGameUiData>(DailyChallengesEndGameUiData{true, 2, -1});
}

// The tour "tour-masters-results" starts from this scene and overwrites two fields of this object,
// so the object must exist here.
void CompleteMastersWayLevel(EndGameUiData& data) {
    data.PlayMode = PlayMode::MASTERS_WAY;
    data.MastersWayEndGameUiData = std::make_shared<MastersWayEndGameUiData>(MastersWayEndGameUiData{
        EndGameNotificationType::MASTERS_WAY_LEVEL_COMPLETED, 4, 2, {true, true, true, false}, 0});
}

using enum PlayerPerformanceType;

// The scene outlives this call, so the lambda keeps its own copies of TAB and BUTTONS. The three
// zeros stand where StatisticsAfterWin gives the score, time and moves of a game just won.
std::function<void(TestGame&)> Statistics(PlayerPerformanceType tab, std::vector<std::string> buttons = {}) {
    return [=](TestGame& game) {
        game.Manager().DisplayPlayerStatistics(WindowType::NEW_GAME, tab, 0, 0, 0);
        for (const std::string& button : buttons) {
            // The wait comes before each press, so that the window, or whatever the button before
            // has opened, is there to be pressed.
            game.Advance(0.5, TestGame::LONG_FRAME);
            game.Press(button);
        }
    };
}

// Takes the path of UPDATE_STREAK, then empties the number field and submits what is left. Four
// presses of backspace clear at most four characters, so a longer default would leave a rest.
void RefuseStreak(TestGame& game) {
    Statistics(ALL_TIME_STATS, {"Statistics options", "RestoreStreak"})(game);
    game.Advance(0.5, TestGame::LONG_FRAME);
    game.Press("InputField");
    for (int i = 0; i < 4; ++i) game.PressKey(runtime::Key::BACKSPACE);
    game.Press("Update");
}

void StatisticsAfterWin(TestGame& game) {
    constexpr SolitaireType TYPE = SolitaireType::KLONDIKE_1_CARD;
    game.WinGames(TYPE, 1, 200);
    const auto* record = Registry().StatisticsManager->GetGameStatistics(TYPE);
    // A copy, so it does not depend on what happens to the record's list afterwards. Entry 0 is
    // taken for the game just won; at() throws if nothing was recorded.
    const GamePerformance won = record->_lastGames.savedGamePerformance.at(0);
    game.Manager().DisplayPlayerStatistics(WindowType::END_GAME, BEST_TIME, won.Score, won.Time, won.Moves);
}

}  // namespace

Showings EndgameScenes() {
    // ShowScene lets 3 more seconds pass after a row has run. END_GAME therefore stands 7 + 3 = 10
    // seconds after the rebuild, END_GAME_FLIGHT only 0.5 + 3 = 3.5.
    return {
        {"END_GAME", [](TestGame& game) { ShowWin(game, RESULT); }},
        {"END_GAME_FLIGHT", [](TestGame& game) { ShowWin(game, 0.5, ShowProgress); }},
        {"END_GAME_DAILY_CHALLENGE", [](TestGame& game) { ShowWin(game, RESULT + 2, WinDailyChallenge); }},
        {"END_GAME_DAY_COMPLETED", [](TestGame& game) { ShowWin(game, RESULT + 2, CompleteDay); }},
        {"END_GAME_MASTERS_WAY", [](TestGame& game) { ShowWin(game, RESULT + 2, CompleteMastersWayLevel); }},
        {"THEMES_REWARD_UNLOCKED_FROM_END_GAME", [](TestGame& game) { ShowWin(game, RESULT, UnlockReward); }},

        {"STATISTICS", Statistics(ALL_TIME_STATS)},
        {"STATISTICS_WEEK", Statistics(WEEKLY_STATS)},
        {"STATISTICS_HIGH_SCORES", Statistics(BEST_SCORE)},
        {"STATISTICS_LAST_50", Statistics(LATEST_GAMES)},
        {"STATISTICS_CHOOSER", Statistics(ALL_TIME_STATS, {"GamesDropdown"})},
        {"STATISTICS_AFTER_WIN", StatisticsAfterWin},
        {"STATISTICS_OPTIONS", Statistics(ALL_TIME_STATS, {"Statistics options"})},
        {"UPDATE_STREAK", Statistics(ALL_TIME_STATS, {"Statistics options", "RestoreStreak"})},
        {"UPDATE_STREAK_REFUSED", RefuseStreak},
    };
}
