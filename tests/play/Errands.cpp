/*
 * Leads a running game to a requested window. A table pairs windows with a preparation, the
 * buttons to press after it and the seed of a suitable world; a window that has no row is staged
 * as the scene of the same name. Running an errand prepares the world, presses the buttons one by
 * one, each as soon as it shows up, and then waits for the window. Whatever can't be done ends in
 * CannotDo, which leaves the caller to decide what that means.
 */
#include "play/Errands.h"

#include "ads/MonetizationManager.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/scenes/Scenes.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"

#include "core/common/Shortcuts.h"
#include "services/sharing/ScriptedSharing.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum WindowType;
using enum SolitaireType;

// These are seeds and not flags, so they can't be combined. The caller has to build its world from
// the seed in the row before the errand is run.
constexpr unsigned PLAIN = 0, WITH_ADS = 6, WITH_SERVERS = 12;
constexpr double LONGEST_WAIT = 20;

using Preparation = std::function<void(World&)>;

// A row may stop after its buttons: it then starts from the table as it is, in the plain world.
struct Errand {
    WindowType window;
    std::vector<std::string> buttons;
    Preparation prepare = nullptr;
    unsigned seed = PLAIN;
};

// Skips what is being shown until the button or the window is there.
void WaitFor(TestGame& game, const std::function<bool()>& isThere, const std::string& name) {
    // The goal is checked before the skip button, so nothing is skipped once the goal is there.
    // StepUntil asks again and again, which gets through several skippable animations in a row.
    const auto look = [&] {
        if (isThere()) return true;
        if (std::ranges::count(game.Buttons(), "TapToSkip")) game.Press("TapToSkip");
        return false;
    };
    if (!game.StepUntil(look, LONGEST_WAIT, TestGame::LONG_FRAME)) throw CannotDo(name + " did not come");
}

// The table itself counts as reached at once, without asking the window manager, so an errand to
// IN_GAME doesn't wait.
void WaitFor(TestGame& game, WindowType window) {
    WaitFor(
        game, [&] { return window == IN_GAME || game.Windows().IsWindowOpen(window); }, EnumName(window));
}

// The wait comes first because a button may belong to a window that the previous press is still
// opening. The half second afterwards lets the game react before the next button is looked for.
void Press(TestGame& game, const std::string& button) {
    WaitFor(
        game, [&] { return std::ranges::count(game.Buttons(), button) > 0; }, button);
    game.Press(button);
    game.Advance(0.5, 0.125);
}

// Called before dealing, so that an edition without the type gives CannotDo instead of a game that
// it doesn't offer.
void Need(SolitaireType type) {
    if (std::ranges::count(AppData::ApplicationParameters->AllGames, type) == 0)
        throw CannotDo("this edition has no " + EnumName(type));
}

// The game is dealt without an ad before it.
void AvoidAd(World& world) {
    // Moving the time of the last interstitial to now makes the pause between ads start afresh.
    // Preparations call this right before they deal or win, since time spent earlier would use up
    // the pause.
    if (world.hasAds) Registry().MonetizationManager->SetTimeOfPreviousInterstitialAdToNow();
}

// --- Preparations

Preparation Dealing(SolitaireType type) {
    // The type is captured by value because the function is kept in the static table, long after
    // this call has returned.
    return [type](World& world) {
        Need(type);
        AvoidAd(world);
        world.game.DealQuickly(GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, type));
    };
}

// The scene's name is copied into the function, as the caller's string may be a temporary, such as
// the one that ErrandTo passes.
Preparation Staging(const std::string& scene) {
    return [scene](World& world) { StageScene(world, scene); };
}

// For windows that are opened directly instead of by playing up to their cause.
Preparation Opening(WindowType window) {
    return [window](World& world) { world.game.Windows().OpenWindow(window, true); };
}

// The rows for the Dev Tools windows run this first and only then open the menu, so the setting is
// saved before the options are shown.
void Developing(World&) { Registry().SaveLoadManager->SaveDevModeData(1); }

void Winning(World& world) {
    AvoidAd(world);
    world.game.WinGames(AppData::ApplicationParameters->DefaultGame);
}

