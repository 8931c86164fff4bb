// The stored statistics of one game type. Its fields are listed in StatisticsFields.inc.
#pragma once

#include "endgame/statistics/GamePerformance.h"
#include "endgame/statistics/Mean.h"
#include "endgame/statistics/PointSum.h"
#include "storage/Epoch.h"

enum class SolitaireType : int;

// The periods, the longest first.
enum class StatisticsPeriod { ALL_TIME, WEEK, DAY };

// The fields that a record has once for each period.
struct PeriodFigures {
    int &Dealt, &Played, &Wins, &WinsWithoutUndo, &CurrentStreak, &LongestStreak;
    int &HighestScore, &FastestTime, &FewestMoves;
    Mean &AverageScore, &AverageMoves;
    PointSum& Score;
    int& Moves;
    float &AverageTime, &Time;
};

struct GameStatisticsAfter1_0_9 {
    // The record of a type that was never played.
    void Initialize(SolitaireType solitaireType);
    // Clears what the player sees; the counters for reports stay.
    void ResetAllStatsData();
    void ResetPeriod(StatisticsPeriod period);

    PeriodFigures Figures(StatisticsPeriod period);

#define FIELD(type, name) type name{};
#define MEAN(name) Mean name{};
#include "endgame/statistics/StatisticsFields.inc"
#undef FIELD
#undef MEAN

    template <class V>
    void Fields(V&& visit) {
#define FIELD(type, name) visit(#name, name);
#define MEAN(name)            \
    visit(#name, name.whole); \
    visit(#name "Fraction", name.fraction);
#include "endgame/statistics/StatisticsFields.inc"
#undef FIELD
#undef MEAN
    }
};
