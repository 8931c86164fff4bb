// The local back ends: no ads at all without settings, placeholders all the way with them.
#include "ads/Ads.h"
#include "ads/ConsentManager.h"
#include "ads/placeholders/PlaceholderScreen.h"
#include "runtime/program/Program.h"
#include "ui/windowing/WindowType.h"

namespace {

struct LocalAds : testing::TestWithParam<MediationProduct>, AdPlayer {
    ~LocalAds() override { EXPECT_EQ(game.errors, std::vector<std::string>()); }
    Object* Find(const char* name) { return game.Program().GetScene().Find(name); }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Ads, LocalAds, testing::Values(MediationProduct::ADMOB, MediationProduct::IS));

TEST_P(LocalAds, WithoutSettingsEveryRewardIsGrantedAtOnceAndNobodyWaits) {
    if (GetParam() == MediationProduct::IS) ForceLevelPlay();
    game.Launch();
    ASSERT_TRUE(game.StepUntil([&] { return game.IsDealt(); }, 5));
    bool hadWrapper = false;
    for (int refills = 1; refills < 40; ++refills) {
        hadWrapper = hadWrapper || Advertising().GetWhichMediation() == GetParam();
        AskForWands();
        ASSERT_EQ(Refills(), refills);
        Pass(0.125);
    }
    EXPECT_TRUE(hadWrapper);
    EXPECT_FALSE(Advertising().GetWhichMediation());
    EXPECT_EQ(Counters()._numberOfRewardGranted, 0);

    game.Frame(700);
    const int deals = Deals();
    AskForGame();
    EXPECT_EQ(Deals(), deals + 1);
    EXPECT_EQ(History().inter.at(0).reason, NoAdReason::SDK_NOT_INITIALIZED);
    EXPECT_FALSE(IsBlack() || Placeholders::Current().CoversGame());
}

TEST_P(LocalAds, ASingleUnitBringsTheAdsThatTheFilmSignsPromise) {
    game.Setting(
        GetParam() == MediationProduct::IS ? "IronsourceDefaultRewardedAdId" : "AdmobDefaultRewardedAdId",
        "1000002");
    game.Launch();
    Pass(3);
    game.Press("Agree");
    Pass(8);
    game.CloseWindows();
    EXPECT_NE(MonetizationManager::RewardedAdIcon(), "");
    AskForWands();
    EXPECT_TRUE(game.StepUntil([&] { return Find("PlaceholderAd"); }, 5, 0.125));
}

TEST_P(LocalAds, WithUnitsTheWholeRoadRunsOnPlaceholders) {
    const bool hasBanner = GetParam() == MediationProduct::ADMOB;
    const std::string prefix = hasBanner ? "AdmobDefault" : "IronsourceDefault";
    game.Setting(prefix + "InterstitialAdId", "1000001");
    game.Setting(prefix + "RewardedAdId", "1000002");
    if (hasBanner) game.Setting("AdmobDefaultBannerAdId", "1000003");
    game.Launch();
    Pass(3);
    EXPECT_EQ(game.Misfits(), std::vector<std::string>());
    game.Press("Agree");
    Pass(8);
    game.CloseWindows();
    ASSERT_EQ(Advertising().GetWhichMediation(), GetParam());
    EXPECT_TRUE(Registry().ConsentManager->ShouldShowGdprSettingInOptions);

    game.Frame(601);
    const int deals = Deals();
    AskForGame();
    Pass(20);
    game.PressKey(Key::ESCAPE);
    game.Frame();
    EXPECT_TRUE(game.OpenWindows().empty());
    EXPECT_EQ(Deals(), deals);
    game.Press("CloseAd");
    Pass(4);
    EXPECT_EQ(Deals(), deals + 1);
    EXPECT_EQ(History().inter.at(0).status, AdStatus::COMPLETED);

    ASSERT_EQ(Find("PlaceholderBanner") != nullptr, hasBanner);
    if (hasBanner) {
        const Area banner = Find("PlaceholderBanner")->Rect().WorldArea();
        EXPECT_NEAR(banner.y, 0, 3);
        EXPECT_LE(banner.Top(), game.Screen().GetBottomOffsetForAdBanner());
    }

    for (const bool isWatched : {false, true}) {
        AskForWands();
        ASSERT_TRUE(game.StepUntil([&] { return Find("PlaceholderAd"); }, 5, 0.125));
        Pass(isWatched ? PlaceholderScreen::SECONDS_OF_REWARDED_AD + 0.5 : 2);
        game.Press("CloseAd");
        Pass(1);
        EXPECT_EQ(Refills(), isWatched);
        EXPECT_EQ(IsOpen(WindowType::REWARD_AD_WATCH_TILL_END), !isWatched);
        game.CloseWindows();
    }
    // The message "loading" had stopped the game and hidden the banner, which must be back now.
    EXPECT_EQ(Advertising().IsBannerAdShown(), hasBanner);

    Registry().ConsentManager->ShowConsentFormFromPrivacyOptions();
    game.Frame();
    game.Press("Decline");
    Pass(0.25);
    EXPECT_FALSE(Registry().ConsentManager->CanServePersonalizedAds());
}
