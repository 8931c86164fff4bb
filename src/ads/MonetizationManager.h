// Decides on every advertisement. The ads come from a mediation (a service that picks among ad networks)
// through its wrapper, an IAdsManager. Everything also works without a wrapper: it is chosen some seconds
// after the start and dropped when its service can't be started.
#pragma once

#include "ads/BannerAdMode.h"
#include "ads/MonetizationConfig.h"
#include "runtime/Use.h"
#include "runtime/base/Event.h"
#include "runtime/scene/Component.h"

class IAdsManager;
class MonetizationHistory;
struct OnPaidData;
enum class AdTrigger : int;
enum class AdType : int;
enum class NoAdReason : int;
enum class PlayMode : int;
enum class RewardAdType : int;
enum class SolitaireType : int;

class MonetizationManager : public Component {
  public:
    MonetizationManager();
    ~MonetizationManager() override;
    void Woken() override;
    void SwitchedOff() override;

    // --- Start-up and the choice of mediation

    // Whether the owner has set up any advertising. Without it, rewards are granted at once.
    static bool IsSetUp();
    void Init();
    // Starts the service as soon as consent allows it.
    void InitAdsSdk();
    bool CanInitAdsSdk() const;
    bool IsAdsSdkInitalized() const;
    bool ShouldUseIronSource() const;
    std::optional<MediationProduct> GetWhichMediation() const;
    // LevelPlay serves rewarded ads only in the editions that were made for it.
    static bool IsEditionWithLevelPlay();
    bool IsMediationWithoutRewardedAds() const;
    void RecordMediationAdapterTimeout();
    void RecordMediationAdapterFailed(const std::string& reasonText, bool overrideReason);
    NoAdReason GetNoAdReason(const std::string& failReason) const;

    // --- The rules in force

    static MonetizationConfig GetDefaultMonetizationConfig();
    void DecideOnActiveAdConfig();
    // The seconds between two interstitials, which depend on how many were watched today.
    float GetInterstitialAdInterval() const;
    BannerAdMode GetSetupBannerAdModeShortGames() const { return _setupBannerAdModeShortGames; }
    BannerAdMode GetSetupBannerAdModeLongGames() const { return _setupBannerAdModeLongGames; }

    // --- The history

    void StartNewSession();
    void SessionEnded();
    // The history as JSON text, made at the call, since it goes on changing; empty if there is none.
    std::string GetDataToPersistOnQuit() const;
    // The opportunity, network and instance of the newest record of that type.
    std::tuple<std::string, std::string, std::string> GetDataForSessionEndEvent(AdType adType) const;
    std::string GetLastAdDataForFeedback() const;
    // An interstitial belongs to the game that has just ended.
    SolitaireType GetSolitaireTypeToAttributeAdDataTo(AdType adType) const;
    PlayMode GetPlayModeToAttributeAdDataTo(AdType adType) const;

    // --- Interstitials (MonetizationManagerInterstitial.cpp). Times are frame-clock seconds.

    // Shows an interstitial if one is due and tells GameManager afterwards; otherwise calls back at once.
    void ShowInterstitial(bool previousGameWasOnboarding, std::function<void()> noAdCallback);
    bool ShouldShowInterstitialAd(bool previousGameWasOnboarding) const;
    float SecondsSincePreviousAd() const;
    float GetTimeOfPreviousInterstitialAdShown() const;
    void SetTimeOfPreviousInterstitialAdToNow();
    bool IsInterstitialAdShowing() const;
    bool ShouldTryToReloadInterstitialAd() const;
    void GetInterstitialAdAfterShortDelay();
    // The wrapper ends every show with exactly one of these two, or with RewardedAdClosed.
    void InterstitialAdClosed();
    void AdFailedToShow(AdType adType, std::optional<RewardAdType> rewardAdType, const std::string& error);

    // --- Rewarded ads (MonetizationManagerRewarded.cpp)

