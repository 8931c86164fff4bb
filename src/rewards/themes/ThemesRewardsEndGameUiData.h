// What a won game changed on the ladder of rewards.
#pragma once

#include "rewards/themes/ThemesItemUiData.h"

struct ThemesRewardsEndGameUiData {
    bool ShowRewardNumberOfWinsProgress = false;
    bool NewRewardUnlocked = false;
    int CurrentRewardNumber = -1;
    int NextRewardNumber = -1;
    int TotalNumberOfWinToLevelUp = 0;
    int CurrentNumberOfWinsForTheLevel = 0;
    std::shared_ptr<ThemesItemUiData> RewardUiData;  // null if there is no new reward
    bool RewardClaimInProcess = false;
};
