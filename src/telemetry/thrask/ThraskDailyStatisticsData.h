// Everything played so far, for each way of playing. Times in seconds, revenue in millionths of the currency.
#pragma once

#include <cstdint>

struct ThraskDailyStatisticsData {
    int totalPlays = 0;

    int totalClassicPlays = 0;
    int totalClassicWins = 0;
    int totalClassicTime = 0;
    int64_t totalClassicRev = 0;
    int totalClassicInterWatched = 0;

    int totalJourneyPlays = 0;
    int totalJourneyWins = 0;
    int totalJourneyTime = 0;
    int64_t totalJourneyRev = 0;
    int totalJourneyInterWatched = 0;

    int totalMastersPlays = 0;
    int totalMastersWins = 0;
    int totalMastersTime = 0;
    int64_t totalMastersRev = 0;
    int totalMastersInterWatched = 0;

    int totalDailyChallengePlays = 0;
    int totalDailyChallengeWins = 0;
    int totalDailyChallengeTime = 0;
    int64_t totalDailyChallengeRev = 0;
    int totalDailyChallengeInterWatched = 0;
};
