// What a press leads to, in the menus, the lists of games and the small windows.
#include <gtest/gtest.h>

#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "localization/CurrentLocalization.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"
#include "runtime/text/TextLayout.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/screen/NotificationType.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"
#include "ui/windows/newgame/GameCategories.h"

using enum WindowType;
using Open = std::vector<WindowType>;

class Windows : public testing::Test {
  protected:
    Windows() {
        game.Start();
        game.Advance(1.5);
        game.CloseWindows();  // those of the first run
        game.Advance(0.5);
    }
    ~Windows() override {
        for (const std::string& error : game.errors) ADD_FAILURE() << error;
    }
    bool Shows(const std::string& text) {
        const auto texts = game.Texts();
        return std::find(texts.begin(), texts.end(), text) != texts.end();
    }
    void Turn() {
        const Vector2 size = game.Program().ScreenSize();
        game.Resize(static_cast<int>(size.y), static_cast<int>(size.x));
        game.Advance(1);
    }
    static GameCanvasUIManager& Screen() { return *Registry().GameCanvasUIManager; }
    GameStartupDataPtr Data() { return game.Manager().CurrentGameData; }

    TestGame game;
};

TEST_F(Windows, EveryEntryOfTheMenuLeadsSomewhere) {
    for (int turn = 0; turn < 2; ++turn, Turn()) {
        const std::pair<std::string, Open> entries[] = {
            {"Options", {OPTIONS}},
            {"Themes", {THEMES}},
            {"HowToPlay", {TUTORIAL}},
            {"Statistics", {STATISTICS}},
            {"Achievements", {ACHIEVEMENTS}},
            {"Collectibles", {COLLECTIBLES}},
            {"Load", {turn == 0 ? NO_GAME_TO_LOAD : LOAD_GAME_CONFIRMATION}},
            {"Save", {}},
            {"QuitApp", {SHOULD_QUIT_APP}},
        };
        for (const auto& [entry, opened] : entries) {
            SCOPED_TRACE(entry);
            game.Press("Menu");
            EXPECT_EQ(game.OpenWindows(), Open{IN_GAME_MENU});
            game.Advance(0.5);
            game.Press(entry);
            EXPECT_EQ(game.OpenWindows(), opened);
            game.Frame();  // a save is announced when it has been written
            EXPECT_EQ(Shows(CurrentLocalization()->GameSaved), entry == "Save");
            game.CloseWindows();
            game.Advance(1);
            game.Press("Undo");  // the bars are back
        }
    }
}

TEST_F(Windows, TheMenuSlidesAwayAndKeepsItsPlaceWhenTheScreenTurns) {
    game.Press("Menu");
    game.Advance(0.5);
    EXPECT_FALSE(Shows("Hint"));
    Turn();
    EXPECT_EQ(game.OpenWindows(), Open{IN_GAME_MENU});
    EXPECT_FALSE(Shows("0:00"));  // the new screen's bars stay away too
    game.Press("Close");
    EXPECT_EQ(game.OpenWindows(), Open{IN_GAME_MENU});
    game.Advance(0.5);
    EXPECT_EQ(game.OpenWindows(), Open{});
    EXPECT_TRUE(Shows("0:00"));
    game.Press("Menu");
    game.PressKey(Key::ESCAPE);
    EXPECT_EQ(game.OpenWindows(), Open{});
}

TEST_F(Windows, TheBackKeyClosesAnOpenListBeforeItsWindow) {
    for (const WindowType window : {STATISTICS, DAILY_CHALLENGE, MASTERS_WAY, DEV_TOOLS}) {
        SCOPED_TRACE(EnumName(window));
        game.Open(window);
        game.Press("GamesDropdown");
        game.PressKey(Key::ESCAPE);
        EXPECT_TRUE(game.Windows().IsWindowOpen(window));
        game.PressKey(Key::ESCAPE);
        EXPECT_FALSE(game.Windows().IsWindowOpen(window));
    }
}

TEST_F(Windows, TheTableLeadsToThemesZoomAndTheGoalOfALevel) {
    const auto expect = [&](const char* button, WindowType window) {
        game.Press(button);
        EXPECT_EQ(game.OpenWindows(), Open{window}) << button;
        game.CloseWindows();
        game.Frame();
    };
    expect("Zoom", ZOOM);
    game.Open(JOURNEY_OBJECTIVE_EXPLANATION);
    game.CloseWindows();
    for (int turn = 0; turn < 2; ++turn, Turn()) {
        game.Advance(4, TestGame::LONG_FRAME);  // a banner may name the goal first
        expect("Objective", JOURNEY_OBJECTIVE_EXPLANATION);
        expect("Themes", THEMES);
        expect("Zoom", ZOOM);
    }
}

