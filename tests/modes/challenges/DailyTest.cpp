#include "Challenger.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/EndGameStatsData.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/daily/DailyChallengesEndGameUiData.h"
#include "modes/daily/DailyChallengesUiData.h"
#include "modes/daily/EndGameDailyChallengeMessageType.h"
#include "storage/SaveLoadManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum WindowType;

struct Daily : Challenger {
    static DailyChallengeManager& Manager() { return *Registry().DailyChallengeManager; }
    std::pair<int, int> Focus() const {
        const DailyChallengeData& focus = game.Screen().DailyChallengesUiData->FocusedChallenge;
        return {focus.ChallengeDate, focus.ChallengeId};
    }
    // Books a win without playing it.
    DailyChallengesEndGameUiData Book(int date, int id, int score = 1000, int moves = 100, int time = 100) {
        EndGameStatsData end;
        end.TotalScore = score;
        InGameStatistics stats = *game.Game().InGameStats;
        stats.Moves = moves;
        stats.Timer = time;
        return *Manager().GameWon(
            GameStartupData::SetDailyChallenge(StartGameOrigin::DAILY_MENU, TYPE, date, id), end, stats);
    }
};

TEST_F(Daily, ADaysChallengesOpenInOrderAndAreThereAfterARestart) {
    using enum EndGameDailyChallengeMessageType;
    const int today = Day(2026, 1, 5);
    Start();
    game.Open(DAILY_CHALLENGE);
    EXPECT_FALSE(CanPress("Day6"));
    Press("Challenge2");
    EXPECT_EQ(game.OpenWindows(), (Open{DAILY_CHALLENGE, THIRD_CHALLENGE_LOCKED_POPUP}));
    Press("Close");

    const EndGameDailyChallengeMessageType messages[] = {TWO_MORE_CHALLENGES_FOR_TODAY,
                                                         ONE_MORE_CHALLENGE_FOR_TODAY, TRY_NEW_CHALLENGE};
    for (int id = 0; id < 3; ++id) {
        Play(id == 0 ? "Challenge1" : "NextChallenge");
        EXPECT_EQ(Current().DailyChallengeDate, today);
        EXPECT_EQ(Result().DailyChallengesEndGameUiData->ChallengeId, id);
        EXPECT_EQ(Result().DailyChallengesEndGameUiData->AllThreeChallengesSolved, id == 2);
        EXPECT_EQ(Manager().MapEndGameDailyChallengeMessageType(TYPE, today), messages[id]);
        SkipToResult();
        EXPECT_TRUE(game.Shows(std::to_string(id + 1) + " of 3"));
    }
    Press("NextChallenge");
    EXPECT_EQ(game.OpenWindows().back(), DAILY_CHALLENGE);

    Restart();
    game.Open(DAILY_CHALLENGE);
    EXPECT_EQ(Focus(), std::pair(today - 1, 0));
    Press("Day5");
    EXPECT_EQ(Focus(), std::pair(today, 2));
    EXPECT_EQ(std::ranges::count(game.Texts(), "Restart"), 3);
    EXPECT_EQ(game.errors, std::vector<std::string>{});
}

TEST_F(Daily, AMonthEndsWhileTheWindowIsOpen) {
    game.SetCalendar(DateTime::FromParts(2026, 1, 31, 23, 59));
    Start();
    Book(Day(2025, 12, 30), 0);
    Book(Day(2026, 1, 1), 0);
    game.Open(DAILY_CHALLENGE);
    game.MoveCalendar(120);
    Wait(1.5);
    EXPECT_EQ(Focus(), std::pair(Day(2026, 2, 1), 0));
    EXPECT_TRUE(game.Shows("February 2026"));
    Press("PreviousMonth");
    EXPECT_EQ(Focus(), std::pair(Day(2026, 1, 31), 0));
    EXPECT_FALSE(CanPress("PreviousMonth"));

    Press("Day12");
    Play("Challenge1");
    EXPECT_TRUE(Manager().GetSolvedChallengeStats(TYPE, Day(2026, 1, 12), 0));
    EXPECT_EQ(Manager().GetChallengesDataForCalendar(TYPE).size(), 3U * 32);
}

TEST_F(Daily, TheResultShowsTheCupsThatAreWon) {
    using Cups = std::array<bool, CHALLENGES_A_DAY>;
    game.SetCalendar(DateTime::FromParts(2026, 1, 31, 23, 59));
    Start();
    const int today = Day(2026, 1, 31), earlier = Day(2025, 12, 20);
    game.DealQuickly(GameStartupData::SetDailyChallenge(StartGameOrigin::DAILY_MENU, TYPE, today, 0));
    Book(today, 0);
    Book(today, 1);
    const auto again = Book(today, 0);
    EXPECT_EQ(again.SolvedChallenges, (Cups{true, true, false}));
    EXPECT_EQ(again.NextChallengeId, 2);

    game.MoveCalendar(120);
    const auto late = Book(earlier, 0);
    EXPECT_EQ(late.SolvedChallenges, (Cups{true, false, false}));
    EXPECT_FALSE(late.AllThreeChallengesSolved);
    EXPECT_EQ(late.NextChallengeId, -1) << "its day is no longer on offer";
}

