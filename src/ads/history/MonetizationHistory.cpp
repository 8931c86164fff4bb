/*
 * Follows advertisements from request to payment in stored records, and adds up totals for each
 * session. Most updates take the newest record of a type, advance its status and fill in what is
 * known at that step; a payment finds its record by opportunity id, since newer records may exist
 * by then. Request and load can come in either order: NewOpportunity claims a record that loading
 * made, and UpdateAdStartedToLoad continues one that a rewarded request made. A session record has
 * to exist before Session() is used, which the constructor and Debug_ClearHistory ensure through
 * StartNewSession.
 */
#include "ads/history/MonetizationHistory.h"

#include "ads/ConsentManager.h"
#include "ads/MediationProduct.h"
#include "ads/MonetizationManager.h"
#include "core/AppData.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "runtime/base/Chance.h"
#include "runtime/base/Log.h"
#include "storage/SaveLoadManager.h"
#include "storage/StoredNumbers.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleTechEventCategory.h"

namespace {

constexpr int LONGEST_MEASURED_INTERSTITIAL = 120;
constexpr int SECONDS_OF_UNMEASURED_AD = 30;

int Now() { return CorvelCommon::CurrentEpochForUtc(); }
int OpenTime() { return Manager().GetOpenTimeSinceStartOfSession(); }

// The oldest records are in front, so 62 records with a limit of 60 lose the first two. Erasing
// invalidates references into the list.
template <class T>
void KeepNewest(std::vector<T>& records, size_t most) {
    if (records.size() > most) records.erase(records.begin(), records.end() - static_cast<ptrdiff_t>(most));
}

// The ad is awaited or held, but has not been shown.
bool IsOnItsWay(const AdData& record) {
    return record.status == AdStatus::STARTED_LOADING || record.status == AdStatus::READY_FOR_DISPLAY;
}

// A record with an oppUuid already belongs to a request. A failed or expired interstitial can
// still be claimed, so that the request carries the result of its load; a rewarded ad in that
// state gets a new record instead.
bool CanOpportunityTakeOver(const AdData& record) {
    if (record.adType == AdType::BANNER || !record.oppUuid.empty()) return false;
    const bool isLost = record.status == AdStatus::LOAD_FAILED || record.status == AdStatus::EXPIRED;
    return IsOnItsWay(record) || (isLost && record.adType == AdType::INTERSTITIAL);
}

// The caller picks the counters: NewOpportunity passes those for opportunities, UpdateAdLoadFailed
// those for all loads. A price floor counts as no fill, and reasons outside the three groups
// change nothing.
void CountByReason(NoAdReason reason, int& noFill, int& noNetwork, int& scriptError) {
    if (reason == NoAdReason::NO_FILL || reason == NoAdReason::ECPM_FLOOR) ++noFill;
    if (reason == NoAdReason::NO_INTERNET || reason == NoAdReason::NETWORK_EXCEPTION) ++noNetwork;
    if (reason == NoAdReason::JAVASCRIPT_ENGINE_ERROR) ++scriptError;
}

// Without a game, the type and mode are mere defaults; the gameUuid "UNKNOWN" tells such a record
// from one of a real Klondike game.
void FillGameData(AdData& record, bool fromOpportunity) {
    const GameStartupData* game = MonetizationHistory::GameOf(record.adType, fromOpportunity);
    record.intVersion = AppData::InternalVersionNumber;
    record.playerDay = Manager().PlayerDay;
    record.gameUuid = game ? game->Uuid : "UNKNOWN";
    record.solType = game ? game->SolitaireType : SolitaireType::KLONDIKE_1_CARD;
    record.playMode = game ? game->PlayMode : PlayMode::SOLVABLE;
    record.seed = game ? game->SeedNumber : 0;
    record.gameLoaded = game && game->SaveSlot == SaveSlotType::MANUAL_SAVE_SLOT_1;
}

void FillResponse(AdData& record, const AdResponse& response) {
    record.source = response.source;
    record.respId = response.id;
    record.mediationGroup = response.mediationGroup;
    record.instanceName = response.instanceName;
    record.instanceId = response.instanceId;
}

void StartShowing(AdData& record) {
    record.SetStatus(AdStatus::STARTED_SHOWING);
    record.showStartTimeSess = OpenTime();
    record.showStartTimeEpoch = Now();
    // A payment may be reported in a later session. This id lets UpdateWithOnPaidData credit the
    // session in which the ad was shown.
    record.showSessionUuid = Manager().GameManagerData._sessionUuid;
}

void CountPayment(MonetizationSessionData& session, const OnPaidData& report, bool onAppStart) {
    if (report.AdType == AdType::INTERSTITIAL) {
        // The flag adds 1 when the payment is handled at app start and 0 otherwise. Banners have
        // no such counter.
        session.interChurn += onAppStart;
        ++session.interWatched;
        session.interRev += report.Value;
    } else if (report.AdType == AdType::REWARDED) {
        session.rewardedChurn += onAppStart;
        ++session.rewardedWatched;
        session.rewardedRev += report.Value;
    } else {
        ++session.bannerWatched;
        session.bannerRev += report.Value;
    }
}

}  // namespace

