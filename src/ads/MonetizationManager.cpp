/*
 * Chooses the mediation wrapper, starts its SDK once consent allows, and supplies the advertising
 * rules in force. Init creates the history, picks the rule for the player's day and starts
 * ChooseWrapper; InitAdsSdk starts a routine that waits for both the wrapper and the consent, then
 * starts the SDK, the banner and the expiry checks. _adsManager is null before the choice and
 * again after a failed SDK start, so the getters that depend on it have an answer for that case
 * too.
 */
#include "ads/MonetizationManager.h"

#include "ads/ConsentManager.h"
#include "ads/history/MonetizationHistory.h"
#include "ads/mediation/AdmobAdsManager.h"
#include "ads/mediation/IronsourceAdsManager.h"
#include "ads/mediation/ServiceTexts.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "runtime/files/Json.h"
#include "runtime/program/Program.h"
#include "runtime/time/Clock.h"
#include "services/ads/AdmobService.h"
#include "services/ads/LevelPlayService.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/TargetingEventsSender.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleTechEventCategory.h"

namespace {

constexpr const char* ADMOB = "ADMOB";
constexpr const char* IRONSOURCE = "IS";
constexpr const char* WATCHED_FIRST_AD_EVENT_NAME = "tar_watched_first_ad";
constexpr const char* WATCHED_FIVE_ADS_EVENT_NAME = "tar_watched_five_ads";
constexpr const char* WATCHED_TEN_ADS_EVENT_NAME = "tar_watched_ten_ads";
constexpr int SECONDS_THAT_A_PULL_IS_FRESH = 43'200;
constexpr double TIME_TO_WAIT_FOR_THRASK_MEDIATION_DECISION_IN_SECONDS = 8;
constexpr double EARLIEST_CHOICE_OF_WRAPPER = 3;
constexpr double SECONDS_UNTIL_WAITING_IS_REPORTED = 300;
constexpr double SECONDS_BETWEEN_EXPIRY_CHECKS = 60;
constexpr const char* NO_HISTORY = "Ad History is Null";

// Takes the first row that covers today, so the order of overlapping rows matters. The pointer
// leads into the caller's vector and holds only until that vector changes; null means that no row
// fits.
const MonetizationConfig* RowOfToday(const std::vector<MonetizationConfig>& rows) {
    const auto row = std::find_if(rows.begin(), rows.end(), [](const MonetizationConfig& each) {
        return each.Covers(Manager().PlayerDay);
    });
    return row == rows.end() ? nullptr : &*row;
}

}  // namespace

// Defined here, where the types held by the unique_ptr members are complete, as their destruction
// requires.
MonetizationManager::MonetizationManager() = default;
MonetizationManager::~MonetizationManager() = default;

void MonetizationManager::Woken() {
    Registry().MonetizationManager = this;
    if (Program* program = Program::Current()) {
        _focus = program->suspended.Subscribe([this](bool isSuspended) {
            if (!isSuspended && _adsManager) _adsManager->AppRegainFocus();
        });
    }
}

void MonetizationManager::SwitchedOff() {
    if (_adsManager) _adsManager->Close();
}

// --- Start-up and the choice of mediation

bool MonetizationManager::IsSetUp() {
    return AdmobService::Current().IsSetUp() || LevelPlayService::Current().IsSetUp();
}

bool MonetizationManager::IsEditionWithLevelPlay() {
    return CorvelCommon::IsAndroidMarisel() || AppData::ApplicationType == ApplicationType::ANDROID_DREVIK;
}

void MonetizationManager::Init() {
    AdmobRewardedAdUnitId = AdmobAdsManager::UnitId(AppData::ApplicationParameters->AdmobDefaultRewardedAdId);
    AdmobBannerAdUnitId = AdmobAdsManager::UnitId(AppData::ApplicationParameters->AdmobDefaultBannerAdId);
    // The history must exist before ChooseWrapper runs, since the wrapper's constructor receives a
    // reference to it.
    _history = std::make_unique<MonetizationHistory>(*this);
    DecideOnActiveAdConfig();
    Start(ChooseWrapper());
}

