#include <gtest/gtest.h>

#include "assist/MagicWandMode.h"
#include "core/AppData.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "devtools/windows/DevToolsButtons.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/LocalServer.h"
#include "harness/TestGame.h"
#include "modes/journeys/JourneysManager.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/SolStoriesSavedData.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"
#include "runtime/program/Program.h"
#include "runtime/scene/Scene.h"
#include "runtime/widgets/TextInput.h"
#include "search/Replay.h"
#include "search/Solver.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum WindowType;

class DevTools : public testing::Test {
  protected:
    static SaveLoadManager& Storage() { return *Registry().SaveLoadManager; }
    GameManagerData& Player() { return game.Manager().GameManagerData; }
    bool IsOpen(WindowType window) { return std::ranges::count(game.OpenWindows(), window) > 0; }
    void Open(WindowType window) {
        game.CloseWindows();
        game.Windows().OpenWindow(window, false);
        game.Frame(TestGame::LONG_FRAME);
    }
    void Press(const std::string& button) {
        game.Press(button);
        game.Frame(TestGame::LONG_FRAME);
    }
    void Use(const std::string& button) {
        Open(DEV_TOOLS);
        Press(button);
    }
    void Fill(const std::string& field, const std::string& text) {
        for (TextInput* input :
             Registry().InspectorData->safeAreaRT->Parent()->GetAllBelow<TextInput>(false)) {
            if (input->GetObject().Name() == field) return input->Set(text);
        }
        FAIL() << "no field " << field;
    }
    void Enter(const std::string& button, const std::string& number) {
        Use(button);
        Fill("Number", number);
        Press("Submit");
    }
    void PressEveryButton() {
        for (const DevSection& section : DevToolsButtons()) {
            for (const DevButton& button : section.buttons) {
                const std::string label = button.label;
                SCOPED_TRACE(label);
                game.errors.clear();
                Use(label);
                EXPECT_EQ(IsOpen(DEV_TOOLS), !button.closes && !label.starts_with("Load finished game"));
                EXPECT_EQ(game.errors.size(), label == "Throw exception" ? 1u : 0u)
                    << testing::PrintToString(game.errors);
            }
        }
        game.CloseWindows();
        game.WinGames(SolitaireType::EASY_GOLF);
        game.Stop();
        game.Start();
        EXPECT_EQ(game.errors, std::vector<std::string>{});
    }

    TestGame game;
};

TEST_F(DevTools, EveryButtonLeavesARunningGameSound) {
    game.Start();
    Registry().JourneysManager->DisplayJourney(game.Game().SolitaireType);
    PressEveryButton();
}

TEST_F(DevTools, EveryButtonWorksBeforeTheFirstGameIsChosen) {
    game.Start(TestGame::FirstRun::AS_IT_COMES);
    PressEveryButton();
}

TEST_F(DevTools, EveryButtonWorksAfterAWin) {
    game.Start();
    game.WinGames(SolitaireType::EASY_GOLF);
    PressEveryButton();
}

TEST_F(DevTools, OnlyADeveloperFindsTheWayIn) {
    game.Start();
    Open(OPTIONS);
    EXPECT_THROW(game.Press("Dev Tools"), CannotDo);
    Storage().SaveDevModeData(1);
    Open(OPTIONS);
    Press("Dev Tools");
    Press("Debug mode on");

    Use("Start next journey");
    game.Advance(2, TestGame::LONG_FRAME);
    const JourneysManager& journeys = *Registry().JourneysManager;
    EXPECT_EQ(journeys.CurrentMapData.JourneyId, 2);
    // A first visit is explained in two popups, which cover the map.
    for (int i = 0; i < 2; ++i) {
        game.Press("Continue");
        game.Advance(3, TestGame::LONG_FRAME);
    }
    Press("ChangeJourney");
    EXPECT_EQ(journeys.CurrentMapData.JourneyId, 3);
}

TEST_F(DevTools, EscapeClosesFirstWhatLiesOverTheButtons) {
    game.Start();
    for (const char* button : {"Set refill cooldown", "Layout parameters"}) {
        Use(button);
        for (const bool isStillOpen : {true, false}) {
            game.PressKey(runtime::Key::ESCAPE);
            game.Frame();
            EXPECT_EQ(IsOpen(DEV_TOOLS), isStillOpen) << button;
        }
    }
}