MonetizationHistory::MonetizationHistory(const MonetizationManager& manager)
    : _mm(manager),
      _adHistory(WithSaneNumbers(Registry().SaveLoadManager->LoadAdHistoryData().value_or(AdHistoryData()))) {
    // Comes first, so that Session() has an entry to return. Ads that the stored history left
    // loading or ready are then marked NEVER_USED.
    StartNewSession();
    for (const AdType adType : {AdType::INTERSTITIAL, AdType::REWARDED, AdType::BANNER})
        UpdateOldStatuses(adType);
}

const GameStartupData* MonetizationHistory::GameOf(AdType adType, bool fromOpportunity) {
    const GameManager* manager = Registry().GameManager.get();
    if (!manager) return nullptr;
    // An interstitial requested after a game belongs to the game before it, if there was one.
    // Records made by loading, and all other types, take the current game.
    const bool isBetweenGames =
        adType == AdType::INTERSTITIAL && fromOpportunity && manager->PreviousGameData;
    return (isBetweenGames ? manager->PreviousGameData : manager->CurrentGameData).get();
}

// 120 seconds count as 120, 121 seconds count as 30, and -5 seconds count as 0.
int MonetizationHistory::CountedSeconds(int64_t interstitialRunningTime) {
    if (interstitialRunningTime > LONGEST_MEASURED_INTERSTITIAL) return SECONDS_OF_UNMEASURED_AD;
    // The time is negative when the calendar was set back during the ad.
    return static_cast<int>(std::max<int64_t>(interstitialRunningTime, 0));
}

// --- Sessions

void MonetizationHistory::StartNewSession() {
    const std::string& uuid = Manager().GameManagerData._sessionUuid;
    // A repeated call within the same session adds nothing, so its counters stay in one record.
    if (!_adHistory.sessData.empty() && Session().sessionUuid == uuid) return;
    MonetizationSessionData& session = _adHistory.sessData.emplace_back();
    session.intVersion = AppData::InternalVersionNumber;
    session.startEpoch = Now();
    session.playerDay = Manager().PlayerDay;
    session.sessionUuid = uuid;
    KeepNewest(_adHistory.sessData, MAX_SESS_DATA_RECORDS);
}

// Writes to the last session in the list, so it must run before StartNewSession adds the next one.
void MonetizationHistory::SessionEnded() {
    Session().duration = Manager().GameManagerData._sessionTimeUntilFocusOut;
    Session().exitReason = Manager().GameManagerData._lastExitReason;
}

// --- Finding and making records

AdData* MonetizationHistory::Newest(AdType adType) {
    std::vector<AdData>& records = _adHistory.ListOf(adType);
    return records.empty() ? nullptr : &records.back();
}

// Lets a report from the mediation be stored even when the list is empty, for instance a failure
// without a recorded start.
AdData& MonetizationHistory::NewestOrNew(AdType adType) {
    AdData* record = Newest(adType);
    return record ? *record : CreateNewAdData(adType, false);
}

// Searches from the newest, because renewed banners share one opportunity id and the latest of
// them is wanted.
AdData* MonetizationHistory::GetAdDataByUuid(AdType adType, const std::string& uuid) {
    std::vector<AdData>& records = _adHistory.ListOf(adType);
    const auto found = std::find_if(records.rbegin(), records.rend(),
                                    [&](const AdData& record) { return record.oppUuid == uuid; });
    return found == records.rend() ? nullptr : &*found;
}

// Looking at the newest record is enough: CreateNewAdData settles it this way before it adds
// another.
void MonetizationHistory::UpdateOldStatuses(AdType adType) {
    AdData* record = Newest(adType);
    if (record && IsOnItsWay(*record)) record->SetStatus(AdStatus::NEVER_USED);
}

