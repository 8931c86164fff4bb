// Lessons, numbered games, daily challenges, the Masters Way and journeys.
#include <gtest/gtest.h>

#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevel.h"
#include "month/Player.h"
#include "tutorials/onboarding/OnboardingScript.h"
#include "ui/windowing/WindowType.h"

using enum WindowType;

namespace {

// Begins the special ways to play and plays out those with a fixed course: lessons, and levels to
// be won or lost. Each hands StartGame an entry with its mode and, where there is one, its number
// and challenge. Journeys keep their state in the last entry of ledger.journeys, so OpenJourney
// has to come before any level is started. Levels go through StartLevel, which adds the journey's
// own counters.
constexpr SolitaireType KLONDIKE = SolitaireType::KLONDIKE_1_CARD;
constexpr int BRONZE_LEVEL = 15, SILVER_LEVEL = 35, LAST_LEVEL = 60;

bool IsOver(const BaseGameController& game) { return game.GameState == SolitaireGameState::GAME_FINISHED; }

}  // namespace

// --- Lessons

void Player::GetLostAndTakeLessons() {
    _game->Tap(_game->Game().Stock);
    NoteFirstMove();
    WaitFor(ONBOARDING);
    for (int chapter = 1; chapter <= OnboardingScript::LAST_CHAPTER; ++chapter) {
        // Each chapter gets an entry of its own in the ledger. The first is reached from the offer
        // of help, the others from the end of the chapter before.
        StartGame(chapter == 1 ? "Sure" : "NextChapter", {.type = KLONDIKE, .mode = PlayMode::ONBOARDING},
                  Ending::LEFT_FOR_LESSON);
        FollowLesson(chapter);
    }
    StartGame("Play", {.type = KLONDIKE}, Ending::LAST_LESSON);
}

void Player::FollowLesson(int chapter) {
    Wait(3);
    BaseGameController& lesson = _game->Game();
    WaitFor("the end of lesson " + std::to_string(chapter), [&] {
        WaitForCards();
        if (IsOver(lesson)) return true;
        // The script is asked again after each move, once the cards lie still, so the next step
        // suits the board as it is. A hint without stock or card just means another wait.
        const OnboardingHint hand = OnboardingScript(lesson).Next(chapter);
        if (hand.hand == OnboardingHint::Hand::STOCK) _game->Tap(lesson.Stock);
        if (hand.card && hand.destination) _game->Drag(hand.card, hand.destination);
        return false;
    });
    NoteFirstMove();
    Wait(3);
}

// --- Numbered games and challenges

void Player::ChooseNumberedGame(int number) {
    OpenFromMenu("Options", Usage()._timesScreenOptionsOpened);
    Press("NumberedGame");
    Press("InputField");
    // Clears up to eight digits that may stand in the field.
    for (int digit = 0; digit < 8; ++digit) _game->PressKey(Key::BACKSPACE);
    _game->Type(std::to_string(number));
    StartGame("Start", {.type = OnTable().type, .mode = PlayMode::NUMBERED, .number = number});
    EXPECT_EQ(_game->Manager().CurrentGameData->SeedNumber, number);
}

void Player::ChooseDailyChallenge(int challenge, int daysAgo) {
    OpenWaysToPlay();
    Press("DailyChallenge");
    ++Usage()._timesScreenDailyChallengesOpened;
    // One press goes back one month, so daysAgo may reach no further than the month before. On 5
    // May, 7 days ago is 28 April: PreviousMonth, then Day28.
    const DateTime date = Now().AddDays(-daysAgo);
    if (date.Month() != Now().Month()) Press("PreviousMonth");
    Press("Day" + std::to_string(date.Day()));
    // Challenges count from 0 in the ledger but from 1 on the buttons, so challenge 0 is
    // Challenge1.
    StartGame("Challenge" + std::to_string(challenge + 1), {.type = OnTable().type,
                                                            .mode = PlayMode::DAILY_CHALLENGE,
                                                            .number = CorvelCommon::ConvertToJulianDate(date),
                                                            .challenge = challenge});
}

void Player::NextDailyChallenge() {
    const PlayedGame won = OnTable();
    // Keeps the number, which stands for the date, so the player stays on the day of the challenge
    // just won, even if today is another.
    StartGame("NextChallenge",
              {.type = won.type, .mode = won.mode, .number = won.number, .challenge = won.challenge + 1});
}

void Player::LookAtLeaderboard() {
    Press("Leaderboard");
    ++Usage()._timesScreenDailyLeaderboardOpened;
    WaitFor("the player's name on the leaderboard", [&] { return _game->Shows(ledger.name); });
    Back();
}

void Player::ChooseMastersChallenge(int challenge) {
    if (TopWindow() == END_GAME && OnTable().mode == PlayMode::MASTERS_WAY) {
        Press("NextChallenge");
    } else {
        OpenWaysToPlay();
        Press("MastersWay");
    }
    ++Usage()._timesScreenMastersWayOpened;
    // The help is expected until the ledger holds a first game of this mode, whatever its type.
    if (ledger.Games([](const PlayedGame& game) { return game.mode == PlayMode::MASTERS_WAY; }).empty()) {
        WaitFor(MASTERS_WAY_HELP);
        Press("Close");
    }
    // The window shows the level of the running game, or else the first one that is not completed.
    const auto isWonHere = [&](const PlayedGame& game) {
        return game.mode == PlayMode::MASTERS_WAY && game.type == OnTable().type && game.IsWon();
    };
    // Three wins complete a level, and levels count from 0: after 7 wins, 7 / 3 gives level 2.
    // This holds as long as no challenge is won twice.
    const int level =
        OnTable().mode == PlayMode::MASTERS_WAY ? OnTable().number : Count(ledger.games, isWonHere) / 3;
    StartGame(
        "Challenge" + std::to_string(challenge),
        {.type = OnTable().type, .mode = PlayMode::MASTERS_WAY, .number = level, .challenge = challenge});
}

