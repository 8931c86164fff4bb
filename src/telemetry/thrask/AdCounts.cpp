// Counts advertisements into the day's record and into the totals of their networks.
#include "ads/AdType.h"
#include "ads/MonetizationManager.h"
#include "ads/NoAdReason.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/NetworkGroups.h"
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"
#include "telemetry/thrask/ThraskManager.h"

using namespace reporting;

namespace {

using Record = ThraskDailyJsonDataV4;

constexpr int64_t MAX_REVENUE_PER_AD = 3'000'000;
constexpr int AD_LENGTH_CONSIDERED_SHORT_IN_SECONDS = 13;
constexpr int AD_LENGTH_CONSIDERED_MEDIUM_IN_SECONDS = 18;

// Returns the counter itself, so that the caller can raise it in place. Both network reasons share
// i21, and a reason without a case of its own falls to i22.
int& MissedFor(NoAdReason reason, Record& record) {
    switch (reason) {
        case NoAdReason::GDPR_CONSENT_NOT_OBTAINED:
            return record.i16;
        case NoAdReason::SDK_NOT_INITIALIZED:
            return record.i17;
        case NoAdReason::NOT_LOADED_YET:
            return record.i18;
        case NoAdReason::NO_FILL:
            return record.i19;
        case NoAdReason::ECPM_FLOOR:
            return record.i20;
        case NoAdReason::NO_INTERNET:
        case NoAdReason::NETWORK_EXCEPTION:
            return record.i21;
        default:
            return record.i22;
    }
}

// Raises exactly one of the three counters. Both limits are inclusive: 13 seconds are short, 14 to
// 18 medium, 19 long.
void CountByLength(int seconds, int& shortOnes, int& mediumOnes, int& longOnes) {
    if (seconds <= AD_LENGTH_CONSIDERED_SHORT_IN_SECONDS)
        ++shortOnes;
    else if (seconds <= AD_LENGTH_CONSIDERED_MEDIUM_IN_SECONDS)
        ++mediumOnes;
    else
        ++longOnes;
}

// A network that no group names lands in the last block, so there is always one to count in.
ThraskNetworkBlock::Figures& NetworkToday(Record& record, AdNetwork network) {
    return record.networks[NetworkGroups::GroupOf(network)].today;
}

// Unlike its games, the onboarding's advertisements don't count towards any way of playing.
ThraskModeBlock::Figures* ModeToday(Record& record, PlayMode playMode) {
    // Null means that there is no mode to count for, which the callers have to test.
    return playMode == PlayMode::ONBOARDING ? nullptr : record.Today(playMode);
}

// m17 takes all revenue passed here, the mode and the game only where the record has a place for
// them. The figures of the modes can therefore add up to less than m17.
void UpdateRevenueDataForGameAndMode(SolitaireType solitaireType, PlayMode playMode, Record& record,
                                     int64_t revenue) {
    record.m17 += revenue;
    if (auto* mode = ModeToday(record, playMode)) mode->revenue += revenue;
    if (auto* game = record.Game(solitaireType)) game->revenueToday += revenue;
}

// Asks the advertising manager for the game and the mode by type of advertisement, so an
// interstitial and a banner can be credited to different play.
void BookRevenue(AdType adType, Record& record, int64_t revenue) {
    MonetizationManager& advertising = *Registry().MonetizationManager;
    UpdateRevenueDataForGameAndMode(advertising.GetSolitaireTypeToAttributeAdDataTo(adType),
                                    advertising.GetPlayModeToAttributeAdDataTo(adType), record, revenue);
}

}  // namespace

// --- Interstitials

void ThraskManager::IncrementInterstitialOpportunity() {
    Count([](Record& record) { ++record.i12; });
}

void ThraskManager::SetInterstitialNoAdReason(NoAdReason reason) {
    Count([&](Record& record) { ++MissedFor(reason, record); });
}

