// The ladder of themes as the themes screen shows it.
#pragma once

#include "rewards/themes/ThemesItemUiData.h"

struct ThemesRewardsUIData {
    std::vector<ThemesItemUiData> RewardsItemsUiData;  // in the order of their levels
    bool AllLevelsCompleted = false;
    int CurrentLevel = 0;
    int NumberOfWinsLeftToLevelUp = 0;
};
