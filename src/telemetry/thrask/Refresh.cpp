// Copies into the day's record what other rooms keep count of.
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/FocusOutPoint.h"
#include "telemetry/thrask/NetworkGroups.h"
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"
#include "telemetry/thrask/ThraskDailyStatisticsData.h"
#include "telemetry/thrask/ThraskManager.h"

using namespace reporting;

namespace {

using Record = ThraskDailyJsonDataV4;

// The values of o4; an orientation other than portrait counts as LANDSCAPE_LEFT.
constexpr int PORTRAIT = 1, LANDSCAPE_LEFT = 3;

// Sets the fields that make the record worth sending when they change. Changes to all other fields wait for
// the next send.
struct Watcher {
    template <class T>
    void operator()(T& field, const T& value) {
        // Compared before it is overwritten, and added with OR, so a later unchanged field can't
        // hide an earlier change.
        sawChange |= field != value;
        field = value;
    }
    bool sawChange = false;
};

// All fields but m21 go through the watcher, so a new total here makes the record worth sending,
// while a new configuration id alone doesn't.
void RefreshAdvertising(Record& record, Watcher& watch) {
    const GameManagerData& player = Player();
    const GameManagerSnapshotData& usage = Counters();
    watch(record.i1, player._reU);
    watch(record.i3, usage._numberOfInterstitialsWatched);
    watch(record.i4, usage._interWatchedShortTotal);
    watch(record.i5, usage._interWatchedMediumTotal);
    watch(record.i6, usage._interWatchedLongTotal);
    watch(record.i11, usage._numberOfInterstitialsOpportunities);
    watch(record.i13, usage._totalAdTime);
    // A block has the same index in the record as its group, and the totals are listed in the
    // order of the block's figures.
    for (size_t group = 0; group < record.networks.size(); ++group) {
        const NetworkTotals& totals = NetworkGroups::TotalsOfGroup(group);
        watch(record.networks[group].total,
              {usage.*totals.watched, usage.*totals.shortOnes, usage.*totals.mediumOnes,
               usage.*totals.longOnes, usage.*totals.revenue, usage.*totals.time});
    }
    watch(record.r1, player._rewardReU + player._themesRewardReU + player._magicRewardReU);
    watch(record.r3, usage._numberOfRewardWatched);
    watch(record.r5, usage._numberOfRewardOpportunities);
    watch(record.b1, player._banReU);
    watch(record.b3, usage._numberOfBannerWatched);
    watch(record.b5, usage._numberOfBannerOpportunities);
    // Adds up three fields set above, so it has to follow them.
    watch(record.m16, record.i1 + record.r1 + record.b1);
    record.m21 = player._monetizationConfigId;
}

void RefreshPlay(Record& record, Watcher& watch) {
    const StatisticsManager& statistics = *Registry().StatisticsManager;
    const ThraskDailyStatisticsData all = statistics.GetThraskDailyData();
    watch(record.m5, Player()._totalDealsSinceInstall);
    watch(record.m10, all.totalPlays);
    watch(record.m12, Registry().GameManager->NumberOfTotalWinsFromInstall() + Counters()._onboardingWon);
    // Play time keeps growing, so it is stored without the watcher; otherwise time alone would
    // call for a send.
    record.t3 = statistics.GetTotalPlayTimeSoFar().Total;

    const auto refresh = [&](ThraskModeGroup group, const ThraskModeBlock::Figures& figures) {
        // The time goes in first, so the comparison below finds it equal. If only the time has
        // gone from 300 to 360, nothing counts as changed; one more game played does.
        record.modes[group].total.time = figures.time;
        watch(record.modes[group].total, figures);
    };
    refresh(CLASSIC_GROUP, {all.totalClassicPlays, all.totalClassicWins, all.totalClassicTime,
                            all.totalClassicRev, all.totalClassicInterWatched});
    refresh(JOURNEY_GROUP, {all.totalJourneyPlays, all.totalJourneyWins, all.totalJourneyTime,
                            all.totalJourneyRev, all.totalJourneyInterWatched});
    refresh(MASTERS_WAY_GROUP, {all.totalMastersPlays, all.totalMastersWins, all.totalMastersTime,
                                all.totalMastersRev, all.totalMastersInterWatched});
    refresh(DAILY_CHALLENGE_GROUP,
            {all.totalDailyChallengePlays, all.totalDailyChallengeWins, all.totalDailyChallengeTime,
             all.totalDailyChallengeRev, all.totalDailyChallengeInterWatched});
    // An older build may have counted into the unused groups.
    for (size_t unused = CLASSIC_GROUP + 1; unused < JOURNEY_GROUP; ++unused) record.modes[unused].total = {};

    for (const SolitaireType type : AppData::ApplicationParameters->AllGames) {
        ThraskGameBlock* game = record.Game(type);
        if (!game) continue;
        watch(game->totalPlays, statistics.GetTotalPlaysBySolitaireTypeForThrask(type));
        watch(game->totalRevenue, statistics.GetTotalRevBySolitaireTypeForThrask(type));
    }
}

// Takes no watcher: a new background or card back is stored, but doesn't cause a send by itself.
void RefreshLooks(Record& record) {
    const OptionsManager& options = *Registry().OptionsManager;
    record.o1 = options.BackgroundId;
    record.o2 = options.CardFrontId;
    record.o3 = options.CardBackId;
    record.o4 = Device::Current().GetOrientation() == Orientation::PORTRAIT ? PORTRAIT : LANDSCAPE_LEFT;
}

// Losing the focus has already added the current stretch to the counters.
void RefreshOpenTime(Record& record, bool hasLostFocus) {
    const GameManager& manager = *Registry().GameManager;
    // With 500 seconds counted and 40 in the current stretch, both ways give 540: 500 + 40 while
    // the focus is held, 540 + 0 once it is lost.
    record.t1 = Counters()._totalOpenTime + (hasLostFocus ? 0 : manager.GetOpenTimeSinceFocusIn());
    // A sum above the length of a day is cut to it.
    record.t2 = std::min(Record::SECONDS_OF_A_DAY, Counters()._dailyOpenTimeForThrask +
                                                       (hasLostFocus ? 0 : manager.GetCurrentOpenTimeDay()));
}

}  // namespace

