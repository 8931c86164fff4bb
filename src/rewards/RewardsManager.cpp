#include "rewards/RewardsManager.h"

#include "core/Singletons.h"

void RewardsManager::Woken() { Singletons::Instance()->RewardsManager = this; }

void RewardsManager::CreateSolStoriesManager(bool, bool) {}

void RewardsManager::AddMagicWandRequested(MagicWandMode) {}