void WinningAReward(World& world) {
    ThemesRewardsManager& ladder = *Registry().RewardsManager->ThemesRewardsManager;
    if (ladder.AreAllLevelsCompleted()) throw CannotDo("no reward is left");
    // Sets the wins to one short of the next reward, so that the single game won below reaches it.
    // If the next level needs 10 wins, the count becomes 9.
    ladder.Debug_SetNumberOfWinsAndRecalculateCurrentLevel(
        ladder.GetNumberOfCumulativeWinsForLevel(ladder.CurrentRewardNumber + 1) - 1);
    Winning(world);
}

// The order matters: the reward has to be won and its window open before the network goes, because
// the errand is about claiming it offline.
void WinningARewardOffline(World& world) {
    WinningAReward(world);
    WaitFor(world.game, THEMES_REWARD_UNLOCKED_FROM_END_GAME);
    world.game.Advance(3, TestGame::LONG_FRAME);  // it takes no taps while it fades in
    world.SetOnline(false);
}

void WinningOften(World& world) {
    world.SetOnline(true);
    // Forty days, given in seconds.
    world.game.MoveCalendar(40 * 86400);
    AvoidAd(world);
    Player()._dayOfPreviousReviewOffer = 1000;  // the store's own prompt would take the place of ours
    // Wins exactly the minimum at which the rating window may be offered, all in the edition's
    // default game.
    world.game.WinGames(AppData::ApplicationParameters->DefaultGame, Constants::MINIMUM_WINS_BEFORE_RATE_US);
}

void PlayingOnAStreak(World& world) {
    OptionsManager& options = *Registry().OptionsManager;
    // ChangeOption is given no value to set, so it is called only while the warning is off; a call
    // while it is on could turn it off.
    if (!options.ShowStreakWillBeLostWarning) options.ChangeOption(OptionType::STREAK_WILL_BE_LOST_WARNING);
    AvoidAd(world);
    const SolitaireType type = AppData::ApplicationParameters->DefaultGame;
    // The streak has to be long enough for a warning before the next game is dealt, since it is
    // that game which is then abandoned.
    world.game.WinGames(type, Constants::MIN_STREAK_TO_WARN_BEFORE_LOSING_IT);
    Dealing(type)(world);
    // A game without a stock is tapped on its last container instead, so that Tap gets an object
    // of the board and not null.
    world.game.Tap(world.game.Game().Stock ? world.game.Game().Stock
                                           : world.game.Game().AllContainers().back());
}

// Deals today's challenge in the default game. The date is converted because challenges are named
// by a Julian day number, not by a calendar date.
void DealingAChallenge(World& world) {
    AvoidAd(world);
    world.game.DealQuickly(GameStartupData::SetDailyChallenge(
        StartGameOrigin::DAILY_MENU, AppData::ApplicationParameters->DefaultGame,
        CorvelCommon::ConvertToJulianDate(CorvelCommon::DateTimeNow()), 0));
}

void WinningAFirstChallenge(World& world) {
    DealingAChallenge(world);
    // Cleared after the deal and before the win, so that the end of this game finds the name not
    // yet suggested, whatever happened earlier in this life.
    world.game.Manager().GameManagerData._wasChangeNameSuggested = false;
    world.game.PlayWinningMoves(60);
}

void WinningANumberedGame(World& world) {
    // SetNumberedGame takes a number but no type, so the edition's support for FreeCell is checked
    // separately here.
    Need(CLASSIC_FREECELL);
    AvoidAd(world);
    world.game.DealQuickly(GameStartupData::SetNumberedGame(StartGameOrigin::NEW_MENU_NEW, 2));
    world.game.PlayWinningMoves(60);
}

// The scene brings up a journey level first; winning it leaves a finished game on the table, from
// which the rows press Save or Home.
void WinningAJourneyLevel(World& world) {
    Staging("JOURNEY_OBJECTIVE_EXPLANATION")(world);
    world.game.WinQuickly();
}

