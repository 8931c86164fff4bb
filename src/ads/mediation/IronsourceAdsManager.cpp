/*
 * Connects the common ad flow to LevelPlay. InitializeSDK registers the listeners and starts the
 * service; its answer creates one ad object per format and opens the way for loads. From then on
 * the ad callbacks are moved to the main thread, update the flags and the Kind of their format,
 * and pass on to the base class. Impressions are the exception: they are written on the service's
 * own thread, through writers that both sides share.
 */
#include "ads/mediation/IronsourceAdsManager.h"

#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "ads/OnMainThread.h"
#include "ads/history/PaidReportFiles.h"
#include "ads/mediation/ServiceTexts.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "runtime/base/Encoding.h"
#include "runtime/base/Log.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleTechTimeEventSource.h"

namespace {

using AdInfo = LevelPlayService::AdInfo;
using Impression = LevelPlayService::Impression;

constexpr double MICROS_PER_DOLLAR = 1'000'000;
// A larger amount would overflow the report's 64 bits of millionths.
constexpr double MOST_DOLLARS = 9e12;

// Without info the id is the text "null" and the source keeps its default. With info, the network
// name serves twice: translated as the source and unchanged as the adapter.
AdResponse ExtractResponseInfo(const std::optional<AdInfo>& adInfo) {
    if (!adInfo) return {.id = "null"};
    return {.source = ServiceTexts::LevelPlayNetwork(adInfo->network),
            .id = adInfo->auctionId,
            .adapter = adInfo->network};
}

// Runs on the service's thread.
void WriteImpression(const Impression& impression, PaidReportWriter& interstitial,
                     PaidReportWriter& rewarded) {
    // The caller must have checked that dollars has a value. Any format other than the rewarded
    // one is written as an interstitial.
    const bool isRewarded = LowerCase(impression.format) == LevelPlayService::REWARDED_FORMAT;
    // The limit is tested first, and && keeps the conversion from running on an amount that
    // doesn't fit; NaN fails the comparison too. At the limit, 9e12 dollars are 9e18 millionths,
    // just below the 64-bit maximum of about 9.22e18. An ordinary 0.25 dollars is written as
    // 250000.
    const bool isWritten = std::abs(*impression.dollars) < MOST_DOLLARS &&
                           (isRewarded ? rewarded : interstitial)
                               .Write(static_cast<int64_t>(*impression.dollars * MICROS_PER_DOLLAR),
                                      Constants::AD_CURRENCY_CODE_USD, impression.precision);
    if (!isWritten) CorvelCommon::LogError(ErrorSource::IS_ON_PAID, "");
}

}  // namespace

// Reads the unit ids at once, so AppData::ApplicationParameters must be filled before the wrapper
// is made. The ad objects stay empty until the service has started.
IronsourceAdsManager::IronsourceAdsManager(MonetizationHistory& history)
    : IAdsManager(history, "IS"),
      _interstitial{AppData::ApplicationParameters->IronsourceDefaultInterstitialAdId,
                    std::make_shared<PaidReportWriter>(AdType::INTERSTITIAL)},
      _rewarded{AppData::ApplicationParameters->IronsourceDefaultRewardedAdId,
                std::make_shared<PaidReportWriter>(AdType::REWARDED)} {}

// --- The start

void IronsourceAdsManager::InitializeSDK() {
    InitSDKStartTime = Now();
    // Listening begins before Start, so that an early answer isn't missed. The impression listener
    // captures the two shared writers instead of this, because it runs off the main thread and
    // must not depend on the wrapper's lifetime.
    LevelPlayService::Current().Listen({
        .started = OnMainThread(this, [this] { SdkInitializationCompleted(); }),
        .impression =
            [interstitial = _interstitial.revenue,
             rewarded = _rewarded.revenue](const std::optional<Impression>& impression) {
                if (impression && impression->dollars) WriteImpression(*impression, *interstitial, *rewarded);
            },
    });
    // A failed start is only logged. The wrapper stays, but SdkInitalized remains false, so loads
    // are refused and no ad counts as ready.
    try {
        LevelPlayService::Current().Start(AppData::ApplicationParameters->IronSourceAppKey);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::IRONSOURCE_SDK_INIT, failure, "IS SDK init");
    }
}

void IronsourceAdsManager::SdkInitializationCompleted() {
    // A second report of the start must not replace ad objects that may already be loading or
    // showing.
    if (SdkInitalized) return;
    const Singletons& registry = Registry();
    Breadcrumb("IS Ads SDK initalized, purposes=" + registry.ConsentManager->GdprPurposeConsents);
    LevelPlayService& service = LevelPlayService::Current();
    _interstitial.ad = service.CreateInterstitial(_interstitial.unitId, ListenerOf(AdType::INTERSTITIAL));
    _rewarded.ad = service.CreateRewarded(_rewarded.unitId, ListenerOf(AdType::REWARDED));
    // Set only after both ads exist, because loading and the readiness checks use them without a
    // null test once this is true.
    SdkInitalized = true;
    // Only an interstitial is requested here; a rewarded ad waits for its own call.
    _monetizationManager.GetInterstitialAdAfterShortDelay();
    registry.WendleEventManager->SendTechTimeEvent(WendleTechTimeEventSource::IS, Constants::OK);
}

