// The result: its messages, buttons and the areas of the play modes.
#include "core/conductor/GameManager.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/achievements/AchievementType.h"
#include "endgame/result/Won.h"
#include "endgame/statistics/StatisticsUiData.h"
#include "localization/Language.h"
#include "modes/daily/DailyChallengesEndGameUiData.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/masters/MastersWayEndGameUiData.h"
#include "modes/windows/masters/MastersWayChallengeUiConnector.h"

namespace {

using enum EndGameNotificationType;
using Result = Won;

template <class... Args>
std::shared_ptr<EndGameNotificationData> Message(Args... args) {
    return std::make_shared<EndGameNotificationData>(args...);
}

TEST_F(Result, ValuesAndMessagesTakeTurnsAndALateOneJoinsTheNextPass) {
    Win([](EndGameUiData& data) {
        data.Streak = 0;
        data.Notifications = {Message(AchievementType::FIRST_WIN, ACHIEVEMENT), Message(WEEKLY_FASTEST_TIME)};
    });
    SkipToResult();
    ASSERT_TRUE(WaitFor("--", 2));
    game.Screen().GotLeaderboardResponse(Message(
        LEADERBOARD_ENTRY, EndGameDailyChallengeMessageType{},
        EndGameNotificationData::LeaderboardEntries{{HighScoreType::SCORE, 3}, {HighScoreType::TIME, 1}}));
    for (const char* next : {"New achievement", "This Week", "4310", "Position 3 for score",
                             "Position 1 for time", "New achievement"})
        ASSERT_TRUE(WaitFor(next, 3.5)) << next;
}

TEST_F(Result, NothingStaysInTheOldLanguage) {
    Win([](EndGameUiData& data) {
        data.Notifications = {
            Message(LEADERBOARD_ENTRY, EndGameDailyChallengeMessageType{},
                    EndGameNotificationData::LeaderboardEntries{{HighScoreType::SCORE, 3}})};
    });
    SkipToResult();
    game.ChooseLanguage(Language::GERMAN);
    EXPECT_TRUE(WaitFor("PUNKTE", 7));
    EXPECT_TRUE(WaitFor("Platz 3 nach Punkten", 7));
}

TEST_F(Result, AVegasRecordIsTheGamesOwnScoreAndLeadsToTheStatistics) {
    Win([](EndGameUiData& data) {
        data.SolitaireType = SolitaireType::VEGAS_1_CARD;
        data.Score = 208;
        data.Notifications = {Message(DAILY_HIGHEST_SCORE)};
    });
    SkipToResult();
    EXPECT_TRUE(WaitFor("4310", 2));
    ASSERT_TRUE(WaitFor("Highest Score", 3));
    EXPECT_TRUE(game.Shows("208"));
    game.Press("PersonalRecord");
    EXPECT_EQ(game.Windows().GetTopWindow(), WindowType::STATISTICS);
    EXPECT_EQ(game.Screen().StatisticsUiData->PerformanceType, PlayerPerformanceType::DAILY_STATS);
    EXPECT_EQ(game.Screen().StatisticsUiData->GameScore, 208);
}

TEST_F(Result, ItsButtonsLeadOn) {
    Win();
    SkipToResult();
    game.Advance(1);
    for (const auto& [button, window] : {std::pair{"Home", WindowType::NEW_GAME},
                                         {"ChangeGame", WindowType::MORE_GAMES},
                                         {"Statistics", WindowType::STATISTICS}}) {
        game.Press(button);
        EXPECT_EQ(game.OpenWindows(), (Open{WindowType::END_GAME, window}));
        game.Windows().CloseTopWindow();
        game.Frame();
    }
    game.Press("Restart");
    game.Advance(2);
    EXPECT_EQ(game.Manager().CurrentGameData->StartGameOrigin, StartGameOrigin::ENDGAME_RESTART);
}

TEST_F(Result, OnlyTheLastChallengeOfADayGetsConfetti) {
    for (const bool isLast : {false, true}) {
        Win([&](EndGameUiData& data) {
            data.PlayMode = PlayMode::DAILY_CHALLENGE;
            data.DailyChallengesEndGameUiData = std::make_shared<DailyChallengesEndGameUiData>(
                isLast ? DailyChallengesEndGameUiData{true, -1, -1}
                       : DailyChallengesEndGameUiData{false, 0, 1});
        });
        game.audio->played.clear();
        SkipToResult();
        game.Advance(3);
        EXPECT_TRUE(game.Shows(isLast ? "3 of 3" : "1 of 3") && game.Shows("Next Challenge"));
        EXPECT_FALSE(game.Shows("New Game"));
        EXPECT_EQ(TimesPlayed("confetti"), isLast);
        EXPECT_EQ(TimesPlayed("dailyChallengeTrophyRevealed"), !isLast);
    }
}

TEST_F(Result, TheWonChallengeOfTheMastersWayTurnsGold) {
    Win([](EndGameUiData& data) {
        data.PlayMode = PlayMode::MASTERS_WAY;
        data.MastersWayEndGameUiData = std::make_shared<MastersWayEndGameUiData>(
            MastersWayEndGameUiData{MASTERS_WAY_GAME_SOLVED, 4, 2, {true, false, true, false}, 1});
    });
    SkipToResult();
    const auto golden = [&] {
        std::string marks;
        for (const auto* card :
             game.Program().GetScene().Root().GetAllBelow<MastersWayChallengeUiConnector>())
            marks +=
                card->solvedFace->IsActive() && card->solvedFace->Rect().Angles() == Vector3{} ? 'x' : '-';
        return marks;
    };
    EXPECT_EQ(golden(), "x---");
    game.Advance(3.5);
    EXPECT_EQ(golden(), "x-x-");
    EXPECT_TRUE(game.Shows("1 more game"));
}

}  // namespace
