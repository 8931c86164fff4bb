/*
 * Holds the table from which DevToolsUiManager builds its buttons, section by section. An entry
 * joins a label and a log line to an action that receives the window, and a flag that says whether
 * the window closes afterwards. The short functions in front of the table either carry out an
 * action of several steps or make one for a given mode or question. Managers are looked up when a
 * button is pressed, not when the table is made. The table is built once and then stays in place,
 * because windows keep pointers to its entries.
 */
#include "devtools/windows/DevToolsButtons.h"

#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "devtools/windows/DevToolsUiManager.h"
#include "endgame/review/OurReviewManager.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "modes/masters/MastersWayManager.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "runtime/base/Log.h"
#include "runtime/files/Folders.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using namespace progress_controls;
using Action = decltype(DevButton::action);
using Window = DevToolsUiManager;
// Names for the third value of an entry. Press closes the window right after the action, so an
// action that shows something inside the window, such as a question or the layout text, needs
// STAYS, or its sheet would go away with the window. The two entries that load a finished game
// also have STAYS, because their actions close the window themselves before they ask anything.
constexpr bool CLOSES = true, STAYS = false;

// These shortcuts ask the registry at each call and keep nothing, so an action reaches the manager
// that is registered at the moment of the press. They dereference what they find without a test,
// so the manager must exist by then.
MonetizationManager& Ads() { return *Registry().MonetizationManager; }
SaveLoadManager& Storage() { return *Registry().SaveLoadManager; }
JourneysManager& Journeys() { return *Registry().JourneysManager; }
// The ladder hangs below the rewards manager, so both have to exist. Its numbers are read at the
// press: with CurrentRewardNumber at 3, the button for one win before the next level passes 4 to
// SetOneWinBefore, and after a further level it passes 5.
ThemesRewardsManager& Ladder() { return *Registry().RewardsManager->ThemesRewardsManager; }

// Makes the action for one banner mode. This function runs while the table is being built and only
// wraps the mode; the managers are touched when the button is pressed. The mode is captured by
// value because the parameter is gone by then. The advertising manager and the game manager are
// each told the mode, so a new way of setting it has to reach both, or the two would work with
// different modes.
Action ShortGamesBanner(BannerAdMode mode) {
    return [mode](Window&) {
        Ads().Debug_SetBannerModeShortGames(mode);
        Registry().GameManager->Debug_SetBannerModeShortGames(mode);
    };
}

// Long games have a setting of their own, so a tester can combine, for example, a top banner in
// short games with none in long ones. As above, both managers are told.
Action LongGamesBanner(BannerAdMode mode) {
    return [mode](Window&) {
        Ads().Debug_SetBannerModeLongGames(mode);
        Registry().GameManager->Debug_SetBannerModeLongGames(mode);
    };
}

// The mode goes to the server communication as a bare number, so the meaning lies in the table
// below: 0 is production, 1 the ordinary test boards, and 2 to 5 are test boards with a special
// situation, such as 2 for a timeout. The numbers must stay in step with what
// SetLeaderboardTestMode accepts, since no enum guards them.
Action Leaderboards(int mode) {
    return [mode](Window&) { Registry().ServerCommunication->SetLeaderboardTestMode(mode); };
}

// Takes the function that makes the entry, not the entry itself. The table is built only once, so
// a stored entry would go on offering the value from that time, while calling the function at each
// press fills the question with the current one. The action may run a second time without a press,
// when a new window takes over from one whose question is open; it does no more than ask, so
// repeating it changes no progress.
Action Ask(NumberEntry (*entry)()) {
    return [entry](Window& window) { window.ShowInputWindow(entry()); };
}

// For entries whose log line is their whole effect. Press calls the action without testing it, and
// an empty std::function would throw, so such entries need a function that does nothing.
void Nothing(Window&) {}

// Writes its own log line, which is why its entry in the table leaves that text empty.
void LoadInterstitial(Window&) {
    Log::Information("Devtools - Trying to get a new interstitial");
    Ads().GetInterstitialAdAfterShortDelay();
}

// Only a stored mark is set here and nothing is switched in the running session, hence the request
// to restart.
void ForceIronsource(Window&) {
    Storage().SaveForceIronsourceDebug();
    CorvelCommon::LogInfo("Forcing Ironsource, restart the app");
}

