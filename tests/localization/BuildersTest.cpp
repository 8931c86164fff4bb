// What English says for given values.
#include <gtest/gtest.h>

#include "core/AppData.h"
#include "core/PlayMode.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "endgame/achievements/AchievementType.h"
#include "engine/cards/Rank.h"
#include "engine/cards/Suit.h"
#include "localization/BaseLocalization.h"
#include "modes/JourneysManager.h"

namespace {

struct Case {
    std::string is;
    std::string expected;
};

void Check(const std::vector<Case>& cases) {
    for (const Case& one : cases) EXPECT_EQ(one.is, one.expected);
}

const BaseLocalization& English() {
    static const BaseLocalization english(Language::ENGLISH);
    return english;
}

DateTime Day(int year, int month, int day) { return DateTime::FromParts(year, month, day); }

}  // namespace

TEST(Builders, Numbers) {
    const BaseLocalization& english = English();
    Check({
        {english.NumbersFormat(0), "0"},
        {english.NumbersFormat(999), "999"},
        {english.NumbersFormat(1234), "1,234"},
        {english.NumbersFormat(-999), "-999"},
        {english.NumbersFormat(-1234567), "-1,234,567"},
        {english.NumbersFormat(INT32_MIN), "-2,147,483,648"},
        {english.AchievementDifficultyLevelHeader(1500, 2000), "1,500/2,000"},
        {english.AchievementLeftToUnlockText(5, 999), "5/999"},
        {english.AchievementLeftToUnlockText(5, 1000), "5/\n1,000"},
        {english.AchievementLeftToUnlockText(5, 1000000), "<size=52>5/\n1,000,000</size>"},
        {english.TotalWinsPerentage(0, 0), "0"},
        {english.TotalWinsPerentage(3, 2), "<color=#FFE500>(67%)  </color>2"},
        {english.TotalWinsPerentage(5, 3), "<color=#FFE500>(60%)  </color>3"},
        {english.TotalWinsPerentage(1000000000, 1000000000), "<color=#FFE500>(100%)  </color>1,000,000,000"},
        {english.EnterNumberedGame, "Please enter a game number\nbetween 1 and 10,000,000"},
        {english.PageNumber(3, 10), "3/10"},
        {english.MastersWayGameNumber(2), "Game 2"},
    });
}

TEST(Builders, DatesAndTimes) {
    const BaseLocalization& english = English();
    Check({
        {english.Countdown(0), "0s"},
        {english.Countdown(5), "5s"},
        {english.Countdown(60), "1m:00s"},
        {english.Countdown(65), "1m:05s"},
        {english.Countdown(600), "10m:00s"},
        {english.Countdown(3600), "01h:00m:00s"},
        {english.Countdown(3725), "01h:02m:05s"},
        {english.Countdown(36000), "10h:00m:00s"},
        {english.Countdown(86399), "23h:59m:59s"},
        {english.Countdown(86400), "1 day"},
        {english.Countdown(90000), "1 day and 1 hour"},
        {english.Countdown(180000), "2 days and 2 hours"},
        {english.Countdown(1000 * 86400 + 7200), "999 days and 2 hours"},
        {english.CurrentJourneyCountdown(5), "Time left: <color=#FFE500>5s</color>"},
        {english.ConvertEpochToDisplayableDate(0), "N/A"},
        {english.ConvertEpochToDisplayableDate(86400), "2 Jan 1970"},
        {english.DateRangeForWeekHeader(Day(2024, 2, 26), Day(2024, 3, 3)), "26 Feb - 3 Mar"},
        {english.DailyChallengeMonthAndYear(Day(2024, 9, 1)), "September <color=#FFE500>2024</color>"},
        {english.DailyChallengeDateEndGame(Day(2024, 3, 1)), "March 1<sup>st</sup>"},
        {english.DailyChallengeDateEndGame(Day(2024, 3, 11)), "March 11<sup>th</sup>"},
        {english.DailyChallengeDateEndGame(Day(2024, 3, 13)), "March 13<sup>th</sup>"},
        {english.DailyChallengeDateEndGame(Day(2024, 3, 22)), "March 22<sup>nd</sup>"},
        {english.DailyChallengeDateEndGame(Day(2024, 3, 23)), "March 23<sup>rd</sup>"},
        {english.DailyChallengeDateEndGame(Day(2024, 3, 30)), "March 30<sup>th</sup>"},
        {english.PerformanceTimeFormat(750), "12:30"},
    });
}

