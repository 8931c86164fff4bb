#include "ads/mediation/AdmobAdsManager.h"

#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "ads/OnMainThread.h"
#include "ads/history/PaidReportFiles.h"
#include "ads/mediation/ServiceTexts.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "rewards/RewardsManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/base/Log.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleTechTimeEventSource.h"

namespace {

constexpr float ADS_VOLUME_LEVEL = 0.4f;
constexpr ErrorSource ADAPTER_FAILED = ErrorSource::MEDIATION_ADAPTER_INITIALIZATION_FAILED;

AdResponse AllFactsAre(const std::string& text) { return {AdNetwork::UNKNOWN, text, text, text, text, text}; }

// The mediation's own adapter has to be told apart, since it never reports that it is ready.
bool IsOwnAdapter(const std::string& name, const std::string& description) {
    return description.find("AdMobAdapter does not implement the initialize") != std::string::npos ||
           LowerCase(name) == "gadmadaptergoogleadmobads";
}

}  // namespace

// --- The start

void AdmobAdsManager::InitializeSDK() {
    InitSDKStartTime = Now();
    try {
        using enum AdmobService::Adapter;
        const bool hasUserConsent = Registry().ConsentManager->CanServePersonalizedAds();
        for (const auto adapter : {APPLOVIN, LIFTOFF, MINTEGRAL, UNITY})
            AdmobService::Current().SetAdapterConsent(adapter, hasUserConsent);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ADAPTER_FAILED, failure, "adapter consent status");
    }
    AdmobService::Current().Start(OnMainThread(
        this, [this](const AdmobService::AdapterStatuses& adapters) { SdkInitalizedCallback(adapters); }));
}

void AdmobAdsManager::SdkInitalizedCallback(const AdmobService::AdapterStatuses& adapters) {
    if (std::exchange(SdkInitalized, true)) return;
    const Singletons& registry = Registry();
    Breadcrumb("Admob Ads SDK initalized, purposes=" + registry.ConsentManager->GdprPurposeConsents);
    CorvelCommon::LogDebug("Admob Ads SDK initialized, about to get first interstitial ad");
    SetUnitIds();
    SetAdsSoundOn(registry.OptionsManager->IsSoundOn);
    _soundChanges =
        OptionsManager::IsSoundOnChangedEvent.Subscribe([this](bool isOn) { AppSoundSettingsChanged(isOn); });
    _monetizationManager.GetInterstitialAdAfterShortDelay();
    for (const auto& [name, status] : adapters) RecordAdapter(name, status);
    registry.WendleEventManager->SendTechTimeEvent(WendleTechTimeEventSource::ADMOB, Constants::OK);
}

void AdmobAdsManager::RecordAdapter(const std::string& name,
                                    const std::optional<AdmobService::AdapterStatus>& status) {
    if (!status) {
        _monetizationManager.RecordMediationAdapterFailed(name + " failed with null status", true);
        CorvelCommon::LogError(ADAPTER_FAILED, "Status was null for mediation adapter " + name);
        Breadcrumb("AM Ads adapter null response for " + name);
        OurSdkFailedAdaptersDebugData.push_back(name + ": Fail, status is null");
        return;
    }
    const std::string description = status->description.value_or("null");
    const std::string logLine =
        name + " / " + (status->isReady ? "Ready" : "NotReady") + ", reason: " + description;
    if (LowerCase(description) == "timeout.") {
        _monetizationManager.RecordMediationAdapterTimeout();
        CorvelCommon::LogError(ADAPTER_FAILED, logLine);
        Breadcrumb("AM Ads adapter timeout for " + name);
        OurSdkFailedAdaptersDebugData.push_back(name + ": Timeout");
    } else if (status->isReady) {
        OurSdkSuccessAdaptersDebugData.push_back(name);
    } else if (!IsOwnAdapter(name, description)) {
        _monetizationManager.RecordMediationAdapterFailed(name + " failed, reason=" + description, true);
        CorvelCommon::LogError(ADAPTER_FAILED, logLine);
        Breadcrumb("AM Ads adapter error for " + name + ", reason=" + description);
        OurSdkFailedAdaptersDebugData.push_back(name + ": " + description);
    }
}

