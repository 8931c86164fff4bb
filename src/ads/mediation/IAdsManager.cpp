/*
 * Carries interstitial and rewarded ads from load to show to end for a derived wrapper, which does
 * the loading and supplies Present and IsAdOnScreen. A show sets its flag, calls Present and then
 * starts a watch that counts seconds without an ad on screen. It can end through AdClosed,
 * AdFailedToShow, an exception or the watch, and these all pass EndShow, which clears the flag and
 * lets only the first of them report to MonetizationManager. The public time fields drive the
 * expiry of interstitials, so their updates belong to the flow as much as the flags do.
 */
#include "ads/mediation/IAdsManager.h"

#include "ads/MediationProduct.h"
#include "ads/MonetizationManager.h"
#include "ads/history/PaidReportFiles.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "rewards/RewardsManager.h"
#include "runtime/files/Json.h"
#include "runtime/net/Http.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/thrask/ThraskManager.h"

namespace {

// 50 minutes, counted from the later of the last load attempt and the last show.
constexpr int REFRESH_INTERSTITIAL_AD_TIMEOUT_IN_SECONDS = 3000;
constexpr int MOST_SECONDS_OF_BLACK_SCREEN = 10;

std::string Prefix(AdType adType) { return "ad type= " + EnumName(adType); }

// An unreachable network hides whatever the service reported. Otherwise an error with code 3 and
// message "No fill" gives "3, No fill", and a missing message is replaced by a fixed text.
std::string GetEnhancedFailReason(const std::optional<AdError>& loadError) {
    if (!Http::Current().IsNetworkReachable()) return "network error";
    if (!loadError) return "loadError is null";
    return std::to_string(loadError->code) + ", " + loadError->message.value_or("(empty message)");
}

}  // namespace

IAdsManager::IAdsManager(MonetizationHistory& history, std::string tag)
    : _monetizationManager(*Registry().MonetizationManager), _history(history), _tag(std::move(tag)) {
    CorvelCommon::LogDebug(_tag);
}

float IAdsManager::Now() { return static_cast<float>(Clock::Now()); }

void IAdsManager::SetTimeOfPreviousInterstitialAdToNow() { TimeOfPreviousInterstitialAdShown = Now(); }

// --- Loading

void IAdsManager::BeginInterstitialLoad() {
    CorvelCommon::LogDebug(_tag + " GetInterstitialAd(): Trying to Get Ad");
    Breadcrumb(_tag + " Trying to get Interstitial");
    // Holds the interstitial back as not ready until the new load has reported success.
    _wasInterstitialAdRequestSuccessful = false;
    // Also restarts the expiry period, whether or not this load succeeds, so
    // CheckForIntersititalExpiry doesn't ask again at the next return to the app.
    TimeOfPreviousGetInterstitialAdAttempt = Now();
    InterstitialAdLoading = true;
}

bool IAdsManager::BeginRewardedLoad() {
    // Leaves before the time and the flag are touched. Otherwise the wrapper would count as
    // loading with no service at work to end it.
    if (!SdkInitalized) {
        CorvelCommon::LogInfo("GetRewardedAd(): " + _tag + " AD SDK not initialized yet");
        return false;
    }
    Breadcrumb("Trying to get " + _tag + " rewarded");
    CorvelCommon::LogDebug("GetRewardedAd(): Trying to get " + _tag + " rewarded ad");
    TimeOfPreviousGetRewardedAdAttempt = Now();
    RewardAdShowingOrLoading = true;
    return true;
}

// Only records the failure. The loading flags belong to the derived wrapper, which has to clear
// them itself.
void IAdsManager::AdFailedToLoad(const std::optional<AdError>& loadError, AdType adType) {
    const std::string prefix = Prefix(adType), reason = GetEnhancedFailReason(loadError);
    Breadcrumb(_tag + " Ad failed to load, " + prefix);
    CorvelCommon::LogError(ErrorSource::AD_GET_FAILED, prefix + ", reason= " + reason);
    const bool isAdmob = WhichMediation() == MediationProduct::ADMOB;
    Breadcrumb(_tag + (isAdmob ? " Ad load fail, " : " Ad load fail ") + prefix + ", reason=" + reason);
    _history.UpdateAdLoadFailed(adType, std::nullopt, reason);
}

// A service that throws counts as not ready, so the callers can use the answer directly in a
// condition.
bool IAdsManager::AskReadiness(AdType adType, const std::function<bool()>& question) {
    try {
        return question();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AD_IS_LOADED_CHECK_FAILED, failure, EnumName(adType));
        return false;
    }
}

void IAdsManager::CheckForIntersititalExpiry() {
    // With a load at 100 s and a show at 2500 s, the ad still counts as fresh at 5500 s, exactly
    // 3000 s later, and expires just after that.
    const float lastUse = std::max(TimeOfPreviousGetInterstitialAdAttempt, TimeOfPreviousInterstitialAdShown);
    if (!SdkInitalized || Now() - lastUse <= REFRESH_INTERSTITIAL_AD_TIMEOUT_IN_SECONDS) return;
    CorvelCommon::LogDebug(_tag + " Ad expired");
    Breadcrumb(_tag + " Ad expired");
    _history.UpdateAdExpired(AdType::INTERSTITIAL);
    GetInterstitialAd();
}

// --- Showing