TEST(Builders, Names) {
    const BaseLocalization& english = English();
    using G = SolitaireType;
    using U = SolitaireUiGroupType;
    Check({
        {english.LongGameNameText(G::EASY_SPIDERETTE, false), "Spiderette"},
        {english.LongGameNameText(G::EASY_MEMORY, true), "Memory"},
        {english.LongGameNameText(G::EASY_TRIPEAKS, false), "Classic Tripeaks"},
        {english.LongGameNameText(G{4}, false), ""},
        {english.ShortGameNameText(G::MEMORY), "Large"},
        {english.ShortGameNameText(G{-1}), ""},
        {english.ShortGameTypeText(U::FORTY_THIEVES, true), "Forty\nThieves"},
        {english.ShortGameTypeText(U::FORTY_THIEVES, false), "Forty Thieves"},
        {english.ShortGameTypeText(U::SPIDER, true), "Spider"},
        {english.ShortGameTypeText(U{3}, true), "Solitaire"},
        {english.GetGameMode(PlayMode::JOURNEY), "Journey"},
        {english.GetGameMode(PlayMode::SOLVABLE), "Classic Game"},
        {english.NumberedGameStarted(G::CLASSIC_FREECELL, 617), "Classic Freecell\nGame number 617"},
        {english.NumberedGameStarted(G::CLASSIC_FREECELL, 0), "Classic Freecell\n"},
        {english.DailyChallengeStarted(G::CLASSIC_YUKON, true), "Yukon"},
        {english.DailyChallengeStarted(G::CLASSIC_YUKON, false), "Yukon\nDaily Challenge"},
        {english.MastersWayGameStarted(G::CLASSIC_YUKON, false), "Yukon\nMaster's Way"},
        {english.AchievementDescription(AchievementType::MEMORY_WON_UNDER_55_MOVES),
         "Finish memory game in less than 32 moves"},
        {english.AchievementDescription(AchievementType{9}), ""},
        {english.AchievementDescription(AchievementType{54}), ""},
        {english.IsNotAllowedInTheNameText(U'😀'), "'😀' is not allowed in a nickname"},
        {english.JourneyTitle(JourneyTitleEnum{4}), "Ancient Odyssey"},
        {english.JourneyTitle(JourneyTitleEnum{8}), ""},
        {english.SolStoriesAlbumTitleText(SolStoriesAlbumTitle{19}), "Under the Sea"},
        {english.SolStoriesAlbumTitleText(SolStoriesAlbumTitle{-1}), ""},
        {english.SolStoriesAlbumHeaderInEndGamePortrait(3, SolStoriesAlbumTitle{15}),
         "<SIZE=\"64\">Story 3</SIZE>\nLost"},
    });
}

TEST(Builders, Counts) {
    const BaseLocalization& english = English();
    using G = SolitaireType;
    Check({
        {english.WinsLeftToLevelUp(1, false), "1 more win to get reward"},
        {english.WinsLeftToLevelUp(0, false), "0 more wins to get reward"},
        {english.LevelRewardUnlocked(ThemesItemType{2}, true), "New card back unlocked"},
        {english.LevelRewardUnlocked(ThemesItemType{3}, true), ""},
        {english.YourStreakWillBeLost(12),
         "Starting a new game will break your 12 games winning streak.<size=50>\n\n</size>Are you sure?"},
        {english.FreecellExplanationThereAreMultipleEmptyCells(0),
         "However, right now there are\n0 empty cells "},
        {english.FreecellExplanationThereAreMultipleEmptyCells(1),
         "However, right now there is\n1 empty cell "},
        {english.FreecellExplanationThereAreMultipleEmptyCells(3),
         "However, right now there are 3 empty cells "},
        {english.FreecellExplanationAndMultipleEmptyPiles(1, true), "and 1* empty pile on the board."},
        {english.FreecellExplanationAndMultipleEmptyPiles(4, false), "and 4 empty piles on the board."},
        {english.FreecellExplanationYouCanMoveMultipleCards(1, false),
         "That means you can only move up to <color=#FFE505>1</color> card."},
        {english.FreecellExplanationSpecificYouTriedToMoveXCards(5, false),
         "You tried to move 5 cards together to a non-empty pile."},
        {english.MastersWayChallengesLeftForLevelBody(1), "1 more game to beat this level"},
        {english.MastersWayChallengesLeftForLevelBody(3), "Start next game"},
        {english.DailyChallengeEndGameText(EndGameDailyChallengeMessageType{1}),
         "1 more challenge\nfor today"},
        {english.DailyChallengeEndGameText(EndGameDailyChallengeMessageType{2}),
         "2 more challenges\nfor today"},
        {english.DailyChallengeEndGameText(EndGameDailyChallengeMessageType{0}),
         english.TryNextDailyChallenge},
        {english.LeftToUnlockText({}), ""},
        {english.LeftToUnlockText({{G::SCORPION, 1}}), "Left: Scorpion"},
        {english.LeftToUnlockText({{G::SCORPION, 3}, {G::EIGHTOFF, 1}, {G::MEMORY, 2}}),
         "Left: 3<size=\"40\">x</size>Scorpion, Eight Off and more.."},
        {english.LoadingAdWithDots(3), english.LoadingAd + "..."},
        {english.LoadingAdWithDots(-1), english.LoadingAd},
        {english.LeaderboardHeader(true), "Leaderboard"},
        {english.LeaderboardHeader(false), "Leaderboard - "},
        {english.LeaderboardEntry(HighScoreType{2}, 7),
         "<SIZE=70><color=#FDE500>" + english.YouEnteredTheLeaderboard +
             "</SIZE></color><SIZE=14>\n\n</SIZE><SIZE=63>Position 7 for time</SIZE>"},
        {english.MovesLeftInCorrectOrder("12"), "<color=yellow>Moves left: </color>12"},
        {english.ScoreText(-52), "<color=>Score:</color> <color=white>-52</color>"},
    });
}

