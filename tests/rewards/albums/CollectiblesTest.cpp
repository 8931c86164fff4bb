#include "Collector.h"
#include "modes/journeys/JourneysManager.h"
#include "rewards/albums/CollectiblesTabToFocus.h"
#include "runtime/draw/Painter.h"
#include "ui/windowing/WindowType.h"

namespace {

using enum CollectiblesTabToFocus;

class Collectibles : public Collector {
  protected:
    void TearDown() override { EXPECT_EQ(game.errors, std::vector<std::string>{}); }

    void Open(CollectiblesTabToFocus tab) {
        game.CloseWindows();
        game.Screen().DisplayCollectibles(tab);
        Pass(0.2);
    }
    Object* Find(const std::string& name) const { return game.Windows().uiAreaRT->Find(name); }
};

TEST_F(Collectibles, ShowsTheAlbumsAsFarAsThePlayerHasCome) {
    Open(SOL_STORIES);
    EXPECT_TRUE(game.Shows("Win games to collect stories"));

    CollectStories(3, 2, 2);
    Open(JOURNEY);
    game.Press("Stories");
    Pass(1);
    EXPECT_NEAR(Find("Album3")->Rect().WorldArea().Middle().y, Find("Albums")->Rect().WorldArea().Middle().y,
                2);
    EXPECT_EQ(Covered(*Find("Card3_2")), "1234");
    EXPECT_FALSE(Offers("Card3_2") || Offers("Card3_3") || Offers("Card4_0"));
    for (const char* card : {"Card3_1", "Card0_5"}) {
        game.Press(card);
        Pass(0.4);
        ASSERT_TRUE(Find("ZoomedCard"));
        game.TapAt({20, 20});
        Pass(0.4);
        EXPECT_FALSE(Find("ZoomedCard"));
        game.Press(card);
        Pass(0.4);
        game.PressKey(runtime::Key::ESCAPE);
        Pass(0.4);
        EXPECT_FALSE(Find("ZoomedCard"));
        EXPECT_EQ(game.OpenWindows(), std::vector{WindowType::COLLECTIBLES});
    }

    game.Press("Card0_5");
    Pass(0.4);
    game.TapAt({20, 20});
    game.Resize(1905, 1074);
    Pass(0.5);
    EXPECT_FALSE(Find("ZoomedCard")) << "a turn doesn't bring it back";

    CollectStories(3, 2, 6);
    Open(SOL_STORIES);
    EXPECT_TRUE(Offers("Card3_2"));
}

TEST_F(Collectibles, APictureShowsOnceItIsInView) {
    game.Resize(358, 635);
    Pass(1);
    CollectStories(1, 1, 1);
    Open(SOL_STORIES);
    const Pixels shot = DecodePng(game.Picture());
    const Area card = Find("Card1_0")->Rect().WorldArea();
    std::set<uint8_t> reds;
    for (int x = -20; x < 20; ++x) {
        const int row = shot.height - static_cast<int>(card.Middle().y);
        reds.insert(
            shot.rgba[static_cast<size_t>(row * shot.width + static_cast<int>(card.Middle().x) + x) * 4]);
    }
    EXPECT_GT(reds.size(), 5u);
}

TEST_F(Collectibles, ListsTheJourneysWithBadges) {
    CollectPostcards({0, 2, 3});
    Open(JOURNEY);
    const Object& list = *Find("Postcards")->Find("Content");
    ASSERT_EQ(list.ChildCount(), 2);
    EXPECT_EQ(list.Child(0)->GetAllBelow<Button>().size(), 2u);
    EXPECT_EQ(list.Child(1)->GetAllBelow<Button>().size(), 3u);
    game.Press("Postcard");
    Pass(0.4);
    EXPECT_NEAR(Find("Zoom")->Find("Postcard")->Rect().Scale().x, 3, 0.001);
}

TEST_F(Collectibles, CountsDownToTheNextJourneyAndOffersIt) {
    CollectPostcards({0});
    Open(JOURNEY);
    EXPECT_FALSE(Offers("Start"));
    game.MoveCalendar(Registry().JourneysManager->TimeUntillStartOfNextJourney());
    Pass(2.5);
    game.Press("Start");
    EXPECT_EQ(game.OpenWindows(), std::vector{WindowType::JOURNEY_MAP});
}

}  // namespace
