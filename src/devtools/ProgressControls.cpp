/*
 * Changes the player's progress by writing to the player's data directly or by calling the
 * managers that own the state. Album functions go through one helper that saves and then reloads,
 * and ladder functions go through a win count from which the level is recalculated. The functions
 * that return a NumberEntry change nothing themselves: they pair limits, an action and messages,
 * and the action runs when Submit accepts a typed number. The registry's managers must exist
 * before these functions are called.
 */
#include "devtools/ProgressControls.h"

#include "assist/MagicWandMode.h"
#include "core/AppData.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/masters/MastersWayManager.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/SolStoriesManager.h"
#include "rewards/albums/SolStoriesSavedData.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "runtime/base/Encoding.h"
#include "storage/SaveLoadManager.h"
#include "ui/hub/UiManager.h"

namespace progress_controls {
namespace {

using Albums = std::vector<SolStoriesAlbumTitle>;
constexpr int LAST_CARD = 5;
constexpr int ALL_PIECES = 6;
// Becomes the completed list in this order when SetLastAlbumAt runs. The numbers are cast to
// SolStoriesAlbumTitle, so they must follow any renumbering of that enum. UNDER_THE_SEA is left
// out because it is added separately.
constexpr int ALL_BUT_THE_LAST_ALBUM[] = {0, 2, 4, 3, 1, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18};

ThemesRewardsManager& Ladder() { return *Registry().RewardsManager->ThemesRewardsManager; }

// Saving comes first, so that the reload has the new data to work from; swapped, the reload would
// run before the new state was stored.
void SetAlbums(const Albums& completed, SolStoriesAlbumTitle current, int card, int pieces,
               bool wasIntroShown) {
    Registry().SaveLoadManager->SaveCollectibleCardsData(completed, current, card, pieces, -1);
    Registry().RewardsManager->Debug_ReloadSolStories(wasIntroShown);
}

// The level isn't set directly but recalculated from the wins. The log reads both values back
// afterwards, so it shows the outcome rather than the request.
void SetWins(int wins) {
    Ladder().Debug_SetNumberOfWinsAndRecalculateCurrentLevel(wins);
    CorvelCommon::LogInfo("Level set to " + std::to_string(Ladder().CurrentRewardNumber) +
                          ", number of wins = " + std::to_string(Player()._gamesWinCountForRewards));
}

void LogSet(const std::string& what, int value, const char* unit = "") {
    CorvelCommon::LogInfo(what + " set to " + std::to_string(value) + unit);
}

}  // namespace

void ResetAlbums() {
    CorvelCommon::LogInfo("Zid stories startup");
    SetAlbums({}, SolStoriesAlbumTitle::NEW_FRIEND, 0, 0, false);
}

// The reset must come first: the completed list and the current album are then read back from the
// manager, and saved again with the requested card and pieces.
void SetFirstAlbumAt(int card, int pieces) {
    ResetAlbums();
    const auto [completed, current] = Registry().SolStoriesCardsManager->Debug_GetCompletedAlbums();
    SetAlbums(completed, current, card, pieces, true);
}

void SetLastAlbumAt(int pieces) {
    ResetAlbums();
    Albums completed;
    for (const int album : ALL_BUT_THE_LAST_ALBUM)
        completed.push_back(static_cast<SolStoriesAlbumTitle>(album));
    // With 5 pieces the completed list holds 19 albums; with 6 it holds 20, and UNDER_THE_SEA is
    // both completed and current.
    if (pieces == ALL_PIECES) completed.push_back(SolStoriesAlbumTitle::UNDER_THE_SEA);
    SetAlbums(completed, SolStoriesAlbumTitle::UNDER_THE_SEA, LAST_CARD, pieces, true);
}

void UnlockBonusLevelsOfAllGames() {
    for (const SolitaireType type : AppData::ApplicationParameters->AllGames) {
        if (Dictionaries::GamesDictionary()[type].HasMastersWayMode)
            Registry().MastersWayManager->Debug_UnlockAllBonusLevelsForCurrentSolitaireType(type);
    }
}

// A level that takes 10 wins in total gives 9. A total of zero or less is skipped, which also
// keeps the win count from becoming negative.
void SetOneWinBefore(int level) {
    if (const int wins = Ladder().GetNumberOfCumulativeWinsForLevel(level); wins > 0) SetWins(wins - 1);
}

void SetLadderLevel(int level) { SetWins(Ladder().GetNumberOfCumulativeWinsForLevel(level)); }

void EndWandCooldown() {
    // Moves the last use back by one second more than the cooldown. With a cooldown of 3600 at
    // time 10000 it stores 6399, so 3601 seconds have passed. A cooldown that is raised later
    // isn't covered by this stamp.
    Player()._mwMenuBarLastUsed = CorvelCommon::CurrentEpochForUtc() - Player()._mwCooldownInSeconds - 1;
}

void NumberEntry::Submit(const std::string& text) const {
    const std::optional<int> number = ParseInteger(text);
    // Text that isn't a number and a number outside the limits end in the same refusal. Both
    // limits are themselves accepted: 1 and 60 pass for JourneyLevel, 0 and 61 don't.
    if (number && *number >= lowest && *number <= highest)
        apply(*number);
    else
        CorvelCommon::LogInfo(refusal);
    if (!lastLine.empty()) CorvelCommon::LogInfo(lastLine);
}

NumberEntry JourneyLevel() {
    return {1, 60, [](int level) { Registry().JourneysManager->SetCurrentJourneyLevel(level); },
            "Invalid level, should be between 1 and 60", "Current journey set current level"};
}

NumberEntry LadderLevel() {
    // Read when the entry is made; a later change of MaxRewardNumber doesn't reach an entry that
    // already exists.
    const int last = Ladder().MaxRewardNumber;
    return {0, last, SetLadderLevel, "Invalid level, should be between 1 and " + std::to_string(last)};
}

NumberEntry WandsNumber() {
    const auto apply = [](int wands) {
        // One typed number goes to both wand counts, so both counters on the screen need their own
        // update.
        Player()._mwMenuBarNumberAvailable = Player()._mwStandaloneNumberAvailable = wands;
        Registry().UIManager->UpdateMagicWandCounter(MagicWandMode::MENU_BAR, false);
        Registry().UIManager->UpdateMagicWandCounter(MagicWandMode::STANDALONE, false);
        LogSet("Magic wands number", wands);
    };
    return {0, 200, apply, "Invalid number of wands, should be between 0 and 200",
            "Setting magic wands number"};
}

NumberEntry WandsMode() {
    const auto apply = [](int mode) {
        // The cast relies on the range check in Submit; calling apply directly would bypass it.
        Player()._mwMode = static_cast<MagicWandMode>(mode);
        LogSet("Magic Wands Mode", mode);
    };
    return {0,
            static_cast<int>(MagicWandMode::STANDALONE),
            apply,
            "Invalid Magic Wands Mode, should be between 0 and 2",
            "Setting Magic Wands Mode",
            static_cast<int>(Player()._mwMode)};
}

NumberEntry WandsRefillAmount() {
    const auto apply = [](int wands) {
        Player()._mwMenuBarRefillAmount = Player()._mwStandaloneRefillAmount = wands;
        LogSet("Magic Wands Refills", wands);
    };
    // Both refill amounts are written, but the starting value comes from the menu bar's amount
    // alone.
    return {1,
            10,
            apply,
            "Invalid Magic Wands Refill Amount, should be between 1 and 10",
            "Setting Magic Wands Refill Amount",
            Player()._mwMenuBarRefillAmount};
}

NumberEntry WandsRefillTimes() {
    const auto apply = [](int times) {
        Player()._mwAllowedRefillTimes = times;
        LogSet("Magic Wands Refill Times", times);
    };
    return {1,
            10,
            apply,
            "Invalid Magic Wands Refill Times, should be between 1 and 10",
            "Setting Magic Wands Refill Times",
            Player()._mwAllowedRefillTimes};
}

NumberEntry WandsRefillCooldown() {
    const auto apply = [](int seconds) {
        Player()._mwCooldownInSeconds = seconds;
        LogSet("Magic Wands Refill Cooldown", seconds, " seconds");
    };
    // The upper limit is one day: 24 * 3600 = 86400 seconds.
    return {0,
            86'400,
            apply,
            "Invalid Magic Wands Refill Cooldown, should be between 0 and 86400 seconds",
            "Setting Magic Wands Refill Cooldown",
            Player()._mwCooldownInSeconds};
}

NumberEntry AbTestId() {
    const auto apply = [](int id) {
        // Kept as text, and DeviceReport prints this same field.
        Player()._cachedAbTestId = std::to_string(id);
        LogSet("AB Test ID", id);
    };
    return {0, 200, apply, "Invalid AB Test ID, should be between 0 and 200", "Setting AB Test ID"};
}

}  // namespace progress_controls