// Waits for the remote configuration first, since its reply at this start may name another mediation.
Routine MonetizationManager::ChooseWrapper() {
    const double start = Clock::Now();
    // Held by reference so that the loop sees a pull that arrives meanwhile; a copy would keep the
    // old epoch until the time limit.
    const GameManagerData& player = Manager().GameManagerData;
    // Ends once the last pull is at most 12 hours old, or after 8 seconds. It looks once a second,
    // so a pull from 13 hours ago causes a wait and one from an hour ago causes none.
    while (CorvelCommon::CurrentEpochForUtc() - player._lastPullSuccessEpoch > SECONDS_THAT_A_PULL_IS_FRESH &&
           Clock::Now() - start < TIME_TO_WAIT_FOR_THRASK_MEDIATION_DECISION_IN_SECONDS)
        co_await Seconds(1);
    // With the clock at 1.2 this waits another 1.8 seconds; after a longer wait above it is
    // skipped.
    if (Clock::Now() < EARLIEST_CHOICE_OF_WRAPPER)
        co_await Seconds(EARLIEST_CHOICE_OF_WRAPPER - Clock::Now());

    const bool usesIronSource = ShouldUseIronSource();
    CorvelCommon::LogDebug(std::string("Deciding on admanager class, ShouldUseIronSource()=") +
                           (usesIronSource ? "True" : "False"));
    if (usesIronSource)
        _adsManager = std::make_unique<IronsourceAdsManager>(*_history);
    else
        _adsManager = std::make_unique<AdmobAdsManager>(*_history);
    PreloadRewardedAdWhenGameStarts();
}

bool MonetizationManager::ShouldUseIronSource() const {
    if (Registry().SaveLoadManager->IsForceIronsourceDebugExists()) {
        CorvelCommon::LogInfo("Forcing IS because devtools");
        return true;
    }
    // An edition with LevelPlay is required in either case; within it, a Russian player or the
    // stored product decides.
    return IsEditionWithLevelPlay() &&
           (CorvelCommon::IsRussianPlayer() ||
            Manager().GameManagerData._thraskMediationProduct == MediationProduct::IS);
}

std::optional<MediationProduct> MonetizationManager::GetWhichMediation() const {
    if (!_adsManager) return std::nullopt;
    return _adsManager->WhichMediation();
}

bool MonetizationManager::IsMediationWithoutRewardedAds() const {
    return GetWhichMediation() == MediationProduct::IS && !IsEditionWithLevelPlay();
}

bool MonetizationManager::IsAdsSdkInitalized() const { return _adsManager && _adsManager->SdkInitalized; }

bool MonetizationManager::CanInitAdsSdk() const {
    const ConsentManager& consent = *Registry().ConsentManager;
    return _adsManager && (consent.GdprConsentObtained || consent.IsKnownOutsideConsentCountries());
}

void MonetizationManager::InitAdsSdk() { Start(StartSdkWhenAllowed()); }

Routine MonetizationManager::StartSdkWhenAllowed() {
    const double start = Clock::Now();
    bool wasReported = false;
    while (!CanInitAdsSdk()) {
        const double waited = Clock::Now() - start;
        // The order of the two tests matters: the exchange sets the flag, so running it before 300
        // seconds had passed would suppress the one report. The waiting itself goes on without
        // limit.
        if (waited > SECONDS_UNTIL_WAITING_IS_REPORTED && !std::exchange(wasReported, true)) {
            Registry().WendleEventManager->SendTechEvent(WendleTechEventCategory::ADS_SDK_NOT_INITALIZED,
                                                         ShouldUseIronSource() ? IRONSOURCE : ADMOB,
                                                         ToJson(static_cast<float>(waited)));
        }
        co_await Seconds(1);
    }
    co_await Seconds(0.25);
    StartSdk();
    ShowOrHideAdsBanner();
    Start(MonitorExpiry());
}

// The wrapper must exist, which CanInitAdsSdk has checked. Success returns early; both kinds of
// failure fall through to the end, where the wrapper is dropped. Missing set-up is only logged as
// information, while other exceptions also go to the analytics.
void MonetizationManager::StartSdk() {
    try {
        _adsManager->InitializeSDK();
        return;
    } catch (const AdsNotSetUp& reason) {
        CorvelCommon::LogInfo(std::string("No advertising: ") + reason.what());
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::INIT_ADS_MANAGER, failure);
        Registry().AnalyticsManager->LogCrashlytics("Ads SDK init error, exception=" +
                                                    CorvelCommon::GetExceptionData(&failure));
    }
    _adsManager.reset();
    // Tells a failed start from a wrapper not yet chosen, as _adsManager is null in both cases;
    // without it WaitForSdk would never end.
    _wasWrapperDropped = true;
}

Routine MonetizationManager::WaitForSdk() {
    while (!IsAdsSdkInitalized() && !_wasWrapperDropped) co_await Seconds(1);
}

Routine MonetizationManager::MonitorExpiry() {
    while (_adsManager) {
        co_await Seconds(SECONDS_BETWEEN_EXPIRY_CHECKS);
        _adsManager->CheckForIntersititalExpiry();
    }
}