AdData& MonetizationHistory::CreateNewAdData(AdType adType, bool fromOpportunity) {
    const Singletons& registry = Registry();
    UpdateOldStatuses(adType);
    // Trims before adding, so a list can hold one more than its limit: 61 interstitials are cut to
    // 60, and the new one makes 61 again.
    KeepNewest(_adHistory.ListOf(adType), adType == AdType::INTERSTITIAL ? MAX_INTER_ITEMS
                                          : adType == AdType::REWARDED   ? MAX_REWARDED_ITEMS
                                                                         : MAX_BANNER_ITEMS);
    GameManagerData& player = Manager().GameManagerData;
    AdData& record = _adHistory.CreateNewEntry(adType);
    record.creationEpoch = Now();
    record.mediation = player._thraskMediationProduct;
    // Also refreshes the cached eligibility in the player's data, so both hold the same value.
    record.eligibility = player._cachedEligibility = registry.ThraskManager->GetUserAdEligibilityEnum();
    record.geo = registry.ThraskManager->GetCountry();
    record.personalized = registry.ConsentManager->CanServePersonalizedAds();
    record.soundOn = registry.OptionsManager->IsSoundOn;
    // The record needs its day first: the count of today's interstitials stops at a record of another day.
    FillGameData(record, fromOpportunity);
    if (adType == AdType::INTERSTITIAL) record.interval = static_cast<int>(_mm.GetInterstitialAdInterval());
    return record;
}

// Records name ADMOB as long as no mediation has been determined.
MediationProduct MonetizationHistory::Mediation() const {
    return _mm.GetWhichMediation().value_or(MediationProduct::ADMOB);
}

// --- The life of a record

void MonetizationHistory::NewOpportunity(AdType adType, AdTrigger adTrigger, RewardAdType rewardAdType) {
    MonetizationSessionData& session = Session();
    AdData* record = Newest(adType);
    if (record && CanOpportunityTakeOver(*record)) {
        FillGameData(*record, true);
        // The load failed before anyone asked for the ad. UpdateAdLoadFailed has counted it in the
        // totals; now it counts as a lost opportunity as well. Only interstitials can be claimed
        // in this state, so the interstitial counters are the right ones.
        if (record->status == AdStatus::LOAD_FAILED)
            CountByReason(record->reason, session.interOppNoFill, session.interOppNoNetwork,
                          session.interOppJsErr);
    } else {
        record = &CreateOpportunityRecord(adType);
    }
    record->oppUuid = Chance::Guid();
    record->rewardType = rewardAdType;
    record->trigger = adTrigger;
    // The amount is worked out from the record, so its reward type and trigger are set first.
    record->rewardAmount = Manager().GetRewardAmountForAd(*record);
    // Kept for UpdateBannerLoaded, which gives the same id to every later renewal.
    if (adType == AdType::BANNER) _currentBannerOpportunity = record->oppUuid;
    ++(adType == AdType::INTERSTITIAL ? session.interOpp
       : adType == AdType::REWARDED   ? session.rewardedOpp
                                      : session.bannerOpp);
    // Sent last, when the record has its id, trigger and amount.
    Registry().WendleEventManager->SendAdOpportunityEvent(*record);
}

AdData& MonetizationHistory::CreateOpportunityRecord(AdType adType) {
    // A copy, not a reference: CreateNewAdData may erase from the list or move it, and the old
    // values are needed after that.
    const AdData previous = Newest(adType) ? *Newest(adType) : AdData();
    AdData& record = CreateNewAdData(adType, true);
    record.SetStatus(AdStatus::NEW_OPPORTUNITY);
    if (adType == AdType::BANNER && record.mediation == MediationProduct::ADMOB)
        record.unitId = _mm.AdmobBannerAdUnitId;

    // The ad that was loaded for the previous request is still held, and serves this one.
    if (adType == AdType::REWARDED && !previous.respId.empty() &&
        previous.respId == _mm.GetCurrentRewardedResponseId()) {
        FillResponse(record, {.source = previous.source,
                              .id = previous.respId,
                              .mediationGroup = previous.mediationGroup,
                              .instanceName = previous.instanceName,
                              .instanceId = previous.instanceId});
        // No new load takes place for this request, so the times of the original load are carried
        // over.
        record.loadStartTimeSess = previous.loadStartTimeSess;
        record.loadEndTimeSess = previous.loadEndTimeSess;
        record.unitId = previous.unitId;
    }
    return record;
}

