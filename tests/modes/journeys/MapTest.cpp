// The map and what lies over it.
#include "endgame/statistics/StatisticsManager.h"
#include "localization/Language.h"
#include "modes/journeys/Traveller.h"
#include "modes/windows/journeys/map/JourneyKeySlots.h"
#include "modes/windows/journeys/map/JourneyMapUiManager.h"
#include "modes/windows/journeys/map/JourneyPath.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum WindowType;
using Map = Traveller;

template <class Part>
Part& OnMap() {
    return *Registry().JourneyMapUiManager->GetObject().GetBelow<Part>();
}

TEST_F(Map, TutorialGoesOnWhereItWasWhenTheScreenTurns) {
    Journeys().OpenClassicKlondikeJourney();
    game.Resize(1905, 1074);
    Wait(1);
    EXPECT_TRUE(game.Shows("Explore levels"));
    EXPECT_THROW(game.Press("PlayLevel"), CannotDo);
    Press("Continue");
    Wait(1);
    game.Resize(1074, 1905);
    Wait(1);
    EXPECT_TRUE(game.Shows("Every few days"));
    Press("Continue");
    Wait(1);
    game.Resize(1905, 1074);
    Wait(1);
    EXPECT_FALSE(game.Shows("Continue"));
}

TEST_F(Map, EscapeAnswersWhateverLiesOverIt) {
    const auto escape = [&] {
        game.PressKey(runtime::Key::ESCAPE);
        Wait(1);
    };
    Journeys().OpenClassicKlondikeJourney();
    Wait(1);
    escape();
    EXPECT_TRUE(game.Shows("Every few days"));
    escape();
    EXPECT_FALSE(game.Shows("Continue"));
    Press("KeyCount");
    Wait(1);
    escape();
    EXPECT_EQ(game.OpenWindows(), std::vector{JOURNEY_MAP});
    EXPECT_TRUE(game.PlaceToTouch(OnMap<JourneyPath>().ButtonOf(0).GetObject()));
    Journeys().CurrentJourneyGetFirstBadge();
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Claim"); }, 15, TestGame::LONG_FRAME));
    Wait(2);
    escape();
    Wait(4);
    EXPECT_EQ(OnMap<JourneyPath>().ButtonOf(15).State(), JourneyLevelState::CURRENT);

    Press("PlayLevel");
    ASSERT_TRUE(game.StepUntil([&] { return IsOnTop(JOURNEY_OBJECTIVE_EXPLANATION); }, 5));
    escape();
    EXPECT_FALSE(Journeys().ShouldShowObjectiveExplanation());
}

TEST_F(Map, StaysBehindTheQuestionAboutAStreak) {
    game.Game().MoveWasAttempted();
    Registry().StatisticsManager->UpdateStreakForSpecificGame(SolitaireType::KLONDIKE_1_CARD, 30);
    game.CloseWindows();
    OpenJourney();
    Press("PlayLevel");
    Press("Cancel");
    Wait(1);
    EXPECT_EQ(game.OpenWindows(), std::vector{JOURNEY_MAP});
    Press("PlayLevel");
    Wait(1);
    Press("Confirm");
    AwaitLevel();
}

TEST_F(Map, HidesTheCardsWhoseSizeCouldBeChosen) {
    OpenJourney();
    Press("Menu");
    Press("Options");
    Wait(1);
    const auto offers = [&] { return std::ranges::count(game.Buttons(), "Zoom") > 0; };
    EXPECT_FALSE(offers());
    game.CloseWindows();
    game.Open(OPTIONS);
    EXPECT_TRUE(offers());
}

TEST_F(Map, TheCurrentLevelIsInViewHoweverTheScreenIsTurned) {
    OpenJourney();
    for (const bool isWide : {true, false}) {
        game.Resize(isWide ? 1905 : 1074, isWide ? 1074 : 1905);
        Wait(1);
        EXPECT_TRUE(game.PlaceToTouch(OnMap<JourneyPath>().ButtonOf(0).GetObject())) << isWide;
    }
}

