// How the windows of this room are shown with real data, and their further states.
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "harness/scenes/Scenes.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "modes/leaderboards/LeaderboardUiData.h"
#include "modes/masters/MastersWayManager.h"
#include "modes/windows/masters/MastersWayUIManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr SolitaireType TYPE = SolitaireType::KLONDIKE_1_CARD;

void ShowCalendar(TestGame&) { Registry().DailyChallengeManager->DisplayDailyChallenges(std::nullopt, TYPE); }

void ShowLevels(TestGame&) {
    // Must come before the screen is displayed: it marks the help as seen, so that the levels are
    // shown and not the help.
    Registry().MastersWayManager->HelpScreenWasShown();
    Registry().MastersWayManager->DisplayMastersWayScreen(TYPE, false);
}

void ShowHelp(TestGame& game) {
    ShowLevels(game);
    // Goes through the click handler of the levels screen, which therefore has to be open already.
    Registry().MastersWayUiManager->HelpClicked();
}

void ShowLockedLevel(TestGame& game) {
    ShowLevels(game);
    // Both clicks act on the level shown at the moment, so their order matters, and ShowLevels has
    // to come first.
    Registry().MastersWayUiManager->ChangeLevelClicked(MastersWayManager::NUMBER_OF_ALL_LEVELS);
    Registry().MastersWayUiManager->ChangeLevelClicked(1);
}

void ShowLeaderboardWithoutServer(TestGame& game) {
    // The leaderboard is asked for by Julian day, taken from the game's clock.
    const int today = CorvelCommon::ConvertToJulianDate(CorvelCommon::DateTimeNow());
    Registry().LeaderboardManager->DisplayLeaderboard(HighScoreType::SCORE, {TYPE, today, 0, {}});
    game.Frame();
}

void ShowLeaderboard(TestGame& game) {
    // Lets the game make its own LeaderboardUiData, with the player's name in it. The window is
    // then closed, the data filled in as an answer would do it, and the window opened again.
    ShowLeaderboardWithoutServer(game);
    game.CloseWindows();
    const auto data = game.Screen().LeaderboardUiData;
    // The score of 4310 appears again in the player's row below; the two have to be changed
    // together.
    data->DailyChallengeSolvedStats = {.Score = 4310, .Moves = 104, .Time = 168};
    // A single string holds the whole table, with "~" between the fields and the rows in falling
    // order of score. The player is the fifth of twelve, between 5210 and 4180. Names in several
    // scripts, two of them mixed with digits or Latin letters, try out fonts and writing
    // direction.
    data->AllHighscores = {
        "Ingrid~6480~41~Mateo~5925~12~נועה 12~5925~27~نور Sam 47~5210~8~" + data->PlayerName +
        "~4310~3~Pierre-Louis~4180~19~Anonymous~3995~33~愛子~3870~2~Анна~3640~15~민준~3515~6~"
        "Mei~3390~22~Oliver~3105~9"};
    game.Screen().DisplayLeaderboard(data);
}

}  // namespace

Showings ModesScenes() {
    return {
        {"DAILY_CHALLENGE", ShowCalendar},
        {"LEADERBOARD", ShowLeaderboard},
        {"LEADERBOARD_WITHOUT_SERVER", ShowLeaderboardWithoutServer},
        {"MASTERS_WAY", ShowLevels},
        {"MASTERS_WAY_HELP", ShowHelp},
        {"MASTERS_WAY_LOCKED_LEVEL", ShowLockedLevel},
    };
}
