#include "../../ads/Ads.h"
#include "endgame/EndGameUiData.h"
#include "harness/scenes/AlbumScenes.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "rewards/albums/SolStoriesManager.h"
#include "runtime/scene/Scene.h"
#include "runtime/widgets/Button.h"
#include "ui/hub/UiManager.h"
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
        EXPECT_EQ(Registry().SolStoriesCardsManager->HowManyCardsCollected(), isWatched ? 1 : 0);
        EXPECT_EQ(IsOpen(WindowType::REWARD_AD_WATCH_TILL_END), !isWatched);
        if (!isWatched) game.Windows().CloseTopWindow();
    }
    EXPECT_EQ(std::ranges::count(game.Buttons(), "Close"), 0);
    Pass(1.5);
    game.Press("Close");
    EXPECT_FALSE(IsOpen(WindowType::SOL_STORIES_END_GAME));
}

TEST_F(AlbumWithAds, ARefusedAdvertisementLeavesTheCardsToBrowse) {
    Start();
    CollectStories(0, 1, 6);
    WinToResult(game);
    game.Press("Stories");
    const auto swipe = [&] {
        game.DragAt({537, 950}, {837, 950});
        Pass(0.5);
        return game.Screen().EndGameUiData->SolStoriesEndGameUiData->FocusedCardIndex;
    };
    Advertising().GetRewardedAd();
    Pass(3);
    EXPECT_EQ(swipe(), 0);
    game.Program().GetScene().Find("AddToAlbum")->Get<Button>()->Click();
    Pass(2);  // the strip slides back first
    admob.isAdOnScreen = false;
    admob.shown.back()->close();
    Pass(1);
    game.Windows().CloseTopWindow();
    EXPECT_EQ(swipe(), 0);
}

}  // namespace
