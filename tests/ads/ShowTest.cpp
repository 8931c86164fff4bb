// Interstitials and rewarded ads through either wrapper, however the service behaves.
#include <random>
#include <thread>

#include "ads/Ads.h"
#include "runtime/program/Program.h"
#include "ui/windowing/WindowType.h"

INSTANTIATE_TEST_SUITE_P(Ads, EitherMediation,
                         testing::Values(MediationProduct::ADMOB, MediationProduct::IS));

TEST_P(EitherMediation, TheIntervalIsStrictAndClimbsWithEveryPaidInterstitialOfTheDay) {
    Start();
    ASSERT_EQ(Advertising().GetWhichMediation(), GetParam());
    Advertising().ActiveConfig.interIntervals = {10, 40};
    const auto isDueOnlyAfter = [&](double seconds) {
        Advertising().SetTimeOfPreviousInterstitialAdToNow();
        game.Frame(seconds);
        const bool isEarly = Advertising().ShouldShowInterstitialAd(false);
        game.Frame(0.125);
        return !isEarly && Advertising().ShouldShowInterstitialAd(false);
    };
    EXPECT_TRUE(isDueOnlyAfter(20));
    EXPECT_FALSE(Advertising().ShouldShowInterstitialAd(true));

    const std::string previousGame = game.Manager().CurrentGameData->Uuid;
    const int deals = Deals();
    AskForGame(SolitaireType::EASY_FREECELL);
    ASSERT_EQ(service.shown.size(), 1u);
    EXPECT_TRUE(IsBlack());
    service.shown[0]->pay(12'300, "USD");
    Pass(30);
    EXPECT_EQ(Deals(), deals);
    Close();
    Pass(4);
    EXPECT_EQ(Deals(), deals + 1);
    EXPECT_EQ(Player()._reU, 12'300);
    EXPECT_NEAR(Counters()._totalAdTime, 30, 1);

    const AdHistoryData history = History();
    ASSERT_EQ(history.inter.size(), 2u);
    EXPECT_EQ(history.inter[0].status, AdStatus::COMPLETED);
    EXPECT_EQ(history.inter[0].gameUuid, previousGame);
    EXPECT_EQ(history.inter[0].source,
              GetParam() == MediationProduct::IS ? AdNetwork::LIFTOFF_BIDDING : AdNetwork::META_BIDDING);
    EXPECT_EQ(history.inter[1].status, AdStatus::READY_FOR_DISPLAY);
    EXPECT_EQ(history.inter[1].solType, SolitaireType::EASY_FREECELL);
    EXPECT_EQ(history.sessData.back().interRev, 12'300);
    EXPECT_TRUE(isDueOnlyAfter(40));
    ++game.Manager().PlayerDay;
    EXPECT_TRUE(isDueOnlyAfter(20));
    EXPECT_EQ(game.errors, std::vector<std::string>());
}

TEST_P(EitherMediation, AMissedOpportunityKeepsItsRecordAndTheLateAdGetsAnother) {
    service.fillsAtOnce = false;
    Start();
    AskForGameWithAd();
    service.Newest(false)->fill();
    Pass(3);
    AdHistoryData history = History();
    ASSERT_EQ(history.inter.size(), 2u);
    EXPECT_EQ(history.inter[0].reason, NoAdReason::NOT_LOADED_YET);
    EXPECT_EQ(history.inter[1].status, AdStatus::READY_FOR_DISPLAY);
    EXPECT_EQ(history.inter[1].loadStartTimeSess, history.inter[0].loadStartTimeSess);

    // An ad that is too old is replaced. That load fails, and the next opportunity must not overwrite the
    // reason.
    Advertising().SetTimeOfPreviousInterstitialAdToNow();
    game.Frame(3001);
    service.Newest(false)->failToLoad(AdError{3, "No fill."});
    Pass(1);
    AskForGame();
    history = History();
    ASSERT_EQ(history.inter.size(), 3u);
    EXPECT_EQ(history.inter[1].status, AdStatus::EXPIRED);
    EXPECT_EQ(history.inter[2].reason, NoAdReason::NO_FILL);
    const MonetizationSessionData& session = history.sessData.back();
    EXPECT_EQ(std::tuple(session.interOpp, session.interOppNotReady, session.interOppNoFill,
                         session.interNoFillTotal),
              std::tuple(2, 1, 1, 1));
    EXPECT_TRUE(service.shown.empty());
}

TEST_P(EitherMediation, ARewardComesHalfASecondAfterTheCloseAndOnlyWhenEarned) {
    Start();
    AskForWandsWithAd();
    service.shown.back()->earn();
    Pass(2);
    game.MoveCalendar(-3600);
    Close();
    Pass(0.375);
    EXPECT_EQ(Refills(), 0);
    AskForWands();  // must not wipe out what was earned
    Pass(0.5);
    EXPECT_EQ(Refills(), 1);
    EXPECT_EQ(Counters()._numberOfMagicWandsRewardGranted, 1);
    EXPECT_EQ(Counters()._totalRewardAdTime, 0);
    EXPECT_LT(Advertising().SecondsSincePreviousAd(), 1);

    AskForWandsWithAd();
    game.MoveCalendar(201);
    Close();
    Pass(1);
    EXPECT_EQ(Refills(), 1);
    EXPECT_TRUE(IsOpen(WindowType::REWARD_AD_WATCH_TILL_END));
    EXPECT_EQ(Counters()._totalRewardAdTime, 30);
}

TEST_P(EitherMediation, ThePlayerWaitsForARewardedAdOrGivesUp) {
    Start();
    service.fillsAtOnce = false;
    AskForWands();
    Pass(8);
    ASSERT_TRUE(IsOpen(WindowType::REWARD_AD_LOADING));
    game.Press("Close");
    service.Newest(true)->fill();
    Pass(1);
    ASSERT_EQ(History().rewarded.size(), 2u);
    EXPECT_EQ(History().rewarded[0].reason, NoAdReason::USER_CANCELLED_LOADING);
    // The wrappers differ in whether a loaded ad still counts as loading.
    EXPECT_EQ(Advertising().ShouldTryToReloadRewardAd(false), GetParam() == MediationProduct::IS);

    const auto online = std::exchange(game.network->answer, nullptr);
    AskForWands();
    EXPECT_TRUE(IsOpen(WindowType::GENERAL_NO_INTERNET));
    game.CloseWindows();
    game.network->answer = online;
    AskForWands();
    Pass(0.5);
    EXPECT_EQ(service.shown.size(), 1u);
    EXPECT_EQ(History().rewarded.back().respId, History().rewarded[1].respId);
    EXPECT_EQ(Refills(), 0);
}

TEST_F(Admob, WhoWaitsForAServiceThatFailsToStartIsRewarded) {
    admob.startThrows = true;
    game.Launch();
    ASSERT_TRUE(game.StepUntil([] { return Advertising().GetWhichMediation().has_value(); }, 10));
    game.CloseWindows();
    AskForWands();
    ASSERT_TRUE(IsOpen(WindowType::REWARD_AD_LOADING));
    Pass(8);
    EXPECT_EQ(Refills(), 1);
    EXPECT_FALSE(IsOpen(WindowType::REWARD_AD_LOADING));
}

TEST_F(Admob, AnAdThatWasReplacedNeitherEndsNorPaysTheNextOne) {
    Start();
    AskForWandsWithAd();
    const auto first = admob.shown.back();
    Advertising().GetRewardedAd();
    Pass(1);
    EXPECT_FALSE(first->isDestroyed);
    first->close();
    Pass(1);
    EXPECT_FALSE(IsBlack());

    game.CloseWindows();
    AskForWands();
    Pass(0.5);
    ASSERT_EQ(admob.shown.size(), 2u);
    first->earn();
    first->close();
    first->failToShow(std::nullopt);
    Pass(1);
    EXPECT_TRUE(IsBlack());
    admob.shown.back()->close();
    Pass(1);
    EXPECT_EQ(Refills(), 0);
}

// Each round the service does something else: it throws, stays silent, or reports any of its events in any
// order, doubled, late, from another thread, and while the ad has the focus.
TEST_P(EitherMediation, WhateverTheServiceDoesTheGameGoesOnOnce) {
    std::mt19937 random(22);
    const auto oneIn = [&](unsigned cases) { return random() % cases == 0; };
    const auto deliver = [&](const std::function<void()>& callback) {
        if (oneIn(2)) return callback();
        std::thread serviceThread(callback);
        game.Program().Frame();
        serviceThread.join();
    };
    Start();
    int64_t paid = 0;
    for (int round = 0; round < 60; ++round) {
        SCOPED_TRACE("round " + std::to_string(round));
        const bool isRewarded = oneIn(2);
        const int deals = Deals(), refills = Refills();
        const size_t shown = service.shown.size();
        service.showThrows = oneIn(8);
        service.fillsAtOnce = isRewarded || !oneIn(8);
        isRewarded ? AskForWandsWithAd() : AskForGameWithAd();

        bool isOwed = true;  // the reward is also owed when the ad fails
        if (service.shown.size() > shown) {
            const auto ad = service.shown.back();
            const bool takesFocus = oneIn(3);
            if (!isRewarded && oneIn(4)) AskForGameWithAd();
            if (oneIn(4))
                isRewarded ? Advertising().GetRewardedAd() : Advertising().GetInterstitialAdAfterShortDelay();
            if (takesFocus) game.Suspend();
            bool hasEnded = false, wasClosed = false, wasEarned = false;
            const int64_t value = oneIn(2) ? 1000 + round : 0;
            if (value) deliver([&] { ad->pay(value, "USD"); });
            for (unsigned events = random() % 5; events > 0; --events) {
                const unsigned event = random() % 5;
                if (event == 0) deliver(ad->open);
                if (event == 1) deliver(ad->earn);
                if (event == 2) deliver([&] { ad->failToShow(AdError{1, std::nullopt}); });
                if (event >= 3) deliver(ad->close);
                wasEarned = wasEarned || event == 1;
                if (event >= 2 && !std::exchange(hasEnded, true)) wasClosed = event >= 3;
                if (oneIn(2)) game.Advance(oneIn(2) ? 0.25 : 12, 0.25);
            }
            service.isAdOnScreen = false;
            if (takesFocus) game.Resume();
            isOwed = wasEarned || !wasClosed;
            if (!isRewarded) paid += value;
        } else if (!isRewarded && !service.showThrows) {
            service.Newest(false)->fill();
        }
        game.Advance(14, 0.5);
        ASSERT_EQ(Deals(), deals + !isRewarded);
        if (isRewarded) {
            ASSERT_EQ(Refills(), refills + isOwed);
        }
        ASSERT_FALSE(IsBlack() || Advertising().IsInterstitialAdShowing() ||
                     Advertising().IsRewardedAdShowing());
        ASSERT_TRUE(MenuAnswers());
    }
    // The payment for an ad that never closed is counted at the next start.
    Start();
    EXPECT_EQ(Player()._reU, paid);
    EXPECT_GT(service.shown.size(), 30u);
}
