// Counting what advertisements have earned.
#include "ads/MonetizationManager.h"
#include "ads/history/MonetizationHistory.h"
#include "ads/history/PaidReportFiles.h"
#include "core/AppData.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/scene/Guarded.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/MmpEventsManager.h"
#include "telemetry/thrask/ThraskManager.h"

namespace {

// Together with the number of looks this gives a report about 50 seconds to appear (100 times
// 0.5). RecoverOnPaid uses the same pause, but without a limit.
constexpr double SECONDS_BETWEEN_LOOKS = 0.5;
constexpr int MOST_LOOKS_FOR_A_REPORT = 100;
// A player who left during an interstitial is assumed to have stayed this long after it was paid for.
constexpr int SECONDS_AFTER_PAYMENT = 3;

// The player's total to which this revenue is added; null for revenue that isn't summed.
int64_t* RunningTotal(GameManagerData& player, const OnPaidData& report, RewardAdType reward) {
    // Makes "USD" and "usd" land in the same total.
    const std::string currency = LowerCase(report.Currency);
    const auto byCurrency = [&](int64_t* dollars, int64_t* euros, int64_t* others) {
        return currency == "usd" ? dollars : currency == "eur" ? euros : others;
    };
    if (report.AdType == AdType::INTERSTITIAL) return byCurrency(&player._reU, &player._reE, &player._reX);
    if (report.AdType == AdType::BANNER) return byCurrency(&player._banReU, &player._banReE, &player._banReX);
    // Only rewarded ads get this far. If the history has no record for the report, the reward is
    // still NONE, and the default leaves the revenue out of the totals.
    switch (reward) {
        case RewardAdType::SOL_CARD:
            return byCurrency(&player._rewardReU, &player._rewardReE, &player._rewardReX);
        case RewardAdType::THEMES_REWARD:
            // Only dollars are summed for this reward; for any other currency the result is null
            // and the caller adds nothing.
            return byCurrency(&player._themesRewardReU, nullptr, nullptr);
        case RewardAdType::MAGIC_WAND:
            return byCurrency(&player._magicRewardReU, nullptr, nullptr);
        default:
            return nullptr;
    }
}

// Works from the history record, not the raw report, so UpdateWithOnPaidData must have filled it
// in first.
void TellServices(const AdData& ad, MonetizationHistory& history) {
    const Singletons& registry = Registry();
    // In the test environment analytics and attribution hear nothing, but the outcome event and
    // the daily counters below still run.
    if (!AppData::useWendleTestEnv) {
        if (auto* analytics = registry.AnalyticsManager.get())
            analytics->SendPaidAdEvent(static_cast<uint64_t>(ad.revMicro), ad.ccy, ad.precision, ad.unitId,
                                       ad.source);
        if (auto* attribution = registry.MmpEventsManager.get())
            attribution->SendPaidAdEvent(ad.mediation, ad.adType, ad.revMicro, ad.ccy, ad.unitId, ad.source);
    }
    history.SendWendleAdOutcomeEvent(ad.adType);

    ThraskManager* daily = registry.ThraskManager.get();
    if (!daily) return;
    if (ad.adType == AdType::BANNER) {
        ++registry.GameManager->GameManagerSnapshotData._numberOfBannerWatched;
        daily->UpdateBannerAdData(ad.revMicro);
    } else if (ad.adType == AdType::REWARDED) {
        daily->UpdateRewardedAdData(ad.revMicro);
    } else {
        daily->UpdateInterstitialAdData(ad.revMicro, ad.source);
    }
}

// Asked only before left-over reports are counted, since those are handled right after the start.
// Reports of ads shown in this run don't wait for it.
bool AreServicesReady() {
    const Singletons& registry = Registry();
    return registry.AnalyticsManager->wasInitializedSuccessfully && registry.MmpEventsManager &&
           registry.MmpEventsManager->IsReady();
}

// Makes up for the time that InterstitialAdClosed could not count because the app ended first. A
// start at 1000 and a payment at 1020 give 20 + 3 = 23 seconds, which then pass through
// CountedSeconds as in the normal case.
void CountTimeOfLeftInterstitial(const OnPaidData& report) {
    const int seconds = MonetizationHistory::CountedSeconds(int64_t{report.EventTime} - report.StartTime +
                                                            SECONDS_AFTER_PAYMENT);
    Registry().GameManager->GameManagerSnapshotData._totalAdTime += seconds;
    Registry().ThraskManager->IncrementInterstitialDailyAdTime(seconds, report.source);
}

// Writes the totals and the snapshot in one go. PaidReportFiles::Count takes it as a callback,
// while BannerAdClosed calls it directly.
void StoreTotals() { Registry().GameManager->SaveGameManagerAndSnapshotData(); }

}  // namespace

