// Decides on every advertisement.
#pragma once

#include "ads/AdType.h"
#include "ads/BannerAdMode.h"
#include "ads/MediationProduct.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class MonetizationManager : public Component {
  public:
    void Woken() override;

    void Init();
    void InitAdsSdk();
    void DecideOnActiveAdConfig();
    void ProcessStoredOnPaidWhenAppStarts();
    void StartNewSession();
    void SessionEnded();
    std::tuple<std::string, std::string, std::string> GetDataForSessionEndEvent(AdType) const { return {}; }
    PlayMode GetPlayModeToAttributeAdDataTo(AdType) const { return PlayMode::SOLVABLE; }
    SolitaireType GetSolitaireTypeToAttributeAdDataTo(AdType) const { return SolitaireType::KLONDIKE_1_CARD; }
    std::optional<MediationProduct> GetWhichMediation() const { return std::nullopt; }

    // Shows one that is due, or calls back at once.
    void ShowInterstitial(bool previousGameWasOnboarding, std::function<void()> noAdWasShown);
    bool IsInterstitialAdShowing() const;
    bool IsRewardedAdShowing() const;
    bool IsRewardedAdReady() const;
    bool IsBannerAdShown() const;
    // On the frame clock; 0 when there was none.
    float GetTimeOfPreviousInterstitialAdShown() const;
    void SetTimeOfPreviousInterstitialAdToNow();
    void PreloadRewardedAdWhenGameStarts();
    BannerAdMode GetCurrentGameBannerAdMode() const;
    void ShowOrHideAdsBanner();
    void SetBannerPosition();
    void DestroyBannerAd();

    // The history as JSON text, made at the call since the record goes on changing; empty for nothing to
    // store.
    std::string GetDataToPersistOnQuit() const;
};