TEST_F(DevTools, NumbersOutsideTheirLimitsChangeNothing) {
    game.Start();
    const struct {
        const char* button;
        int GameManagerData::*field;
        int lowest, highest;
    } entries[] = {
        {"Set number of wands", &GameManagerData::_mwStandaloneNumberAvailable, 0, 200},
        {"Set refill amount", &GameManagerData::_mwStandaloneRefillAmount, 1, 10},
        {"Set refill times", &GameManagerData::_mwAllowedRefillTimes, 1, 10},
        {"Set refill cooldown", &GameManagerData::_mwCooldownInSeconds, 0, 86'400},
    };
    for (const auto& [button, field, lowest, highest] : entries) {
        SCOPED_TRACE(button);
        Enter(button, std::to_string(highest));
        for (const std::string& refused :
             {std::to_string(lowest - 1), std::to_string(highest + 1), std::string("2x")})
            Enter(button, refused);
        EXPECT_EQ(Player().*field, highest);
        EXPECT_FALSE(IsOpen(DEV_TOOLS));
    }
    Enter("Set wand mode", " +3");
    Enter("Set wand mode", "4");
    EXPECT_EQ(Player()._mwMode, MagicWandMode::STANDALONE);
}

TEST_F(DevTools, ProgressJumpsToTheChosenState) {
    game.Start();
    const ThemesRewardsManager& ladder = *Registry().RewardsManager->ThemesRewardsManager;
    Enter("Set reward level", "3");
    Use("One win before next level");
    EXPECT_EQ(ladder.CurrentRewardNumber, 3);
    EXPECT_TRUE(ladder.ShouldShowRewardAfterNextWin());
    Use("All levels reached");
    Use("One win before next level");
    EXPECT_EQ(Player()._gamesWinCountForRewards,
              ladder.GetNumberOfCumulativeWinsForLevel(ladder.MaxRewardNumber));

    Use("All albums revealed");
    EXPECT_EQ(Storage().LoadCollectibleCardsData().value().completedAlbums.size(), 20u);
    Use("Finish album");
    EXPECT_TRUE(Storage().LoadCollectibleCardsData().value().completedAlbums.empty());
    EXPECT_EQ(Storage().LoadCollectibleCardsData().value().currentCardIndex, 5);
}

TEST_F(DevTools, TheFinishedGameOfTheRunningTypeIsOfferedAndWon) {
    game.Start();
    game.Deal(SolitaireType::SPIDER_SUIT2, 5);
    Use("Load finished game of the type above");
    EXPECT_EQ(game.OpenWindows(), std::vector{LOAD_GAME_CONFIRMATION});
    game.Manager().UserApprovedToLoadGame();
    game.Advance(3, TestGame::LONG_FRAME);
    EXPECT_EQ(game.Game().SolitaireType, SolitaireType::SPIDER_SUIT2);
    EXPECT_TRUE(game.Manager().CurrentGameData->IsLoad);
    game.WinQuickly();
}

TEST(EndGames, EveryTypeHasOneAFewMovesFromItsWin) {
    Singletons::BeginNewRun();
    Solver solver;
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        SCOPED_TRACE(EnumName(type));
        const auto saved =
            FromJson<SavedGame>(Folders::ReadText(SaveLoadManager::Debug_EndGameName(type) + ".txt").value());
        ASSERT_EQ(saved.gameType, type);
        const auto game = BaseGameController::Create(type);
        ASSERT_TRUE(game->Load(saved));
        int actions = 0;
        EXPECT_TRUE(Replay(*game, solver.Solve(*game, PlanFor(type)).steps, [&] { ++actions; }));
        EXPECT_GT(actions, 0);
        EXPECT_LE(actions, 8);
    }
}