// Begins a report while the ad is current: the identifier lets the payment find its opportunity
// again later, and the start time is what CountTimeOfLeftInterstitial needs after a restart.
OnPaidData MonetizationManager::InitNewOnPaidData(AdType adType) {
    OnPaidData report;
    std::tie(report.OpportunityUuid, report.source) = _history->GetNewOnPaidData(adType);
    report.AdType = adType;
    report.StartTime = CorvelCommon::CurrentEpochForUtc();
    return report;
}

// The report arrives as an argument, so there is no file to wait for, and the totals are saved at
// once.
void MonetizationManager::BannerAdClosed(const OnPaidData& onPaid) {
    _history->BannerAdClosed(onPaid.OpportunityUuid);
    ActuallySendOnPaid(onPaid, false);
    StoreTotals();
}

// Polls for the report file of an ad that has closed. One that appears 1.2 seconds after the close
// is noticed at the third look, at about 1.5 seconds, and counted at about 1.7.
Routine MonetizationManager::ProcessOnPaidWhenAdClosed(AdType adType) {
    const PaidReportFiles files(adType);
    for (int look = 0; look < MOST_LOOKS_FOR_A_REPORT; ++look) {
        co_await Seconds(SECONDS_BETWEEN_LOOKS);
        if (files.HasFresh()) break;
    }
    // A file may be noticed the moment it appears; this leaves whoever writes it a little time to
    // finish.
    co_await Seconds(0.2);
    try {
        files.Count(
            files.Fresh(), [&](const OnPaidData& report) { ActuallySendOnPaid(report, false); }, StoreTotals);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AM_ON_PAID, failure);
    }
}

// One coroutine for each type, so trouble with the files of one doesn't hold up the others.
void MonetizationManager::ProcessStoredOnPaidWhenAppStarts() {
    Start(RecoverOnPaid(AdType::INTERSTITIAL));
    Start(RecoverOnPaid(AdType::REWARDED));
    Start(RecoverOnPaid(AdType::BANNER));
}

Routine MonetizationManager::RecoverOnPaid(AdType adType) {
    if (adType == AdType::REWARDED) co_await Seconds(0.2);
    const PaidReportFiles files(adType);
    std::vector<std::filesystem::path> leftOver;
    try {
        // Must come before the list is read, so that a report still marked as fresh from the last
        // run is included and isn't mistaken for one of this run.
        files.PutFreshAside();
        leftOver = files.LeftOver();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::AM_ON_PAID_STARTUP, failure);
    }
    // Also the way out after an exception above, as the list is then still empty.
    if (leftOver.empty()) co_return;
    // Has no limit: as long as the services aren't ready, the files aren't counted.
    do {
        co_await Seconds(SECONDS_BETWEEN_LOOKS);
    } while (!AreServicesReady());

    const auto count = [&](const OnPaidData& report) {
        ActuallySendOnPaid(report, true);
        if (adType == AdType::INTERSTITIAL) CountTimeOfLeftInterstitial(report);
    };
    for (const std::filesystem::path& file : leftOver) {
        // Inside the loop, so that one unreadable file doesn't keep the rest from being counted.
        try {
            files.Count(file, count, StoreTotals);
        } catch (const std::exception& failure) {
            CorvelCommon::LogException(ErrorSource::AM_ON_PAID_STARTUP, failure);
        }
    }
}

// Every report ends here, whether live or left over. It updates the history record, tells the
// services, then adds to the player's totals and statistics. Before Init there is no history, and
// the report is passed over entirely.
void MonetizationManager::ActuallySendOnPaid(const OnPaidData& onPaidData, bool onAppStart) {
    if (!_history) return;
    const Singletons& registry = Registry();
    RewardAdType reward = RewardAdType::NONE;
    // Without a matching record the services aren't told, but the totals and statistics below
    // still get the revenue.
    if (AdData* ad = _history->UpdateWithOnPaidData(onPaidData, onAppStart)) {
        reward = ad->rewardType;
        ad->storedOnpaid = onAppStart;
        // Set before TellServices, which sends the outcome of this record.
        if (onAppStart) ad->SetStatus(AdStatus::CHURN);
        // Guarded so that a failing service doesn't cost the player's totals their revenue.
        Guarded("revenue", [&] { TellServices(*ad, *_history); });
    }
    // An interstitial report in dollars with a value of 2500 raises _reU by 2500; a THEMES_REWARD
    // in euros has no total and is skipped.
    if (int64_t* total = RunningTotal(registry.GameManager->GameManagerData, onPaidData, reward))
        *total += onPaidData.Value;
    if (auto* statistics = registry.StatisticsManager.get()) {
        statistics->RecordAdWatched(GetSolitaireTypeToAttributeAdDataTo(onPaidData.AdType),
                                    GetPlayModeToAttributeAdDataTo(onPaidData.AdType), onPaidData.Value,
                                    onPaidData.AdType);
    }
}
