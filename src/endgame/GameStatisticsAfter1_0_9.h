// The stored statistics of one game type.
#pragma once

#include "core/SolitaireType.h"

struct GameStatisticsAfter1_0_9 {
    SolitaireType _solitaireType{};
    int _totalEasyGames = 0;  // easy introduction deals dealt
    int _totalDealt = 0;
    int _intTotalPlayed = 0;
    int _vegasCurrentCumulativeScore = 0;

    // Hands the visitor each field's name together with a reference to it, so a visitor can read
    // or change the value. A new field needs a line here, or visitors won't see it.
    template <class V>
    void Fields(V&& visit) {
        visit("_solitaireType", _solitaireType);
        visit("_totalEasyGames", _totalEasyGames);
        visit("_totalDealt", _totalDealt);
        visit("_intTotalPlayed", _intTotalPlayed);
        visit("_vegasCurrentCumulativeScore", _vegasCurrentCumulativeScore);
    }
};