TEST_F(Windows, AWindowOpenedWhileTheLastCardsFlyStaysOnTopOfTheResult) {
    game.Deal(SolitaireType::EASY_GOLF, 1);
    game.PlayWinningMoves(60);
    game.Screen().DisplayOptions();
    ASSERT_TRUE(
        game.StepUntil([&] { return game.Windows().IsWindowOpen(END_GAME); }, 30, TestGame::LONG_FRAME));
    game.Press("Language");
    game.Frame();
    EXPECT_EQ(game.OpenWindows(), (Open{END_GAME, OPTIONS, LANGUAGES}));
    game.PressKey(Key::ESCAPE);
    game.PressKey(Key::ESCAPE);
    EXPECT_EQ(game.OpenWindows(), Open{END_GAME});
}

TEST_F(Windows, TheNewGameMenuDealsAnewOrTheSameAgain) {
    const std::string first = game.Board();
    game.Press("New");
    game.Advance(0.5);
    game.Press("Restart");
    game.Advance(3);
    game.Settle();
    EXPECT_EQ(game.Board(), first);
    game.Press("New");
    game.Advance(0.5);
    game.Press("NewGame");
    game.Advance(3);
    game.Settle();
    EXPECT_NE(game.Board(), first);
    EXPECT_EQ(Data()->StartGameOrigin, StartGameOrigin::NEW_MENU_NEW);
    EXPECT_EQ(game.OpenWindows(), Open{});
    game.Press("Undo");
}

TEST_F(Windows, AfterAWinTheNextGameIsOneTapAway) {
    for (int turn = 0; turn < 2; ++turn, Turn()) {
        std::string board;
        for (int i = 0; i < 4; ++i) {
            board += "foundation " + std::to_string(i) + ":";
            for (const char* rank : {"A", "2", "3", "4", "5", "6", "7", "8", "9", "T", "J", "Q", "K"}) {
                if (i < 3 || *rank != 'K') board += std::string(" ") + rank + "HCDS"[i];
            }
            board += "\n";
        }
        game.Load(SolitaireType::KLONDIKE_1_CARD, board + "pile 0: KS\n");
        game.Tap(game.CardNamed("KS"));
        game.Settle();
        EXPECT_EQ(game.OpenWindows(), Open{END_GAME});
        EXPECT_TRUE(Shows(CurrentLocalization()->YouWon));
        game.Press("NewGame");
        game.Advance(3);
        game.Settle();
        EXPECT_EQ(game.OpenWindows(), Open{});
        EXPECT_EQ(game.Game().GameState, SolitaireGameState::DURING_GAME);
        EXPECT_EQ(Data()->StartGameOrigin, StartGameOrigin::END_GAME_CONTINUE);
        game.Press("Hint");
    }
}

TEST_F(Windows, EveryGameIsFoundInTheListOfGames) {
    size_t games = 0;
    for (const GameCategory& category : CategoriesOf(ApplicationType::ANDROID_MARISEL)) {
        games += category.Games.size();
        const SolitaireType last = category.Games.back();
        SCOPED_TRACE(EnumName(last));
        game.Press("Games");
        game.Advance(0.5);
        Object& list = *game.Program().GetScene().Find("MoreGames");
        Object& tile = *list.Find(EnumName(last));
        Object& header = *tile.Parent()->Parent()->Find("Header");
        if (!tile.IsActive()) {
            const Ref<ScrollView> scroll = list.GetBelow<ScrollView>();
            for (float place = 1; place >= 0 && !game.PlaceToTouch(*header.Parent()); place -= 0.1f) {
                scroll->SetNormalizedPosition({0, place});
                game.Frame();
            }
            game.TapAt(header.Rect().WorldArea().Middle());
            game.Advance(0.5);
            for (float place = 1; place >= 0 && !game.PlaceToTouch(tile); place -= 0.1f) {
                scroll->SetNormalizedPosition({0, place});
                game.Frame();
            }
        }
        const auto place = game.PlaceToTouch(tile);
        ASSERT_TRUE(place);
        game.TapAt(*place);
        ASSERT_TRUE(game.StepUntil([&] { return game.IsDealt() && game.Game().SolitaireType == last; }, 5));
        game.Settle();
        game.Advance(1.1);
        game.CloseWindows();
        game.Advance(1);
    }
    EXPECT_EQ(games, EnumMembers<SolitaireType>().size());
}

