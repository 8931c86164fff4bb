// One advertisement of the history.
#pragma once

#include "ads/AdType.h"
#include "ads/RewardAdType.h"

struct AdData {
    AdType adType{};
    RewardAdType rewardType{};
};
