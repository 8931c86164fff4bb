// Thirty days with the game, in each edition. Every night the game's counts are compared with the player's
// own ledger, and the log must be free of errors.
//
//     Player.h   does what the diary says and writes the ledger      Servers.h  the owner's servers
//     Audit.h    compares                                            Tastes.h   what differs by edition
#include <gtest/gtest.h>

#include "ads/AdType.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "month/Audit.h"
#include "month/Player.h"
#include "month/Tastes.h"
#include "runtime/Use.h"

void PrintTo(const Tastes& tastes, std::ostream* out) { *out << EnumName(tastes.edition); }

namespace {

using enum PlayMode;
using enum SolitaireType;

constexpr int FIRST_JOURNEY = 0, SECOND_JOURNEY = 2, LEVELS_OF_A_JOURNEY = 60;

class Month : public testing::TestWithParam<Tastes> {
  protected:
    void FirstWeek();
    void SecondWeek();
    void ThirdWeek();
    void LastDays();

    // --- The frame of a day

    // The first day is a Monday, and the twenty-first the first of February.
    void Day(int number, double hour = 19) {
        day = number;
        me.SetClock(DateTime::FromParts(2026, 1, 11).AddDays(number).AddHours(hour));
        if (number == 1) me.UnpackPhone();
        me.Open();
    }
    void Audit() {
        AuditProgress(me.ledger, Clock::LocalNow());
        AuditPhone(me.ledger);
        EXPECT_EQ(me.Game().errors, std::vector<std::string>{});
        // All later days would only repeat the difference.
        if (HasFailure()) throw CannotDo("the audit found differences");
    }
    void Night() {
        Audit();
        me.Quit();
        EXPECT_EQ(me.Game().errors, std::vector<std::string>{});
    }
    void NightWithGameInBackground() {
        Audit();
        me.PutAside();
    }
    void AskServers() {
        AuditServers(me.ledger, *me.servers, my.edition);
        if (HasFailure()) throw CannotDo("the servers have other figures");
    }

    // --- Habits

    void Win(SolitaireType type, int games = 1) {
        me.Choose(type);
        for (me.Win(); --games > 0; me.Win(40 + 10 * games)) me.NewGame();
    }
    void BeginAndGetStuck(SolitaireType type) {
        me.Choose(type);
        me.MakeMoves(2);
    }
    void WinDailyChallenges(int count, int daysAgo = 0) {
        me.ChooseDailyChallenge(0, daysAgo);
        for (me.Win(); --count > 0; me.Win()) me.NextDailyChallenge();
    }
    // The editions without journeys have a single game instead.
    void Travel(int journey, int levels) {
        if (!my.Has(JOURNEY)) return Win(my.second);
        me.OpenJourney(journey);
        for (; levels > 0; --levels) {
            me.ChooseNextLevel();
            me.WinLevel();
        }
    }
    void TryNewGames(size_t round) {
        Win(my.won.at(2 * round));
        BeginAndGetStuck(my.lost.at(round));
        Win(my.won.at(2 * round + 1));
    }
    void UseUpWands() {
        while (me.ledger.phones.back().wands > 0) me.PressWand();
    }

