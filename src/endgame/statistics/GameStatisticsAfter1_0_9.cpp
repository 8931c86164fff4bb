#include "endgame/statistics/GameStatisticsAfter1_0_9.h"

#include "core/common/CorvelCommon.h"

void GameStatisticsAfter1_0_9::Initialize(SolitaireType solitaireType) {
    *this = {};
    _solitaireType = solitaireType;
    _intMasterFirstLevel = -1;
}

void GameStatisticsAfter1_0_9::ResetAllStatsData() {
    for (const auto period : {StatisticsPeriod::ALL_TIME, StatisticsPeriod::WEEK, StatisticsPeriod::DAY})
        ResetPeriod(period);
    _currentLosingStreak = _totalUndosInWonGames = 0;
    _longestWinStreakDate = _highestscoreDate = _fewestMovesToWinDate = _fastestTimeToWinDate = 0;
    _vegasCurrentCumulativeScore = _vegasHighestCumulativeScore = _vegasLowestCumulativeScore = 0;
    _lastGames = _bestScores = _bestMoves = _bestTimes = {};
    _statsResetTimeEpoch = CorvelCommon::CurrentEpochForUtc();
}

void GameStatisticsAfter1_0_9::ResetPeriod(StatisticsPeriod period) {
    const PeriodFigures of = Figures(period);
    of.Dealt = of.Played = of.Wins = of.WinsWithoutUndo = of.CurrentStreak = of.LongestStreak = 0;
    of.HighestScore = of.FastestTime = of.FewestMoves = 0;
    of.AverageScore = of.AverageMoves = {};
    of.Score = of.Moves = 0;
    of.AverageTime = of.Time = 0;
}

PeriodFigures GameStatisticsAfter1_0_9::Figures(StatisticsPeriod period) {
    // clang-format off
    if (period == StatisticsPeriod::DAY) {
        return {_dailyDealt, _dailyPlayed, _dailyWins, _dailyWinsWithoutUndo,
                _dailyCurrentWinningStreak, _dailyLongestWinningStreak,
                _dailyHighestScore, _dailyFastestTimeToWin, _dailyFewestMovesToWin,
                _dailyAverageScoreToWin, _dailyAverageMovesToWin, _dailyScore, _dailyMoves,
                _dailyAverageTimeToWin, _dailyTime};
    }
    if (period == StatisticsPeriod::WEEK) {
        return {_weeklyDealt, _weeklyPlayed, _weeklyWins, _weeklyWinsWithoutUndo,
                _weeklyCurrentWinningStreak, _weeklyLongestWinningStreak,
                _weeklyHighestScore, _weeklyFastestTimeToWin, _weeklyFewestMovesToWin,
                _weeklyAverageScoreToWin, _weeklyAverageMovesToWin, _weeklyScore, _weeklyMoves,
                _weeklyAverageTimeToWin, _weeklyTime};
    }
    return {_totalDealt, _totalPlayed, _totalWins, _totalWinsWithoutUndo,
            _currentWinningStreak, _longestWinningStreak,
            _highestScore, _fastestTimeToWin, _fewestMovesToWin,
            _averageScoreToWin, _averageMovesToWin, _totalScore, _totalMoves,
            _averageTimeToWin, _totalTime};
    // clang-format on
}
