// The ladder of themes that wins unlock.
#pragma once

#include "rewards/ThemesRewardClaimOrigin.h"
#include "runtime/Use.h"

struct ThemesRewardsEndGameUiData;
struct ThemesRewardsUIData;

class ThemesRewardsManager : public Referable {
  public:
    std::shared_ptr<ThemesRewardsEndGameUiData> GameWon();
    ThemesRewardsUIData GetLevelsRewardsUiData() const;
    // Counts the present reward as claimed or as skipped.
    void WriteClaimOrSkipSnapshotData(bool isClaimed);
    bool ShouldShowRewardAfterNextWin() const;
    void LevelRewardClaimRequest(int claimedLevelNumber, ThemesRewardClaimOrigin claimOrigin);
    void RewardClaimEarned();
    void RewardClaimNotEarned();
    // The player no longer waits for an advertisement.
    void RewardLoadingAdPopupClosed();

    int CurrentRewardNumber = 0;
    int ThisSessionLatestClaimedRewardId = -1;
};