void MonetizationManager::RecordMediationAdapterTimeout() {
    ++Manager().GameManagerSnapshotData._numberOfMediationInitErrors;
    ++Manager().GameManagerSnapshotData._numberOfMediationInitTimeout;
}

void MonetizationManager::RecordMediationAdapterFailed(const std::string& reasonText, bool overrideReason) {
    ++Manager().GameManagerSnapshotData._numberOfMediationInitErrors;
    // Without the override the failure is counted, but the reason already stored stays.
    if (overrideReason) Manager().GameManagerSnapshotData._mediationFailReason = reasonText;
}

// Goes from the earliest obstacle to the latest: no wrapper, SDK not started, SDK not ready, then
// the load itself. With a start at 20 seconds, a ready SDK and no failure text, the answer at 25
// is TOO_SHORT_AFTER_SDK_INITIALIZED and at 31 NOT_LOADED_YET.
NoAdReason MonetizationManager::GetNoAdReason(const std::string& failReason) const {
    if (!_adsManager) return NoAdReason::SDK_NOT_INITIALIZED;
    if (_adsManager->InitSDKStartTime <= 0) {
        if (Clock::Now() <= 10) return NoAdReason::UNKNOWN;
        return Registry().ConsentManager->GdprConsentObtained ? NoAdReason::SDK_NOT_INITIALIZED
                                                              : NoAdReason::GDPR_CONSENT_NOT_OBTAINED;
    }
    const double sinceStart = Clock::Now() - _adsManager->InitSDKStartTime;
    if (!_adsManager->SdkInitalized && sinceStart > 3) return NoAdReason::SDK_NOT_INITIALIZED;
    if (failReason.empty())
        return sinceStart > 10 ? NoAdReason::NOT_LOADED_YET : NoAdReason::TOO_SHORT_AFTER_SDK_INITIALIZED;
    return ServiceTexts::ReasonOfFailure(failReason);
}

// --- The rules in force

MonetizationConfig MonetizationManager::GetDefaultMonetizationConfig() {
    return CorvelCommon::IsRussianPlayer() ? MonetizationConfig::GetIronsourceDefault()
                                           : MonetizationConfig::GetAdmobDefault();
}

void MonetizationManager::DecideOnActiveAdConfig() {
    GameManagerData& player = Manager().GameManagerData;
    // Applies a row and reports whether there was one. It also stores the row's mediation product
    // with the player, where ShouldUseIronSource reads it.
    const auto choose = [&](const MonetizationConfig* row, const std::string& note) {
        if (!row) return false;
        ActiveConfig = *row;
        player._thraskMediationProduct = row->mediationProduct;
        CorvelCommon::LogDebug(note + row->DebugToString());
        return true;
    };
    // The default goes in first and stays if no row covers today; in that case the stored
    // mediation product is left alone.
    ActiveConfig = GetDefaultMonetizationConfig();
    if (player._monetizationConfigs.empty()) {
        CorvelCommon::LogDebug("No configs, using default for ru=" + ToJson(CorvelCommon::IsRussianPlayer()));
    } else if (Registry().ConsentManager->CanServePersonalizedAds() ||
               !choose(RowOfToday(player._monetizationConfigsNonPer), "Chose non per config. ")) {
        // Reached when personalised ads are allowed, or when they aren't and no non-personalised
        // row covers today. A non-personalised row that fits has already been applied by the
        // condition itself.
        choose(RowOfToday(player._monetizationConfigs), "Chose config. ");
    }
    UpdateSetupBannerMode();
}

void MonetizationManager::UpdateSetupBannerMode() {
    // Both checks are needed: the first covers the time before a wrapper exists, the second a
    // wrapper already in use after the stored product has changed.
    const bool hasBanners = !ShouldUseIronSource() && GetWhichMediation() != MediationProduct::IS;
    _setupBannerAdModeShortGames = hasBanners ? ActiveConfig.bannerModeShort : BannerAdMode::NONE;
    _setupBannerAdModeLongGames = hasBanners ? ActiveConfig.bannerModeLong : BannerAdMode::NONE;
}

float MonetizationManager::GetInterstitialAdInterval() const {
    const std::vector<int>& ladder = ActiveConfig.interIntervals;
    if (ladder.empty()) return static_cast<float>(GetDefaultMonetizationConfig().interIntervals.front());
    const size_t step = _history ? static_cast<size_t>(_history->HowManyInterstitialsWatchedToday()) : 0;
    // The interval moves one step along the list with each interstitial watched today and stays at
    // the last. With {120, 90, 60}, none watched gives 120, two give 60 and five still give 60.
    // The check for an empty list above keeps size() - 1 from wrapping round.
    return static_cast<float>(ladder[std::min(step, ladder.size() - 1)]);
}

