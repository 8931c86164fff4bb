// Menus, themes, albums and the move to another phone.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "month/Player.h"
#include "ui/windowing/WindowType.h"

using enum WindowType;

namespace {

// Goes through the menus and counts in the phone's usage what is opened and changed there. Most
// visits run from OpenFromMenu to CloseMenus, beginning at the table. Themes and album cards are
// paid for with a rewarded advertisement, so their buttons are pressed again until EarnReward
// returns true. AnswerThemeReward and LookAfterAlbum belong to the end of a win and rely on the
// ledger already containing it.
constexpr int FIRST_CARD_BACK = 300, FIRST_BACKGROUND = 600;
constexpr int PIECES_OF_A_CARD = 6, CARDS_OF_AN_ALBUM = 6;

// One of three things, by the kind of the theme's item.
template <class T>
T ByKind(int item, T cardFront, T cardBack, T background) {
    // Item 299 is a card front, 300 a card back and 600 a background. Callers pass pointers to
    // counters to pick the one to raise.
    return item < FIRST_CARD_BACK ? cardFront : item < FIRST_BACKGROUND ? cardBack : background;
}

}  // namespace

void Player::OpenMenu() {
    GoToTable();
    Press("Menu");
    ++Usage()._timesScreenInGameMenuOpened;
}

// The counter belongs to the phone that was in use when the call was made.
void Player::OpenFromMenu(const std::string& entry, int& counter) {
    OpenMenu();
    Press(entry);
    ++counter;
}

void Player::CloseMenus() {
    WaitFor("the table", [&] {
        // Goes back one window at each check, so menus that lie on top of each other are all
        // closed.
        if (TopWindow()) Back();
        return !TopWindow();
    });
}

void Player::LookAtRecords() {
    OpenFromMenu("Statistics", Usage()._timesScreenStatsOpened);
    CloseMenus();
    OpenFromMenu("Achievements", Usage()._timesScreenAchievementsOpened);
    CloseMenus();
    OpenFromMenu("HowToPlay", Usage()._timesScreenHowToPlayOpened);
    CloseMenus();
    // The collectibles have no counter here, so OpenFromMenu doesn't fit.
    OpenMenu();
    Press("Collectibles");
    CloseMenus();
}

void Player::ToggleSolvableDeals() {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    Press("SolvableGamesOnly");
    ++Usage()._timesSolveableToggled;
    CloseMenus();
}

void Player::SwitchStreakWarningOn() {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    Press("StreakWarning");
    // From now on StartGame expects the warning at a streak of 5 instead of 25.
    ThisPhone().warnsOfLostStreaks = Usage()._optionChanged = true;
    CloseMenus();
}

void Player::SwitchSoundOff() {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    Press("Sound");
    // Brings the running game up to date, because the sum below includes its seconds.
    NoteFigures(_game->Game());
    ++Usage()._soundOptionChangedTimes;
    Usage()._optionChanged = true;
    Usage()._soundOffAfterTime = static_cast<int>(Sum(ledger.games, &PlayedGame::SecondsPlayed));
    CloseMenus();
}

void Player::ChooseLanguage(Language language) {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    Press("Language");
    Press(EnumName(language));
    ThisPhone().language = language;
    // The new layout reopens the options.
    ++Usage()._timesScreenOptionsOpened;
    CloseMenus();
}

// --- Themes

void Player::AnswerThemeReward() {
    // Steps count from 1 and already include this win: the third theme is step 3, at index 2 of
    // the ladder.
    const int step = ledger.ThemesUnlocked();
    const int item = ledger.ladder.at(static_cast<size_t>(step - 1)).item;
    GameManagerSnapshotData& usage = Usage();
    // A negative day means that nothing was offered yet; later offers leave the first day alone.
    if (usage._rewardFirstOfferDay < 0) usage._rewardFirstOfferDay = ThisPhone().day;
    WaitFor(THEMES_REWARD_UNLOCKED_FROM_END_GAME);
    Wait(3);
    // A theme that is put off stays out of themesClaimed, and UseTheme claims it later.
    if (!claimsThemesAtOnce) {
        ++*ByKind(item, &usage._rewardCardsetsSkipped, &usage._rewardCardbacksSkipped,
                  &usage._rewardBackgroundsSkipped);
        Press("Close");
        WaitFor(THEMES_REWARD_CAN_BE_CLAIMED_IN_THEMES);
        return Press("Close");
    }
    do {
        Touch("Claim");
        // Raised with each press: if the first advertisement is cut short, one theme counts two
        // claims.
        ++*ByKind(item, &usage._rewardCardsetsClaimed, &usage._rewardCardbacksClaimed,
                  &usage._rewardBackgroundsClaimed);
    } while (!EarnReward(RewardAdType::THEMES_REWARD));
    ledger.themesClaimed.insert(step);
}

