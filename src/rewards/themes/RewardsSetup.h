// One level of the ladder of themes.
#pragma once

struct RewardsSetup {
    int RewardId;               // of a theme item
    int NumberOfWinsToLevelUp;  // from the level before
    int NumberOfCumulativeWinsToLevelUp;
};