TEST_F(Daily, AWrongClockCostsNoCup) {
    Start();
    Book(Day(2026, 1, 5), 0);
    game.MoveCalendar(70 * 24 * 3600);
    Book(Day(2026, 3, 16), 0);
    EXPECT_TRUE(Manager().GetSolvedChallengeStats(TYPE, Day(2026, 1, 5), 0));
}

TEST_F(Daily, APlayerAheadOfUtcCanPageBackToTodayOnTheFirst) {
    game.time->SetLocalOffset(10 * 3600);
    game.SetCalendar(DateTime::FromParts(2026, 3, 1, 2));
    Start();
    game.Open(DAILY_CHALLENGE);
    Press("PreviousMonth");
    Press("NextMonth");
    EXPECT_EQ(Focus(), std::pair(Day(2026, 3, 1), 0));
}

TEST_F(Daily, EachBestIsKeptByItselfInTheStoredForm) {
    Start();
    Book(Day(2026, 1, 5), 0, 1200, 150, 300);
    Book(Day(2026, 1, 5), 0, 1100, 140, 320);
    const std::string stored = ToJson(*Registry().SaveLoadManager->LoadSolvedDailyChallenges());
    EXPECT_TRUE(stored.starts_with(R"({"_solvedChallengesForGameType":[{"_solitaireType":)")) << stored;
    EXPECT_NE(
        stored.find(
            R"("_solvedChallenges":[{"_date":2461045,"_score":1200,"_moves":140,"_time":300,"_id":0}])"),
        stored.npos)
        << stored;
}

TEST_F(Daily, TheFocusPassesOverTheCalendarsFirstChallenge) {
    game.SetCalendar(DateTime::FromParts(2026, 3, 1, 12));
    Start();
    for (int date = Day(2026, 2, 2); date <= Day(2026, 3, 1); ++date) {
        for (int id = 0; id < 3; ++id) Book(date, id);
    }
    game.Open(DAILY_CHALLENGE);
    EXPECT_EQ(Focus(), std::pair(Day(2026, 3, 1), 0));
    Press("PreviousMonth");
    EXPECT_EQ(Focus(), std::pair(Day(2026, 2, 1), 0));
}

TEST_F(Daily, VegasLeadsToKlondikeAndTheChooserToOtherGames) {
    Start();
    game.Deal(SolitaireType::VEGAS_3_CARDS, 1);
    Manager().DisplayDailyChallenges(std::nullopt, SolitaireType::VEGAS_3_CARDS);
    Wait(1);
    Press("Yes");
    EXPECT_EQ(game.Screen().DailyChallengesUiData->CurrentGameType, SolitaireType::KLONDIKE_3_CARDS);
    Press("GamesDropdown");
    Press("Solitaire 1 Card");
    EXPECT_EQ(game.Screen().DailyChallengesUiData->CurrentGameType, TYPE);
    EXPECT_EQ(game.Manager().GameManagerSnapshotData._timesGameSwitchFromDaily, 1);
    Press("Home");
    EXPECT_EQ(game.OpenWindows(), Open{NEW_GAME});
}

TEST_F(Daily, ProgressOfOlderBuildsGoesOnWithNewGames) {
    const int today = Day(2026, 1, 5);
    Start();
    Preferences::SetText("SAVED_DAILY_CHALLENGE_STATS_109",
                         R"({"_solvedChallengesForGameType":[{"_solitaireType":)" +
                             std::to_string(static_cast<int>(SolitaireType::CLASSIC_FREECELL)) +
                             R"(,"_solvedChallenges":[{"_date":)" + std::to_string(today) +
                             R"(,"_id":2}]}]})");
    Restart();
    Book(today, 0);
    Restart();
    EXPECT_TRUE(Manager().GetSolvedChallengeStats(SolitaireType::CLASSIC_FREECELL, today, 2));
    EXPECT_TRUE(Manager().GetSolvedChallengeStats(TYPE, today, 0));
}

TEST_F(Daily, AnUnreadableFileIsMovedAside) {
    Damage("solved_daily");
    Start();
    Book(Day(2026, 1, 5), 0);
    EXPECT_TRUE(std::filesystem::exists(game.folder / "solved_daily.damaged1"));
    EXPECT_TRUE(Registry().SaveLoadManager->LoadSolvedDailyChallenges());
}

}  // namespace
