// What the statistics screen says about one game type, in the current language.
#pragma once

#include "endgame/statistics/GameStatisticsAfter1_0_9.h"
#include "endgame/statistics/StatisticsUiData.h"

enum class StatisticKind {
    // Counts
    CUMULATIVE_HIGHEST,
    CUMULATIVE_LOWEST,
    PLAYED,
    WON,
    CURRENT_STREAK,
    LONGEST_STREAK,
    // Records
    HIGHEST_SCORE,
    FASTEST_TIME,
    FEWEST_MOVES,
    // The rest
    AVERAGE_SCORE,
    AVERAGE_TIME,
    AVERAGE_MOVES,
    TOTAL_SCORE,
    TOTAL_TIME,
    TOTAL_MOVES,
    WITHOUT_UNDO,
    STREAK_DATE,
    SCORE_DATE,
    TIME_DATE,
    MOVES_DATE,
};

struct StatisticLine {
    StatisticKind Kind;
    std::string Header, Value;
};

struct PerformanceLine {
    GamePerformance Game;
    int Place = 0;
    bool IsTie = false;  // shares the place of the line above
    bool IsGameJustPlayed = false;
};

namespace StatisticsLines {

// "All-Time", the days of this week, or today's date.
std::string Heading(StatisticsPeriod period);
std::vector<StatisticLine> OfPeriod(GameStatisticsAfter1_0_9 record, StatisticsPeriod period,
                                    bool isPortrait);
// The best or the latest games, whichever SHOWN asks for.
std::vector<PerformanceLine> OfGames(const GameStatisticsAfter1_0_9& record, const StatisticsUiData& shown);

}  // namespace StatisticsLines