void DealingVegasAgainAndAgain(World& world) {
    TestGame& game = world.game;
    // Makes at most four rounds and looks for the window before each. Only the first round deals
    // Vegas directly; later ones play on with the game that New and NewGame dealt at the end of
    // the round before.
    for (int deals = 0; deals < 4 && !game.Windows().IsWindowOpen(MOST_VEGAS_GAMES_UNSOLVABLE); ++deals) {
        if (deals == 0) Dealing(VEGAS_1_CARD)(world);
        // The stock is tapped so that each deal has been played before it is given up.
        game.Tap(game.Game().Stock);
        for (const char* button : {"New", "NewGame"}) Press(game, button);
        game.Advance(4, TestGame::LONG_FRAME);
    }
}

void HavingNoWands(World& world) {
    Dealing(AppData::ApplicationParameters->DefaultGame)(world);
    GameManagerData& player = world.game.Manager().GameManagerData;
    // Both counters are cleared, as a refill left over could still supply a wand. This follows the
    // deal, so nothing that dealing does to them can undo it.
    player._mwMenuBarNumberAvailable = player._mwMenuBarCurrentRefills = 0;
}

void HavingNoWandsOffline(World& world) {
    HavingNoWands(world);
    // Going offline last lets the deal and the counters be set up in the same way as in the online
    // errand.
    world.SetOnline(false);
}

void FailingToShare(World& world) {
    // The scripted sharing is a local object, so it lasts just for these presses and later errands
    // don't meet it. It must refuse before Share is pressed.
    ScriptedSharing sharing;
    sharing.canOpen = false;
    for (const char* button : {"Menu", "Options", "Share"}) Press(world.game, button);
}

// The change is made first and the launch follows, so the new start meets the changed state. A
// change may stop the game itself, as the one for languages does.
Preparation Restarting(std::function<void(TestGame&)> change) {
    return [change](World& world) {
        change(world.game);
        world.game.Launch();
    };
}

Preparation SwitchingTheDeviceTo(const char* language) {
    return Restarting([language](TestGame& game) {
        // The flag is cleared while the game still runs, and the device's language is set between
        // stop and launch. A language chosen by hand would otherwise outrank the device's. The
        // pointer is kept, so callers must pass a string that outlives the table, such as a
        // literal.
        game.Manager().GameManagerData._didPlayerChangedLanguageManually = false;
        game.Stop();
        game.device->language = language;
    });
}

// Puts back the default that stands for no first game chosen, which makes the next launch look
// like a new player's.
void ForgetWelcome(TestGame& game) {
    game.Manager().GameManagerData._firstWelcomeGameType =
        Constants::FIRST_SOLITAIRE_TYPE_FROM_WELCOME_INT_DEFAULT;
}

void ComeFromOlderVersion(TestGame& game) {
    game.Manager().GameManagerData._prevInternalVersionNumber = 174;  // the last one without the zoom
}

