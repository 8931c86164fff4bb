// The advertisement that the player asks for, to earn something.
#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "ads/history/MonetizationHistory.h"
#include "ads/mediation/IAdsManager.h"
#include "board/AudioManager.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "rewards/RewardsManager.h"
#include "runtime/net/Http.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

// Applies while an earlier attempt still counts as showing or loading; ShouldTryToReloadRewardAd
// then holds back the next one for this long.
constexpr float RETRY_COOLDOWN_IN_SECONDS_FOR_REWARD_AD_LOAD = 90.0f;
// Beyond these limits, the game assumes that no network serves this player without personalised ads.
constexpr int MOST_OPPORTUNITIES_WITHOUT_ANY_AD = 3;
// Compared with >, so it takes a fifth failure in a row to pass this limit.
constexpr int MOST_FAILURES_IN_SEQUENCE = 4;

}  // namespace

std::string MonetizationManager::RewardedAdIcon() { return IsSetUp() ? "circle-play" : ""; }

// The request is recorded before any check, so a missed ad has an opportunity too. noAdCallback
// runs only when there is no history or no ad can be expected; without network, or while an ad is
// still loading, the player gets a window or message instead.
void MonetizationManager::ShowRewardedAd(RewardAdType rewardAdType, const std::function<void()>& noAdCallback,
                                         AdTrigger trigger) {
    if (!_history) return noAdCallback();
    const Singletons& registry = Registry();
    _history->NewOpportunity(AdType::REWARDED, trigger, rewardAdType);
    ++Counters()._numberOfRewardOpportunities;
    registry.ThraskManager->IncrementRewardedAdOpportunity();

    // Tested before the network, so a player for whom no ad is expected gets the callback even
    // when offline.
    if (PlayerNotCapableOfLoadingRewardAd()) {
        RecordMissed(AdType::REWARDED, NoAdReason::NOT_CAPABLE_OF_LOADING_REWARD);
        noAdCallback();
    } else if (!Http::Current().IsNetworkReachable()) {
        RecordMissed(AdType::REWARDED, NoAdReason::NO_INTERNET);
        registry.WindowManager->OpenWindow(WindowType::GENERAL_NO_INTERNET, true);
    } else if (IsRewardedAdReady()) {
        Start(ShowRewardAdCoroutine(rewardAdType));
    } else {
        CorvelCommon::LogDebug("Not showing rewarded ad - ad not ready");
        registry.UIManager->OpenRewardAdLoadingMessage(rewardAdType);
        // This branch is reached only when no ad is ready, hence the false.
        if (ShouldTryToReloadRewardAd(false)) GetRewardedAd();
    }
}

// The order of the checks decides: an ad that is ready outweighs all later doubts, and consent to
// personalised ads ends the test before the counters are read.
bool MonetizationManager::PlayerNotCapableOfLoadingRewardAd() const {
    // A wrapper without ad units lives for a second or so before it is dropped; nobody should wait for it.
    if (!_adsManager || !_adsManager->IsServiceSetUp()) return true;
    if (IsRewardedAdReady()) return false;
    if (IsMediationWithoutRewardedAds()) return true;
    if (Registry().ConsentManager->CanServePersonalizedAds()) return false;
    // With no interstitial watched, the fourth opportunity is the first to pass the limit of 3.
    // The failure test works independently of that. _history must exist here, which ShowRewardedAd
    // has checked.
    return (Counters()._numberOfInterstitialsWatched == 0 &&
            Counters()._numberOfInterstitialsOpportunities > MOST_OPPORTUNITIES_WITHOUT_ANY_AD) ||
           _history->HowManyInterstitialsFailedInSequence() > MOST_FAILURES_IN_SEQUENCE;
}

Routine MonetizationManager::ShowRewardAdCoroutine(RewardAdType rewardAdType) {
    Registry().RewardsManager->RewardedAdBeforeStart();
    Registry().AudioManager->StopAllSounds();
    co_await EndOfFrame();
    co_await EndOfFrame();
    _adsManager->ShowRewardedAd(rewardAdType);
}

void MonetizationManager::RecordRewardAdStarted() { ++Counters()._numberOfRewardStarted; }

void MonetizationManager::RewardedAdClosed(RewardAdType rewardedAdType) {
    const Singletons& registry = Registry();
    registry.AnalyticsManager->LogCrashlytics("Rewarded closed");
    Guarded("screen after an ad", [&] { registry.UIManager->RewardAdClosed(rewardedAdType); });
    registry.RewardsManager->RewardAdClosed(rewardedAdType);
    Guarded("goals", [&] { SendNumberOfAdEvents(); });
    // Stamps the closing time before the payment is processed, because UpdateWithOnPaidData fills
    // in the time of the payment where none is set.
    _history->RewardedAdClosed();
    Start(ProcessOnPaidWhenAdClosed(AdType::REWARDED));
}

// UpdateAdLoaded looks for USER_CANCELLED_LOADING to give an ad that arrives later a record of its
// own.
void MonetizationManager::RewardedAdLoadingWindowClosed() {
    RecordMissed(AdType::REWARDED,
                 IsAdsSdkInitalized() ? NoAdReason::USER_CANCELLED_LOADING : NoAdReason::SDK_NOT_INITIALIZED);
}

void MonetizationManager::SendRewardedNoInternetOpportunityAndOutcome(AdTrigger adTrigger,
                                                                      RewardAdType rewardAdType) {
    _history->NewOpportunity(AdType::REWARDED, adTrigger, rewardAdType);
    RecordMissed(AdType::REWARDED, NoAdReason::NO_INTERNET);
}

// --- Loading

void MonetizationManager::PreloadRewardedAdWhenGameStarts() {
    if (Registry().RewardsManager->ShouldPreloadRewardAd() && ShouldTryToReloadRewardAd(IsRewardedAdReady()))
        GetRewardedAd();
}

bool MonetizationManager::ShouldTryToReloadRewardAd(bool isAdLoaded) const {
    if (isAdLoaded || !_adsManager) return false;
    // An attempt made at second 100 that is still loading blocks a new one at second 180, but no
    // longer at second 191, as 91 exceeds 90.
    return !_adsManager->RewardAdShowingOrLoading ||
           Clock::Now() - _adsManager->TimeOfPreviousGetRewardedAdAttempt >
               RETRY_COOLDOWN_IN_SECONDS_FOR_REWARD_AD_LOAD;
}

void MonetizationManager::GetRewardedAd() {
    // While a load routine is held, further calls do nothing, so requests made during the wait for
    // the SDK share one load.
    if (!_rewardedLoad) _rewardedLoad = Start(LoadRewarded());
}

Routine MonetizationManager::LoadRewarded() {
    co_await WaitForSdk();
    co_await Seconds(0.5);
    // Tested again after the waits, since the wrapper can be dropped in the meantime.
    if (_adsManager) _adsManager->GetRewardedAd();
}

bool MonetizationManager::IsRewardedAdReady() const {
    return _adsManager && _adsManager->IsRewardedAdReady();
}

bool MonetizationManager::IsRewardedAdShowing() const {
    return _adsManager && _adsManager->RewardAdIsShowing;
}

// CreateOpportunityRecord compares this id with the one in the previous record to learn whether
// the same ad is still held.
std::optional<std::string> MonetizationManager::GetCurrentRewardedResponseId() const {
    return IsAdsSdkInitalized() ? _adsManager->GetCurrentRewardedResponseId() : std::nullopt;
}
