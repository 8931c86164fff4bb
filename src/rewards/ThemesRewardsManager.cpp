#include "rewards/ThemesRewardsManager.h"

#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "rewards/ThemesRewardsUIData.h"

std::shared_ptr<ThemesRewardsEndGameUiData> ThemesRewardsManager::GameWon() { return nullptr; }

ThemesRewardsUIData ThemesRewardsManager::GetLevelsRewardsUiData() const {
    return {.Items = {},
            .AllLevelsCompleted = false,
            .CurrentLevel = CurrentRewardNumber,
            .NumberOfWinsLeftToLevelUp = 0};
}

bool ThemesRewardsManager::ShouldShowRewardAfterNextWin() const { return false; }

void ThemesRewardsManager::LevelRewardClaimRequest(int, ThemesRewardClaimOrigin) {}

void ThemesRewardsManager::RewardClaimEarned() {}

void ThemesRewardsManager::RewardClaimNotEarned() {}

void ThemesRewardsManager::RewardLoadingAdPopupClosed() {
    Singletons::Instance()->MonetizationManager->RewardedAdLoadingWindowClosed();
}

void ThemesRewardsManager::WriteClaimOrSkipSnapshotData(bool) {}
