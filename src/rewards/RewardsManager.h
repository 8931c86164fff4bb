// Hands out what a rewarded advertisement pays for.
#pragma once

#include "ads/RewardAdType.h"
#include "assist/MagicWandMode.h"
#include "rewards/ThemesRewardClaimOrigin.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class SolStoriesManager;
class ThemesRewardsManager;

class RewardsManager : public Component {
  public:
    RewardsManager();
    ~RewardsManager() override;
    void Woken() override;

    void CreateSolStoriesManager(bool wasSolStoriesIntroShown,
                                 bool upgradeToVersionWithNewCollectiblesStories);
    void LevelRewardClaimRequest(int level, ThemesRewardClaimOrigin claimOrigin);
    void AddMagicWandRequested(MagicWandMode magicWandMode);
    // The player has waited for an advertisement for some seconds.
    void LoadingRewardAdCountdownEnded(RewardAdType rewardAdType);

    // The player's level on the ladder of themes.
    int CurrentRewardNumber() const;
    bool ShouldShowThemesRewardAfterNextWin() const;

    std::unique_ptr<::ThemesRewardsManager> ThemesRewardsManager;

    RewardAdType LastRewardAdType = RewardAdType::NONE;
    int NumberOfWinsForRewardsLevels = 0;  // wins counted on the ladder of themes

  private:
    std::unique_ptr<SolStoriesManager> _solStories;
};
