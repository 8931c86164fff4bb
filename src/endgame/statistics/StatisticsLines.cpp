#include "endgame/statistics/StatisticsLines.h"

#include "core/common/CorvelCommon.h"
#include "core/common/GameFamily.h"
#include "localization/CurrentLocalization.h"

std::string StatisticsLines::Heading(StatisticsPeriod period) {
    const BaseLocalization& texts = *CurrentLocalization();
    const DateTime today = CorvelCommon::DateTimeToday();
    if (period == StatisticsPeriod::ALL_TIME) return texts.AllTime;
    if (period == StatisticsPeriod::DAY) return texts.DateWithDayAndMonth(today);
    const DateTime monday = today.AddDays(-((today.DayOfWeek() + 6) % 7));
    return texts.DateRangeForWeekHeader(monday, monday.AddDays(6));
}

std::vector<StatisticLine> StatisticsLines::OfPeriod(GameStatisticsAfter1_0_9 record, StatisticsPeriod period,
                                                     bool isPortrait) {
    using enum StatisticKind;
    const BaseLocalization& texts = *CurrentLocalization();
    const PeriodFigures of = record.Figures(period);
    const auto number = [&](int value) { return texts.NumbersFormat(value); };
    const auto plain = [](int value) { return std::to_string(value); };
    const auto date = [&](int epoch) { return texts.ConvertEpochToDisplayableDate(epoch); };
    const auto ifAny = [&](auto value, auto format) {
        return value == 0 ? texts.NoStatisticsData : format(value);
    };
    const auto minutes = CorvelCommon::ConvertTimeFromSecondsToMMSS;
    const auto hours = CorvelCommon::ConvertTimeFromSecondsToHHMMDD;

    std::vector<StatisticLine> lines;
    const auto add = [&](std::initializer_list<StatisticLine> more) { lines.insert(lines.end(), more); };
    // clang-format off
    if (period == StatisticsPeriod::ALL_TIME && IsVegas(record._solitaireType)) {
        add({{CUMULATIVE_HIGHEST, texts.CumulativeHighestScore, plain(record._vegasHighestCumulativeScore)},
             {CUMULATIVE_LOWEST,  texts.CumulativeLowestScore,  plain(record._vegasLowestCumulativeScore)}});
    }
    add({{PLAYED,         texts.GamesPlayed,          number(of.Played)},
         {WON,            texts.GamesWon,             texts.TotalWinsPerentage(of.Played, of.Wins)},
         {CURRENT_STREAK, texts.CurrentWinningStreak, number(of.CurrentStreak)},
         {LONGEST_STREAK, texts.LongestWinningStreak, number(of.LongestStreak)},
         {HIGHEST_SCORE,  texts.HighestScore,         number(of.HighestScore)},
         {FASTEST_TIME,   texts.FastestTimeToWin,     ifAny(of.FastestTime, minutes)},
         {FEWEST_MOVES,   texts.FewestMovesToWin,     ifAny(of.FewestMoves, plain)},
         {AVERAGE_SCORE,  texts.AverageScoreToWin,    ifAny(of.AverageScore, number)},
         {AVERAGE_TIME,   texts.AverageTimeToWin,     ifAny(of.AverageTime, minutes)},
         {AVERAGE_MOVES,  texts.AverageMovestoWin,    ifAny(of.AverageMoves, number)}});
    if (period != StatisticsPeriod::ALL_TIME) {
        add({{TOTAL_SCORE,  texts.TotalScore,          number(of.Score)},
             {TOTAL_MOVES,  texts.TotalMoves,          number(of.Moves)},
             {WITHOUT_UNDO, texts.GamesWonWithoutUndo, number(of.WinsWithoutUndo)}});
        return lines;
    }
    add({{TOTAL_SCORE,  texts.LifetimeScore,       number(of.Score)},
         {TOTAL_TIME,   texts.LifetimePlayingTime, ifAny(of.Time, hours)},
         {TOTAL_MOVES,  texts.LifetimeMoves,       number(of.Moves)},
         {WITHOUT_UNDO, texts.GamesWonWithoutUndoStatsScreen(isPortrait), number(of.WinsWithoutUndo)},
         {STREAK_DATE,  texts.LongestStreakDate,   date(record._longestWinStreakDate)},
         {SCORE_DATE,   texts.HighestScoreDate,    date(record._highestscoreDate)},
         {TIME_DATE,    texts.FastestTimeDate,     date(record._fastestTimeToWinDate)},
         {MOVES_DATE,   texts.FewestMovesDate,     date(record._fewestMovesToWinDate)}});
    // clang-format on
    return lines;
}

std::vector<PerformanceLine> StatisticsLines::OfGames(const GameStatisticsAfter1_0_9& record,
                                                      const StatisticsUiData& shown) {
    using enum PlayerPerformanceType;
    const GamesPerformancesList* list = &record._lastGames;
    int GamePerformance::*sortedBy = nullptr;
    if (shown.PerformanceType == BEST_SCORE) list = &record._bestScores, sortedBy = &GamePerformance::Score;
    if (shown.PerformanceType == BEST_TIME) list = &record._bestTimes, sortedBy = &GamePerformance::Time;
    if (shown.PerformanceType == BEST_MOVES) list = &record._bestMoves, sortedBy = &GamePerformance::Moves;

    std::vector<PerformanceLine> lines;
    int place = 0;
    bool isLookingForGame = shown.IsFromEndGame;
    for (const GamePerformance& game : list->savedGamePerformance) {
        const bool isTie = sortedBy && !lines.empty() && lines.back().Game.*sortedBy == game.*sortedBy;
        const bool isJustPlayed = isLookingForGame && game.Score == shown.GameScore &&
                                  game.Time == shown.GameTime && game.Moves == shown.GameMoves;
        if (!isTie) ++place;
        if (isJustPlayed) isLookingForGame = false;
        lines.push_back({game, place, isTie, isJustPlayed});
    }
    return lines;
}
