// The wrapper of the first mediation: interstitials, rewarded ads and the banner.
#pragma once

#include "ads/BannerAdMode.h"
#include "ads/MediationProduct.h"
#include "ads/mediation/IAdsManager.h"
#include "runtime/base/Event.h"
#include "services/ads/AdmobService.h"

class AdmobAdsManager : public IAdsManager {
  public:
    explicit AdmobAdsManager(MonetizationHistory& history) : IAdsManager(history, "AM") {}

    // The publisher's id and the unit's number.
    static std::string UnitId(const std::string& unit);

    MediationProduct WhichMediation() const override { return MediationProduct::ADMOB; }
    bool IsServiceSetUp() const override { return AdmobService::Current().IsSetUp(); }
    void InitializeSDK() override;
    void Close() override { _soundChanges.Reset(); }

    void GetInterstitialAd() override;
    bool IsInterstitialAdReady() override;
    void GetRewardedAd() override;
    bool IsRewardedAdReady() override;
    std::optional<std::string> GetCurrentRewardedResponseId() override;

    // --- The banner (AdmobAdsManagerBanner.cpp)

    void LoadAndShowBannerAd() override;
    void ShowBannerAd() override;
    void HideBannerAd() override;
    void DestroyBannerAd() override;
    void SetBannerPosition() override;
    std::pair<int, int> CalcBannerPosition() override;

    // --- Developer tools

    std::string Debug_GetMediationPluginVersion() override { return AdmobService::Current().Version(); }
    void Debug_OpenAdInspector() override;
    bool Debug_IsBannerViewNull() const override { return !_bannerView; }
    void Debug_SwitchToBannerTestAdId() override;

  private:
    struct LoadedAd {
        std::shared_ptr<AdmobService::Ad> ad;
        std::shared_ptr<PaidReportWriter> revenue;
        int number = 0;  // distinguishes this ad's callbacks from those of the ads before and after it
    };
    // The ads of one type. The held and the shown one are kept apart, since a new load may replace the held
    // ad while the player is still watching it.
    struct Kind {
        LoadedAd held, shown;
    };

    void SdkInitalizedCallback(const AdmobService::AdapterStatuses& adapters);
    void RecordAdapter(const std::string& name, const std::optional<AdmobService::AdapterStatus>& status);
    void SetUnitIds();
    void SetAdsSoundOn(bool isAppSoundOn);
    void AppSoundSettingsChanged(bool isAppSoundOn);

    Kind& KindOf(AdType adType) { return adType == AdType::REWARDED ? _rewarded : _interstitial; }
    void DestroyHeldAd(AdType adType);
    AdmobService::Loaded WhenLoaded(AdType adType);
    void Hold(AdType adType, std::shared_ptr<AdmobService::Ad> ad);
    bool CanShowHeldAd(AdType adType);
    void Present(AdType adType) override;
    bool IsAdOnScreen() const override { return AdmobService::Current().IsAdOnScreen(); }
    static AdResponse ExtractResponseInfo(const std::function<std::optional<AdmobService::Response>()>& ask);

    bool IsBannerAlive() const { return _bannerView && !_bannerView->IsDestroyed(); }
    AdmobService::Banner::Listener BannerListener();
    void BannerAdLoaded();
    void BannerAdLoadFailed(const std::optional<AdError>& error);
    void OnBannerPaidEventHandler(const std::optional<AdmobService::AdValue>& adValue);

    std::string _interstitialAdUnitId, _rewardedAdUnitId, _bannerAdUnitId;
    Subscription _soundChanges;
    Kind _interstitial, _rewarded;
    int _loadedAds = 0;

    std::shared_ptr<AdmobService::Banner> _bannerView;  // a destroyed one stays until the next is made
    BannerAdMode _loadedBannerMode = BannerAdMode::NONE;
    float _timeOfPreviousBannerAdRequest = 0;  // frame-clock seconds
    int _timeOfPreviousBannerLoadFail = 0;     // UTC epoch seconds
    bool _debug_useBunnerTestAdId = false;
};
