#include "rewards/ThemesRewardsManager.h"

#include "rewards/ThemesRewardsUIData.h"

std::shared_ptr<ThemesRewardsEndGameUiData> ThemesRewardsManager::GameWon() { return nullptr; }

ThemesRewardsUIData ThemesRewardsManager::GetLevelsRewardsUiData() const {
    return {.Items = {},
            .AllLevelsCompleted = false,
            .CurrentLevel = CurrentRewardNumber,
            .NumberOfWinsLeftToLevelUp = 0};
}

void ThemesRewardsManager::RewardLoadingAdPopupClosed() {}

void ThemesRewardsManager::WriteClaimOrSkipSnapshotData(bool) {}