// --- Journeys

void Player::OpenJourney(int id) {
    OpenWaysToPlay();
    Press("Journey");
    // Levels are dealt as Klondike, so coming from another game needs a confirmation.
    if (OnTable().type != KLONDIKE) Press("Confirm");
    WaitFor(JOURNEY_MAP);
    // A negative day means that this phone has not tried a journey; the first visit has two pages
    // to go through.
    if (Usage()._journeyFirstTryDay < 0) {
        Usage()._journeyFirstTryDay = ThisPhone().day;
        for (int page = 0; page < 2; ++page) Press("Continue");
    }
    // Coming back to the same journey goes on with its entry and its levels won.
    if (!ledger.journeys.empty() && ledger.journeys.back().id == id) return;
    ledger.journeys.push_back({.id = id, .phoneOfStart = ledger.PhoneNumber()});
    ++Usage()._journeyDistinctJourneysPlayed;
}

void Player::StartLevel(const std::string& button) {
    const Journey& journey = ledger.journeys.back();
    ++Usage()._timesJourneyLevelsWereStarted;
    // A second level on the same day adds nothing, but another journey on that day does.
    if (_journeyDays.emplace(journey.id, ThisPhone().day).second) ++Usage()._journeyDistinctDaysPlayed;
    // The number of levels won is also the index of the next one: after 4 wins, level 4 is dealt,
    // the fifth.
    StartGame(button, {.type = KLONDIKE, .mode = PlayMode::JOURNEY, .number = journey.levelsWon});
    EXPECT_EQ(_game->Manager().CurrentGameData->JourneyId, journey.id);
    EXPECT_EQ(_game->Manager().CurrentGameData->JourneyLevelId, journey.levelsWon);
}

void Player::ChooseNextLevel() { StartLevel("PlayLevel"); }

void Player::WinLevel() {
    _game->WinQuickly(25);
    NoteFirstMove();
    NoteEnd(_game->Game(), Ending::WON);
    WaitFor("the map", [&] {
        if (TopWindow() != JOURNEY_MAP) Think(1);
        return TopWindow() == JOURNEY_MAP;
    });
    // Counted from 1 here, so the fifteenth win brings bronze, the thirty-fifth silver and the
    // sixtieth ends the journey.
    const int level = ++ledger.journeys.back().levelsWon;
    ++Usage()._journeyLevelsCompleted;
    Usage()._journeyBronzeCollected += level == BRONZE_LEVEL;
    Usage()._journeySilverCollected += level == SILVER_LEVEL;
    Usage()._journeyJourneysCompleted += level == LAST_LEVEL;
    if (level == LAST_LEVEL) ledger.journeys.back().phoneOfEnd = ledger.PhoneNumber();
    // Other levels bring nothing to claim, and the map is ready after a moment.
    if (level != BRONZE_LEVEL && level != SILVER_LEVEL && level != LAST_LEVEL) return Wait(0.5);
    Press("Claim");
    Wait(3);
    // After the last level there is no next one, so the player goes on with a plain game.
    if (level == LAST_LEVEL) StartGame("NewGame", {.type = KLONDIKE});
}

void Player::NoteLevelFailed(int& counter) {
    ++counter;
    const Journey& journey = ledger.journeys.back();
    // Failing the same level twice adds 2 to the counter but 1 to the distinct levels. It relies
    // on levelsWon still pointing at the failed level.
    if (_failedLevels.emplace(journey.id, journey.levelsWon).second)
        ++Usage()._journeyDistinctLevelsQuitOrLost;
}

void Player::LoseLevelAndTryAgain() {
    BaseGameController& level = _game->Game();
    const JourneyLevelObjective goal = level.CurrentJourneyLevel()->Objective;
    // Without a limit on moves or time the loop below would have no end.
    if (!goal.RestrictingMoves && !goal.RestrictingTime) throw CannotDo("this level can't be lost");
    WaitFor("the banner with the goal to go", [&] { return _game->CanTouch(level.Stock->TopCard()); });
    // A time limit runs out while the player thinks. Otherwise a tap and its undo use two moves a
    // round, so with 5 allowed the third tap is the fifth move.
    do {
        _game->Tap(level.Stock);
        NoteFirstMove();
        WaitForCards();
        if (goal.RestrictingTime) Think(goal.MaxTimeAllowed);
        // An undo uses up a move, too, and keeps the goal out of reach.
        if (!IsOver(level)) Undo();
    } while (!IsOver(level));
    // With the ending noted, StartGame no longer sees a running game and doesn't count the failure
    // again. That is why it is counted here.
    NoteEnd(level, Ending::LEVEL_LOST);
    NoteLevelFailed(Usage()._journeyTotalLevelsLost);
    WaitFor(JOURNEY_LEVEL_LOSS);
    StartLevel("TryAgain");
}

void Player::LearnThatJourneyIsOver() {
    OpenWaysToPlay();
    Press("Journey");
    WaitFor(PREVIOUS_JOURNEY_IS_OVER);
    // Closes the entry on this phone; a journey with another id then gets a new one from
    // OpenJourney.
    ledger.journeys.back().phoneOfEnd = ledger.PhoneNumber();
    Press("Close");
}
