// The wrapper of a mediation: carries out what MonetizationManager decides, on the main thread. It contains
// what both mediations have in common: above all, every show ends exactly once, whatever the service does.
#pragma once

#include "ads/history/MonetizationHistory.h"
#include "runtime/Use.h"
#include "runtime/scene/Routine.h"
#include "services/ads/AdError.h"

class PaidReportWriter;

class IAdsManager : public Referable {
  public:
    virtual MediationProduct WhichMediation() const = 0;
    virtual bool IsServiceSetUp() const = 0;
    // Starts the service without waiting for it. When this throws, the wrapper is dropped.
    virtual void InitializeSDK() = 0;
    virtual void Close() {}
    void AppRegainFocus() { CheckForIntersititalExpiry(); }

    // --- Interstitials

    virtual void GetInterstitialAd() = 0;
    virtual bool IsInterstitialAdReady() = 0;
    void ShowInterstitialAd();
    // Loads a new interstitial when the one that is held has grown too old to be paid for.
    void CheckForIntersititalExpiry();
    void SetTimeOfPreviousInterstitialAdToNow();

    // --- Rewarded ads

    virtual void GetRewardedAd() = 0;
    virtual bool IsRewardedAdReady() = 0;
    virtual std::optional<std::string> GetCurrentRewardedResponseId() = 0;
    void ShowRewardedAd(RewardAdType rewardAdType);

    // --- The banner, for a mediation that has one

    virtual void LoadAndShowBannerAd() {}
    virtual void ShowBannerAd() {}
    virtual void HideBannerAd() {}
    virtual void DestroyBannerAd() {}
    virtual void SetBannerPosition() {}
    virtual std::pair<int, int> CalcBannerPosition() { return {0, 0}; }

    // --- Developer tools

    virtual std::string Debug_GetMediationPluginVersion() = 0;
    virtual void Debug_OpenAdInspector() = 0;
    virtual bool Debug_IsBannerViewNull() const { return true; }
    virtual void Debug_SwitchToBannerTestAdId() {}
    void Debug_ShowInterstitialAdNextGame() { TimeOfPreviousInterstitialAdShown = -9999; }

    // Only the wrapper writes these. Times are frame-clock seconds.
    bool SdkInitalized = false;
    float InitSDKStartTime = 0;
    bool InterstitialAdLoading = false;
    bool InterstitialAdIsShowing = false;
    bool RewardAdShowingOrLoading = false;
    bool RewardAdIsShowing = false;
    bool IsBannerAdShown = false;
    float TimeOfPreviousGetInterstitialAdAttempt = Now();
    float TimeOfPreviousInterstitialAdShown = Now();  // also set when a rewarded ad closes
    float TimeOfPreviousGetRewardedAdAttempt = Now();
    std::vector<std::string> OurSdkSuccessAdaptersDebugData;
    std::vector<std::string> OurSdkFailedAdaptersDebugData;

  protected:
    // TAG marks the wrapper's lines in the logs.
    IAdsManager(MonetizationHistory& history, std::string tag);

    // Calls RecordShow before anything that may throw, then asks the service to show.
    virtual void Present(AdType adType) = 0;
    virtual bool IsAdOnScreen() const = 0;
    void RecordShow(AdType adType, AdNetwork source, PaidReportWriter& revenue);

    // Both note that a load is beginning. The second returns false while the service hasn't started.
    void BeginInterstitialLoad();
    bool BeginRewardedLoad();
    // Returns the result of QUESTION, or false when it throws.
    static bool AskReadiness(AdType adType, const std::function<bool()>& question);

    // What the service reports, once it is on the main thread.
    void AdFailedToLoad(const std::optional<AdError>& loadError, AdType adType);
    void AdOpened(AdType adType);
    void RewardEarned();
    void AdClosed(AdType adType);
    void AdFailedToShow(const std::optional<AdError>& error, AdType adType);

    bool IsShowing(AdType adType) const {
        return adType == AdType::REWARDED ? RewardAdIsShowing : InterstitialAdIsShowing;
    }
    static float Now();

    MonetizationManager& _monetizationManager;
    MonetizationHistory& _history;
    bool _wasInterstitialAdRequestSuccessful = false;

  private:
    void Show(AdType adType);
    Routine GiveUpOnSilence(AdType adType);
    // Returns false when the show had already ended.
    bool EndShow(AdType adType);
    void ReportFailedShow(AdType adType, const std::string& message);

    const std::string _tag;
    RewardAdType _rewardAdType = RewardAdType::NONE;
    std::map<AdType, Running> _silenceWatches;
};