TEST(Builders, Pictures) {
    const BaseLocalization& english = English();
    Check({
        {english.GetCardRepresentation(Suit::SPADE, Rank::KING),
         "<sprite=\"journeyExplanationSpecificCards\" index=51>"},
        {english.GetRankRepresentation(Rank::ACE), "A"},
        {english.GetRankRepresentation(Rank::TEN), "10"},
        {english.GetRankRepresentation(Rank::QUEEN), "Q"},
        {english.GetTokenSpritesText(3),
         "<size=80%><sprite=\"icoPenguinYellow\" name=\"icoPenguinYellow\"></size>"},
        {english.GetTokenSpritesText(8), ""},
        {english.TapGamesToSwitchGameType,
         "Tap<sprite=\"icoGames\" name=\"icoGames\"><size=30> </size>Games to switch game type"},
    });
}

TEST(Builders, Editions) {
    const ApplicationType before = AppData::ApplicationType;
    AppData::ApplicationType = ApplicationType::ANDROID_ALT_MARISEL;
    const BaseLocalization english(Language::ENGLISH);
    EXPECT_NE(english.RateUsDescription.find("Galaxy Store?"), std::string::npos);
    EXPECT_EQ(english.AppName(), english.GetAndroidAltMariselAppName());
    EXPECT_TRUE(english.ShareBodyMariselApp.ends_with(english.ShareLink()));
    AppData::ApplicationType = ApplicationType::ANDROID_KELMAR;
    EXPECT_EQ(english.AppName(), english.AndroidKelmarAppName);
    EXPECT_EQ(english.GetAndroidStoreName(), "Google Play Store");
    AppData::ApplicationType = before;
}

TEST(Builders, JourneyObjectives) {
    const BaseLocalization& english = English();
    EXPECT_EQ(english.JourneyLevelObjectiveExplanation(true), "");

    JourneysManager journeys;
    Singletons::Instance()->JourneysManager = &journeys;
    EXPECT_EQ(english.JourneyLevelObjectiveInDepthExplanation(true), "");
    journeys.CurrentJourneyLevel = std::make_shared<JourneyLevel>();
    JourneyLevelObjective& objective = journeys.CurrentJourneyLevel->Objective;
    objective.ObjectiveType = JourneyLevelObjectiveType::FINISH_GAME;
    objective.RestrictingTime = true;
    objective.MaxTimeAllowed = 185.7f;
    const std::string solve = "<color=#FDE500>Solve the game</color>";
    Check({
        {english.JourneyLevelObjectiveExplanation(false), solve},
        {english.JourneyLevelObjectiveExplanation(true), solve + "\nin less than 3:05"},
        {english.JourneyLevelObjectiveInDepthExplanation(true),
         solve + "\nStart autocomplete in less than 3:05"},
    });
    objective.RestrictingMoves = true;  // comes before the time
    objective.MaxMovesAllowed = 90;
    EXPECT_EQ(english.JourneyLevelObjectiveExplanation(true), solve + "\nin less than 90 moves");

    objective.ObjectiveType = JourneyLevelObjectiveType::LIFT_2_SPECIFIC_TO_FOUNDATION;
    objective.RelevantRank = Rank::TWO;
    objective.RelevantSuits = {Suit::HEART, Suit::CLUB};
    EXPECT_EQ(english.JourneyLevelObjectiveInDepthExplanation(true),
              "<color=#FDE500>Move <size=75><sprite=\"journeyExplanationSpecificCards\" index=1>, "
              "<sprite=\"journeyExplanationSpecificCards\" index=14></size> to the foundations</color>"
              "\nin less than 90 moves");
    objective.ObjectiveType = JourneyLevelObjectiveType::NO_TYPE;
    EXPECT_EQ(english.JourneyLevelObjectiveExplanation(false), "<color=#FDE500></color>");
}
