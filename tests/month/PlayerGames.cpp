// At the table: beginning games, playing them and winning them.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Card.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "month/Player.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowType.h"
#include "ui/windows/newgame/GameCategories.h"

using enum WindowType;

namespace {

// Begins games, plays them by touch and keeps the last entry of the ledger in step with the table.
// StartGame is the common path: it presses the button, closes the entry of the game that is left,
// adds one for the new deal, meets an advertisement if one is due and waits until the cards lie.
// Moves, hints, wands and wins then write to OnTable(), which means the new game as soon as
// NoteDeal has run.
constexpr int STREAK_WORTH_A_WARNING = 5, STREAK_THAT_ALWAYS_WARNS = 25;
constexpr int REFILLS_IN_A_ROW = 2, WANDS_OF_A_REFILL = 3, SECONDS_UNTIL_MORE_REFILLS = 7200;

// The list of games calls a group after its first game.
SolitaireType GroupOf(SolitaireType type, ApplicationType edition) {
    for (const GameCategory& category : CategoriesOf(edition)) {
        if (std::ranges::count(category.Games, type) > 0) return category.Games.front();
    }
    throw CannotDo(EnumName(type) + " is not in the list of games");
}

bool IsPlainDeal(PlayMode mode) { return mode == PlayMode::RANDOM || mode == PlayMode::SOLVABLE; }

}  // namespace

// --- Notes

void Player::NoteGameStart() {
    // Moves, figures and endings are dated by this stored day and not by the clock, so play after
    // midnight belongs to the old day until the day is set again.
    ThisPhone().day = DayOfPhone();
    ThisPhone().days.insert(DayOfPhone());
}

void Player::NoteDeal(PlayedGame game) {
    const GameStartupData& dealt = *_game->Manager().CurrentGameData;
    // Whether a plain deal is one of the solvable ones is up to the game.
    if (IsPlainDeal(game.mode) && IsPlainDeal(dealt.PlayMode)) game.mode = dealt.PlayMode;
    // A plain deal has just taken over the game's own mode, so for it this check is about the
    // type.
    if (dealt.SolitaireType != game.type || dealt.PlayMode != game.mode)
        throw CannotDo("asked for " + EnumName(game.type) + " " + EnumName(game.mode) + ", but got " +
                       EnumName(dealt.SolitaireType) + " " + EnumName(dealt.PlayMode));
    game.phone = ledger.PhoneNumber();
    game.dayOfDeal = ThisPhone().day;
    ledger.games.push_back(game);
    // The stake of Vegas is paid with the deal.
    if (IsVegas(game.type) || game.beginning == Beginning::SAVED_GAME) NoteFirstMove();
}

void Player::NoteFirstMove() {
    // The first call settles the day and later ones change nothing, so it may follow any move.
    if (!OnTable().IsPlayed()) OnTable().dayOfFirstMove = ThisPhone().day;
}

void Player::NoteFigures(const BaseGameController& game) {
    const InGameStatistics& shown = *game.InGameStats;
    PlayedGame& entry = OnTable();
    // Books just the time since the last note: with 100 seconds noted and 150 on the timer, today
    // gets 50. It has to come before entry.seconds is overwritten.
    entry.secondsByDay[ThisPhone().day] += shown.Timer - entry.seconds;
    entry.seconds = shown.Timer;
    entry.moves = shown.Moves;
    entry.score = shown.Score;
}

void Player::NoteEnd(const BaseGameController& game, Ending ending) {
    NoteFigures(game);
    OnTable().ending = ending;
    OnTable().endedAt = Now();
    OnTable().dayOfEnd = ThisPhone().day;
}

// --- Beginning

void Player::StartGame(const std::string& button, PlayedGame next, Ending ofRunningGame) {
    // Done first, while the old game still runs, because MeetInterstitial must later agree with
    // the game on whether the pause is over.
    AvoidEdgeOfAdPause();
    // A copy, since OnTable() means the next game once NoteDeal has run.
    const PlayedGame left = OnTable();
    const bool isRunning = left.ending == Ending::NONE;
    const int streak =
        StreakOf(ledger.Games([&](const PlayedGame& game) { return game.type == left.type; })).current;
    // The figures of the game that is left are final only when another has taken its place.
    std::shared_ptr<BaseGameController> table = Registry().Game;
    // Pointers are compared, so a restart of the same deal is noticed as well.
    const GameStartupDataPtr before = _game->Manager().CurrentGameData;

    Touch(button);
    // A streak of 7 brings the warning when the option is on, but not when it is off, where it
    // takes 25. Restarts and games without a move bring none.
    if (isRunning && left.IsPlayed() && ofRunningGame != Ending::RESTARTED &&
        streak >= (ThisPhone().warnsOfLostStreaks ? STREAK_WORTH_A_WARNING : STREAK_THAT_ALWAYS_WARNS)) {
        WaitFor(STREAK_WILL_BE_LOST_POPUP);
        Wait(1);
        Touch("Confirm");
    }
    WaitFor("another game", [&] { return _game->Manager().CurrentGameData != before; });
    if (isRunning) NoteEnd(*table, ofRunningGame);
    // Lets go of the old table but still recognises it. Once it is destroyed, lock() gives null,
    // and the wait below goes on until a new table is registered.
    const std::weak_ptr<BaseGameController> oldTable = std::exchange(table, nullptr);
    // Going on to another level counts the old one as lost, going anywhere else as quit. This
    // reads next before it is moved away.
    if (isRunning && left.IsLevel())
        NoteLevelFailed(next.IsLevel() ? Usage()._journeyTotalLevelsLost : Usage()._journeyTotalLevelsQuit);
    // Must come before NoteDeal, which takes the day of the deal from the phone.
    NoteGameStart();
    NoteDeal(std::move(next));
    // No advertisement is expected on the way into, between or out of lessons.
    if (!left.IsLesson() && !OnTable().IsLesson()) MeetInterstitial(left);
    WaitFor("the next table", [&] { return Registry().Game != oldTable.lock(); });
    WaitForCards();
    if (!OnTable().IsLesson()) CloseExplanations();
}