void MonetizationHistory::UpdateAdStartedToLoad(AdType adType, const std::string& adUnitId) {
    AdData* newest = Newest(adType);
    // The player may ask for a rewarded ad before one is loaded. The load then continues the
    // record of that request, which keeps its opportunity id; in other cases it starts a new
    // record.
    const bool servesRequest =
        adType == AdType::REWARDED && newest && newest->status == AdStatus::NEW_OPPORTUNITY;
    AdData& record = servesRequest ? *newest : CreateNewAdData(adType, false);
    record.SetStatus(AdStatus::STARTED_LOADING);
    record.mediation = Mediation();
    record.unitId = adUnitId;
    record.loadStartTimeSess = OpenTime();
    // A provisional value: NewOpportunity overwrites it when a request claims the record.
    if (adType == AdType::INTERSTITIAL) record.trigger = AdTrigger::GAME_START;
}

void MonetizationHistory::UpdateAdLoaded(AdType adType, const AdResponse& response) {
    AdData* record = &NewestOrNew(adType);
    // An interstitial is late when its record already belongs to a request, a rewarded ad when the
    // player gave up waiting. The late ad goes into a new record without opportunity id, free for
    // the next request, and the old one keeps its outcome.
    const bool cameTooLate = adType == AdType::INTERSTITIAL
                                 ? !record->oppUuid.empty()
                                 : record->reason == NoAdReason::USER_CANCELLED_LOADING;
    if (cameTooLate) {
        // Copied because making the new record can invalidate the old one. Unit and load start
        // move along, since they describe the load that has just finished.
        const AdData missed = *record;
        record = &CreateNewAdData(adType, false);
        record->unitId = missed.unitId;
        record->loadStartTimeSess = missed.loadStartTimeSess;
    }
    record->SetStatus(AdStatus::READY_FOR_DISPLAY);
    record->reason = NoAdReason::GOT_AD;
    record->errMsg.clear();
    record->loadEndTimeSess = OpenTime();
    FillResponse(*record, response);
}

NoAdReason MonetizationHistory::UpdateAdLoadFailed(AdType adType, std::optional<NoAdReason> reason,
                                                   const std::optional<std::string>& rawErrorMessage) {
    AdData& record = NewestOrNew(adType);
    // Returning here also keeps a failure that is reported twice from being counted twice.
    if (record.status == AdStatus::LOAD_FAILED) return record.reason;
    record.SetStatus(AdStatus::LOAD_FAILED);
    record.reason = reason ? *reason : _mm.GetNoAdReason(rawErrorMessage.value_or(""));
    // Without a message from the mediation, the name of the reason stands in for it.
    record.errMsg = rawErrorMessage.value_or(EnumName(record.reason));
    record.loadEndTimeSess = OpenTime();
    // A failure without a recorded start gets a load time of zero length, instead of one that
    // seems to run from the start of the session.
    if (record.loadStartTimeSess == 0) record.loadStartTimeSess = OpenTime();

    if (adType == AdType::INTERSTITIAL) {
        MonetizationSessionData& session = Session();
        if (record.reason == NoAdReason::NOT_LOADED_YET) ++session.interOppNotReady;
        CountByReason(record.reason, session.interNoFillTotal, session.interNoNetworkTotal,
                      session.interJsErrTotal);
    }
    // For a banner the outcome is reported right here; for the other types this method sends
    // nothing.
    if (adType == AdType::BANNER) SendWendleAdOutcomeEvent(adType);
    return record.reason;
}

void MonetizationHistory::UpdateBeforeAdShown(AdType adType) { StartShowing(NewestOrNew(adType)); }

void MonetizationHistory::UpdateAdShowFailed(AdType adType, const std::string& rawErrorMessage) {
    AdData& record = NewestOrNew(adType);
    record.SetStatus(AdStatus::SHOW_FAILED);
    record.errMsg = rawErrorMessage;
    record.reason = NoAdReason::SHOW_FAILED;
    if (adType == AdType::INTERSTITIAL) ++Session().interShowFailed;
}

void MonetizationHistory::UpdateAdExpired(AdType adType) {
    Registry().WendleEventManager->SendTechEvent(WendleTechEventCategory::INTERSTITIAL_EXPIRED,
                                                 EnumName(Mediation()), Constants::OK);
    NewestOrNew(adType).SetStatus(AdStatus::EXPIRED);
}

// A banner renews itself: every load after the first makes another record of the same opportunity.
void MonetizationHistory::UpdateBannerLoaded(const std::string& adUnitId, const AdResponse& response) {
    AdData* newest = Newest(AdType::BANNER);
    // The first load fills the record that the request made. A renewal finds a banner that is
    // already showing, and gets a new record.
    AdData& record = newest && newest->status == AdStatus::NEW_OPPORTUNITY
                         ? *newest
                         : CreateNewAdData(AdType::BANNER, false);
    // A loaded banner counts as shown at once. This has to precede the copying of
    // showStartTimeSess into the load times below.
    StartShowing(record);
    FillResponse(record, response);
    record.reason = NoAdReason::GOT_AD;
    record.mediation = Mediation();
    record.loadStartTimeSess = record.loadEndTimeSess = record.showStartTimeSess;
    // A record made for a renewal has no id yet; this ties it to the request that opened the
    // banner.
    record.oppUuid = _currentBannerOpportunity;
    record.unitId = adUnitId;
    record.trigger = AdTrigger::MID_GAME;
}

