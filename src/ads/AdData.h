// One advertisement of the history.
#pragma once

#include "ads/RewardAdType.h"

enum class AdType : int { INTERSTITIAL = 0, REWARDED = 1, BANNER = 2 };

struct AdData {
    AdType adType{};
    RewardAdType rewardType{};
};
