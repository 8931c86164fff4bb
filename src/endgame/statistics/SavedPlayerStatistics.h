// The statistics and achievements as they are stored.
#pragma once

#include "endgame/achievements/Achievements.h"
#include "endgame/statistics/GameStatisticsAfter1_0_9.h"
#include "runtime/Standard.h"

struct SavedPlayerStatistics {
    std::vector<GameStatisticsAfter1_0_9> GamesStatistics;
    ::Achievements Achievements;

    template <class V>
    void Fields(V&& visit) {
        visit("_gamesStatistics", GamesStatistics);
        visit("_achivements", Achievements);  // spelled this way in every stored text
    }
};