void IAdsManager::ShowInterstitialAd() {
    CorvelCommon::LogDebug("ShowInterstitialAd(): Before calling " + _tag + " show. timeOfPreviousAdShown=" +
                           ToJson(TimeOfPreviousInterstitialAdShown) + ", current time=" + ToJson(Now()) +
                           ", delta=" + ToJson(Now() - TimeOfPreviousInterstitialAdShown));
    // Must be set before Show: if Present throws, EndShow reports the failure only when it finds
    // this flag set.
    InterstitialAdIsShowing = true;
    Breadcrumb("About to show " + _tag + " interstitial");
    Show(AdType::INTERSTITIAL);
    // Reached after a failed show too, because Show catches the exception, so a failed attempt
    // also restarts the interval.
    SetTimeOfPreviousInterstitialAdToNow();
    CorvelCommon::LogDebug("ShowInterstitialAd(): After calling " + _tag +
                           " show. current time=" + ToJson(Now()));
}

void IAdsManager::ShowRewardedAd(RewardAdType rewardAdType) {
    // Stored first, because a failure inside Show already reports this type.
    _rewardAdType = rewardAdType;
    RewardAdShowingOrLoading = RewardAdIsShowing = true;
    Show(AdType::REWARDED);
}

void IAdsManager::Show(AdType adType) {
    try {
        Present(adType);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AD_SHOW, failure, EnumName(adType));
        // If a callback has ended the show before the exception arrives, the exception is logged
        // but not reported a second time.
        if (EndShow(adType)) ReportFailedShow(adType, "Exception");
        return;
    }
    // The watch of the previous show may still be waiting for its next second. Left running, it
    // would see the new show's flag and go on counting against it.
    _silenceWatches[adType].Stop();
    _silenceWatches[adType] = _monetizationManager.Start(GiveUpOnSilence(adType));
}

// Runs before the service is asked to show, so the counters include shows that fail afterwards.
void IAdsManager::RecordShow(AdType adType, AdNetwork source, PaidReportWriter& revenue) {
    const Singletons& registry = Registry();
    if (adType == AdType::INTERSTITIAL) {
        registry.ThraskManager->IncrementInterstitialWacthed(source);
    } else {
        registry.ThraskManager->IncrementRewardedWacthed();
        ++registry.GameManager->GameManagerSnapshotData._numberOfRewardWatched;
    }
    // The last ad's report may have come too late to be collected; the new report must not replace it.
    Guarded("left-over revenue", [&] { PaidReportFiles(adType).PutFreshAside(); });
    // The writer has to know its new report before the ad appears, since the impression can arrive
    // on another thread while the ad is open.
    revenue.Expect(_monetizationManager.InitNewOnPaidData(adType));
    // Comes before the save below, so that the stored history already contains this show.
    _history.UpdateBeforeAdShown(adType);
    // The history is stored now, so that the revenue report finds its record after a kill during the ad.
    registry.SaveLoadManager->SaveAdHistoryData(_monetizationManager.GetDataToPersistOnQuit());
}

// A service that shows nothing and says nothing would leave the player in front of a black screen.
Routine IAdsManager::GiveUpOnSilence(AdType adType) {
    // The count goes up by one for each second without an ad on screen and falls back to 0
    // whenever one is seen. If nothing appears, it reaches 10 after the tenth wait and the show is
    // given up. An ad that was visible for a minute and vanished without a report gets a fresh ten
    // seconds.
    for (int silent = 0; silent < MOST_SECONDS_OF_BLACK_SCREEN; silent = IsAdOnScreen() ? 0 : silent + 1) {
        co_await Seconds(1);
        // The show has ended in the normal way, so nothing is left to watch.
        if (!IsShowing(adType)) co_return;
    }
    // Takes the same path as a failure from the service. A late callback then finds the show ended
    // and is ignored.
    AdFailedToShow(AdError{0, "No answer"}, adType);
}

void IAdsManager::AdOpened(AdType adType) {
    if (adType == AdType::REWARDED) _monetizationManager.RecordRewardAdStarted();
}

// Doesn't depend on the show still being open: the type is kept until the next rewarded show, so a
// reward reported after the close still finds it.
void IAdsManager::RewardEarned() { Registry().RewardsManager->RewardEarned(_rewardAdType); }

// The gate that makes a show end once. The first caller gets true and does the reporting, later
// ones get false and must do nothing.
bool IAdsManager::EndShow(AdType adType) {
    if (!IsShowing(adType)) return false;
    if (adType == AdType::REWARDED)
        RewardAdShowingOrLoading = RewardAdIsShowing = false;
    else
        InterstitialAdIsShowing = false;
    return true;
}

void IAdsManager::AdClosed(AdType adType) {
    if (!EndShow(adType)) return;
    if (adType == AdType::INTERSTITIAL) return _monetizationManager.InterstitialAdClosed();
    // An interstitial has its time set when it is shown, a rewarded ad only here. It comes before
    // the call below, so MonetizationManager already sees the new time.
    SetTimeOfPreviousInterstitialAdToNow();
    _monetizationManager.RewardedAdClosed(_rewardAdType);
}

void IAdsManager::AdFailedToShow(const std::optional<AdError>& error, AdType adType) {
    if (!EndShow(adType)) return;
    // The same text stands for a missing error and for an error without a message.
    const std::string message = error && error->message ? *error->message : "Error was null";
    CorvelCommon::LogError(ErrorSource::AD_SHOW_FAILED, Prefix(adType) + ", " + message);
    ReportFailedShow(adType, message);
}

// Expects that EndShow has already returned true, since it changes no flags itself.
void IAdsManager::ReportFailedShow(AdType adType, const std::string& message) {
    Breadcrumb(_tag + " Ad failed to show, " + Prefix(adType) + ", reason= " + message);
    _monetizationManager.AdFailedToShow(
        adType, adType == AdType::REWARDED ? std::optional(_rewardAdType) : std::nullopt, message);
}