    // The sign on a button that starts one; empty without advertising.
    static std::string RewardedAdIcon();
    // The callback runs only for a player who can't be served an ad; otherwise RewardsManager learns the
    // outcome.
    void ShowRewardedAd(RewardAdType rewardAdType, const std::function<void()>& noAdCallback,
                        AdTrigger trigger);
    Routine ShowRewardAdCoroutine(RewardAdType rewardAdType);
    bool PlayerNotCapableOfLoadingRewardAd() const;
    bool IsRewardedAdReady() const;
    bool IsRewardedAdShowing() const;
    std::optional<std::string> GetCurrentRewardedResponseId() const;
    bool ShouldTryToReloadRewardAd(bool isAdLoaded) const;
    void GetRewardedAd();
    void PreloadRewardedAdWhenGameStarts();
    void RewardedAdLoadingWindowClosed();
    void SendRewardedNoInternetOpportunityAndOutcome(AdTrigger adTrigger, RewardAdType rewardAdType);
    void RecordRewardAdStarted();
    void RewardedAdClosed(RewardAdType rewardedAdType);

    // --- The banner (MonetizationManagerBanner.cpp)

    BannerAdMode GetCurrentGameBannerAdMode() const;
    bool IsLongGameType() const;
    void ShowOrHideAdsBanner();
    void GetBannerAdAfterShortDelay();
    void DestroyBannerAd();
    bool IsBannerAdShown() const;
    void SetBannerPosition();
    std::pair<int, int> CalcBannerPosition() const;

    // --- Revenue (MonetizationManagerRevenue.cpp)

    OnPaidData InitNewOnPaidData(AdType adType);
    // Despite its name, this is called when the banner has earned money.
    void BannerAdClosed(const OnPaidData& onPaid);
    // Counts the reports that earlier runs have left behind.
    void ProcessStoredOnPaidWhenAppStarts();

    // --- Developer tools

    std::vector<std::string> GetOurSdkSuccessAdaptersDebugData() const;
    std::vector<std::string> GetOurSdkFailedAdaptersDebugData() const;
    bool Debug_IsBannerViewNull() const;
    bool Debug_IsInterstitialAdReady() const;
    std::string Debug_GetMediationPluginVersion() const;
    void Debug_OpenAdInspector();
    void Debug_SwitchToBannerTestAdId();
    void Debug_ShowInterstitialAdNextGame();
    void Debug_SetBannerModeShortGames(BannerAdMode mode) { _setupBannerAdModeShortGames = mode; }
    void Debug_SetBannerModeLongGames(BannerAdMode mode) { _setupBannerAdModeLongGames = mode; }
    std::string Debug_GetHistoryEntries(AdType adType) const;
    std::string Debug_GetHistorySessionList() const;
    void Debug_ClearHistory();

    MonetizationConfig ActiveConfig;
    std::string AdmobRewardedAdUnitId;
    std::string AdmobBannerAdUnitId;

  private:
    Routine ChooseWrapper();
    Routine StartSdkWhenAllowed();
    void StartSdk();
    // Waits until the mediation has started, or has turned out never to start.
    Routine WaitForSdk();
    Routine MonitorExpiry();
    void UpdateSetupBannerMode();
    void SendNumberOfAdEvents();
    // Notes why the opportunity got no ad, and reports it. Returns the reason that the record has afterwards.
    NoAdReason RecordMissed(AdType adType, NoAdReason reason);

    void RecordInterstitialOpportunity();
    void CountInterstitialTime();
    Routine ShowInterstitialCoroutine();
    Routine LoadInterstitial();
    Routine LoadRewarded();
    Routine LoadBanner();

    Routine ProcessOnPaidWhenAdClosed(AdType adType);
    Routine RecoverOnPaid(AdType adType);
    void ActuallySendOnPaid(const OnPaidData& onPaidData, bool onAppStart);

    std::unique_ptr<MonetizationHistory> _history;  // null before Init
    std::unique_ptr<IAdsManager> _adsManager;
    bool _wasWrapperDropped = false;
    Subscription _focus;
    BannerAdMode _setupBannerAdModeShortGames = BannerAdMode::NONE;
    BannerAdMode _setupBannerAdModeLongGames = BannerAdMode::NONE;

    int _interstitialAdStartTime = 0;  // UTC epoch seconds
    Running _interstitialPreparation;
    Running _rewardedLoad;
    bool _alreadyWaitingForSdkForBannerAd = false;
    std::string _lastBannerGameUuid;
};