void MonetizationHistory::InterstitialAdClosed(int countedSeconds) {
    // Newest rather than NewestOrNew: closing an ad must not create a record.
    AdData* record = Newest(AdType::INTERSTITIAL);
    if (!record) return;
    record->showCloseTimeEpoch = Now();
    Registry().ThraskManager->IncrementInterstitialDailyAdTime(countedSeconds, record->source);
}

void MonetizationHistory::RewardedAdClosed() {
    if (AdData* record = Newest(AdType::REWARDED)) record->showCloseTimeEpoch = Now();
}

void MonetizationHistory::BannerAdClosed(const std::string& opportunityUuid) {
    AdData* record = GetAdDataByUuid(AdType::BANNER, opportunityUuid);
    if (!record) return;
    // Banners go without a closing time; UpdateWithOnPaidData leaves theirs alone too.
    record->showCloseTimeEpoch = 0;
    record->reason = NoAdReason::GOT_AD;
}

// The id is what UpdateWithOnPaidData searches for later. Both values are copies, so they outlast
// changes to the list.
std::pair<std::string, AdNetwork> MonetizationHistory::GetNewOnPaidData(AdType adType) {
    const AdData& record = NewestOrNew(adType);
    return {record.oppUuid, record.source};
}

AdData* MonetizationHistory::UpdateWithOnPaidData(const OnPaidData& onPaidData, bool onAppStart) {
    AdData* record = GetAdDataByUuid(onPaidData.AdType, onPaidData.OpportunityUuid);
    // The record may have been trimmed away before its payment was handled.
    if (!record) return nullptr;
    record->SetStatus(AdStatus::COMPLETED);
    // Applies when no closing was recorded, so that a paid ad still has an end.
    if (record->adType != AdType::BANNER && record->showCloseTimeEpoch == 0)
        record->showCloseTimeEpoch = onPaidData.EventTime;
    record->precision = onPaidData.Precision;
    record->revMicro = onPaidData.Value;
    record->ccy = onPaidData.Currency;

    auto& sessions = _adHistory.sessData;
    const auto session =
        std::find_if(sessions.rbegin(), sessions.rend(), [&](const MonetizationSessionData& each) {
            // The test for an empty id keeps a record that has no show session from matching a
            // session without id. If the session has been trimmed away, the payment stays on the
            // ad's record alone.
            return !each.sessionUuid.empty() && each.sessionUuid == record->showSessionUuid;
        });
    if (session != sessions.rend()) CountPayment(*session, onPaidData, onAppStart);
    return record;
}

void MonetizationHistory::SendWendleAdOutcomeEvent(AdType adType) {
    if (const AdData* record = Newest(adType)) Registry().WendleEventManager->SendAdOutcomeEvent(*record);
}

// --- Questions

int MonetizationHistory::HowManyInterstitialsWatchedToday() const {
    int watched = 0;
    // Goes back from the newest and stops at the first record of another day. With COMPLETED,
    // LOAD_FAILED and COMPLETED today and older ones behind them, the result is 2.
    for (auto record = _adHistory.inter.rbegin();
         record != _adHistory.inter.rend() && record->playerDay == Manager().PlayerDay; ++record)
        watched += record->status == AdStatus::COMPLETED;
    return watched;
}

// UNKNOWN neither counts nor ends the sequence. From the newest back, LOAD_FAILED, UNKNOWN,
// SHOW_FAILED, COMPLETED gives 2. A record that is still loading ends it at once.
// PlayerNotCapableOfLoadingRewardAd relies on this number.
int MonetizationHistory::HowManyInterstitialsFailedInSequence() const {
    int failed = 0;
    for (auto record = _adHistory.inter.rbegin(); record != _adHistory.inter.rend(); ++record) {
        if (record->status == AdStatus::LOAD_FAILED || record->status == AdStatus::SHOW_FAILED)
            ++failed;
        else if (record->status != AdStatus::UNKNOWN)
            break;
    }
    return failed;
}

void MonetizationHistory::Debug_ClearHistory() {
    _adHistory = {};
    // Needed straight away, because Session() takes the last entry without checking for an empty
    // list.
    StartNewSession();
    Log::Information("Ad History Cleared");
}
