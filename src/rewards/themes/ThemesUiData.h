// What the themes screen shows. One for the whole run.
#pragma once

#include "rewards/themes/ThemesItemUiData.h"

struct ThemesRewardsUIData;

struct ThemesUiData {
    void SetFocusedThemeType(ThemesItemType themeType) { FocusedThemeType = themeType; }
    void SetPreviewData(int cardFrontPreviewId, int cardBackPreviewId, int backgroundPreviewId,
                        bool darkModePreview);
    // The ladder's items take the place of those it had before.
    void SetRewardUiData(const ThemesRewardsUIData& rewardsUIData);
    // No two items share an id, whatever their types. Null when there is none.
    ThemesItemUiData* Find(int itemId);

    ThemesItemType FocusedThemeType{};
    std::vector<ThemesItemUiData> ThemesItemsUiData;  // of every tab
    bool AllRewardLevelsCompleted = false;
    int NextRewardLevel = 0;
    int NumberOfWinsLeftToLevelUp = 0;
    int CardFrontPreviewId = 0, CardBackPreviewId = 0, BackgroundPreviewId = 0;
    bool DarkModePreview = false;
};
