#include "rewards/RewardsManager.h"

#include "core/Singletons.h"
#include "rewards/SolStoriesManager.h"
#include "rewards/ThemesRewardsManager.h"

RewardsManager::RewardsManager() = default;
RewardsManager::~RewardsManager() = default;

void RewardsManager::Woken() {
    Singletons::Instance()->RewardsManager = this;
    ThemesRewardsManager = std::make_unique<::ThemesRewardsManager>();
}

void RewardsManager::CreateSolStoriesManager(bool, bool) {
    _solStories = std::make_unique<SolStoriesManager>();
}

int RewardsManager::CurrentRewardNumber() const {
    return ThemesRewardsManager ? ThemesRewardsManager->CurrentRewardNumber : 0;
}

void RewardsManager::AddMagicWandRequested(MagicWandMode) {}

bool RewardsManager::ShouldShowThemesRewardAfterNextWin() const { return false; }

void RewardsManager::LoadingRewardAdCountdownEnded(RewardAdType) {}

void RewardsManager::LevelRewardClaimRequest(int, ThemesRewardClaimOrigin) {}
