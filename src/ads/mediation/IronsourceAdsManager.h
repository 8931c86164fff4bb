// The wrapper of the second mediation: interstitials and rewarded ads, each with a unit of the edition's own.
#pragma once

#include "ads/MediationProduct.h"
#include "ads/mediation/IAdsManager.h"
#include "services/ads/LevelPlayService.h"

// Holds one Kind for each format and fills in the loading and presenting steps that the base class
// leaves open. Its state belongs to the main thread, except for the revenue writers.
class IronsourceAdsManager : public IAdsManager {
  public:
    explicit IronsourceAdsManager(MonetizationHistory& history);

    MediationProduct WhichMediation() const override { return MediationProduct::IS; }
    bool IsServiceSetUp() const override { return LevelPlayService::Current().IsSetUp(); }
    void InitializeSDK() override;

    void GetInterstitialAd() override;
    bool IsInterstitialAdReady() override;
    void GetRewardedAd() override;
    bool IsRewardedAdReady() override;
    std::optional<std::string> GetCurrentRewardedResponseId() override;

    std::string Debug_GetMediationPluginVersion() override { return LevelPlayService::Current().Version(); }
    void Debug_OpenAdInspector() override;

  private:
    struct Kind {
        std::string unitId;
        // Shared with the impression listener, which may still write after the wrapper is gone.
        std::shared_ptr<PaidReportWriter> revenue;
        std::shared_ptr<LevelPlayService::Ad> ad{};  // made once, when the service has started
        // Empty before the first load. For a rewarded ad it is also emptied when a new load begins
        // or the ad proves not ready.
        std::optional<LevelPlayService::AdInfo> latestLoaded{};
    };

    // Any type other than REWARDED gets the interstitial.
    Kind& KindOf(AdType adType) { return adType == AdType::REWARDED ? _rewarded : _interstitial; }
    void SdkInitializationCompleted();
    LevelPlayService::Ad::Listener ListenerOf(AdType adType);
    void Load(AdType adType);
    void Loaded(AdType adType, const std::optional<LevelPlayService::AdInfo>& adInfo);
    void LoadFailed(AdType adType, const std::optional<AdError>& error);
    // Throws when there is nothing to show, and relies on Show to catch it.
    void Present(AdType adType) override;
    bool IsAdOnScreen() const override { return LevelPlayService::Current().IsAdOnScreen(); }

    Kind _interstitial, _rewarded;
};
