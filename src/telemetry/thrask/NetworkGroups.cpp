/*
 * Finds for an advertising network its block in the daily record and the usage counters to raise.
 * Two constant tables hold the answers: GROUPS gives a network its one group, SINGLE_NETWORKS adds
 * counters of its own for some. The place of a row in GROUPS is also the index of the block, which
 * the refresh of the daily record relies on to pair blocks with totals, so reordering the rows
 * would change what the record means.
 */
#include "telemetry/thrask/NetworkGroups.h"

#include "ads/AdNetwork.h"
#include "core/common/Lists.h"

namespace {

using enum AdNetwork;
using Usage = GameManagerSnapshotData;

// Pastes the name into six counter names, so TOTALS(Admob) starts with _interWatchedAdmobTotal.
// The values go by position and must keep the order of NetworkTotals.
#define TOTALS(name)                                                                          \
    NetworkTotals {                                                                           \
        &Usage::_interWatched##name##Total, &Usage::_interWatchedShort##name##Total,          \
            &Usage::_interWatchedMedium##name##Total, &Usage::_interWatchedLong##name##Total, \
            &Usage::_interRev##name##Total, &Usage::_interTime##name##Total                   \
    }

struct Row {
    NetworkTotals totals;
    std::vector<AdNetwork> networks;
};

// clang-format off
const Row GROUPS[] = {
    {TOTALS(Admob),      {ADMOB, ADMOB_WATERFALL}},
    {TOTALS(Applovin),   {APPLOVIN_BIDDING, APPLOVIN_WATERFALL}},
    {TOTALS(Unity),      {UNITY_WATERFALL, UNITY_BIDDING}},
    {TOTALS(Meta),       {META_BIDDING}},
    {TOTALS(Liftoff),    {LIFTOFF_BIDDING, LIFTOFF_WATERFALL}},
    {TOTALS(Mintegral),  {MINTEGRAL_BIDDING, MINTEGRAL_WATERFALL}},
    {TOTALS(IronSource), {IRONSOURCE_WATERFALL, IRONSOURCE_BIDDING, IRONSOURCE_MEDIATION}},
    {TOTALS(Inmobi),     {INMOBI_BIDDING, INMOBI_WATERFALL, INMOBI_EXCHANGE_BIDDING}},
    {TOTALS(Network1),   {HYPRMX_CUSTOM, OGURY_CUSTOM, YANDEX}},
    {TOTALS(Network2),   {PANGLE_BIDDING, PANGLE_WATERFALL}},
    {TOTALS(Network3),   {PUBMATIC_BIDDING, CHARTBOOST_WATERFALL, MOLOCO_BIDDING, PREMIUM_ADS, BID_MACHINE}},
    {TOTALS(Others),     {}},
};

// These counters run beside those of the group and must not be added to them: the same
// advertisement is in both.
const Row SINGLE_NETWORKS[] = {
    {TOTALS(Hyprmx),     {HYPRMX_CUSTOM}},
    {TOTALS(Ogury),      {OGURY_CUSTOM}},
    {TOTALS(Yandex),     {YANDEX}},
    {TOTALS(Pangle),     {PANGLE_BIDDING, PANGLE_WATERFALL}},
    {TOTALS(Pubmatic),   {PUBMATIC_BIDDING}},
    {TOTALS(Chartboost), {CHARTBOOST_WATERFALL}},
    {TOTALS(Moloco),     {MOLOCO_BIDDING}},
    {TOTALS(BidMachine), {BID_MACHINE}},
};
// clang-format on
#undef TOTALS

}  // namespace

// Twelve rows make 11 the highest result, which is also that of a network no row names.
size_t NetworkGroups::GroupOf(AdNetwork network) {
    size_t group = 0;
    // The last group takes all others.
    while (group + 1 < std::size(GROUPS) && !Contains(GROUPS[group].networks, network)) ++group;
    return group;
}

const NetworkTotals& NetworkGroups::TotalsOfGroup(size_t group) { return GROUPS[group].totals; }

// Never empty: META_BIDDING gets the totals of its group alone, MOLOCO_BIDDING those of Network3
// and of Moloco.
std::vector<NetworkTotals> NetworkGroups::TotalsOf(AdNetwork network) {
    std::vector<NetworkTotals> totals{TotalsOfGroup(GroupOf(network))};
    for (const Row& row : SINGLE_NETWORKS) {
        if (Contains(row.networks, network)) totals.push_back(row.totals);
    }
    return totals;
}