// Brings the current record up to date, if there is one. A new change id marks it for sending: at
// once when a new record is about to be created, and at the end if a watched field differs. The
// caller says whether the focus was lost, since that decides both the exit point and whether the
// current stretch of time is already counted.
void ThraskManager::UpdateDailyEvent(bool calledFromCreatingNewEvent, bool calledFromFocusOut) {
    Record* record = GetCurrentDailyEvent();
    if (!record) return;
    // A day that ends is sent once more in any case.
    if (calledFromCreatingNewEvent) UpdateCurrentDailyEventChangeId(*record);
    // Until the first game of this launch exists, closing a past day would lose the game that was left on the
    // table. The remote configuration can arrive that early.
    const bool isDayOver = calledFromCreatingNewEvent || record->m3 != Registry().GameManager->PlayerDay;
    if (isDayOver && !Registry().Game) return;
    Watcher watch;
    record->m7 = GetCountry();
    watch(record->m8, AppData::InternalVersionNumber);
    watch(record->m14, static_cast<int>(GetUserAdEligibilityEnum()));
    record->m18 = MediationNumber();
    // Losing the focus stores the exit point and the next refresh with focus resets it, so leaving
    // and coming back can both count as changes.
    watch(record->m19, static_cast<int>(calledFromFocusOut ? FocusOutPoint(LastInterstitialAdSource)
                                                           : ThraskFocusOutPoint::DIDNT_FOCUS_OUT));
    // After an update the two versions differ, and m20 keeps the value it had.
    if (Player()._origInternalVersionNumber == AppData::InternalVersionNumber)
        record->m20 = Counters()._onboardingSuggested ? 1 : 2;
    RefreshLooks(*record);
    RefreshAdvertising(*record, watch);
    RefreshOpenTime(*record, calledFromFocusOut);
    IncrementDailyPlayTime();
    RefreshPlay(*record, watch);
    // The looks and the open time never reach the watcher, so a change to them alone leaves the id
    // as it is.
    if (watch.sawChange) UpdateCurrentDailyEventChangeId(*record);
}
