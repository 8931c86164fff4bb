// The stored record of the player and the application.
#pragma once

#include "runtime/Standard.h"

struct GameManagerData {
    int _playerId = 0;  // the moment of the installation, epoch seconds
    std::string _playerName;
    std::string _cachedRegion;
    int _totalDealsSinceInstall = 0;
    int _dailyChallengeWinsForRank = 0;  // games won since the installation
};
