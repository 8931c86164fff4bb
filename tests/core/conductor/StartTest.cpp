// From a request to a dealt game.
#include "assist/MagicWandMode.h"
#include "core/OnboardingReason.h"
#include "core/SolitaireType.h"
#include "core/conductor/Application.h"
#include "endgame/InGameStatistics.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneysManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTable.h"

using enum SolitaireType;

class Start : public Application {};

TEST_F(Start, TheFirstGameIsDealtSoonAfterTheLaunch) {
    Launch();
    Wait(3);
    ASSERT_TRUE(Registry().Game);
    EXPECT_EQ(Game().GameState, SolitaireGameState::DURING_GAME);
    EXPECT_EQ(Game().SolitaireType, KLONDIKE_1_CARD);
    EXPECT_TRUE(Manager().IsFirstAppOpen);
    EXPECT_TRUE(Manager().IsFirstGameSinceInstall());
    EXPECT_TRUE(Registry().WindowManager->IsWindowOpen(WindowType::WELCOME_SCREEN));
    EXPECT_EQ(Errors(), "");
}

TEST_F(Start, OneRequestMakesOneGame) {
    LaunchAndDeal();
    const auto first = Registry().Game;
    Request(CLASSIC_FREECELL);
    const auto second = Registry().Game;
    EXPECT_NE(second, first);
    EXPECT_EQ(first->GameState, SolitaireGameState::GAME_FINISHED);
    EXPECT_EQ(second->GameState, SolitaireGameState::INITIALIZING);

    // Its advertisement reports a second end, and the player taps another game.
    Manager().NoAdWasShown();
    Request(SPIDER_SUIT4);
    EXPECT_EQ(Registry().Game, second);
    Wait(0.05);
    EXPECT_EQ(second->GameState, SolitaireGameState::INITIALIZING);
    Wait(0.1);
    EXPECT_EQ(second->GameState, SolitaireGameState::DURING_GAME);
    EXPECT_EQ(Manager().GameManagerData._totalDealsSinceInstall, 2);
    EXPECT_EQ(Manager().GameManagerData._nextGameSolitaireType, CLASSIC_FREECELL);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Start, OnlyAResumedGameIsNoNewDeal) {
    LaunchAndDeal();
    const std::string table = Table();
    Manager().GameManagerData._mwMode = MagicWandMode::STANDALONE;
    Manager().GameManagerData._mwStandaloneNumberAvailable = 4;
    Quit();

    LaunchAndDeal();
    const GameManagerData& player = Manager().GameManagerData;
    EXPECT_EQ(Table(), table);
    EXPECT_EQ(player._totalDealsSinceInstall, 1);
    EXPECT_EQ(player._mwModeAtGameStart, MagicWandMode::MENU_BAR);
    EXPECT_EQ(player._mwStandaloneNumberAvailable, 4);

    Manager().StartGameRequested(
        GameStartupData::SetSavedGame(StartGameOrigin::NEW_MENU_RESTART, SaveSlotType::RESTART));
    Wait(0.2);
    EXPECT_EQ(Table(), table);
    EXPECT_EQ(player._totalDealsSinceInstall, 2);
    EXPECT_EQ(player._mwModeAtGameStart, MagicWandMode::STANDALONE);
    EXPECT_EQ(player._mwStandaloneNumberAvailable, 0);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Start, RestartMeansTheGameOnTheTable) {
    LaunchAndDeal();
    const std::string saved = Table();
    Manager().UserRequestedToSaveGame();
    Request(KLONDIKE_1_CARD);
    Wait(0.2);
    const std::string second = Table();
    ASSERT_NE(second, saved);
    const auto restart = [&] {
        Manager().StartGameRequested(
            GameStartupData::SetSavedGame(StartGameOrigin::NEW_MENU_RESTART, SaveSlotType::RESTART));
        Wait(0.2);
        return Table();
    };
    // The saved game is asked for, but the player keeps the current one after all.
    GameStartupData::SetSavedGame(StartGameOrigin::LOAD_GAME_BUTTON, SaveSlotType::MANUAL_SAVE_SLOT_1);
    EXPECT_EQ(restart(), second);
    Manager().UserApprovedToLoadGame();
    Wait(0.2);
    EXPECT_EQ(Table(), saved);
    EXPECT_EQ(restart(), saved);
}

TEST_F(Start, AKillCostsSomeSecondsOfPlay) {
    LaunchAndDeal();
    Request(KLONDIKE_1_CARD);
    Wait(0.2);
    const std::string dealt = Table();
    Kill();
    LaunchAndDeal();
    game.CloseWindows();
    EXPECT_EQ(Table(), dealt);
    const auto playAndKill = [&](double seconds, bool isLeft = false) {
        game.Frame();
        game.Tap(game.ContainerNamed("stock"));
        const std::string played = Table();
        Wait(seconds);
        if (isLeft) game.Suspend();
        Kill();
        LaunchAndDeal();
        game.CloseWindows();
        return played;
    };
    playAndKill(2);
    EXPECT_EQ(Table(), dealt) << "the disk is written too often";
    const std::string played = playAndKill(5.1);
    EXPECT_EQ(Table(), played);
    EXPECT_EQ(Game().InGameStats->Moves, 1);
    const std::string left = playAndKill(0, true);
    EXPECT_EQ(Table(), left) << "leaving the window stores the game";
    Manager().StartGameRequested(
        GameStartupData::SetSavedGame(StartGameOrigin::NEW_MENU_RESTART, SaveSlotType::RESTART));
    Wait(0.2);
    EXPECT_EQ(Table(), dealt);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Start, AUsedWandStaysUsedAfterAKill) {
    game.Start();
    game.Deal(KLONDIKE_1_CARD, 5);
    const int wands = Manager().GetMenuBarMagicWandsAvailableCount();
    game.Wand();
    Wait(6);
    const std::string played = Table();
    Kill();
    LaunchAndDeal();
    EXPECT_EQ(Table(), played);
    EXPECT_EQ(Manager().GetMenuBarMagicWandsAvailableCount(), wands - 1);
}

