#include "Collector.h"
#include "localization/Language.h"
#include "rewards/windows/albums/SolIconEndGameUiConnector.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Scene.h"

namespace {

class AlbumWindow : public Collector {
  protected:
    void TearDown() override { EXPECT_EQ(game.errors, std::vector<std::string>{}); }

    void Swipe(float distance) {
        game.DragAt({537, 950}, {537 + distance, 950});
        Pass(0.4);
    }
    static Object& Result() { return *AlbumScreen().Parent(); }
    static float Fill() {
        return Result()
            .GetBelow<SolIconEndGameUiConnector>(false)
            ->GetObject()
            .Find("Fill")
            ->Get<Image>()
            ->FillAmount();
    }
};

TEST_F(AlbumWindow, OnlyTheFirstOpeningRevealsAndCounts) {
    CollectStories(0, 0, 2);
    WinAndOpenAlbum();
    EXPECT_EQ(Covered(0), "0345");
    Pass(1.2);
    EXPECT_FALSE(Offers("Continue"));
    Pass(1);
    EXPECT_EQ(Covered(0), "035");
    EXPECT_NEAR(Fill(), 0.5, 0.001);

    game.Press("Close");
    game.Press("Stories");
    EXPECT_EQ(Covered(0), "035");
    game.Resize(1905, 1074);
    Pass(1);
    EXPECT_EQ(AlbumScreen().Name(), "AlbumLandscape");
    EXPECT_EQ(Covered(0), "035");
    EXPECT_EQ(Counters()._storiesEndGameViewsNotFull, 1);
    game.Press("Continue");
    Pass(1);
    EXPECT_TRUE(game.OpenWindows().empty());
}

TEST_F(AlbumWindow, TheMessageAboutNewStoriesCoversNoButton) {
    game.ChooseLanguage(Language::FRENCH);  // the longest
    CollectStories(11, 0, 0, 0);
    WinToResult(game);
    for (const Vector2 size : {Vector2{1074, 1905}, Vector2{1905, 1074}}) {
        game.Resize(static_cast<int>(size.x), static_cast<int>(size.y));
        Pass(5);
        const Object& screen = Scene::Current()->Root();
        const Area message = screen.Find("Bubble")->Rect().WorldArea();
        for (const char* name : {"NewGame", "Restart", "Statistics", "DailyChallenge"}) {
            const Area both = Common(message, screen.Find(name)->Rect().WorldArea());
            EXPECT_EQ(both.width * both.height, 0) << name;
        }
        EXPECT_GT(message.x, 0);
        EXPECT_LT(message.Right(), size.x);
    }
}

TEST_F(AlbumWindow, OnlyWhatIsWonOfThePictureLiesBelowTheSquares) {
    CollectStories(0, 0, 2);
    WinAndOpenAlbum();
    const auto visible = [] {
        std::string pieces;
        for (char piece = '0'; piece < '6'; ++piece) {
            const Object& part = *AlbumScreen().Find("Card0")->Find(std::string("Piece") + piece);
            if (part.Find("Picture")->Get<Image>()->GetColor().a > 0) pieces += piece;
        }
        return pieces;
    };
    EXPECT_EQ(visible(), "12") << "the others would shine through squares that fade in";
    Pass(2.2);
    EXPECT_EQ(visible(), "124");
    game.Resize(1905, 1074);
    Pass(1);
    EXPECT_EQ(visible(), "124");
}

TEST_F(AlbumWindow, BrowsingExplainsAndZooms) {
    CollectStories(0, 1, 1);
    WinAndOpenAlbum();
    Pass(2);
    game.Press("Square0");
    Pass(0.6);
    EXPECT_TRUE(game.Shows("After each win"));
    Swipe(-400);
    EXPECT_EQ(Data().FocusedCardIndex, 2);
    game.TapAt({537, 950});
    Pass(4.5);
    EXPECT_TRUE(game.Shows("Add previous cards"));
    Pass(1);
    EXPECT_FALSE(game.Shows("Add previous cards"));

    for (int i = 0; i < 3; ++i) Swipe(300);
    EXPECT_EQ(Data().FocusedCardIndex, 0);
    game.TapAt({537, 950});
    Pass(1);
    EXPECT_NEAR(AlbumScreen().Find("ZoomedCard")->Rect().WorldArea().width, 0.94 * 1074, 2);
    game.TapAt({537, 950});
    Pass(0.5);
    EXPECT_FALSE(AlbumScreen().Find("ZoomedCard"));
}

TEST_F(AlbumWindow, EveryTapOnTheNeighbouringPictureTurnsAPage) {
    CollectStories(0, 1, 1);
    WinAndOpenAlbum();
    Pass(2);
    for (int card = 2; card <= 4; ++card) {
        game.TapAt({980, 950});
        Pass(0.25);
        EXPECT_EQ(Data().FocusedCardIndex, card);
    }
}

TEST_F(AlbumWindow, ASecondTapDuringTheSlideBackAddsNothing) {
    CollectStories(0, 5, 6);
    WinAndOpenAlbum();
    Swipe(300);
    Button& add = *AlbumScreen().Find("AddToAlbum")->Get<Button>();
    add.Click();
    Pass(0.2);
    add.Click();
    EXPECT_EQ(Albums().HowManyCardsCollected(), 5);
    Pass(10);
    EXPECT_EQ(Albums().HowManyCardsCollected(), 6);
    EXPECT_EQ(std::ranges::count(game.audio->played, "solStoriesAlbumCompleted"), 1);
    EXPECT_TRUE(game.Shows("Home Sweet Home"));
    EXPECT_EQ(Data().FocusedCardIndex, 0);
    EXPECT_EQ(Covered(0), "01345");
    EXPECT_EQ(Counters()._storiesWinsFirstAlbumClaim, 1);
}

TEST_F(AlbumWindow, ClosingInTheMiddleOfAddingKeepsCardAndProgress) {
    CollectStories(0, 0, 6);
    WinAndOpenAlbum();
    game.Press("AddToAlbum");
    Pass(0.8);
    game.Press("Close");
    Pass(1);
    EXPECT_EQ(Fill(), 0);
    Pass(4.5);
    EXPECT_NEAR(Fill(), 1.0 / 6, 0.001);
    game.Press("Stories");
    EXPECT_EQ(Covered(1), "01245");
    EXPECT_TRUE(Offers("Continue"));
}

TEST_F(AlbumWindow, ARewardThatComesInTheNextGameIsKept) {
    CollectStories(0, 0, 6);
    WinAndOpenAlbum();
    game.Press("Close");
    game.Manager().StartNextGameFromEndGameContinueClicked(false);
    Pass(1);
    ASSERT_TRUE(game.OpenWindows().empty());
    Albums().AddCurrentCardToAlbum();
    Pass(5);
    EXPECT_EQ(Albums().HowManyCardsCollected(), 1);
}

TEST_F(AlbumWindow, AWinWithoutAPieceRevealsNothing) {
    CollectStories(0, 0, 1);
    WinToResult(game);
    Data().RevealedPiecesIds.clear();
    Data().CurrentlyRevealedPieceIndex = -1;
    for (int opening = 0; opening < 2; ++opening) {
        game.Press("Stories");
        Pass(2);
        EXPECT_EQ(Covered(0), "012345");
        game.Press("Close");
    }
}

TEST_F(AlbumWindow, AWaitingCardRemindsOnceARun) {
    CollectStories(0, 0, 6);
    for (const int glows : {0, 1}) {
        WinToResult(game);
        Pass(4);
        EXPECT_TRUE(game.Screen().GameCanvasUiData.WasSolReminderAnimationShown);
        EXPECT_EQ(std::ranges::count(game.audio->played, "solStoriesIconGlow"), glows);
    }
}

}  // namespace