// --- The history

void MonetizationManager::StartNewSession() {
    if (_history) _history->StartNewSession();
}

void MonetizationManager::SessionEnded() {
    if (_history) _history->SessionEnded();
}

std::string MonetizationManager::GetDataToPersistOnQuit() const {
    return _history ? ToJson(_history->GetDataToPersistOnQuit()) : "";
}

std::tuple<std::string, std::string, std::string> MonetizationManager::GetDataForSessionEndEvent(
    AdType adType) const {
    if (!_history) return {};
    return _history->GetDataForSessionEndEvent(adType);
}

std::string MonetizationManager::GetLastAdDataForFeedback() const {
    return _history ? _history->GetLastAdDataForFeedback() : "null";
}

SolitaireType MonetizationManager::GetSolitaireTypeToAttributeAdDataTo(AdType adType) const {
    // Without a game this falls back on the same default that AdData starts with; the play mode
    // below does likewise.
    const GameStartupData* game = MonetizationHistory::GameOf(adType, true);
    return game ? game->SolitaireType : SolitaireType::KLONDIKE_1_CARD;
}

PlayMode MonetizationManager::GetPlayModeToAttributeAdDataTo(AdType adType) const {
    const GameStartupData* game = MonetizationHistory::GameOf(adType, true);
    return game ? game->PlayMode : PlayMode::SOLVABLE;
}

// Needs the history that Init creates. The result is the reason that the history returns, which
// need not be the one passed in.
NoAdReason MonetizationManager::RecordMissed(AdType adType, NoAdReason reason) {
    const NoAdReason recorded = _history->UpdateAdLoadFailed(adType, reason, std::nullopt);
    _history->SendWendleAdOutcomeEvent(adType);
    return recorded;
}

void MonetizationManager::SendNumberOfAdEvents() {
    const GameManagerSnapshotData& counters = Manager().GameManagerSnapshotData;
    TargetingEventsSender& goals = *Registry().TargetingEventsSender;
    // Interstitials and rewards count together, and each goal matches one exact total. A total
    // that went from 4 to 6 between calls would miss the goal at 5, and a second call at 5 would
    // queue it again.
    const int watched = counters._numberOfInterstitialsWatched + counters._numberOfRewardGranted;
    if (watched == 1) goals.QueueEvent(WATCHED_FIRST_AD_EVENT_NAME, true, true, false);
    if (watched == 5) goals.QueueEvent(WATCHED_FIVE_ADS_EVENT_NAME, true, true, true);
    if (watched == 10) goals.QueueEvent(WATCHED_TEN_ADS_EVENT_NAME, true, true, true);
}

// --- Developer tools

std::vector<std::string> MonetizationManager::GetOurSdkSuccessAdaptersDebugData() const {
    return _adsManager ? _adsManager->OurSdkSuccessAdaptersDebugData : std::vector<std::string>();
}

std::vector<std::string> MonetizationManager::GetOurSdkFailedAdaptersDebugData() const {
    return _adsManager ? _adsManager->OurSdkFailedAdaptersDebugData : std::vector<std::string>();
}

bool MonetizationManager::Debug_IsBannerViewNull() const {
    // No wrapper counts as no banner view.
    return !_adsManager || _adsManager->Debug_IsBannerViewNull();
}

bool MonetizationManager::Debug_IsInterstitialAdReady() const {
    return _adsManager && _adsManager->IsInterstitialAdReady();
}

std::string MonetizationManager::Debug_GetMediationPluginVersion() const {
    return _adsManager ? _adsManager->Debug_GetMediationPluginVersion() : "n/a";
}

void MonetizationManager::Debug_OpenAdInspector() {
    _adsManager ? _adsManager->Debug_OpenAdInspector() : CorvelCommon::LogInfo("Ads manager is null");
}

void MonetizationManager::Debug_SwitchToBannerTestAdId() {
    if (_adsManager) _adsManager->Debug_SwitchToBannerTestAdId();
}

void MonetizationManager::Debug_ShowInterstitialAdNextGame() {
    if (_adsManager) _adsManager->Debug_ShowInterstitialAdNextGame();
}

std::string MonetizationManager::Debug_GetHistoryEntries(AdType adType) const {
    return _history ? _history->Debug_GetHistoryEntries(adType) : NO_HISTORY;
}

std::string MonetizationManager::Debug_GetHistorySessionList() const {
    return _history ? _history->Debug_GetHistorySessionList() : NO_HISTORY;
}

void MonetizationManager::Debug_ClearHistory() {
    if (_history) _history->Debug_ClearHistory();
}