TEST_F(Start, ALevelThatCompletesItselfIsWonDespiteAKill) {
    constexpr int LEVEL = 7;  // is to be finished within 75 moves
    game.Start();
    JourneysManager& journeys = *Registry().JourneysManager;
    journeys.OpenClassicKlondikeJourney();
    journeys.SetCurrentJourneyLevel(LEVEL + 1);
    SavedGame level;
    level.gameType = KLONDIKE_1_CARD;
    level.playMode = PlayMode::JOURNEY;
    level.journeyId = journeys.SetCurrentJourneyAndGetId();
    level.journeyLevelId = LEVEL;
    level.seedNumber = journeys.CurrentJourneyLevel->SeedNumber;
    level.isAutoCompleting = true;
    Store(SaveSlotType::ON_EXIT_AUTOSAVE, ONE_TAP_TO_WIN, level);  // after 80 moves
    LaunchAndDeal();
    EXPECT_TRUE(game.StepUntil([] { return JourneyProgress::Load(0).lastSolvedLevel == LEVEL; }, 20));
}

TEST_F(Start, ADamagedSaveGivesANewGame) {
    Store(SaveSlotType::ON_EXIT_AUTOSAVE, "foundation 0: A..KH");
    LaunchAndDeal();
    EXPECT_EQ(Game().Piles.size(), 7u);
    EXPECT_FALSE(Manager().CurrentGameData->IsLoad);
    EXPECT_EQ(Manager().GameManagerData._totalDealsSinceInstall, 1);
    EXPECT_EQ(Manager().GetDataToPersistOnQuit()->uuid, Manager().CurrentGameData->Uuid);
    EXPECT_TRUE(HasFile("autosave.damaged1")) << "the next save would replace it";
}

TEST_F(Start, AnUnknownGameTypeDoesNotStopTheLaunch) {
    LaunchAndDeal();
    Manager().GameManagerData._nextGameSolitaireType = static_cast<SolitaireType>(5);
    Quit();
    std::filesystem::remove(game.folder / "autosave");
    LaunchAndDeal();
    EXPECT_EQ(Game().SolitaireType, KLONDIKE_1_CARD);
}

TEST_F(Start, TheClockOfAResumedGameWaitsForWindows) {
    Store(SaveSlotType::ON_EXIT_AUTOSAVE, ONE_TAP_TO_WIN);
    Launch();
    ASSERT_TRUE(game.StepUntil([] { return Registry().Game != nullptr; }, 3));
    ASSERT_FALSE(IsDealt());
    game.CloseWindows();
    Registry().WindowManager->OpenWindow(WindowType::IN_GAME_MENU, true);
    Wait(10);
    EXPECT_EQ(Game().InGameStats->Timer, 100);
    game.CloseWindows();
    Wait(10);
    EXPECT_NEAR(Game().InGameStats->Timer, 110, 1);
}

TEST_F(Start, AnotherEditionsGameStaysThere) {
    for (const bool isStored : {true, false}) {
        {
            TestGame full({.folder = game.folder});
            full.Start();
            full.Deal(CLASSIC_FREECELL, 5);
        }
        if (!isStored) std::filesystem::remove(game.folder / "autosave");
        TestGame other({.edition = ApplicationType::ANDROID_DREVIK, .folder = game.folder});
        other.Start();
        EXPECT_EQ(other.Game().SolitaireType, SPIDER_SUIT2);
    }
}

TEST_F(Start, TheTutorialOfATypeComesOnce) {
    LaunchAndDeal();
    const auto& shown = Manager().GameManagerData._solitaireTypesWhereTutorialWasShown;
    EXPECT_EQ(shown, std::vector{KLONDIKE_1_CARD});
    for (int i = 0; i < 2; ++i) {
        Request(CLASSIC_FREECELL);
        Wait(0.2);
        EXPECT_EQ(shown, (std::vector{KLONDIKE_1_CARD, CLASSIC_FREECELL}));
    }
}

TEST_F(Start, OnlyALostNewcomerIsOfferedHelp) {
    LaunchAndDeal();
    const auto& counters = Manager().GameManagerSnapshotData;
    // While a window lies over the table, the newcomer isn't watched.
    Registry().WindowManager->OpenWindow(WindowType::MORE_GAMES, false);
    Game().MoveWasAttempted();
    Wait(10);
    EXPECT_FALSE(counters._onboardingSuggested);
    game.CloseWindows();
    Wait(5);
    EXPECT_EQ(counters._onboardingSuggestedReason, OnboardingReason::ACE_NOT_MOVED);
    EXPECT_TRUE(Registry().WindowManager->IsWindowOpen(WindowType::ONBOARDING));

    Request(KLONDIKE_1_CARD);
    Wait(0.2);
    game.CloseWindows();
    Game().MoveWasAttempted();
    Wait(10);
    EXPECT_FALSE(Registry().WindowManager->IsWindowOpen(WindowType::ONBOARDING));
    EXPECT_EQ(Errors(), "");
}