void Player::WaitForCards() {
    WaitFor("the cards to lie", [&] { return _game->IsDealt() && !_game->IsMoving(); });
}

void Player::CloseExplanations() {
    // The loop ends as soon as no window is open, so one that came up later would be missed.
    Wait(1.25);
    while (const std::optional<WindowType> window = TopWindow()) {
        if (window == JOURNEY_OBJECTIVE_EXPLANATION) {
            Press("Play");
        } else if (window == TUTORIAL || window == USER_INTERFACE_TUTORIAL ||
                   window == MOST_VEGAS_GAMES_UNSOLVABLE) {
            Press("Close");
            Wait(1);
        } else {
            throw CannotDo(EnumName(*window) + " covers the new game");
        }
    }
}

void Player::AnswerWelcome(SolitaireType choice) {
    // Without the welcome screen the choice is ignored and the game on the table stays.
    if (TopWindow() != WELCOME_SCREEN) return CloseExplanations();
    if (choice == OnTable().type) {
        Press("PlayKlondike");
        CloseExplanations();
    } else {
        // Any choice but these two presses Spider, and NoteDeal throws if the types then differ.
        StartGame(choice == SolitaireType::CLASSIC_FREECELL ? "PlayFreecell" : "PlaySpider",
                  {.type = choice});
    }
}

void Player::OpenWaysToPlay() { Press(TopWindow() ? "Home" : "New"); }

void Player::GoToTable() {
    // An open window is left by dealing another game, not by closing it. Whoever opens a menu from
    // the result therefore gets a new entry in the ledger.
    if (TopWindow()) NewGame();
}

void Player::NewGame() {
    if (TopWindow() == END_GAME && IsPlainDeal(OnTable().mode)) {
        ++Usage()._timesGameStartedFromContinue;
        return StartGame("NewGame", {.type = OnTable().type});
    }
    // Has to be asked before OpenWaysToPlay opens a window of its own.
    const bool staysInMode = !TopWindow() && IsPlainDeal(OnTable().mode);
    OpenWaysToPlay();
    ++Usage()._timesGameStartedFromNewGame;
    StartGame(staysInMode ? "NewGame" : "ClassicGame", {.type = OnTable().type});
}

void Player::Choose(SolitaireType type) {
    const bool hasButton = TopWindow() == END_GAME && IsPlainDeal(OnTable().mode);
    if (!hasButton) GoToTable();
    Press(hasButton ? "ChangeGame" : "Games");
    ++Usage()._timesScreenMoreGamesOpened;
    // Counts only when the type on the table is picked again, not when it changes.
    if (type == OnTable().type) ++Usage()._timesGameStartedFromMoreGames;
    const SolitaireType group = GroupOf(type, _edition);
    if (group != GroupOf(OnTable().type, _edition)) Press("GroupOf" + EnumName(group));
    StartGame(EnumName(type), {.type = type});
}

void Player::Restart() {
    if (TopWindow() != END_GAME) OpenWaysToPlay();
    StartGame("Restart", OnTable().Again(Beginning::RESTART), Ending::RESTARTED);
    EXPECT_EQ(_game->Game().InGameStats->Moves, 0);
}

void Player::SaveGame() {
    OpenMenu();
    // OpenMenu may have dealt another game, so figures and board are taken after it.
    NoteFigures(_game->Game());
    _saved = {OnTable(), _game->Board()};
    Press("Save");
    ++Usage()._timesGameSaved;
    CloseMenus();
}

void Player::LoadGame() {
    OpenFromMenu("Load", Usage()._timesGameLoaded);
    // Throws if nothing was saved.
    PlayedGame game = _saved.value().entry;
    game.beginning = Beginning::SAVED_GAME;
    // The saved seconds stay, but their days are cleared. A game saved at 100 seconds and left at
    // 130 gives 30 to the new entry, and NoteDeal dates its first move to the day of loading.
    game.dayOfFirstMove.reset();
    game.secondsByDay.clear();
    StartGame("Confirm", game, Ending::LEFT_FOR_SAVED_GAME);
    EXPECT_EQ(_game->Board(), _saved->board);
}

// --- Playing

