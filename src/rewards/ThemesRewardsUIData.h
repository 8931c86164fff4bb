// The ladder of themes as the themes screen shows it.
#pragma once

#include "rewards/ThemesItemUiData.h"

struct ThemesRewardsUIData {
    std::vector<ThemesItemUiData> Items;  // in the order of their levels
    bool AllLevelsCompleted = false;
    int CurrentLevel = 0;
    int NumberOfWinsLeftToLevelUp = 0;
};
