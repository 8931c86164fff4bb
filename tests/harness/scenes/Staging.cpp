/*
 * Prepares games for the scenes: it plays some weeks of made-up history into a folder, and starts
 * a game on a copy of it. PlayForWeeks launches and stops the same game once for each day, with
 * the calendar set to that day. StartStage then brings a new game to a dealt table in the wanted
 * shape, language and mode, and Stage shows a scene on it. The history depends on the day number
 * alone, so it comes out the same each time.
 */
#include "harness/scenes/Staging.h"

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/files/Preferences.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/screen/LoadingUiManager.h"
#include "ui/windowing/WindowManager.h"

namespace {

using enum SolitaireType;

constexpr SolitaireType FAVOURITE = KLONDIKE_1_CARD;
constexpr SolitaireType OTHERS[] = {SPIDER_SUIT1, CLASSIC_FREECELL, KLONDIKE_3_CARDS, EASY_TRIPEAKS,
                                    CLASSIC_PYRAMID};

// Scenes are shown on this evening; the days of play lie just before it.
const DateTime TONIGHT = DateTime::FromParts(2026, 1, 25, 19);

void StartQuickly(TestGame& game) {
    game.Launch();
    // Waits for the cards to lie still and gives up after 60 seconds of game time.
    if (!game.StepUntil([&] { return game.IsDealt() && !game.IsMoving(); }, 60, TestGame::LONG_FRAME))
        throw CannotDo("no game was dealt");
}

// The next deal makes it a loss.
void PlayAndGiveUp(TestGame& game) {
    game.DealQuickly(GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, FAVOURITE));
    // One tap on the stock makes it a game that was played and not merely dealt.
    game.Tap(game.Game().Stock);
    game.Advance(40, 20);
}

void Win(TestGame& game, GameStartupDataPtr deal, double seconds) {
    game.DealQuickly(std::move(deal));
    game.WinQuickly(seconds);
    // The player is asked for a name before the win is booked.
    game.CloseWindows();
    game.Frame(TestGame::LONG_FRAME);
}

void PlayOneDay(TestGame& game, int day) {
    // Between 150 and 349 seconds, scattered over the days: day 2 gives 150 + 134 = 284, day 3
    // gives 150 + 201 % 200 = 151.
    const double seconds = 150 + day * 67 % 200;
    // Stands before the win, whose deal turns the abandoned game into a loss.
    if (day % 4 == 1) PlayAndGiveUp(game);
    game.WinGames(FAVOURITE, 1, seconds);
    // Even days take the next of the other games: day 0 the first, day 2 the second, day 10 the
    // first again. Day 4 is skipped, so KLONDIKE_3_CARDS first comes on day 14.
    if (day % 2 == 0) game.WinGames(OTHERS[day / 2 % std::ssize(OTHERS)], 1, seconds + 45);
    const int today = CorvelCommon::ConvertToJulianDate(Clock::LocalNow());
    for (int challenge = 0; challenge < (day % 3 == 0 ? 3 : 1); ++challenge)
        Win(game,
            GameStartupData::SetDailyChallenge(StartGameOrigin::DAILY_MENU, FAVOURITE, today, challenge),
            seconds);
    if (day % 3 == 2) {
        // Counts up with every third day: day 2 gives 0, day 5 gives 1, and day 14 gives 4, which
        // is level 1, challenge 0.
        const int solved = day / 3;
        Win(game,
            GameStartupData::SetMastersWayChallenge(StartGameOrigin::MASTERS_WAY, FAVOURITE, solved / 4,
                                                    solved % 4),
            seconds);
    }
}

}  // namespace

void PlayForWeeks(const std::filesystem::path& folder, int days) {
    TestGame game({.folder = folder});
    for (int day = 0; day < days; ++day) {
        if (day % 7 == 4) continue;  // the player skips one day a week
        // With 20 days, day 0 lies 20 days before TONIGHT and day 19 is the day before it.
        game.SetCalendar(TONIGHT.AddDays(day - days));
        StartQuickly(game);
        PlayOneDay(game, day);
        // The day ends with a fresh deal on the table and not with a finished game.
        game.DealQuickly(GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, FAVOURITE));
        game.Stop();
    }
    if (!game.errors.empty()) throw CannotDo("the weeks of play logged: " + game.errors.front());
}

std::unique_ptr<TestGame> StartStage(const Staging& staging, bool isForNewPlayer) {
    TestGame::Setup setup = staging.upright;
    if (!staging.isPortrait) std::swap(setup.width, setup.height);
    auto game = std::make_unique<TestGame>(setup);
    if (!isForNewPlayer) {
        // Has to happen before the launch. The preferences are read again, since the game was
        // created before the files were there.
        std::filesystem::copy(staging.weeksOfPlay, game->folder, std::filesystem::copy_options::recursive);
        Preferences::Reload();
        game->SetCalendar(TONIGHT);
    }
    StartQuickly(*game);
    game->ChooseLanguage(staging.language);
    // ChangeOption turns the option over and does not set it, so this counts on a start in day
    // mode.
    if (staging.isDark) Registry().OptionsManager->ChangeOption(OptionType::DARK_MODE);
    // The loading screen fades frame by frame; meanwhile the notice at the start disappears.
    const Object& loading = game->Windows().loadingCanvasUiManager->GetObject();
    game->StepUntil([&] { return !loading.IsActive(); }, 60, TestGame::LONG_FRAME / 2);
    return game;
}

std::unique_ptr<TestGame> Stage(const Showing& scene, const Staging& staging) {
    auto game = StartStage(staging, scene.isForNewPlayer);
    ShowScene(*game, scene.name);
    return game;
}