TEST_F(Windows, TheListOfGamesOpensAtTheHeadingOfThePresentOne) {
    game.Deal(SolitaireType::CLASSIC_FREECELL, 1);
    game.Press("Games");
    game.Advance(0.5);
    Object& list = *game.Program().GetScene().Find("MoreGames");
    const Area view = list.GetBelow<ScrollView>()->Viewport().Rect().WorldArea();
    const Area heading = list.Find("GroupOfCLASSIC_FREECELL")->Find("Header")->Rect().WorldArea();
    const float hidden = view.Top() - heading.Top();
    EXPECT_GE(hidden, kit::look::LIST_FADE - 1);
    EXPECT_LT(hidden, heading.height);
}

TEST_F(Windows, ATappedGroupOfGamesStaysWhereItWasTapped) {
    game.Press("Games");
    game.Advance(0.5);
    Object& list = *game.Program().GetScene().Find("MoreGames");
    const auto tap = [&](const char* group) {
        const auto middle = [header = list.Find(group)->Find("Header")] {
            return header->Rect().WorldArea().Middle();
        };
        const Vector2 place = middle();
        game.TapAt(place);
        game.StepUntil([&] { return std::abs(middle().y - place.y) > 1; }, 0.2);
        EXPECT_NEAR(middle().y, place.y, 1) << group;
        game.Advance(0.5);
    };
    // The open group lies above the view, and closes.
    list.GetBelow<ScrollView>()->SetNormalizedPosition({0, 0.2f});
    game.Frame();
    tap("GroupOfCLASSIC_YUKON");
    EXPECT_TRUE(game.PlaceToTouch(*list.Find("RUSSIAN_SOLITAIRE")));
    // The games of the lowest group in sight would lie below the view.
    tap("GroupOfEASY_TRIPEAKS");
    EXPECT_TRUE(game.PlaceToTouch(*list.Find("EASY_TRIPEAKS")));
}

TEST_F(Windows, ADoubleClickOpensAGroupOfGames) {
    for (const double pause : {0.0, 0.1, 0.2, 0.3, 0.35}) {
        game.Press("Games");
        game.Advance(0.5);
        const Object& group = *game.Program().GetScene().Find("GroupOfSPIDER_SUIT1");
        const Vector2 place = game.PlaceToTouch(group).value();
        game.TapAt(place);
        game.Advance(pause);
        game.TapAt(place);
        game.Advance(0.5);
        EXPECT_EQ(game.OpenWindows(), std::vector{WindowType::MORE_GAMES});
        EXPECT_TRUE(game.PlaceToTouch(*group.Find("SPIDER_SUIT1"))) << pause;
        game.CloseWindows();
        game.Advance(0.5);
    }
}

TEST_F(Windows, AListStaysScrolledHoweverOftenItsWindowIsRebuilt) {
    game.Windows().OpenWindow(OPTIONS, false);
    game.Advance(0.5);
    const auto place = [&] {
        return game.Program().GetScene().Find("Options")->GetBelow<ScrollView>()->NormalizedPosition().y;
    };
    game.Program().GetScene().Find("Options")->GetBelow<ScrollView>()->SetNormalizedPosition({0, 0.4f});
    game.Frame();
    for (int i = 0; i < 2; ++i) game.Windows().RebuildOpenWindows();
    game.Frame();
    EXPECT_NEAR(place(), 0.4f, 0.01f);
    game.Windows().RebuildOpenWindows();
    game.Frame();
    EXPECT_NEAR(place(), 0.4f, 0.01f);
}

TEST_F(Windows, DarkModeDimsTheGoldenButtonOfAnOpenWindow) {
    game.Windows().OpenWindow(NUMBERED_GAME_FROM_END_GAME, false);
    game.Frame();
    const Object& window = *game.Program().GetScene().Find("NumberedGame");
    const auto isDimmed = [&](const char* name) { return window.Find(name)->Get<Image>()->GetColor().r < 1; };
    EXPECT_FALSE(isDimmed("Start"));
    Registry().OptionsManager->ChangeOption(OptionType::DARK_MODE);
    EXPECT_TRUE(isDimmed("Start"));
    EXPECT_FALSE(isDimmed("ClassicGame"));
    game.Press("Close");
    EXPECT_EQ(game.OpenWindows(), Open{});
}

