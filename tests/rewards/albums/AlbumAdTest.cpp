#include "../../ads/Ads.h"
#include "harness/scenes/AlbumScenes.h"
#include "rewards/albums/SolStoriesManager.h"
#include "ui/windowing/WindowType.h"

namespace {

using AlbumWithAds = Admob;

TEST_F(AlbumWithAds, ACardIsAddedOnlyForAWholeAdvertisement) {
    Start();
    CollectStories(0, 0, 5);
    WinToResult(game);
    game.Press("Stories");
    for (const bool isWatched : {false, true}) {
        Advertising().GetRewardedAd();
        Pass(3);
        game.Press("AddToAlbum");
        Pass(0.5);
        if (isWatched) admob.shown.back()->earn();
        admob.isAdOnScreen = false;
        admob.shown.back()->close();
        Pass(1);
        EXPECT_EQ(Singletons::Instance()->SolStoriesCardsManager->HowManyCardsCollected(), isWatched ? 1 : 0);
        EXPECT_EQ(IsOpen(WindowType::REWARD_AD_WATCH_TILL_END), !isWatched);
        if (!isWatched) game.Windows().Debug_CloseTopWindow();
    }
    EXPECT_EQ(std::ranges::count(game.Buttons(), "Close"), 0);
    Pass(1.5);
    game.Press("Close");
    EXPECT_FALSE(IsOpen(WindowType::SOL_STORIES_END_GAME));
}

}  // namespace