// The counterpart takes the mark away instead of storing a "no", so what counts is whether the
// mark is there. This too asks for a restart.
void DontForceIronsource(Window&) {
    Storage().DeleteForceIronsourceDebug();
    CorvelCommon::LogInfo("Not Forcing Ironsource, restart the app");
}

void UnlockBonusLevelsOfThisGame(Window&) {
    // Between games there is no current data and so no type to unlock for; the action then leaves
    // everything as it is.
    if (const auto& game = Registry().GameManager->CurrentGameData)
        Registry().MastersWayManager->Debug_UnlockAllBonusLevelsForCurrentSolitaireType(game->SolitaireType);
}

void ClaimAllRewards(Window&) {
    // The level has to rise first, because the call after it claims just what is unlocked. With 10
    // levels and a player at 3, claiming alone would leave out the levels above 3.
    SetLadderLevel(Ladder().MaxRewardNumber);
    Ladder().Debug_ClaimAllUnlockedRewards();
}

}  // namespace

// The order here is the order on the screen, where a row takes two buttons in portrait and four in
// landscape: the six of "Games" make three full rows, or one full row and one with two gaps. A
// method of the window can stand as an action directly, since std::function calls it on the window
// it is given. The table is static and const so that the address of an entry stays valid for the
// whole run; Press stores such an address, and a later window may use it again. An empty log line
// logs nothing.
const std::vector<DevSection>& DevToolsButtons() {
    using enum BannerAdMode;
    // clang-format off
    static const std::vector<DevSection> sections = {
        {"Games", {
            {"Load finished game",                   "Load Finished Game", STAYS,  &Window::LoadFinishedGame},
            {"Load finished game of the type above", "",                   STAYS,  &Window::LoadFinishedGameForSolitaireType},
            {"Save game to server",                  "",                   STAYS,  &Window::SaveGameToServer},
            {"Load game from server",                "",                   STAYS,  &Window::OpenLoadGameFromServerWindow},
            {"Numbered game",                        "",                   STAYS,  [](Window&) { Registry().WindowManager->OpenWindow(WindowType::NUMBERED_GAME_FROM_OPTIONS, true); }},
            {"Throw exception",                      "",                   STAYS,  [](Window&) { Ref<Object>()->SetActive(true); }},
        }},
        {"Screen", {
            {"Layout parameters", "",                            STAYS,  &Window::ShowLayoutParams},
            {"In-app review",     "Showing in app review popup", CLOSES, [](Window&) { Registry().OurReviewManager->Debug_ShowReviewPopup(); }},
            {"Show area markers", "",                            CLOSES, &Window::ShowGameAreaMarker},
            {"Hide area markers", "",                            CLOSES, &Window::HideGameAreaMarker},
        }},
        {"Story albums", {
            {"Reset albums",             "",                                     CLOSES, [](Window&) { ResetAlbums(); }},
            {"Sixth piece",              "Zid stories sixth piece",              CLOSES, [](Window&) { SetFirstAlbumAt(0, 5); }},
            {"Card complete",            "Zid stories card complete",            CLOSES, [](Window&) { SetFirstAlbumAt(0, 6); }},
            {"Finish album",             "Zid stories finish album",             CLOSES, [](Window&) { SetFirstAlbumAt(5, 5); }},
            {"Last piece of all albums", "Zid stories last piece of all albums", CLOSES, [](Window&) { SetLastAlbumAt(5); }},
            {"All albums revealed",      "Zid stories all albums revealed",      CLOSES, [](Window&) { SetLastAlbumAt(6); }},
        }},
        {"Masters Way", {
            {"Bonus levels of this game", "All Masters Ways bonus levels for current Solitaire type unlocked", CLOSES, UnlockBonusLevelsOfThisGame},
            {"Bonus levels of all games", "All Masters Ways bonus levels for all Solitaire types unlocked",    STAYS,  [](Window&) { UnlockBonusLevelsOfAllGames(); }},
        }},
        {"Journeys", {
            {"Debug mode on",           "Journeys debug mode on",              CLOSES, [](Window&) { Journeys().TurnOnDebugMode(); }},
            {"Debug mode off",          "Journeys debug mode off",             CLOSES, [](Window&) { Journeys().TurnOffDebugMode(); }},
            {"Delete progress",         "Journeys process deleted",            CLOSES, [](Window&) { Storage().DeleteJourneyProgress(); }},
            {"Delete level statistics", "Journeys levels stats prefs deleted", CLOSES, [](Window&) { std::filesystem::remove(Folders::Data() / "LevelsStats.txt"); }},
            {"First badge",             "Current journey get first badge",     CLOSES, [](Window&) { Journeys().CurrentJourneyGetFirstBadge(); }},
            {"Second badge",            "Current journey get second badge",    CLOSES, [](Window&) { Journeys().CurrentJourneyGetSecondBadge(); }},
            {"Finish journey",          "Finish Current journey",              CLOSES, [](Window&) { Journeys().FinishJourney(); }},
            {"One minute left",         "Current journey one minute left",     CLOSES, [](Window&) { Journeys().CurrentJourneyOneMinuteLeft(); }},
            {"Start next journey",      "Start Next Journey",                  CLOSES, [](Window&) { Journeys().StartNextJourney(); }},
            {"Change journey",          "Changing Journeys",                   CLOSES, [](Window&) { Journeys().ChangeJourneySetup(); }},
            {"Set journey level",       "",                                    STAYS,  Ask(progress_controls::JourneyLevel)},
        }},
        {"Theme rewards", {
            {"Set reward level",          "",                                      STAYS,  Ask(LadderLevel)},
            {"One win before next level", "",                                      CLOSES, [](Window&) { SetOneWinBefore(Ladder().CurrentRewardNumber + 1); }},
            {"One win before last level", "",                                      CLOSES, [](Window&) { SetOneWinBefore(Ladder().MaxRewardNumber); }},
            {"All levels reached",        "",                                      CLOSES, [](Window&) { SetLadderLevel(Ladder().MaxRewardNumber); }},
            {"Claim all rewards",         "Claimed all unlocked rewards",          CLOSES, ClaimAllRewards},
            {"Delete claims",             "Claimed levels deleted",                CLOSES, [](Window&) { Storage().DeleteClaimedRewardsNumbersPrefs(); }},
            {"Print claims",              "Print levels data",                     CLOSES, [](Window&) { Storage().Debug_PrintClaimedRewardsNumbersData(); }},
            {"Print ladder",              "Print rewards setup",                   CLOSES, [](Window&) { Ladder().Debug_PrintRewardsSetup(); }},
            {"Clear cached ladder",       "DEPRECATED Clear cached rewards setup", CLOSES, Nothing},
        }},
        {"Magic wand and A/B test", {
            {"Set number of wands", "",                                  STAYS,  Ask(WandsNumber)},
            {"Set wand mode",       "",                                  STAYS,  Ask(WandsMode)},
            {"Set refill amount",   "",                                  STAYS,  Ask(WandsRefillAmount)},
            {"Set refill times",    "",                                  STAYS,  Ask(WandsRefillTimes)},
            {"Set refill cooldown", "",                                  STAYS,  Ask(WandsRefillCooldown)},
            {"End refill cooldown", "Ending magic wand refill cooldown", CLOSES, [](Window&) { EndWandCooldown(); }},
            {"Set A/B test id",     "",                                  STAYS,  Ask(AbTestId)},
        }},
        {"Advertising and consent", {
            {"Short games: no banner",     "Short games banner mode off",                                 CLOSES, ShortGamesBanner(NONE)},
            {"Long games: no banner",      "Long games banner mode off",                                  CLOSES, LongGamesBanner(NONE)},
            {"Short games: top banner",    "Short games banner mode top",                                 CLOSES, ShortGamesBanner(TOP)},
            {"Long games: top banner",     "Long games banner mode top",                                  CLOSES, LongGamesBanner(TOP)},
            {"Short games: bottom banner", "Short games banner mode bottom",                              CLOSES, ShortGamesBanner(BOTTOM)},
            {"Long games: bottom banner",  "Long games banner mode bottom",                               CLOSES, LongGamesBanner(BOTTOM)},
            {"Test id for banners",        "Using test ads id for Admob banners till end of the session", CLOSES, [](Window&) { Ads().Debug_SwitchToBannerTestAdId(); }},
            {"Ad after next game",         "Show Ad After Next Game",                                     CLOSES, [](Window&) { Ads().Debug_ShowInterstitialAdNextGame(); }},
            {"Load interstitial",          "",                                                            STAYS,  LoadInterstitial},
            {"Ad inspector",               "",                                                            STAYS,  [](Window&) { Ads().Debug_OpenAdInspector(); }},
            {"Force Ironsource",           "",                                                            CLOSES, ForceIronsource},
            {"Don't force Ironsource",     "",                                                            CLOSES, DontForceIronsource},
            {"Reset consent",              "Reset Consent called",                                        CLOSES, [](Window&) { Registry().ConsentManager->Debug_ResetConsent(); }},
        }},
        {"Leaderboards", {
            {"Production",           "Switch to prod leaderboards",               CLOSES, Leaderboards(0)},
            {"Test",                 "Switch to test leaderboards",               CLOSES, Leaderboards(1)},
            {"Test: timeout",        "Switch to test leaderboards - timeout",     CLOSES, Leaderboards(2)},
            {"Test: no high score",  "Switch to test leaderboards - no hiscore",  CLOSES, Leaderboards(3)},
            {"Test: one high score", "Switch to test leaderboards - one hiscore", CLOSES, Leaderboards(4)},
            {"Test: upgrade",        "Switch to test leaderboards - upgrade",     CLOSES, Leaderboards(5)},
        }},
        {"Event services", {
            {"Send Thrask events",      "", STAYS,  [](Window&) { Registry().ThraskManager->UpdateAndSendEvents(false, false); }},
            {"Queue 100 Wendle events", "", STAYS,  [](Window&) { Registry().WendleEventManager->Debug_PileUp100Events(); }},
            {"Stop Wendle uploads",     "", STAYS,  [](Window&) { Storage().SaveStopWendleSendDebug(); }},
            {"Resume Wendle uploads",   "", STAYS,  [](Window&) { Storage().DeleteStopWendleSendDebug(); }},
            {"Clear Wendle events",     "", STAYS,  [](Window&) { Registry().WendleEventManager->Debug_ClearEvents(); }},
        }},
        {"Print to the log", {
            {"Player",                  "PrintPrefs - gamemanager",                  STAYS,  [](Window&) { Storage().Debug_PrintGameManagerData(); }},
            {"Usage counters",          "PrintPrefs - gamemanager snapshot",         STAYS,  [](Window&) { Storage().Debug_PrintGameManagerSnapshotData(); }},
            {"Stored options",          "PrintPrefs - options",                      STAYS,  [](Window&) { Storage().Debug_PrintOptionsData(); }},
            {"Statistics",              "PrintPrefs - stats",                        STAYS,  [](Window&) { Storage().Debug_PrintStats(); }},
            {"Collectibles",            "PrintPrefs - collectibles",                 STAYS,  [](Window&) { Storage().Debug_PrintCollectiblesData(); }},
            {"Ad history",              "PrintPrefs - mm ad history data",           STAYS,  [](Window&) { Storage().Debug_AdHistoryData(); }},
            {"Banner",                  "PrintPrefs - banner",                       STAYS,  Nothing},
            {"Attribution",             "PrintPrefs - ATT",                          STAYS,  [](Window&) { Storage().Debug_PrintAttData(); }},
            {"Journey objectives seen", "PrintPrefs - Journey seen objective types", STAYS,  [](Window&) { Storage().Debug_PrintJourneysSeenObjectiveTypes(); }},
            {"Journey progress",        "PrintPrefs - Journey progresses",           STAYS,  [](Window&) { Storage().Debug_PrintJourneysProgresses(); }},
            {"Wendle events",           "PrintPrefs - Wendle event list",            STAYS,  [](Window&) { Storage().Debug_PrintWendleEvents(); }},
            {"Thrask metadata",         "Print thrask metadata",                     CLOSES, [](Window&) { Storage().Debug_PrintThraskMetadata(); }},
            {"Thrask daily events",     "Print thrask daily events",                 CLOSES, [](Window&) { Storage().Debug_PrintThraskDailyEvents(); }},
        }},
    };
    // clang-format on
    return sections;
}