std::string AdmobAdsManager::UnitId(const std::string& unit) {
    return EditionSettings::Current().ADMOB_PUB_ID + "/" + unit;
}

void AdmobAdsManager::SetUnitIds() {
    _interstitialAdUnitId = UnitId(_monetizationManager.ActiveConfig.interUnit);
    _rewardedAdUnitId = _monetizationManager.AdmobRewardedAdUnitId;
    _bannerAdUnitId = _debug_useBunnerTestAdId ? EditionSettings::Current().ADMOB_BANNER_TEST_ID
                                               : _monetizationManager.AdmobBannerAdUnitId;
}

void AdmobAdsManager::SetAdsSoundOn(bool isAppSoundOn) {
    Breadcrumb(std::string("AM Ads isAppSoundOn=") + (isAppSoundOn ? "True" : "False"));
    AdmobService::Current().SetSound(!isAppSoundOn, isAppSoundOn ? ADS_VOLUME_LEVEL : 0);
}

// An ad keeps the sound setting that it was loaded with, so new ads are loaded. This marks the old records as
// never used.
void AdmobAdsManager::AppSoundSettingsChanged(bool isAppSoundOn) {
    SetAdsSoundOn(isAppSoundOn);
    GetInterstitialAd();
    if (Registry().RewardsManager->ShouldPreloadRewardAd()) GetRewardedAd();
}

void AdmobAdsManager::Debug_OpenAdInspector() {
    AdmobService::Current().OpenInspector([](const std::optional<std::string>& error) {
        if (error) Log::Information("Error opening the inspector: " + *error);
    });
}

// --- Loading

void AdmobAdsManager::GetInterstitialAd() {
    _history.UpdateAdStartedToLoad(AdType::INTERSTITIAL, _interstitialAdUnitId);
    if (!SdkInitalized) return CorvelCommon::LogInfo("AM GetInterstitialAd(): AD SDK not initialized yet");
    SetUnitIds();
    BeginInterstitialLoad();
    DestroyHeldAd(AdType::INTERSTITIAL);
    try {
        AdmobService::Current().LoadInterstitial(_interstitialAdUnitId, WhenLoaded(AdType::INTERSTITIAL));
        _wasInterstitialAdRequestSuccessful = true;
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AD_REQUEST_CREATE, failure, EnumName(AdType::INTERSTITIAL));
    }
}

void AdmobAdsManager::GetRewardedAd() {
    if (!BeginRewardedLoad()) return;
    DestroyHeldAd(AdType::REWARDED);
    try {
        _history.UpdateAdStartedToLoad(AdType::REWARDED, _rewardedAdUnitId);
        AdmobService::Current().LoadRewarded(_rewardedAdUnitId, WhenLoaded(AdType::REWARDED));
    } catch (const std::exception& failure) {
        _history.UpdateAdLoadFailed(AdType::REWARDED, NoAdReason::ADMOB_MISC_ERROR, "Exception");
        CorvelCommon::LogException(ErrorSource::AD_REQUEST_CREATE, failure, EnumName(AdType::REWARDED));
    }
}

void AdmobAdsManager::DestroyHeldAd(AdType adType) {
    Kind& kind = KindOf(adType);
    const LoadedAd old = std::exchange(kind.held, {});
    // An ad that is destroyed while it is on the screen would never report its close.
    if (!old.ad || (IsShowing(adType) && old.ad == kind.shown.ad)) return;
    try {
        old.ad->Destroy();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AD_DESTOY, failure, EnumName(adType));
    }
}

AdmobService::Loaded AdmobAdsManager::WhenLoaded(AdType adType) {
    return OnMainThread(
        this, [this, adType](std::shared_ptr<AdmobService::Ad> ad, const std::optional<AdError>& error) {
            if (adType == AdType::INTERSTITIAL) InterstitialAdLoading = false;
            // A rewarded ad that has loaded counts as "showing or loading" until it has been shown.
            if (ad && !error) return Hold(adType, std::move(ad));
            if (adType == AdType::REWARDED) RewardAdShowingOrLoading = false;
            AdFailedToLoad(error, adType);
        });
}