TEST_F(Windows, NumberedGames) {
    const std::pair<const char*, int> entries[] = {
        {"0", 0},     {"-5", 0}, {"10000001", 0},          {"", 0},      {"4x", 0},       {"99999999999", 0},
        {" 42 ", 42}, {"+7", 7}, {"10000000", 10'000'000}, {"١٢٣", 123}, {"１２３", 123},
    };
    for (const auto& [text, number] : entries) {
        SCOPED_TRACE(text);
        game.Windows().OpenWindow(NUMBERED_GAME_FROM_END_GAME, false);
        // The number on offer is replaced by what is typed.
        if (*text) game.Type(text);
        if (!*text) game.PressKey(Key::BACKSPACE);
        game.PressKey(Key::ENTER);
        if (number == 0) {
            EXPECT_EQ(game.OpenWindows(), (Open{NUMBERED_GAME_FROM_END_GAME, INVALID_NUMBERED_GAME}));
            game.PressKey(Key::ESCAPE);
            game.Frame();
            EXPECT_TRUE(game.Program().GetInput().Focus()) << "for another try";
            game.CloseWindows();
            continue;
        }
        EXPECT_EQ(game.OpenWindows(), Open{});
        game.Advance(3);
        game.Settle();
        EXPECT_EQ(Data()->PlayMode, PlayMode::NUMBERED);
        EXPECT_EQ(Data()->NumberedGameId, number);
    }
}

TEST_F(Windows, TheBoxForNotAskingAgainFollowsTheOption) {
    const OptionsManager& options = *Registry().OptionsManager;
    const bool before = options.ShowStreakWillBeLostWarning;
    game.Windows().OpenWindow(STREAK_WILL_BE_LOST_POPUP, false);
    game.Frame();
    const Image& box = *game.Program().GetScene().Find("Box")->Get<Image>();
    const SpritePtr sprite = box.GetSprite();
    game.Press("DontAskMeAgain");
    EXPECT_NE(options.ShowStreakWillBeLostWarning, before);
    EXPECT_NE(box.GetSprite(), sprite);
    game.Press("Cancel");
    EXPECT_EQ(game.OpenWindows(), Open{});
}

TEST_F(Windows, ATapOnTheTableHidesTheMenuBarUntilTheNextDeal) {
    const Vector2 table{537, 500};
    const Object& bar = *Screen().menuBar.menuBarRT;
    game.TapAt(table);
    game.Advance(1);
    EXPECT_GE(bar.Rect().WorldArea().y, 0);  // the bar is locked
    Registry().OptionsManager->ChangeOption(OptionType::LOCK_BOTTOM_MENU);
    game.TapAt(table);
    game.Advance(1);
    EXPECT_LT(bar.Rect().WorldArea().Top(), 0);
    game.Deal(SolitaireType::KLONDIKE_1_CARD, 3);
    EXPECT_GE(bar.Rect().WorldArea().y, 0);
    game.Press("Hint");
}

TEST_F(Windows, StatsOfTheGamesOnASmallScreen) {
    Turn();
    const StatsBarUiConnector& stats = Screen().elementsBehindBoard;
    const auto shown = [&] {
        return std::vector<bool>{stats.timeText->IsActive(), stats.movesText->IsActive(),
                                 stats.scoreText->IsActive(), stats.vegasCumulativeScoreText->IsActive()};
    };
    EXPECT_EQ(shown(), (std::vector<bool>{true, true, false, false}));
    game.Deal(SolitaireType::VEGAS_3_CARDS, 1);
    EXPECT_EQ(shown(), (std::vector<bool>{false, false, true, true}));
}

TEST_F(Windows, NumbersOfTheGameReadFromTheLeftInHebrew) {
    game.ChooseLanguage(Language::HEBREW);
    game.Deal(SolitaireType::VEGAS_3_CARDS, 1);
    const Text& score = *Screen().elementsBehindBoard.scoreText;
    ASSERT_EQ(score.GetText(), "-52");
    EXPECT_TRUE(
        std::ranges::is_sorted(score.Layout().glyphs, {}, [](const auto& glyph) { return glyph.place.x; }));
}

TEST_F(Windows, NoMessageOutlivesItsGame) {
    game.Screen().ShowNotification(NotificationType::GAME_SAVED);
    EXPECT_TRUE(Shows(CurrentLocalization()->GameSaved));
    game.Screen().GameEnded();
    EXPECT_FALSE(Shows(CurrentLocalization()->GameSaved));
}