TEST_F(Map, APostcardThatComesDuringTheTutorialCanBeClaimed) {
    Journeys().CurrentJourneyGetSecondBadge();
    Wait(8);
    Press("Claim");
    Wait(3);
    EXPECT_FALSE(game.Shows("Claim"));
    EXPECT_EQ(game.errors, std::vector<std::string>{});
}

TEST_F(Map, OnlyTheNextLevelStarts) {
    OpenJourney();
    Journeys().SetCurrentJourneyLevel(31);
    Wait(1);
    EXPECT_TRUE(game.PlaceToTouch(OnMap<JourneyPath>().ButtonOf(30).GetObject())) << "it is in view";
    EXPECT_EQ(std::ranges::count(game.Buttons(), "Level30"), 0);
    for (int tap = 0; tap < 2; ++tap) {
        game.Press("Level32");
        game.Advance(2.5);
        EXPECT_TRUE(game.Shows("Complete all previous levels first"));
    }
    game.Advance(1);
    EXPECT_FALSE(game.Shows("Complete all previous levels first"));
    game.Press("Level31");
    AwaitLevel();
    EXPECT_EQ(game.Manager().CurrentGameData->JourneyLevelId, 30);
}

TEST_F(Map, AKeyReachesItsSlotBeforeThePathLeadsOn) {
    OpenJourney();
    Play(10);
    Win();
    EXPECT_EQ(OnMap<JourneyKeySlots>().Keys(), 1);
    ASSERT_TRUE(game.StepUntil([] { return OnMap<JourneyKeySlots>().Keys() == 2; }, 4));
    EXPECT_EQ(OnMap<JourneyPath>().ButtonOf(10).State(), JourneyLevelState::LOCKED);
    game.Advance(2.5);
    EXPECT_EQ(OnMap<JourneyPath>().ButtonOf(10).State(), JourneyLevelState::CURRENT);

    // There is no going back to a level that has ended.
    game.Press("Home");
    Wait(1);
    EXPECT_TRUE(IsOnTop(NEW_GAME_IN_JOURNEYS));
    EXPECT_TRUE(game.Windows().IsWindowOpen(JOURNEY_MAP));
}

TEST_F(Map, ThePostcardWaitsForItsClaimEvenOverTheExplanationOfTheKeys) {
    OpenJourney();
    Journeys().CurrentJourneyGetSecondBadge();
    Press("KeyCount");
    Wait(30);
    EXPECT_FALSE(game.Shows("to collect the postcard"));
    EXPECT_EQ(OnMap<JourneyKeySlots>().Keys(), 3);
    Press("Claim");
    Wait(5);
    EXPECT_EQ(OnMap<JourneyKeySlots>().Keys(), 0);
    game.Press("Home");
    Wait(2);
    EXPECT_EQ(game.OpenWindows(), std::vector{NEW_GAME});
}

TEST_F(Map, AStagesRewardComesHoweverThePlayerTurnsAndHurries) {
    OpenJourney();
    auto turn = [&, isWide = false]() mutable {
        isWide = !isWide;
        game.Resize(isWide ? 1905 : 1074, isWide ? 1074 : 1905);
        Wait(0.5);
    };
    for (const double moment : {0.1, 2.0, 4.5, 7.0}) {
        Journeys().CurrentJourneyGetFirstBadge();
        Wait(moment);
        turn();
        Press("Claim");
        Wait(4);
        EXPECT_EQ(OnMap<JourneyPath>().ButtonOf(15).State(), JourneyLevelState::CURRENT) << moment;
    }
    Journeys().CurrentJourneyGetSecondBadge();
    Wait(1);
    game.Press("PlayLevel");
    Wait(0.5);
    EXPECT_TRUE(game.Shows("Claim")) << "before the next level";

    Journeys().FinishJourney();
    Wait(1);
    Journeys().CloseJourneyAndStartNewGame();
    game.Settle();
    Journeys().DisplayJourney(game.Game().SolitaireType);
    Press("Claim");
    Wait(1.5);
    for (int times = 0; times < 2; ++times) {
        turn();
        Wait(1);
        EXPECT_TRUE(game.Shows("Journey complete"));
    }
}

