#include "rewards/themes/ThemesUiData.h"

#include "rewards/themes/ThemesRewardsUIData.h"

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
    std::ranges::copy(rewardsUIData.RewardsItemsUiData, std::back_inserter(ThemesItemsUiData));
}

ThemesItemUiData* ThemesUiData::Find(int itemId) {
    for (ThemesItemUiData& item : ThemesItemsUiData) {
        if (item.ThemesItemSetup.ItemId == itemId) return &item;
    }
    return nullptr;
}