TEST_F(DevTools, AGameTravelsThroughTheServerAndNonsenseIsRefused) {
    std::string stored;
    LocalServer server([&](const ServedRequest& request) {
        if (request.path.ends_with("/debug-savegame.php")) return ServerReply::Ok("<b>id 7");
        if (request.query == "sid=7%26") return ServerReply::Ok(stored);
        return ServerReply::Ok(request.query == "sid=" ? "error" : R"({"gameType":99})");
    });
    game.Setting("SERVER_LEADERBOARDS_URL_PREFIX", server.base + "/");
    game.Start();
    game.Deal(SolitaireType::CLASSIC_FREECELL, 5);
    const std::string board = game.Board();
    stored = ToJson(*game.Manager().GetSaveGameData());
    Use("Save game to server");
    EXPECT_TRUE(game.Shows("<b>id 7"));
    game.Resize(1905, 1074);
    game.Advance(1);
    EXPECT_TRUE(game.Shows("<b>id 7")) << "after a turn";
    const ServedRequest sent = server.Requests().at(0);
    EXPECT_TRUE(sent.body.starts_with("s=" + PercentEncode(stored.substr(0, 40))));
    EXPECT_TRUE(sent.query.ends_with(
        "&h=" +
        CorvelCommon::ServerMD5Sum(std::to_string(game.Manager().LongPlayerId()) + "CLASSIC_FREECELL" +
                                   std::to_string(AppData::InternalVersionNumber))));

    const auto load = [&](const std::string& id) {
        Use("Load game from server");
        Fill("Game id", id);
        Press("Load");
        game.Advance(4, TestGame::LONG_FRAME);
    };
    game.Deal(SolitaireType::EASY_GOLF, 1);
    load("");
    EXPECT_TRUE(IsOpen(DEV_TOOLS));
    load("nonsense");
    EXPECT_EQ(game.Game().SolitaireType, SolitaireType::EASY_GOLF);
    EXPECT_FALSE(game.Manager().CurrentGameData->IsLoad);
    load("7&");
    EXPECT_EQ(game.Board(), board);
}

TEST_F(DevTools, AFakePullIsResentToProductionAndOutlivesItsWindow) {
    const std::string reply = Folders::ReadText("settings/configuration.json").value();
    LocalServer production([&](const ServedRequest&) { return ServerReply::Ok(reply); });
    LocalServer staging([](const ServedRequest&) { return ServerReply::Ok("<b>nonsense"); });
    game.Setting("PROD_PULL_URL", production.base);
    game.Setting("TEST_PULL_URL", staging.base);
    game.Setting("PULL_API_KEY", "the-secret");
    game.Start();
    game.Advance(10, TestGame::LONG_FRAME);
    Open(DEV_TOOLS_THRASK);
    Fill("Country", "FR");
    Fill("Sub-region", "IDF");
    Fill("Player id", "letters");
    Press("OverrideServerCountry");
    Press("Staging (fake)");
    const std::string query = staging.Requests().at(0).query;
    EXPECT_TRUE(query.ends_with("&debugcountry=FR&debugregion=IDF")) << query;
    EXPECT_NE(query.find(std::to_string(game.Manager().LongPlayerId())), query.npos);
    EXPECT_TRUE(game.Shows("<b>nonsense"));
    EXPECT_FALSE(game.Shows("the-secret"));

    const int pulls = Player()._numberOfThraskPulls;
    game.errors.clear();
    game.Press("Resend");
    game.Windows().CloseWindow(DEV_TOOLS_THRASK, true, false);
    game.Advance(1, TestGame::LONG_FRAME);
    EXPECT_EQ(production.Requests().back().query, query);
    EXPECT_EQ(Player()._numberOfThraskPulls, pulls + 1);
    EXPECT_EQ(game.errors, std::vector<std::string>{});
}

TEST_F(DevTools, AFailingPlatformCallCostsOnlyItsLine) {
    game.Start();
    Open(DEV_TOOLS_INFO);
    Press("Copy");
    EXPECT_TRUE(game.device->clipboard.starts_with("Long Player Id: "));
    EXPECT_TRUE(game.device->clipboard.ends_with("\nCorvelAndroidUtils Version: n/a\n"));
}

TEST_F(DevTools, TheClockMovesOnlyWithinTheEpoch) {
    game.Start();
    game.SetCalendar(DateTime::FromParts(2026, 3, 1, 21, 30));
    const auto set = [&](const char* hours, const char* message) {
        Open(DEV_TOOLS_TIME_MACHINE);
        Fill("Offset in hours", hours);
        Press("Set");
        EXPECT_TRUE(game.Shows(message)) << hours;
    };
    const auto offsetAfterRestart = [&] {
        game.Stop();
        game.Start();
        return game.Manager().DebugTimeMachineHoursOffset;
    };
    set("24", "02/03/2026 09:30");
    for (const char* refused : {"", "x", "110000", "-500000", "2147483647"}) set(refused, "Invalid input");
    EXPECT_EQ(offsetAfterRestart(), 24);
    set("0", "Offset cleared = 0");
    EXPECT_FALSE(Storage().IsTimeMachineDataExists());
    Storage().SaveTimeMachineData(2'000'000'000);
    EXPECT_EQ(offsetAfterRestart(), 0);
}

}  // namespace
