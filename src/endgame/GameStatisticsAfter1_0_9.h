// The stored statistics of one game type.
#pragma once

#include "core/SolitaireType.h"

struct GameStatisticsAfter1_0_9 {
    SolitaireType _solitaireType{};
    int _totalEasyGames = 0;  // easy introduction deals dealt
    int _totalDealt = 0;
    int _intTotalPlayed = 0;
    int _vegasCurrentCumulativeScore = 0;
};
