// The advertisement between two games. Whatever fails in the bookkeeping, the next game starts.
#include "ads/MonetizationManager.h"
#include "ads/history/MonetizationHistory.h"
#include "ads/mediation/IAdsManager.h"
#include "board/AudioManager.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "rewards/RewardsManager.h"
#include "runtime/files/Json.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "ui/hub/UiManager.h"

namespace {

// This floor holds whatever GetInterstitialAdInterval returns. With an interval of 10, an ad is
// refused after 15 seconds and also after exactly 20, and allowed after 21.
constexpr int MINIMUM_INTERVAL_BETWEEN_ADS_IN_SECONDS = 20;
// Measured from the last attempt to load, not from the last ad shown.
constexpr float RETRY_COOLDOWN_IN_SECONDS_FOR_INTERSTITIAL_AD_LOAD = 60.0f;
constexpr double SECONDS_BEFORE_RELOAD = 3;

}  // namespace

// Of two calls, only one starts the next game. If no ad can be shown, noAdCallback runs here. Once
// ShowInterstitialCoroutine has been started, the callback is dropped, and GameManager is told by
// InterstitialAdClosed or AdFailedToShow instead.
void MonetizationManager::ShowInterstitial(bool previousGameWasOnboarding,
                                           std::function<void()> noAdCallback) {
    // An interstitial is already under way; when it ends, the game that was asked for last starts.
    if (_interstitialPreparation || IsInterstitialAdShowing()) return;
    // An ad that isn't due yet leaves no record: only a call that gets past this line counts as an
    // opportunity.
    if (!_history || !ShouldShowInterstitialAd(previousGameWasOnboarding)) return noAdCallback();

    // Recorded before the ad's readiness is known, so that missed opportunities are counted as
    // well as used ones.
    Guarded("ad opportunity", [&] { RecordInterstitialOpportunity(); });
    const bool isStarted = IsAdsSdkInitalized();
    if (isStarted && _adsManager->IsInterstitialAdReady()) {
        // Holding the running coroutine makes a second call return at the top during the two
        // frames in which the wrapper hasn't been asked to show anything yet.
        _interstitialPreparation = Start(ShowInterstitialCoroutine());
        return;
    }
    Guarded("missed ad", [&] {
        const NoAdReason cause = isStarted ? NoAdReason::NOT_LOADED_YET : NoAdReason::SDK_NOT_INITIALIZED;
        const NoAdReason recorded = RecordMissed(AdType::INTERSTITIAL, cause);
        // RecordMissed may settle on another reason than the one passed in. That reason is used
        // once the service has started; before that, SDK_NOT_INITIALIZED is reported whatever the
        // record says.
        Registry().ThraskManager->SetInterstitialNoAdReason(isStarted ? recorded : cause);
    });
    CorvelCommon::LogDebug("Not showing ad - ad not ready");
    noAdCallback();
    // Comes after the callback, so the next game is already asked for. The cooldown matters here
    // because this branch can be reached at the end of every game while no ad is loaded.
    if (isStarted && ShouldTryToReloadInterstitialAd()) GetInterstitialAdAfterShortDelay();
}

// Both the finished game and the current state must be free of onboarding. After that, the time
// since the last ad has to exceed the fixed minimum and the configured interval, so the longer of
// the two decides.
bool MonetizationManager::ShouldShowInterstitialAd(bool previousGameWasOnboarding) const {
    if (previousGameWasOnboarding || Registry().GameManager->OnboardingActive()) return false;
    const float seconds = SecondsSincePreviousAd();
    if (seconds <= MINIMUM_INTERVAL_BETWEEN_ADS_IN_SECONDS) {
        CorvelCommon::LogDebug("ShouldShowAd() - need to wait at least 20 secs between ads");
        return false;
    }
    const float interval = GetInterstitialAdInterval();
    const bool isDue = seconds > interval;
    CorvelCommon::LogDebug(std::string("ShouldShowAd() - show ad=") + (isDue ? "True" : "False") +
                           ", timeFromPreviousAd=" + ToJson(seconds) + ", adInterval=" + ToJson(interval));
    return isDue;
}

// Opens the history record on which RecordMissed or the later outcome is noted, so it has to run
// before either. The statistics are filed under the game that has just ended, not the one about to
// start.
void MonetizationManager::RecordInterstitialOpportunity() {
    const Singletons& registry = Registry();
    _history->NewOpportunity(AdType::INTERSTITIAL, AdTrigger::GAME_START, RewardAdType::NONE);
    registry.ThraskManager->IncrementInterstitialOpportunity();
    ++registry.GameManager->GameManagerSnapshotData._numberOfInterstitialsOpportunities;
    registry.StatisticsManager->RecordInterstitialOpportunity(
        GetSolitaireTypeToAttributeAdDataTo(AdType::INTERSTITIAL),
        GetPlayModeToAttributeAdDataTo(AdType::INTERSTITIAL));
}

Routine MonetizationManager::ShowInterstitialCoroutine() {
    // Taken before the two frames of waiting, so they are part of the ad time that
    // CountInterstitialTime works out.
    _interstitialAdStartTime = CorvelCommon::CurrentEpochForUtc();
    Registry().UIManager->PrepareForAdPresentation();
    Registry().AudioManager->StopAllSounds();
    // The prepared screen and the silence get two frame ends before the wrapper is called.
    co_await EndOfFrame();
    co_await EndOfFrame();
    _adsManager->ShowInterstitialAd();
}

