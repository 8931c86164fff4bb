#include "rewards/ThemesUiData.h"

#include "rewards/ThemesRewardsUIData.h"

void ThemesUiData::SetPreviewData(int cardFrontPreviewId, int cardBackPreviewId, int backgroundPreviewId,
                                  bool darkModePreview) {
    CardFrontPreviewId = cardFrontPreviewId;
    CardBackPreviewId = cardBackPreviewId;
    BackgroundPreviewId = backgroundPreviewId;
    DarkModePreview = darkModePreview;
}

void ThemesUiData::SetRewardUiData(const ThemesRewardsUIData& rewardsUIData) {
    NumberOfWinsLeftToLevelUp = rewardsUIData.NumberOfWinsLeftToLevelUp;
    AllRewardLevelsCompleted = rewardsUIData.AllLevelsCompleted;
    NextRewardLevel = rewardsUIData.CurrentLevel + 1;
    std::erase_if(ThemesItemsUiData, [](const ThemesItemUiData& item) {
        return item.ThemesItemSetup.ItemMode == ThemesItemMode::REWARD;
    });
    ThemesItemsUiData.insert(ThemesItemsUiData.end(), rewardsUIData.Items.begin(), rewardsUIData.Items.end());
}
