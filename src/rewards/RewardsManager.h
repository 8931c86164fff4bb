// Hands out what a rewarded advertisement pays for, and owns the two models of rewards. A player who can't be
// served an ad, as in a game without advertising, gets each reward within the call that asks for it.
#pragma once

#include "ads/RewardAdType.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class SolStoriesManager;
class ThemesRewardsManager;
enum class MagicWandMode : int;
enum class ThemesRewardClaimOrigin : int;

class RewardsManager : public Component {
  public:
    RewardsManager();
    ~RewardsManager() override;
    void Woken() override;

    // --- The models. Each call replaces the model with a new one, made from what is stored.

    void CreateThemesRewardsManager();
    void CreateSolStoriesManager(bool wasSolStoriesIntroShown,
                                 bool upgradeToVersionWithNewCollectiblesStories);
    void Debug_ReloadSolStories(bool storiesIntroShown) { CreateSolStoriesManager(storiesIntroShown, false); }
    void SolStoriesIntroductionWasShown();

    // The player's level on the ladder of themes.
    int CurrentRewardNumber() const;
    int NumberOfWinsForRewardsLevels() const;
    bool ShouldShowThemesRewardAfterNextWin() const;
    // Whether the next win will offer something to watch an ad for.
    bool ShouldPreloadRewardAd() const;

    // --- What the player asks for. A request is ignored until the reward of the previous ad has been granted
    // or refused.

    void AddSolStoriesCardToAlbumRequested();
    void LevelRewardClaimRequest(int claimedLevelNumber, ThemesRewardClaimOrigin claimOrigin);
    void AddMagicWandRequested(MagicWandMode magicWandMode);
    // The player has waited for an advertisement for some seconds.
    void LoadingRewardAdCountdownEnded(RewardAdType rewardAdType);

    // --- What advertising reports. An earned reward is granted only half a second after the ad has closed.

    void RewardedAdBeforeStart();
    void RewardEarned(RewardAdType rewardAdType);
    void RewardAdClosed(RewardAdType rewardAdType);
    void RewardAdCheckCompletion(RewardAdType rewardAdType);

    // --- Granting and refusing, without the counters

    void SolStoriesAdRewardEarned();
    void ThemesRewardAdRewardEarned();
    void ThemesRewardNotEarned();
    void MagicWandRewardEarned();
    void MagicWandRewardNotEarned();

    std::unique_ptr<::ThemesRewardsManager> ThemesRewardsManager;
    RewardAdType LastRewardAdType = RewardAdType::NONE;

  private:
    // False while an ad is under way.
    bool BeginRequest(RewardAdType rewardAdType);
    Routine CheckCompletionSoon(RewardAdType rewardAdType);
    void Grant(RewardAdType rewardAdType);
    void Refuse(RewardAdType rewardAdType);

    std::unique_ptr<SolStoriesManager> _solStoriesManager;
    bool _isAdUnderWay = false;  // from its start until it is granted or refused
    RewardAdType _earned = RewardAdType::NONE;
    RewardAdType _refused = RewardAdType::NONE;
    int _rewardAdStartTime = 0;  // UTC epoch seconds
    Running _completionCheck;
};