void AdmobAdsManager::Hold(AdType adType, std::shared_ptr<AdmobService::Ad> ad) {
    const auto revenue = std::make_shared<PaidReportWriter>(adType);
    const int number = ++_loadedAds;
    KindOf(adType).held = {ad, revenue, number};
    _history.UpdateAdLoaded(adType, ExtractResponseInfo([&] { return ad->GetResponse(); }));

    const auto ifShownLast = [this, adType, number](auto handler) {
        return OnMainThread(this, [this, adType, number, handler](auto... arguments) {
            if (KindOf(adType).shown.number == number) handler(arguments...);
        });
    };
    ad->Listen({
        .opened = ifShownLast([this, adType] { AdOpened(adType); }),
        .earned = ifShownLast([this, adType] {
            if (adType == AdType::REWARDED) RewardEarned();
        }),
        .closed = ifShownLast([this, adType] { AdClosed(adType); }),
        .failedToShow = ifShownLast(
            [this, adType](const std::optional<AdError>& error) { AdFailedToShow(error, adType); }),
        .paid =
            [revenue](const std::optional<AdmobService::AdValue>& given) {
                const auto value =
                    given.value_or(AdmobService::AdValue{0, Constants::AD_CURRENCY_CODE_USD, "Estimated"});
                revenue->Write(value.micros, value.currency, value.precision);
            },
    });
}

AdResponse AdmobAdsManager::ExtractResponseInfo(
    const std::function<std::optional<AdmobService::Response>()>& ask) {
    try {
        const std::optional<AdmobService::Response> response = ask();
        if (!response) return AllFactsAre("null");
        const auto source = response->source.value_or(AdmobService::AdSource{"null", "null", "null"});
        const auto group = response->extras.find("mediation_group_name");
        return {.source = ServiceTexts::AdmobNetwork(source.id, response->adapterClassName),
                .id = response->id.value_or("null"),
                .adapter = response->adapterClassName,
                .mediationGroup = group == response->extras.end() ? "null" : group->second,
                .instanceName = source.instanceName,
                .instanceId = source.instanceId};
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AM_EXTRACT_RESPONSE, failure);
        return AllFactsAre("exception");
    }
}

// --- Showing

bool AdmobAdsManager::CanShowHeldAd(AdType adType) {
    const auto& ad = KindOf(adType).held.ad;
    return SdkInitalized && ad && AskReadiness(adType, [&] { return ad->CanBeShown(); });
}

bool AdmobAdsManager::IsInterstitialAdReady() {
    return _wasInterstitialAdRequestSuccessful && CanShowHeldAd(AdType::INTERSTITIAL);
}

bool AdmobAdsManager::IsRewardedAdReady() { return CanShowHeldAd(AdType::REWARDED); }

std::optional<std::string> AdmobAdsManager::GetCurrentRewardedResponseId() {
    try {
        const auto response = IsRewardedAdReady() ? _rewarded.held.ad->GetResponse() : std::nullopt;
        return response ? response->id : std::nullopt;
    } catch (const std::exception& failure) {
        // The player's request must not end here without an answer.
        CorvelCommon::LogException(ErrorSource::AM_EXTRACT_RESPONSE, failure);
        return std::nullopt;
    }
}

void AdmobAdsManager::Present(AdType adType) {
    const bool isRewarded = adType == AdType::REWARDED;
    const LoadedAd& shown = KindOf(adType).shown = KindOf(adType).held;
    if (isRewarded) Breadcrumb("About to show AM rewarded");
    const AdResponse response =
        ExtractResponseInfo([&] { return shown.ad ? shown.ad->GetResponse() : std::nullopt; });
    Registry().AnalyticsManager->SetCrashlyticsAdData(response.id, response.adapter,
                                                      isRewarded ? _rewardedAdUnitId : _interstitialAdUnitId);
    // Reporting a failure lowers the count of shown ads, so even a missing ad is counted first.
    PaidReportWriter unused(adType);
    RecordShow(adType, response.source, shown.revenue ? *shown.revenue : unused);
    if (!shown.ad || (isRewarded && !shown.ad->CanBeShown())) throw std::runtime_error("no ad can be shown");
    shown.ad->Show();
}
