// The twelve groups in which the daily record counts advertising networks, and their totals among the usage
// counters.
#pragma once

#include "core/conductor/GameManagerSnapshotData.h"

enum class AdNetwork : int;

// Six usage counters of one network or one group.
struct NetworkTotals {
    using Counter = int GameManagerSnapshotData::*;
    Counter watched, shortOnes, mediumOnes, longOnes;
    int64_t GameManagerSnapshotData::*revenue;
    Counter time;
};

class NetworkGroups {
  public:
    // The index of the network's group among the record's blocks.
    static size_t GroupOf(AdNetwork network);
    static const NetworkTotals& TotalsOfGroup(size_t group);
    // The totals of the network's group, and its own where it has some.
    static std::vector<NetworkTotals> TotalsOf(AdNetwork network);
};