// Both formats share these handlers. Each closure keeps its own adType, which is how a handler
// knows the Kind and the flags it works on.
LevelPlayService::Ad::Listener IronsourceAdsManager::ListenerOf(AdType adType) {
    using Error = const std::optional<AdError>&;
    return {
        .loaded = OnMainThread(
            this, [this, adType](const std::optional<AdInfo>& adInfo) { Loaded(adType, adInfo); }),
        .failedToLoad = OnMainThread(this, [this, adType](Error error) { LoadFailed(adType, error); }),
        .failedToShow = OnMainThread(this, [this, adType](Error error) { AdFailedToShow(error, adType); }),
        .opened = OnMainThread(this, [this, adType] { AdOpened(adType); }),
        .earned = OnMainThread(this,
                               [this, adType] {
                                   // A reward reported for an interstitial is ignored, since it
                                   // would be granted under the type of the last rewarded ad.
                                   if (adType == AdType::REWARDED) RewardEarned();
                               }),
        .closed = OnMainThread(this, [this, adType] { AdClosed(adType); }),
    };
}

void IronsourceAdsManager::Debug_OpenAdInspector() { Log::Information("Unavailable for IS"); }

// --- Loading

void IronsourceAdsManager::GetInterstitialAd() {
    if (!SdkInitalized) return CorvelCommon::LogInfo("IS GetInterstitialAd(): AD SDK not initialized yet");
    BeginInterstitialLoad();
    Load(AdType::INTERSTITIAL);
}

void IronsourceAdsManager::GetRewardedAd() {
    if (!BeginRewardedLoad()) return;
    // Forgets the previous ad, so that its auction id isn't given out as the current one while the
    // new ad loads.
    _rewarded.latestLoaded.reset();
    Load(AdType::REWARDED);
}

// Expects a started service, which both callers check, because the ad object is used without a
// test.
void IronsourceAdsManager::Load(AdType adType) {
    try {
        // The history learns of the load before the service does, so the result has a record to
        // belong to.
        _history.UpdateAdStartedToLoad(adType, KindOf(adType).unitId);
        KindOf(adType).ad->Load();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AD_REQUEST_CREATE, failure, EnumName(adType));
    }
}

void IronsourceAdsManager::Loaded(AdType adType, const std::optional<AdInfo>& adInfo) {
    if (adType == AdType::INTERSTITIAL) {
        InterstitialAdLoading = false;
        _wasInterstitialAdRequestSuccessful = true;
    } else {
        // A rewarded ad without info is treated as a failed load, and LoadFailed then clears the
        // loading flag.
        if (!adInfo) return LoadFailed(adType, std::nullopt);
        RewardAdShowingOrLoading = false;
    }
    KindOf(adType).latestLoaded = adInfo;
    _history.UpdateAdLoaded(adType, ExtractResponseInfo(adInfo));
}

// Clears the flag of the one format concerned before the common reporting, so that a new load
// isn't held up by the failed one.
void IronsourceAdsManager::LoadFailed(AdType adType, const std::optional<AdError>& error) {
    (adType == AdType::INTERSTITIAL ? InterstitialAdLoading : RewardAdShowingOrLoading) = false;
    AdFailedToLoad(error, adType);
}

// --- Showing

bool IronsourceAdsManager::IsInterstitialAdReady() {
    // The order matters: before the start there is no ad object to ask, and after a new request
    // the old answer no longer counts.
    return SdkInitalized && _wasInterstitialAdRequestSuccessful &&
           AskReadiness(AdType::INTERSTITIAL, [&] { return _interstitial.ad->IsReady(); });
}

bool IronsourceAdsManager::IsRewardedAdReady() {
    if (SdkInitalized && AskReadiness(AdType::REWARDED, [&] { return _rewarded.ad->IsReady(); })) return true;
    // Asking has an effect: an ad that is no longer ready loses its info, so a stale auction id
    // can't be handed out later.
    _rewarded.latestLoaded.reset();
    return false;
}

std::optional<std::string> IronsourceAdsManager::GetCurrentRewardedResponseId() {
    // Readiness is asked first because that call may empty latestLoaded, which is tested next.
    if (!IsRewardedAdReady() || !_rewarded.latestLoaded) return std::nullopt;
    return _rewarded.latestLoaded->auctionId;
}

void IronsourceAdsManager::Present(AdType adType) {
    const Kind& kind = KindOf(adType);
    const AdResponse response = ExtractResponseInfo(kind.latestLoaded);
    // The ad's details go to the crash reports before it is shown, so that a crash during the ad
    // can be matched to it.
    if (kind.latestLoaded) {
        Registry().AnalyticsManager->SetCrashlyticsAdData(response.id, response.adapter,
                                                          kind.latestLoaded->unitId.value_or("null"));
    }
    RecordShow(adType, response.source, *kind.revenue);
    // Show in the base class catches this and ends the attempt as a failed show. A rewarded ad
    // needs only its object, while an interstitial also needs the info of a finished load.
    if (!kind.ad || (adType == AdType::INTERSTITIAL && !kind.latestLoaded))
        throw std::runtime_error("no ad was loaded");
    kind.ad->Show();
}