void Player::UseTheme(int item) {
    OpenFromMenu("Themes", Usage()._timesScreenVisualStylesOpened);
    Press(ByKind(item, "CardSets", "CardBacks", "Backgrounds"));
    const auto reward = std::ranges::find(ledger.ladder, item, &ThemeReward::item);
    const int step = static_cast<int>(reward - ledger.ladder.begin()) + 1;
    // An item outside the ladder needs no claim, and its step is not used. The insertion succeeds
    // just once for a step, so a claimed theme goes straight to its button.
    if (reward != ledger.ladder.end() && ledger.themesClaimed.insert(step).second) {
        do {
            Touch("Claim" + std::to_string(item));
        } while (!EarnReward(RewardAdType::THEMES_REWARD));
        Wait(2);
    }
    Press("Item" + std::to_string(item));
    Press("Set");
    Phone& phone = ThisPhone();
    *ByKind(item, &phone.cardFront, &phone.cardBack, &phone.background) = item;
    ++*ByKind(item, &Usage()._cardFrontChangedTimes, &Usage()._cardBackChangedTimes,
              &Usage()._backgroundChangedTimes);
    CloseMenus();
}

void Player::ToggleDarkMode() {
    OpenFromMenu("Themes", Usage()._timesScreenVisualStylesOpened);
    Press("DarkMode");
    ThisPhone().isDark = !ThisPhone().isDark;
    // Switching dark mode on has to be confirmed, switching it off doesn't.
    if (ThisPhone().isDark) Press("Set");
    CloseMenus();
}

// --- Albums

// The player looks into the album after the first win, and then whenever a card is complete.
void Player::LookAfterAlbum() {
    // The first win finds 0 pieces, looks in and leaves 1. Wins two to six bring them to 6, the
    // card is claimed and the count starts at 1 again, so the next card is complete with win
    // eleven.
    const bool isComplete = ledger.albumPieces == PIECES_OF_A_CARD;
    if (ledger.albumPieces > 0 && !isComplete) return;
    GameManagerSnapshotData& usage = Usage();
    const int wins = ledger.WinsOnThisPhone();
    Press("Stories");
    ++usage._timesScreenEndGameAlbumOpened;
    ++(isComplete ? usage._storiesEndGameViewsFull : usage._storiesEndGameViewsNotFull);
    // Zero stands for not yet set, which works because at least one win comes before this.
    if (usage._storiesWinsFirstCardEnter == 0) usage._storiesWinsFirstCardEnter = wins;
    Wait(3);
    if (isComplete) {
        do {
            Touch("AddToAlbum");
        } while (!EarnReward(RewardAdType::SOL_CARD));
        // Counts the card only after its advertisement was watched to the end; the first, second
        // and sixth are milestones.
        const int card = ++ledger.albumCards;
        if (card == 1) usage._storiesWinsFirstCardClaim = wins;
        if (card == 2) usage._storiesWinsSecondCardClaim = wins;
        if (card == CARDS_OF_AN_ALBUM) usage._storiesWinsFirstAlbumClaim = wins;
    }
    ledger.albumPieces = 1;
    Wait(3);
    Press("Close");
    WaitFor(END_GAME);
}

// --- Another phone

void Player::SendProgress() {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    for (const char* button : {"NewDevice", "First", "First"}) Press(button);
    EXPECT_TRUE(_game->Shows(Servers::MIGRATION_CODE));
    CloseMenus();
}

// The progress is taken to come from the first phone in the ledger. With 9 sessions there and 2
// here, 7 are brought along, so that both parts together give 9.
void Player::FetchProgress() {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    for (const char* button : {"NewDevice", "Second"}) Press(button);
    _game->Type(Servers::MIGRATION_CODE);
    // The game still on the table has no ending and is kept; finished games and all advertisements
    // of this phone are marked as overwritten.
    for (PlayedGame& game : ledger.games)
        game.isOverwritten = game.phone == ledger.PhoneNumber() && game.ending != Ending::NONE;
    for (AdChance& ad : ledger.ads) ad.isOverwritten = ad.phone == ledger.PhoneNumber();
    Press("First");
    // The count of sessions is replaced by that of the old phone.
    ThisPhone().sessionsBroughtAlong = ledger.phones.front().sessions - ThisPhone().sessions;
    CloseMenus();
}