TEST_F(Map, TheEndOfTheJourneyIsToldAboveAMenu) {
    OpenJourney();
    Press("Menu");
    game.MoveCalendar(WEEK);
    Wait(2);
    game.Resize(1905, 1074);
    Wait(1);
    EXPECT_TRUE(IsOnTop(PREVIOUS_JOURNEY_IS_OVER));
    // Long enough for the next journey to have begun.
    game.MoveCalendar(2 * HOUR);
    Wait(2);
    EXPECT_TRUE(game.Shows("a new one has already started"));
    Press("Start");
    Wait(1);
    EXPECT_EQ(game.OpenWindows(), std::vector{JOURNEY_MAP});
}

TEST_F(Map, SaysItselfThatTheGameWasSaved) {
    OpenJourney();
    Press("Menu");
    Press("Save");
    Wait(1);
    EXPECT_TRUE(game.Shows("Game saved"));
}

TEST_F(Map, ComesBackWhenItsModeIsChosenRightAfterHome) {
    for (const auto& [mode, window] :
         {std::pair{"Journey", JOURNEY_MAP}, {"DailyChallenge", DAILY_CHALLENGE}}) {
        game.Press("New");
        Wait(1);
        Press(mode);
        Wait(1);
        while (game.Shows("Continue")) {
            Press("Continue");
            Wait(1);
        }
        game.Press("Home");
        game.Advance(0.2);
        game.Press(mode);
        Wait(1);
        EXPECT_EQ(game.OpenWindows(), std::vector{window});
        game.Press("Home");
        const auto size = game.Program().ScreenSize();
        game.Resize(static_cast<int>(size.y), static_cast<int>(size.x));
        Wait(1);
        EXPECT_EQ(game.OpenWindows(), std::vector{NEW_GAME}) << "a turn doesn't bring it back";
        game.PressKey(Key::ESCAPE);
        Wait(1);
    }
}

TEST_F(Map, ThatOutlivedItsJourneyLeadsToTheNextInsteadOfStartingALevel) {
    OpenJourney();
    Journeys().SetCurrentJourneyLevel(31);
    game.MoveCalendar(WEEK);
    Wait(2);
    game.PressKey(Key::ESCAPE);
    ASSERT_EQ(game.OpenWindows(), std::vector{JOURNEY_MAP});
    game.MoveCalendar(HOUR);
    Press("PlayLevel");
    ASSERT_TRUE(IsOnTop(PREVIOUS_JOURNEY_IS_OVER));
    Press("Close");

    game.Resize(1905, 1074);
    Wait(1);
    Press("Level1");
    EXPECT_EQ(game.OpenWindows(), std::vector{JOURNEY_MAP});
    EXPECT_TRUE(JourneyProgress::Load(2).mapOpened) << "no level is played while the clock stands";
    Wait(1);
    Play();
    EXPECT_EQ(Level().JourneyGeneratorId, "J2-01");
}

TEST_F(Map, ExplainsItsKeysWithTheirPictureFromRightToLeft) {
    for (const Language language : {Language::ARABIC, Language::HEBREW}) {
        game.ChooseLanguage(language);
        OpenJourney();
        Press("KeyCount");
        Wait(1);
        EXPECT_EQ(game.Misfits(), std::vector<std::string>());
    }
}

TEST_F(Map, LetsOnlyDevelopersLeafThroughTheJourneys) {
    OpenJourney();
    EXPECT_THROW(game.Press("ChangeJourney"), CannotDo);
    Journeys().TurnOnDebugMode();
    Journeys().StartNextJourney();
    Wait(1);
    ASSERT_TRUE(game.Shows("Deep Dive"));
    Press("ChangeJourney");
    Wait(1);
    EXPECT_TRUE(game.Shows("Polar"));
}

}  // namespace