// Counting is guarded so that the call to GameManager, which lets play go on, is reached even if a
// count fails. Revenue comes last, in a coroutine of its own, because its report may turn up well
// after the ad has closed.
void MonetizationManager::InterstitialAdClosed() {
    const Singletons& registry = Registry();
    registry.AnalyticsManager->LogCrashlytics("Interstitial closed");
    registry.UIManager->InterstitialAdClosed();
    Guarded("ad time", [&] { CountInterstitialTime(); });
    GetInterstitialAdAfterShortDelay();
    Guarded("goals", [&] { SendNumberOfAdEvents(); });
    registry.GameManager->InterstitialAdClosed();
    Start(ProcessOnPaidWhenAdClosed(AdType::INTERSTITIAL));
}

void MonetizationManager::CountInterstitialTime() {
    // Zero means that no show has begun in this run. The start time isn't cleared afterwards, so
    // counting an ad only once relies on the wrapper reporting each end once.
    if (_interstitialAdStartTime <= 0) return;
    const int seconds =
        MonetizationHistory::CountedSeconds(CorvelCommon::CurrentEpochForUtc() - _interstitialAdStartTime);
    Registry().GameManager->GameManagerSnapshotData._totalAdTime += seconds;
    _history->InterstitialAdClosed(seconds);
}

// Ends a show that didn't work. The failure is written to the history before the outcome event is
// sent. A failed banner needs nothing beyond that and the call to UIManager, while the other two
// types have a waiting player to release.
void MonetizationManager::AdFailedToShow(AdType adType, std::optional<RewardAdType> rewardAdType,
                                         const std::string& error) {
    const Singletons& registry = Registry();
    Guarded("failed ad", [&] {
        _history->UpdateAdShowFailed(adType, error);
        _history->SendWendleAdOutcomeEvent(adType);
        if (adType == AdType::REWARDED) registry.ThraskManager->RewardedFailedToShow();
        // Leaves only the lambda; the interface and the reward are still dealt with below.
        if (adType != AdType::INTERSTITIAL) return;
        registry.ThraskManager->InterstitialFailedToShow();
        registry.ThraskManager->SetInterstitialNoAdReason(NoAdReason::SHOW_FAILED);
    });
    registry.UIManager->AdFailedToShow();
    if (adType == AdType::INTERSTITIAL) {
        GetInterstitialAdAfterShortDelay();
        // Takes the place of the noAdCallback that ShowInterstitial dropped when it started the
        // show.
        registry.GameManager->NoAdWasShown();
    } else if (adType == AdType::REWARDED) {
        // No deal follows a rewarded ad, so the menu has to be unblocked here.
        registry.UIManager->IgnoreClicksOnInGameMenu(false);
        // Without a type there is nothing to grant, but the menu has been unblocked by then.
        if (!rewardAdType) return;
        // The player was willing to watch, and gets the reward although the ad failed.
        registry.RewardsManager->RewardEarned(*rewardAdType);
        registry.RewardsManager->RewardAdCheckCompletion(*rewardAdType);
    }
}

// --- Loading the next one

bool MonetizationManager::ShouldTryToReloadInterstitialAd() const {
    // False without a wrapper or during a load. After an attempt at second 100, the next is
    // allowed once the clock has passed 160.
    return _adsManager && !_adsManager->InterstitialAdLoading &&
           Clock::Now() - _adsManager->TimeOfPreviousGetInterstitialAdAttempt >
               RETRY_COOLDOWN_IN_SECONDS_FOR_INTERSTITIAL_AD_LOAD;
}

// Doesn't look at the cooldown: after a closed or failed ad a new one is wanted in any case.
// ShowInterstitial checks ShouldTryToReloadInterstitialAd itself before calling this.
void MonetizationManager::GetInterstitialAdAfterShortDelay() { Start(LoadInterstitial()); }

Routine MonetizationManager::LoadInterstitial() {
    co_await Seconds(SECONDS_BEFORE_RELOAD);
    // The wait also ends when the mediation turns out never to start, hence the check for a
    // wrapper on the next line.
    co_await WaitForSdk();
    if (_adsManager) _adsManager->GetInterstitialAd();
}

// --- The clock between two of them

float MonetizationManager::SecondsSincePreviousAd() const {
    return static_cast<float>(Clock::Now()) - GetTimeOfPreviousInterstitialAdShown();
}

float MonetizationManager::GetTimeOfPreviousInterstitialAdShown() const {
    // Without a wrapper the previous ad counts as shown at second 0, so SecondsSincePreviousAd
    // gives the whole frame clock. At second 50 with an interval of 45, an ad is due and gets
    // recorded as missed.
    return _adsManager ? _adsManager->TimeOfPreviousInterstitialAdShown : 0;
}

void MonetizationManager::SetTimeOfPreviousInterstitialAdToNow() {
    if (_adsManager) _adsManager->SetTimeOfPreviousInterstitialAdToNow();
}

bool MonetizationManager::IsInterstitialAdShowing() const {
    return _adsManager && _adsManager->InterstitialAdIsShowing;
}
