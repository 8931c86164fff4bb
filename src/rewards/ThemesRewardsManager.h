// The ladder of themes that wins unlock.
#pragma once

#include "runtime/Use.h"

struct ThemesRewardsEndGameUiData;
struct ThemesRewardsUIData;

class ThemesRewardsManager : public Referable {
  public:
    std::shared_ptr<ThemesRewardsEndGameUiData> GameWon();
    ThemesRewardsUIData GetLevelsRewardsUiData() const;
    // Counts the present reward as claimed or as skipped.
    void WriteClaimOrSkipSnapshotData(bool isClaimed);
    // The player no longer waits for an advertisement.
    void RewardLoadingAdPopupClosed();

    int CurrentRewardNumber = 0;
};