TEST_F(Windows, StatsStayClearOfTheHighestCards) {
    Turn();
    const struct {
        SolitaireType type;
        int zoom;
        const char *left, *right;
    } boards[] = {{SolitaireType::CLASSIC_FREECELL, 0, "foundation 0", "cell 0"},
                  {SolitaireType::CLASSIC_GOLF, 3, "pile 0", "pile 6"},
                  {SolitaireType::EASY_MEMORY, 3, "cell 0", "cell 9"}};
    const StatsBarUiConnector& stats = Screen().elementsBehindBoard;
    for (const auto& board : boards) {
        Registry().OptionsManager->SetZoomLevel(board.zoom);
        game.Deal(board.type, 1);
        for (const char* name : {board.left, board.right}) {
            const float top = game.ContainerNamed(name)->UIConnector()->Rect().WorldArea().Top();
            for (const Text* text : {stats.timeText.get(), stats.movesText.get()}) {
                const float foot = text->Rect().ToWorld({0, text->DrawnArea().y}).y;
                EXPECT_GT(foot, top + 3) << name << " and " << text->GetText();
            }
        }
    }
}

TEST_F(Windows, TheButtonOfAutocompleteTakesThePlaceOfTheStockOfSpider) {
    Turn();
    game.Deal(SolitaireType::SPIDER_SUIT1, 1);
    const Object& stock = game.ContainerNamed("stock")->UIConnector()->GetObject();
    Screen().ShowAutoComplete(true, false);
    EXPECT_FALSE(stock.IsActive());
    game.Frame();
    const Area button = Screen().autoCompleteButtonLandscapeSpiderRT->Rect().WorldArea();
    EXPECT_TRUE(stock.Rect().WorldArea().Contains(button.Middle()));
    Turn();
    Turn();
    EXPECT_EQ(Screen().IsAutoCompleteShown(), !stock.IsActive());
    Screen().ShowAutoComplete(false, false);
    EXPECT_TRUE(stock.IsActive());
}

// Texts half as long again as the English ones.
TEST_F(Windows, LongTextsFitTheirPlaces) {
    auto* texts = reinterpret_cast<std::string*>(static_cast<LocalizedTexts*>(CurrentLocalization().get()));
    for (int i = 0; i < TEXT_KEYS; ++i) {
        if (texts[i].find_first_of("{<") == std::string::npos)
            texts[i] += texts[i].substr(0, texts[i].size() / 2);
    }
    game.Windows().ChangeLanguage();
    const Open kinds = {IN_GAME,        IN_GAME_MENU,           NEW_GAME,
                        MORE_GAMES,     LOAD_GAME_CONFIRMATION, NUMBERED_GAME_FROM_END_GAME,
                        END_GAME,       SHOULD_QUIT_APP,        STREAK_WILL_BE_LOST_POPUP,
                        NO_GAME_TO_LOAD};
    for (int turn = 0; turn < 2; ++turn, Turn()) {
        for (const WindowType kind : kinds) {
            if (kind != IN_GAME) game.Windows().OpenWindow(kind, false);
            game.Advance(0.5);
            for (const Text* text : game.Program().GetScene().Root().GetAllBelow<Text>(false)) {
                const Area drawn = text->DrawnArea(), room = text->Rect().Local();
                if (text->GetText().empty() || drawn.width == 0) continue;
                EXPECT_TRUE(drawn.x >= room.x - 4 && drawn.Right() <= room.Right() + 4 &&
                            drawn.y >= room.y - 12 && drawn.Top() <= room.Top() + 12)
                    << EnumName(kind) << (turn ? " landscape: " : " portrait: ") << text->GetText() << " is "
                    << drawn.width << " x " << drawn.height << " in " << room.width << " x " << room.height;
            }
            game.CloseWindows();
            game.Advance(0.5);
        }
    }
}

TEST_F(Windows, TheMenusHeaderGoesOnBelowANotchAndItsCrossStaysClear) {
    game.device->insets.top = 90;
    Turn();
    Turn();
    game.Screen().DisplayInGameMenu();
    game.Advance(1);
    const Object& menu = *game.Windows().uiAreaRT->Find("InGameMenu");
    const float top = game.Program().ScreenSize().y;
    EXPECT_NEAR(menu.Find("HeaderBack")->Rect().WorldArea().Top(), top, 0.5f);
    EXPECT_LE(menu.Find("Close")->Rect().WorldArea().Top(), top - 90 + 0.5f);
}