// A window without a row is staged by its scene.
const std::vector<Errand>& Errands() {
    // clang-format off
    static const std::vector<Errand> errands = {
        {IN_GAME,                            {}},
        {MORE_GAMES,                         {"Games"}},
        {IN_GAME_MENU,                       {"Menu"}},
        {TUTORIAL,                           {"Menu", "HowToPlay"}},
        {COLLECTIBLES,                       {"Menu", "Collectibles"}},
        {SHOULD_QUIT_APP,                    {"Menu", "QuitApp"}},
        {THEMES,                             {"Menu", "Themes"}},
        {THEME_PREVIEW,                      {"Menu", "Themes", "DarkMode"}},
        {ACHIEVEMENTS,                       {"Menu", "Achievements"}},
        {RESET_ACHIEVEMENTS,                 {"Menu", "Achievements", "Reset achievements"}},
        {STATISTICS,                         {"Menu", "Statistics"}},
        {STATISTICS_OPTIONS,                 {"Menu", "Statistics", "Statistics options"}},
        {UPDATE_STREAK,                      {"Menu", "Statistics", "Statistics options", "RestoreStreak"}},
        {RESET_STATS_FOR_GAME,               {"Menu", "Statistics", "Statistics options", "ResetGame"}},
        {RESET_STATS_FOR_ALL_GAMES,          {"Menu", "Statistics", "Statistics options", "ResetAll"}},
        {NO_GAME_TO_LOAD,                    {"Menu", "Load"}},
        {LOAD_GAME_CONFIRMATION,             {"Menu", "Save", "Menu", "Load"}},
        {CANT_SAVE_DAILY_CHALLENGE_GAME,     {"Menu", "Save"}, DealingAChallenge},
        {CANT_SAVE_DURING_THIS_GAME,         {"Menu", "Save"}, Staging("onboarding-chapter")},
        {CANT_SAVE_DURING_JOURNEY,           {"Play", "Menu", "Save"}, Staging("JOURNEY_OBJECTIVE_EXPLANATION")},
        {CANT_SAVE_FINISHED_GAME,            {"Menu", "Save"}, WinningAJourneyLevel},

        {OPTIONS,                            {"Menu", "Options"}},
        {ZOOM,                               {"Menu", "Options", "Zoom"}},
        {LANGUAGES,                          {"Menu", "Options", "Language"}},
        {DEVICE_MIGRATION,                   {"Menu", "Options", "NewDevice"}},
        {CHANGE_PLAYER_NAME_FROM_OPTION,     {"Menu", "Options", "ChangeName"}},
        {PRIVACY_POLICY,                     {"Menu", "Options", "Privacy"}},
        {REPORT_AN_AD,                       {"Menu", "Options", "ReportAnAd"}},
        {FEEDBACK,                           {"Menu", "Options", "Feedback"}},
        {SHOULD_RESET_CUMULATIVE_SCORE,      {"Menu", "Options", "ResetCumulativeScore"}, Dealing(VEGAS_3_CARDS)},
        {NUMBERED_GAME_FROM_OPTIONS,         {"Menu", "Options", "NumberedGame"}, Dealing(CLASSIC_FREECELL)},
        {DEV_TOOLS,                          {"Menu", "Options", "Dev Tools"}, Developing},
        {DEV_TOOLS_AD_HISTORY,               {"Menu", "Options", "Dev Tools Ad History"}, Developing},
        {DEV_TOOLS_INFO,                     {"Menu", "Options", "Dev Tools Info"}, Developing},
        {DEV_TOOLS_THRASK,                   {"Menu", "Options", "Dev Tools Pull"}, Developing},
        {DEV_TOOLS_MONETIZATION,             {"Menu", "Options", "Dev Tools Monetization"}, Developing},
        {DEV_TOOLS_TIME_MACHINE,             {"Menu", "Options", "Dev Tools Time Machine"}, Developing},
        {GENERAL_INTERNAL_ERROR,             {}, FailingToShare},
        {PROGRESS_CANT_BE_SAVED,             {}, Opening(PROGRESS_CANT_BE_SAVED)},
        {INVITATION_COPIED,                  {"Menu", "Options", "Share"}},

        {NEW_GAME,                           {"New"}},
        {STREAK_WILL_BE_LOST_POPUP,          {"New", "NewGame"}, PlayingOnAStreak},
        {MOST_VEGAS_GAMES_UNSOLVABLE,        {}, DealingVegasAgainAndAgain},
        {DAILY_CHALLENGE,                    {"New", "DailyChallenge"}},
        {LEADERBOARD,                        {"New", "DailyChallenge", "Leaderboard1"}},
        {THIRD_CHALLENGE_LOCKED_POPUP,       {"New", "DailyChallenge", "Challenge3"}},
        {MASTERS_WAY,                        {"New", "MastersWay"}},
        {MASTERS_WAY_HELP,                   {"New", "MastersWay"}},
        {MASTERS_WAY_LOCKED_LEVEL_EXPLANATION,          {"NextLevelLock"}, Staging("MASTERS_WAY_LOCKED_LEVEL")},
        {MASTERS_WAY_NOT_AVIABLE_FOR_THIS_GAME,         {"New", "MastersWay"}, Dealing(MEMORY)},
        {SHOULD_OPEN_CLASSIC_MASTERS_WAY_INSTEAD_VEGAS, {"New", "MastersWay"}, Dealing(VEGAS_3_CARDS)},
        {SHOULD_OPEN_CLASSIC_CHALLENGES_INSTEAD_VEGAS,  {"New", "DailyChallenge"}, Dealing(VEGAS_3_CARDS)},
        {JOURNEY_MAP,                        {"New", "Journey"}, Dealing(KLONDIKE_1_CARD)},
        {SHOULD_OPEN_KLONDIKE_JOURNEY,       {"New", "Journey"}, Dealing(KLONDIKE_3_CARDS)},
        {NEW_GAME_IN_JOURNEYS,               {"Home"}, WinningAJourneyLevel},

        {END_GAME,                              {}, Winning},
        {SOL_STORIES_END_GAME,                  {}, Staging("SOL_STORIES_END_GAME")},
        {RATE_US,                               {}, WinningOften, WITH_SERVERS},
        {CHANGE_PLAYER_NAME_AFTER_END_GAME,     {}, WinningAFirstChallenge, WITH_SERVERS},
        {NUMBERED_GAME_FROM_END_GAME,           {"NewGame"}, WinningANumberedGame},
        {THEMES_REWARD_UNLOCKED_FROM_END_GAME,  {}, WinningAReward},
        {THEMES_REWARD_CAN_BE_CLAIMED_IN_THEMES, {"Close"}, WinningAReward},
        {THEMES_REWARD_AD_NO_INTERNET_END_GAME, {"Claim"}, WinningARewardOffline, WITH_ADS},
        {THEMES_REWARD_AD_NO_INTERNET_THEMES,   {"Claim608"}, [](World& world) { Staging("THEMES")(world); world.SetOnline(false); }, WITH_ADS},
        {GENERAL_NO_INTERNET,                   {"Magic"}, HavingNoWandsOffline, WITH_ADS},
        {REWARD_AD_WATCH_TILL_END,              {"Magic", "CloseAd"}, HavingNoWands, WITH_ADS},
        {REWARD_AD_LOADING,                     {}, Opening(REWARD_AD_LOADING), WITH_ADS},

        {SHOULD_QUIT_ONBOARDING,             {"SkipTutorial"}, Staging("onboarding-chapter")},
        {WELCOME_SCREEN,                     {}, Restarting(ForgetWelcome)},
        {USER_INTERFACE_NEW_FEATURES_V176,   {}, Restarting(ComeFromOlderVersion)},
        {CHOOSE_ENGLISH_OR_RUSSIAN,          {}, SwitchingTheDeviceTo("be")},
        {CHOOSE_SERBIAN_OR_CROATIAN,         {}, SwitchingTheDeviceTo("bs")},
        {FREECELL_EXPLANATION,               {}, Opening(FREECELL_EXPLANATION)},
    };
    // clang-format on
    return errands;
}

// Returns a copy, since the fallback is built on the spot. For a window without a row it has no
// buttons and keeps the plain seed.
Errand ErrandTo(WindowType window) {
    const auto row = std::ranges::find(Errands(), window, &Errand::window);
    return row != Errands().end() ? *row : Errand{window, {}, Staging(EnumName(window))};
}

}  // namespace

void RunErrand(World& world, WindowType window) {
    const Errand errand = ErrandTo(window);
    TestGame& game = world.game;
    if (errand.prepare) errand.prepare(world);
    // For THEME_PREVIEW this presses Menu, Themes and DarkMode, and each may take up to
    // LONGEST_WAIT to appear.
    for (const std::string& button : errand.buttons) Press(game, button);
    WaitFor(game, window);
}

// Scenes are laid over a fresh Klondike deal, so whatever game was on the table is replaced. An
// edition without that type throws CannotDo here, before anything is shown.
void StageScene(World& world, const std::string& scene) {
    Dealing(KLONDIKE_1_CARD)(world);
    ShowScene(world.game, scene);
}

// Ask for this before the world exists, because the seed decides what kind of world it becomes.
unsigned SeedForErrand(WindowType window) { return ErrandTo(window).seed; }
