#include "modes/LeaderboardManager.h"

#include "core/Singletons.h"

LeaderboardManager::LeaderboardManager() { Singletons::Instance()->LeaderboardManager = this; }

bool LeaderboardManager::IsPerformanceHasChanceEnteringLeaderboard(int, SolitaireType) const { return false; }

void LeaderboardManager::DisplayLeaderboard() {}
