// When the player is asked for a rating, and what the answers change.
#include "core/AppData.h"
#include "core/ExitReason.h"
#include "core/conductor/GameManager.h"
#include "endgame/result/Won.h"
#include "endgame/review/OurReviewManager.h"
#include "endgame/review/RateUsManager.h"
#include "services/review/ScriptedStoreReview.h"

namespace {

using enum ReviewPopupType;

class Review : public Won {
  protected:
    void SetUp() override {
        game.Setting("PlatformAppId", "example.solitaire");
        Won::SetUp();
        game.network->answer = [](const HttpRequest&) { return HttpReply{}; };
        Player()._reviewOfferDays = {};
    }
    static RateUsManager& Rating() { return *Registry().RateUsManager; }
    static OurReviewManager& Store() { return *Registry().OurReviewManager; }
    void WinGames(int count) { game.WinGames(SolitaireType::KLONDIKE_1_CARD, count); }
    GameManagerData& Player() { return game.Manager().GameManagerData; }
    ReviewPopupType After(int days) {
        game.time->SetUtc(game.time->UtcNow().AddDays(days));
        return Rating().ShouldShowRateUsSuggestion();
    }

    ScriptedStoreReview store;
};

TEST_F(Review, OurWindowNeedsTwoDaysTwelveWinsAndANetwork) {
    WinGames(11);
    EXPECT_EQ(After(2), DONT_SHOW);
    WinGames(1);
    EXPECT_EQ(After(-1), DONT_SHOW);
    EXPECT_EQ(After(1), CORVEL_REVIEW_POPUP);
    game.network->answer = nullptr;
    EXPECT_EQ(After(0), DONT_SHOW);
}

TEST_F(Review, WithoutAStoreNobodyIsAskedAndNoOfferIsUsedUp) {
    WinGames(12);
    const auto expectSilence = [&] {
        Player()._reviewOfferDays = {0};
        Player()._dayOfPreviousReviewOffer = -1;
        EXPECT_EQ(After(30), DONT_SHOW);
        EXPECT_EQ(Player()._dayOfPreviousReviewOffer, -1);
        EXPECT_FALSE(Player()._playerRatedApp);
    };
    game.device->canOpen = false;  // like a desktop
    expectSilence();
    game.device->canOpen = true;
    game.Stop();
    game.Setting("PlatformAppId", "");
    game.Start();
    expectSilence();
}

TEST_F(Review, EachDismissalBuysMorePeaceAndTheFourthEndsIt) {
    WinGames(12);
    for (const int days : {3, 7, 16}) {
        Rating().PlayerDidntUseRateUsOption();
        EXPECT_EQ(After(days - 1), DONT_SHOW) << days;
        EXPECT_EQ(After(1), CORVEL_REVIEW_POPUP) << days;
    }
    Rating().PlayerDidntUseRateUsOption();
    EXPECT_EQ(After(100), DONT_SHOW);
    EXPECT_TRUE(Player()._wasApplicationRated);
}

TEST_F(Review, OfferDaysThatPassedMergeIntoOneOfferEvenAfterARating) {
    WinGames(12);
    Player()._reviewOfferDays = {60, 90, 120};
    Player()._playerRatedApp = true;
    for (const auto& [day, expected] : {std::pair{59, DONT_SHOW},
                                        {100, STORE_BUILT_IN_POPUP},
                                        {119, DONT_SHOW},
                                        {120, STORE_BUILT_IN_POPUP},
                                        {500, DONT_SHOW}}) {
        game.Manager().PlayerDay = day;
        EXPECT_EQ(After(0), expected) << day;
    }
    Player()._dayOfPreviousReviewOffer = 0;
    AppData::SelectEdition(ApplicationType::ANDROID_ALT_MARISEL);
    EXPECT_EQ(After(0), DONT_SHOW);
}

TEST_F(Review, OurWindowShowsOnceAndBackIsADismissal) {
    Win([](EndGameUiData& data) { data.ReviewPopupType = CORVEL_REVIEW_POPUP; });
    SkipToResult();
    ASSERT_TRUE(WaitFor("Rate Us", 1));
    Turn();
    game.Advance(0.3);
    game.PressKey(Key::ESCAPE);
    Turn();
    game.Advance(2);
    EXPECT_EQ(game.OpenWindows(), Open{WindowType::END_GAME});
    EXPECT_EQ(Player()._applicationRateSuggestionsCounter, 1);
}

TEST_F(Review, RatingEndsOurRequestsForGood) {
    WinGames(12);
    Win([](EndGameUiData& data) { data.ReviewPopupType = CORVEL_REVIEW_POPUP; });
    SkipToResult();
    game.Advance(1);
    game.Press("Rate Us");
    EXPECT_EQ(game.OpenWindows(), Open{WindowType::END_GAME});
    EXPECT_EQ(game.Manager().GetExitReason(), ExitReason::STORE_REVIEW);
    EXPECT_EQ(Player()._applicationRateSuggestionsCounter, 0);
    EXPECT_EQ(After(30), DONT_SHOW);
}

TEST_F(Review, TheStoresPromptIsPreparedAtTheWinAndLaunchedWithTheResult) {
    WinGames(12);
    Player()._reviewOfferDays = {game.Manager().PlayerDay};
    Player()._dayOfPreviousReviewOffer = -1;
    Win();
    ASSERT_EQ(store.requests.size(), 1u);
    store.requests[0]({.reviewInfo = "ticket"});
    SkipToResult();
    game.Advance(0.3);
    ASSERT_EQ(store.launches.size(), 1u);
    EXPECT_EQ(store.launchedInfo, "ticket");
    EXPECT_TRUE(Player()._playerRatedApp && Store().DuringReview);
    store.launches[0]({});
    Turn();
    game.Advance(2);
    EXPECT_FALSE(Store().DuringReview);
    EXPECT_EQ(store.launches.size(), 1u);
}

TEST_F(Review, AFailedRequestLaunchesNothing) {
    Store().Debug_ShowReviewPopup();
    ASSERT_EQ(store.requests.size(), 1u);
    store.requests[0]({.error = "STORE_NOT_FOUND"});
    game.Advance(0.1);
    EXPECT_TRUE(store.launches.empty());
    EXPECT_FALSE(Player()._playerRatedApp);
    EXPECT_EQ(std::exchange(game.errors, {}).size(), 1u);
}

}  // namespace