void ThraskManager::IncrementInterstitialWacthed(AdNetwork adSource) {
    ++Counters()._numberOfInterstitialsWatched;
    Count([&](Record& record) {
        // UpdateDailyEvent later hands this to FocusOutPoint, to tell during whose advertisement
        // the player left.
        LastInterstitialAdSource = adSource;
        ++record.i7;
        ++NetworkToday(record, adSource).watched;
        // Some networks have two sets of totals: an advertisement of YANDEX raises those of
        // Network1 and of Yandex, one of ADMOB only those of Admob.
        for (const NetworkTotals& totals : NetworkGroups::TotalsOf(adSource)) ++(Counters().*totals.watched);
        const PlayMode playMode =
            Registry().MonetizationManager->GetPlayModeToAttributeAdDataTo(AdType::INTERSTITIAL);
        if (auto* mode = ModeToday(record, playMode)) ++mode->interstitials;
    });
}

void ThraskManager::InterstitialFailedToShow() {
    Count([](Record& record) { --record.i7; });
}

// Books one length for the day, for the running totals, and for the network in both. With 15
// seconds from OGURY_CUSTOM, i14 grows by 15, i9 and _interWatchedMediumTotal by 1, and the
// Network1 and Ogury totals both get the 15 seconds and one medium advertisement.
void ThraskManager::IncrementInterstitialDailyAdTime(int seconds, AdNetwork adSource) {
    Count([&](Record& record) {
        GameManagerSnapshotData& usage = Counters();
        // i15 keeps the longest of the day, i14 the sum.
        record.i15 = std::max(record.i15, seconds);
        record.i14 += seconds;
        CountByLength(seconds, record.i8, record.i9, record.i10);
        CountByLength(seconds, usage._interWatchedShortTotal, usage._interWatchedMediumTotal,
                      usage._interWatchedLongTotal);
        ThraskNetworkBlock::Figures& today = NetworkToday(record, adSource);
        today.time += seconds;
        CountByLength(seconds, today.shortOnes, today.mediumOnes, today.longOnes);
        for (const NetworkTotals& totals : NetworkGroups::TotalsOf(adSource)) {
            usage.*totals.time += seconds;
            CountByLength(seconds, usage.*totals.shortOnes, usage.*totals.mediumOnes, usage.*totals.longOnes);
        }
    });
}

void ThraskManager::UpdateInterstitialAdData(int64_t revenue, AdNetwork adSource) {
    // Clamped once, before any booking, so that day, network, mode and game all get the same
    // amount. A negative revenue counts as 0, and 3,500,000 as 3,000,000.
    const int64_t counted = std::clamp<int64_t>(revenue, 0, MAX_REVENUE_PER_AD);
    Count([&](Record& record) {
        record.i2 += counted;
        NetworkToday(record, adSource).revenue += counted;
        for (const NetworkTotals& totals : NetworkGroups::TotalsOf(adSource))
            Counters().*totals.revenue += counted;
        BookRevenue(AdType::INTERSTITIAL, record, counted);
        record.i16 = 0;
    });
}

// --- Rewarded advertisements

void ThraskManager::IncrementRewardedAdOpportunity() {
    Count([](Record& record) { ++record.r6; });
}

void ThraskManager::IncrementRewardedWacthed() {
    Count([](Record& record) { ++record.r4; });
}

// Takes back what IncrementRewardedWacthed added, so it belongs after that call for the same
// advertisement.
void ThraskManager::RewardedFailedToShow() {
    Count([](Record& record) { --record.r4; });
}

void ThraskManager::UpdateRewardedAdData(int64_t revenue) {
    Count([&](Record& record) {
        record.r2 += revenue;
        BookRevenue(AdType::REWARDED, record, revenue);
    });
}

// --- Banners

void ThraskManager::IncrementBannerOpportunity() {
    Count([](Record& record) { ++record.b6; });
}

// A banner is counted together with its revenue, so a report of 0 still raises b4.
void ThraskManager::UpdateBannerAdData(int64_t revenue) {
    Count([&](Record& record) {
        record.b2 += revenue;
        ++record.b4;
        BookRevenue(AdType::BANNER, record, revenue);
    });
}