    const Tastes& my = GetParam();
    Player me{my.edition, my.ladder};
    int day = 0;
};

// The game as it comes, without advertising and servers.
void Month::FirstWeek() {
    Day(1);
    me.AnswerWelcome(KLONDIKE_1_CARD);
    if (my.Has(ONBOARDING)) me.GetLostAndTakeLessons();
    me.Win();
    Win(my.favourite);
    Night();

    // A game with second thoughts is left on the table...
    Day(2);
    me.Choose(my.favourite);
    me.AskForHint();
    me.MakeMoves(3);
    me.Undo();
    me.TurnPhone();
    me.PutAsideFor(5);
    Night();

    // ...and won from its beginning the next morning. The fourth win brings a theme.
    Day(3, 8);
    me.Restart();
    me.Win();
    me.TurnPhone();
    me.NewGame();
    me.MakeMoves(1);
    me.Undo();
    me.Win(200);
    me.UseTheme(604);
    Night();

    // The first daily challenge asks for a name.
    Day(4);
    WinDailyChallenges(3);
    NightWithGameInBackground();

    // A long streak is given up in spite of the warning. Wands come for free.
    Day(5);
    me.SwitchStreakWarningOn();
    BeginAndGetStuck(my.favourite);
    me.Choose(my.withWand);
    UseUpWands();
    me.PressWand();
    me.PutAsideFor(45);
    me.ChooseLanguage(my.leftToRight);
    me.claimsThemesAtOnce = false;
    TryNewGames(0);
    Night();

    // Past midnight the statistics begin a new day, while the player's day goes on.
    Day(6, 23.93);
    me.ToggleDarkMode();
    Win(my.second, 2);
    me.claimsThemesAtOnce = true;
    me.Think(300);
    me.NewGame();
    me.Win();
    me.LookAtRecords();
    Night();

    // The phone dies in a fresh deal, soon after a win.
    Day(7, 15);
    me.Win(30);
    me.PutAsideFor(1);
    me.NewGame();
    me.Win(30);
    me.NewGame();
    me.Kill();
    me.Open();
    Night();
    EXPECT_EQ(me.servers->requests, 0);
}

// The owner has switched advertising and the servers on. They learn of the first week, too.
void Month::SecondWeek() {
    me.world = World::CONNECTED;
    Day(8);
    me.ToggleDarkMode();
    Travel(FIRST_JOURNEY, 2);
    Night();
    AskServers();

    // The theme that was passed over costs an advertisement, and a whole one.
    Day(9);
    me.cutsNextAdShort = true;
    me.UseTheme(3);
    me.Choose(my.favourite);
    WinDailyChallenges(1);
    me.LookAtLeaderboard();
    me.Restart();
    me.Win(50);
    Night();

    // One level runs out of time twice, and another out of moves. Its second try is left on the table.
    Day(10);
    Travel(FIRST_JOURNEY, 0);
    if (my.Has(JOURNEY)) {
        me.ChooseNextLevel();
        me.LoseLevelAndTryAgain();
        me.LoseLevelAndTryAgain();
        for (int level = 0; level < 3; ++level) {
            me.WinLevel();
            me.ChooseNextLevel();
        }
        me.LoseLevelAndTryAgain();
    }
    Night();

    Day(11);
    if (my.Has(JOURNEY)) me.WinLevel();
    me.ChooseLanguage(my.rightToLeft);
    Travel(FIRST_JOURNEY, 4);
    NightWithGameInBackground();

    // Three challenges complete a level of the Masters Way.
    Day(12, 7);
    me.Choose(my.favourite);
    for (const int challenge : {0, 3, 1}) {
        me.ChooseMastersChallenge(challenge);
        me.Win();
    }
    me.ChooseMastersChallenge(2);
    me.MakeMoves(1);
    Night();

    // The servers are down all day. The first postcard is earned, and the level after it is left.
    me.servers->areDown = true;
    Day(13);
    me.TurnPhone();
    Travel(FIRST_JOURNEY, 5);
    if (my.Has(JOURNEY)) me.ChooseNextLevel();
    me.NewGame();
    me.TurnPhone();
    Night();
    me.servers->areDown = false;

    // Wands cost advertisements now, and after two refills they take a rest.
    Day(14);
    me.ChooseLanguage(Language::ENGLISH);
    me.Choose(my.withWand);
    UseUpWands();
    me.cutsNextAdShort = true;
    me.PressWand();
    me.PressWand();
    me.NewGame();
    UseUpWands();
    me.PressWand();
    me.PutAsideFor(130);
    me.PressWand();
    NightWithGameInBackground();
    AskServers();
}

void Month::ThirdWeek() {
    // The journey's week has run out.
    Day(15, 21);
    if (my.Has(JOURNEY)) me.LearnThatJourneyIsOver();
    TryNewGames(1);
    Night();

    // The sixteenth day passes without a game. A game is saved on the next...
    Day(17);
    me.SwitchSoundOff();
    me.Choose(my.second);
    me.MakeMoves(2);
    me.SaveGame();
    me.MakeMoves(1);
    Win(my.favourite);
    Night();

    // ...and taken up twice: it is won from its beginning, and from where it was saved.
    Day(18);
    me.MakeMoves(1);
    me.LoadGame();
    me.MakeMoves(1);
    me.Restart();
    me.Win(10);
    me.LoadGame();
    me.Undo(2);
    me.Win();
    Night();

    // Deals of pure chance. The phone dies in one of them, which costs nothing.
    Day(19);
    me.ToggleSolvableDeals();
    me.NewGame();
    me.MakeMoves(2);
    me.PutAsideFor(2);
    me.MakeMoves(1);
    me.Kill();
    me.Open();
    me.ToggleSolvableDeals();
    if (my.Has(NUMBERED)) {
        me.Choose(CLASSIC_FREECELL);
        me.ChooseNumberedGame(169);
        me.Win();
    }
    Night();

    // The last win of the evening is not waited for.
    Day(20);
    Travel(SECOND_JOURNEY, 2);
    me.Choose(my.favourite);
    me.WinWithoutLooking(300);
    Night();

    // A challenge of the month before is caught up on.
    Day(21);
    me.Choose(my.second);
    WinDailyChallenges(2, 3);
    Night();
    AskServers();
}

void Month::LastDays() {
    // The progress moves to a new phone, which gets its advertisements from the other service.
    Day(22);
    me.SendProgress();
    me.MakeMoves(1);
    Night();
    me.servers->preferSecondMediation = true;
    me.UnpackPhone();
    me.Open();
    me.AnswerWelcome(SPIDER_SUIT1);
    me.FetchProgress();
    Night();

    Day(23);
    Travel(SECOND_JOURNEY, my.completesJourney ? LEVELS_OF_A_JOURNEY - 2 : 2);
    me.UseTheme(604);
    Night();

    Day(24);
    me.Choose(my.favourite);
    WinDailyChallenges(3);
    Night();

    Day(25);
    me.ChooseLanguage(Language::ITALIAN);
    me.ChooseMastersChallenge(0);
    me.Win();
    Night();
    AskServers();

    // Three days without advertising and servers again.
    me.world = World::ALONE;
    const int requests = me.servers->requests;
    Day(26);
    TryNewGames(2);
    NightWithGameInBackground();

    // This challenge is begun before midnight and won after a night's sleep.
    Day(27, 23);
    me.Choose(my.favourite);
    me.ChooseDailyChallenge(0);
    me.AskForHint();
    Night();

    Day(28, 9);
    me.Win();
    me.UseTheme(601);
    if (my.Has(JOURNEY) && !my.completesJourney) me.LearnThatJourneyIsOver();
    Night();
    EXPECT_EQ(me.servers->requests, requests);

    me.world = World::CONNECTED;
    Day(29);
    me.Choose(my.second);
    for (int game = 0; game < 3; ++game) {
        me.Win(200);
        me.NewGame();
    }
    Night();

    Day(30);
    me.LookAtRecords();
    me.Win();
    Night();
    AskServers();
}

TEST_P(Month, AllRoomsCountWhatWasPlayed) {
    try {
        FirstWeek();
        SecondWeek();
        ThirdWeek();
        LastDays();
    } catch (const CannotDo& reason) {
        FAIL() << "day " << day << ": " << reason.what() << "\n" << me.Situation();
    }

    // A diary that has lost one of its subjects would pass unnoticed.
    std::set<PlayMode> modes;
    for (const PlayedGame& game : me.ledger.Games(&PlayedGame::IsPlayed)) modes.insert(game.mode);
    EXPECT_EQ(modes, my.modes);
    EXPECT_GE(me.ledger.albumCards, 6) << "a whole album";
    for (const AdType kind : {AdType::INTERSTITIAL, AdType::REWARDED, AdType::BANNER})
        EXPECT_GE(Count(me.ledger.ads, [=](const AdChance& ad) { return ad.kind == kind && ad.isShown; }), 5);
}

INSTANTIATE_TEST_SUITE_P(Editions, Month, testing::ValuesIn(TastesOfAllEditions()),
                         [](const auto& run) { return EnumName(run.param.edition); });

}  // namespace
