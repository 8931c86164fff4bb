#include "rewards/ThemesRewardsManager.h"

std::shared_ptr<ThemesRewardsEndGameUiData> ThemesRewardsManager::GameWon() { return nullptr; }
