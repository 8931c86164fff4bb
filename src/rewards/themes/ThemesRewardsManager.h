// The ladder of themes that wins unlock. A level is locked until the counted wins reach it, and the player's
// to use once it is claimed.
#pragma once

#include "rewards/themes/RewardsSetup.h"
#include "runtime/Use.h"

struct ThemesItemUiData;
struct ThemesRewardsEndGameUiData;
struct ThemesRewardsUIData;
enum class ThemesRewardClaimOrigin : int;

class ThemesRewardsManager : public Referable {
  public:
    // Builds the edition's ladder, and finds the player's place on it from what is stored.
    ThemesRewardsManager();

    // --- Climbing

    // Counts the win, unless it was a journey's or the ladder is complete.
    std::shared_ptr<ThemesRewardsEndGameUiData> GameWon();
    bool ShouldShowRewardAfterNextWin() const;
    bool AreAllLevelsCompleted() const;
    // Returns 0 for a level that the ladder doesn't have.
    int GetNumberOfCumulativeWinsForLevel(int levelNumber) const;
    ThemesRewardsUIData GetLevelsRewardsUiData() const;

    // --- Claiming. One claim runs at a time; a new request replaces it.

    void LevelRewardClaimRequest(int claimedLevelNumber, ThemesRewardClaimOrigin claimOrigin);
    void RewardClaimEarned();
    void RewardClaimNotEarned();
    // The player is no longer waiting for an advertisement.
    void RewardLoadingAdPopupClosed();
    // Counts the reward just reached as claimed or as skipped.
    void WriteClaimOrSkipSnapshotData(bool isClaimed);
    // Reports when one of the first rewards is put to use soon after its claim.
    void ItemEquipped(int itemId) const;

    // --- For developers

    // Claims above the new level are forgotten.
    void Debug_SetNumberOfWinsAndRecalculateCurrentLevel(int numberOfWins);
    void Debug_ClaimAllUnlockedRewards();
    void Debug_PrintRewardsSetup() const;

    int CurrentRewardNumber = 0;  // the highest level reached
    int MaxRewardNumber = 0;
    // The item last offered at the end of a game in this run, claimed or not.
    int ThisSessionLatestClaimedRewardId = -1;

  private:
    void BuildLadder(std::span<const int> order, std::span<const int> wins);
    void UpdateCurrentLevel();
    int GetNumberOfWinsLeftToLevelUp(int levelNumber) const;
    ThemesItemUiData ItemOf(int levelNumber) const;
    void ReportLadderCompleted() const;

    bool IsClaimed(int levelNumber) const;
    void RecordLevelAsClaimed(int claimedLevelNumber);
    void SaveClaimedLevels() const;
    void ShowClaimInThemesScreen() const;
    void AllowAnotherClaimInPopup() const;

    std::vector<int> _claimedRewardsNumbers;  // levels, in the order of their claims
    int _claimedRewardNumber = 0;             // of the claim under way
    ThemesRewardClaimOrigin _claimOrigin{};
    std::map<int, RewardsSetup> _rewardsSetup;  // by level, from 1
};