bool Player::DragSomeCard() {
    for (Card* card : _game->Game().GetAllDraggableCards()) {
        // Tries cards that lie in a PILE and takes the first that can be touched and has somewhere
        // to go. If there is none, MakeMoves turns to the stock.
        if (card->ContainerType() != ContainerType::PILE) continue;
        const auto places = _game->Game().GetDropZones(card);
        if (places.empty() || !_game->CanTouch(card)) continue;
        _game->Drag(card, places.front());
        return true;
    }
    return false;
}

void Player::MakeMoves(int count) {
    for (; count > 0; --count) {
        const std::string board = _game->Board();
        if (!DragSomeCard()) _game->Tap(_game->Game().Stock);
        NoteFirstMove();
        WaitForCards();
        // Gives the game time on its timer: three moves take at least 27 seconds.
        Think(9);
        WaitForCards();
        if (_game->Board() == board) throw CannotDo("a move changed nothing in\n" + board);
    }
}

void Player::Undo(int count) {
    for (; count > 0; --count) {
        Press("Undo");
        WaitForCards();
        ++OnTable().undos;
    }
}

void Player::AskForHint() {
    Press("Hint");
    // Asking for a hint makes the game count as played, even if no card has moved.
    NoteFirstMove();
    ++OnTable().hints;
    Think(2);
}

void Player::PressWand() {
    const std::string board = _game->Board();
    Touch("Magic");
    NoteFirstMove();
    Phone& phone = ThisPhone();
    if (phone.wands > 0) {
        WaitFor("the wand to move a card", [&] { return _game->Board() != board; });
        WaitForCards();
        --phone.wands;
        ++OnTable().wands;
        _lastWand = Epoch();
        return Wait(2);
    }
    if (phone.refills == REFILLS_IN_A_ROW) {
        // After two refills in a row, the next is due 7200 seconds after the last wand was used. A
        // press after 5000 seconds meets the cooldown window; one after 7200 starts a new row.
        if (Epoch() - _lastWand < SECONDS_UNTIL_MORE_REFILLS) {
            WaitFor(MAGIC_WAND_REFILL_COOLDOWN);
            return Back();
        }
        phone.refills = 0;
    }
    // A cut advertisement brings no wands and doesn't count as a refill.
    if (!EarnReward(RewardAdType::MAGIC_WAND)) return;
    ++phone.refills;
    phone.wands += phone.knowsServersRules ? Servers::WANDS_OF_A_REFILL : WANDS_OF_A_REFILL;
    Wait(3);
}

// --- Winning

void Player::WinWithoutLooking(double seconds) {
    _game->WinQuickly(seconds);
    NoteFirstMove();
    // The win must be in the ledger before the streak on the result is compared with it.
    NoteEnd(_game->Game(), Ending::WON);
    if (OnTable().mode == PlayMode::DAILY_CHALLENGE) {
        // Asked once on a phone, and only with a connection; alone, the question stays open for
        // later.
        if (world == World::CONNECTED && !std::exchange(ThisPhone().hasAskedForName, true)) GiveName();
        OnTable().isSentToLeaderboard = world == World::CONNECTED && !servers->areDown;
    }
    WaitFor(END_GAME);
    const EndGameUiData& result = *_game->Screen().EndGameUiData;
    // Vegas has no bonuses to add, so its plain score stands.
    OnTable().scoreWithBonuses = IsVegas(OnTable().type) ? OnTable().score : result.TotalScore;
    const auto ofType = ledger.Games([&](const PlayedGame& game) { return game.type == OnTable().type; });
    EXPECT_EQ(result.Streak, StreakOf(ofType).current);
    // At 0 the album has not been looked into yet, and LookAfterAlbum begins the count. From then
    // on a win adds a piece, up to 6.
    if (ledger.albumPieces > 0) ledger.albumPieces = std::min(ledger.albumPieces + 1, 6);
}

void Player::Win(double seconds) {
    // Taken before the win, because a reward window is expected only if this win unlocks a theme.
    const int themesBefore = ledger.ThemesUnlocked();
    WinWithoutLooking(seconds);
    Wait(0.75);
    Touch("TapToSkip");
    if (ledger.ThemesUnlocked() > themesBefore) AnswerThemeReward();
    WaitForResult();
    LookAfterAlbum();
}

void Player::GiveName() {
    WaitFor(CHANGE_PLAYER_NAME_AFTER_END_GAME);
    // The name may already be known from an earlier phone.
    if (!ledger.name.empty()) return Touch("Close");
    ledger.name = "Zoë K";
    Press("InputField");
    // Empties the field of up to 20 letters, so that the new name isn't added to an old one.
    for (int letter = 0; letter < 20; ++letter) _game->PressKey(Key::BACKSPACE);
    _game->Type(ledger.name);
    Touch("Update");
}

void Player::WaitForResult() {
    const EndGameUiData& result = *_game->Screen().EndGameUiData;
    WaitFor("the result", [&] { return !result.IsFirstDisplay; });
    Wait(1);
    if (result.ReviewPopupType != ReviewPopupType::CORVEL_REVIEW_POPUP) return;
    WaitFor(RATE_US);
    Back();
}
