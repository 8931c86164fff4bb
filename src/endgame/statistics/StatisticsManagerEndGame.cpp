// How an ended game is recorded.
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/GameFamily.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/PlayGroups.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/CurrentScreen.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

namespace {

// This caps four lists of a record: the latest games and the best scores, times and moves. As
// LIST_LENGTH it is also Rank's answer for a value that is not in the list, since no real place
// can reach it.
constexpr int NUMBER_OF_PERFORMANCE_RECORDS_TO_KEEP = 50;

using Record = GameStatisticsAfter1_0_9;
using enum EndGameNotificationType;

// Inclusive: a loss after exactly 8 seconds still counts as given up early.
constexpr int SECOND_TO_CONSDIER_GAVE_UP_EARLY = 8;
constexpr int ONE_MINUTE = 60;
constexpr size_t LIST_LENGTH = NUMBER_OF_PERFORMANCE_RECORDS_TO_KEEP;
// Places are counted from 0, so places 0, 1 and 2 are on the podium.
constexpr size_t PODIUM_PLACES = 3;

// The faster the game, the more each further second saved is worth.
struct TimeBonusBand {
    // The length of the band as a share of the game type's time threshold. The four shares add up
    // to 1, so together the bands span the threshold.
    float shareOfThreshold;
    int pointsPerSecond;
};
constexpr TimeBonusBand TIME_BONUS_BANDS[] = {{0.5f, 1}, {0.25f, 3}, {0.15f, 6}, {0.1f, 10}};
constexpr int MOVES_BONUS_FACTOR = 3;

// The periods, the longest first: a record is announced for the longest period in which it is one.
struct Period {
    StatisticsPeriod period;
    EndGameNotificationType highestScore, fewestMoves, fastestTime;
};
// RecordWin depends on this order, because it keeps the first news that it finds. With the day in
// front, an all-time record would be announced as a daily one.
constexpr Period PERIODS[] = {
    {StatisticsPeriod::ALL_TIME, ALLTIME_HIGHEST_SCORE, ALLTIME_FEWEST_MOVES, ALLTIME_FASTEST_TIME},
    {StatisticsPeriod::WEEK, WEEKLY_HIGHEST_SCORE, WEEKLY_FEWEST_MOVES, WEEKLY_FASTEST_TIME},
    {StatisticsPeriod::DAY, DAILY_HIGHEST_SCORE, DAILY_FEWEST_MOVES, DAILY_FASTEST_TIME},
};

// Both return whether VALUE has replaced the kept one.
bool Raise(int& highest, int value) {
    // An equal value is no new record, so repeating the best is not announced again.
    if (value <= highest) return false;
    highest = value;
    return true;
}

bool Lower(int& lowestOrUnset, int value) {
    // Zero means that nothing is kept yet, so the first value is taken whatever it is. From 0, a
    // value of 120 is stored, then 130 is refused and 110 replaces it.
    if (lowestOrUnset != 0 && value >= lowestOrUnset) return false;
    lowestOrUnset = value;
    return true;
}

bool IsOnboarding(const GameStartupData& game) { return game.PlayMode == PlayMode::ONBOARDING; }

// A game that is dealt again, or given up for a saved one, doesn't count as dealt or lost.
bool IsCounted(const GameStartupData* next) { return !next || (!next->IsRestart() && !next->IsLoad); }

// The onboarding, and a first game given up for it, stay out of the records.
void CountOnboarding(bool isOnboardingGame, const InGameStatistics& game) {
    GameManagerSnapshotData& counters = Registry().GameManager->GameManagerSnapshotData;
    // The flag stays a single yes however many chapters are played, while their seconds add up.
    // The reports therefore see one game with the time of them all.
    if (game.WasGamePlayed) {
        counters._firstPartialGameOrOnboardingPlayed = true;
        counters._firstPartialGameOrOnboardingPlayTime += game.Timer;
    }
    if (isOnboardingGame) {
        counters._onboardingTime += game.Timer;
        counters._numberOnboardingChaptersPlayed += game.WasGamePlayed;
    }
}

// Clears what GetThraskDailyData would otherwise add as one classic game. The onboarding time and
// the number of chapters are left alone.
void ForgetOnboardingPlay() {
    GameManagerSnapshotData& counters = Registry().GameManager->GameManagerSnapshotData;
    counters._firstPartialGameOrOnboardingPlayed = counters._onboardingWon = false;
    counters._firstPartialGameOrOnboardingPlayTime = 0;
}

// Runs just for counted games. A deal that was left without a move still raises Dealt, and in
// Vegas its score still goes into the cumulative one.
void CountGame(Record& record, const InGameStatistics& game) {
    for (const Period& period : PERIODS) {
        // The figures are const and yet are counted up: their members refer to fields of the
        // record, so changing them changes the record itself.
        const PeriodFigures figures = record.Figures(period.period);
        ++figures.Dealt;
        figures.Played += game.WasGamePlayed;
        figures.Moves += game.Moves;
        figures.Time += static_cast<float>(game.Timer);
    }
    if (!IsVegas(record._solitaireType)) return;
    // The score may be negative, so the cumulative score moves both ways: 20 followed by a game of
    // -30 gives -10, which may be a new lowest.
    record._vegasCurrentCumulativeScore += game.Score;
    const int cumulative = record._vegasCurrentCumulativeScore;
    record._intVegasPositiveGames += game.Score > 0;
    Raise(record._vegasHighestCumulativeScore, cumulative);
    Raise(record._intVegasHighestScore, cumulative);
    record._vegasLowestCumulativeScore = std::min(record._vegasLowestCumulativeScore, cumulative);
    record._intVegasLowestScore = std::min(record._intVegasLowestScore, cumulative);
}

// Unlike CountGame, this also runs when the next game is a restart or a loaded one, so the totals
// for reports can be higher than the figures of the periods.
void CountForReports(Record& record, const GameStartupData& gameData, const InGameStatistics& game,
                     bool wasGameWon) {
    // Not the timer of the game: after loading from the manual slot, the seconds before the save
    // were already played once and must not be added again. The ended game must still be the
    // registry's game at this point, because the time is read from there.
    const int seconds = StatisticsManager::GetCurrentPlayTime();
    const UiManager* screen = CurrentScreen();
    ++record._intTotalDealt;
    record._intTotalPlayed += game.WasGamePlayed;
    // This asks whether the ended game was itself a restart. Whether it is about to be restarted
    // is what IsCounted looks at.
    record._intTotalRestarted += gameData.IsRestart();
    record._intTotalTime += seconds;
    // Without a screen the seconds go into the total alone, and GetTotalPlayTimeSoFar then reports
    // them as landscape.
    if (screen && screen->IsPortraitOrientation()) record._intTotalPortraitTime += seconds;
    record._intTotalHints += game.Hints;
    record._intTotalUndos += game.Undos;
    record._intGamesWithHints += game.Hints > 0;
    record._intGamesWithUndos += game.Undos > 0;
    if (wasGameWon) {
        ++record._intTotalWins;
        record._intTotalWinTime += seconds;
    }

    // A group holds pointers to members, which select the fields of the record for this way of
    // playing. It can be null, and then the totals above are all that is counted.
    const PlayGroup* group = PlayGroups::OfGame(gameData.SolitaireType, gameData.PlayMode);
    if (group && game.WasGamePlayed) {
        ++(record.*group->Plays);
        record.*group->Time += seconds;
    }
    if (group && wasGameWon) {
        ++(record.*group->Wins);
        // Not all groups have a field for the time of wins.
        if (group->WinTime) record.*group->WinTime += seconds;
    }
}

// Sorts a game of less than a minute into one of three counters; a longer one changes none of
// them.
void CountQuickEnd(Record& record, int seconds, bool wasGameWon, bool isOtherTypeNext) {
    if (seconds >= ONE_MINUTE) return;
    // A win after 59 seconds is a quick win. A loss after 8 seconds is given up early, but becomes
    // a quick loss if the player moves on to another type. A loss after 9 seconds is a quick loss
    // in either case.
    if (wasGameWon)
        ++record._int1MinWins;
    else if (seconds <= SECOND_TO_CONSDIER_GAVE_UP_EARLY && !isOtherTypeNext)
        ++record._intTimesGaveUpEarly;
    else
        ++record._int1MinLoses;
}

// Enters a win into a list of the best, behind its equals. Returns the first place that has the game's value,
// or LIST_LENGTH for none.
template <class Order>
size_t Rank(GamesPerformancesList& best, const GamePerformance& game, int GamePerformance::*value,
            Order order) {
    auto& list = best.savedGamePerformance;
    // Lost and restarted games leave the list as it is; the search below still runs for them.
    if (game.GameEndType == GameEndType::WON) {
        list.push_back(game);
        // The new game was appended last and the sort is stable, so it ends up behind games of
        // equal value. Cutting comes after sorting so that the worst entry drops out, which may be
        // the new game itself.
        std::ranges::stable_sort(list, order, value);
        if (list.size() > LIST_LENGTH) list.resize(LIST_LENGTH);
    }
    // The search is for the value, not for the game. With scores 900, 700, 700 and a new 700 the
    // result is 1, the place of the oldest equal.
    const auto found = std::ranges::find(list, game.*value, value);
    return found == list.end() ? LIST_LENGTH : static_cast<size_t>(found - list.begin());
}

// Returns the tab of the statistics screen in which the game stands out.
PlayerPerformanceType RecordGamePerformance(Record& record, const GamePerformance& game) {
    auto& latest = record._lastGames.savedGamePerformance;
    // Newest first, so the cut below removes the oldest game.
    latest.insert(latest.begin(), game);
    if (latest.size() > LIST_LENGTH) latest.resize(LIST_LENGTH);

    // Scores are sorted downwards, times and moves upwards, so place 0 is the best in all three
    // and the places can be compared.
    const size_t byScore = Rank(record._bestScores, game, &GamePerformance::Score, std::greater<>());
    const size_t byTime = Rank(record._bestTimes, game, &GamePerformance::Time, std::less<>());
    const size_t byMoves = Rank(record._bestMoves, game, &GamePerformance::Moves, std::less<>());
    const size_t best = std::min({byScore, byTime, byMoves});
    if (best >= PODIUM_PLACES) return PlayerPerformanceType::ALL_TIME_STATS;
    // Equal places are settled in the order score, time, moves. Places 2, 0 and 0 therefore open
    // the tab of the best times.
    if (best == byScore) return PlayerPerformanceType::BEST_SCORE;
    return best == byTime ? PlayerPerformanceType::BEST_TIME : PlayerPerformanceType::BEST_MOVES;
}

}  // namespace

// Has to agree with RecordEndGameStatistics, which returns early for onboarding and journeys, and
// with RecordLose, which leaves the streak alone when the game isn't counted.
bool StatisticsManager::DoesGivingUpBreakStreak(const GameStartupData& gameData,
                                                const GameStartupData& nextGameData) {
    return !IsOnboarding(gameData) && !IsOnboarding(nextGameData) && gameData.PlayMode != PlayMode::JOURNEY &&
           IsCounted(&nextGameData);
}

std::shared_ptr<EndGameStatsData> StatisticsManager::RecordEndGameStatistics(
    GameStartupDataPtr gameStartupData, GameStartupDataPtr nextGameData, const InGameStatistics& inGameStats,
    bool wasGameWon) {
    // Must come before any counting, or the game would be added to the figures of a day or week
    // that is over.
    ResetDailyAndWeeklyStatsIfNeeded();
    const GameStartupData& gameData = *gameStartupData;
    Record* record = GetGameStatistics(gameData.SolitaireType);
    if (!record) return nullptr;
    auto result = std::make_shared<EndGameStatsData>();

    if (IsOnboarding(gameData) || (nextGameData && IsOnboarding(*nextGameData))) {
        CountOnboarding(IsOnboarding(gameData), inGameStats);
        Save();
        return result;
    }
    if (nextGameData && Registry().GameManager->IsFirstGameSinceInstall()) ForgetOnboardingPlay();
    // Journeys have counters of their own and stay out of the periods, the streaks and the lists
    // of best games.
    if (gameData.PlayMode == PlayMode::JOURNEY) {
        record->_intTotalJourneyTime += inGameStats.Timer;
        record->_intTotalJourneyPlays += inGameStats.WasGamePlayed;
        record->_intTotalJourneyWins += wasGameWon;
        Save();
        return result;
    }

    const bool isRestartNext = nextGameData && nextGameData->IsRestart();
    // A restart and a loaded game are both uncounted, but differ in the list of latest games: the
    // first is entered as RESTARTED, giving up for a loaded one as LOST.
    const bool isCounted = IsCounted(nextGameData.get());
    // Comes before RecordWin, which shows the cumulative Vegas score that is raised here.
    if (isCounted) CountGame(*record, inGameStats);
    CountForReports(*record, gameData, inGameStats, wasGameWon);
    CountQuickEnd(*record, inGameStats.Timer, wasGameWon,
                  nextGameData && nextGameData->SolitaireType != gameData.SolitaireType);

    // A win replaces this with the score including bonuses, so that is what the lists of best
    // games compare.
    int score = inGameStats.Score;
    if (wasGameWon)
        score = RecordWin(*result, inGameStats, gameData, *record);
    else if (inGameStats.WasGamePlayed)
        RecordLose(inGameStats, isCounted, *record);
    if (inGameStats.WasGamePlayed) {
        const GameEndType end = wasGameWon      ? GameEndType::WON
                                : isRestartNext ? GameEndType::RESTARTED
                                                : GameEndType::LOST;
        const int today = CorvelCommon::ConvertToJulianDate(CorvelCommon::DateTimeNow());
        result->FocusOnStatisticsTab = RecordGamePerformance(
            *record, {today, gameData.PlayMode, score, inGameStats.Timer, inGameStats.Moves, end});
    }
    // Needs the total score that RecordWin or RecordLose has just raised, and must precede the
    // save.
    RecordTotalScoreAchievements(*result);
    Save();
    return result;
}

int StatisticsManager::RecordWin(EndGameStatsData& result, const InGameStatistics& inGameStats,
                                 const GameStartupData& gameData, Record& record) {
    const ScoreWithBonusesData bonuses = CalculateTotalScoreAndBonuses(inGameStats, gameData.SolitaireType);
    const int score = bonuses.TotalScore;
    const bool isWithoutUndo = inGameStats.Undos == 0;
    const int now = CorvelCommon::CurrentEpochForUtc();

    // One piece of news at most for score, moves and time, however many periods the win leads.
    std::optional<EndGameNotificationType> scoreNews, movesNews, timeNews;
    for (const Period& period : PERIODS) {
        const PeriodFigures figures = record.Figures(period.period);
        const bool isAllTime = period.period == StatisticsPeriod::ALL_TIME;
        const auto setRecord = [&](auto& news, EndGameNotificationType type, Epoch& allTimeDate) {
            // A win that beats the week but not all time also beats the day. The week comes first
            // in PERIODS, so the daily news is dropped.
            if (!news) news = type;
            if (isAllTime) allTimeDate = now;
        };
        if (Raise(figures.HighestScore, score))
            setRecord(scoreNews, period.highestScore, record._highestscoreDate);
        if (Lower(figures.FewestMoves, inGameStats.Moves))
            setRecord(movesNews, period.fewestMoves, record._fewestMovesToWinDate);
        if (Lower(figures.FastestTime, inGameStats.Timer))
            setRecord(timeNews, period.fastestTime, record._fastestTimeToWinDate);
        // The streak is raised inside the argument, so this call must stay in front of the test
        // for all time. The other way round, the streaks of the week and the day would stand
        // still.
        if (Raise(figures.LongestStreak, ++figures.CurrentStreak) && isAllTime)
            record._longestWinStreakDate = now;

        // A negative stored count is treated as zero. The result is at least 1, which makes it fit
        // to divide by below.
        const int wins = figures.Wins = std::max(figures.Wins, 0) + 1;
        figures.WinsWithoutUndo += isWithoutUndo;
        figures.Score += score;
        figures.AverageScore.Add(score, wins);
        figures.AverageMoves.Add(inGameStats.Moves, wins);
        // Updates the mean without the single times: an average of 100 seconds over 3 wins and a
        // new win of 60 give (60 + 300) / 4 = 90.
        figures.AverageTime = (inGameStats.Timer + figures.AverageTime * (wins - 1)) / wins;
    }
    CurrentLosingStreakForAllGames = record._currentLosingStreak = 0;
    record._totalUndosInWonGames += inGameStats.Undos;
    Raise(record._intLongestWinningStreak, record._currentWinningStreak);

    result.TotalScore = score;
    // In Vegas the player is shown the running balance, while the lists and the achievements go on
    // using the score of this game.
    if (IsVegas(gameData.SolitaireType)) result.TotalScore = record._vegasCurrentCumulativeScore;
    result.TimeBonus = bonuses.TimeBonus;
    result.MovesBonus = bonuses.MovesBonus;
    result.Streak = record._currentWinningStreak;
    for (const auto& news : {scoreNews, movesNews, timeNews}) {
        if (news)
            result.HighestScoreMovesAndTimeNotifications.push_back(
                std::make_shared<EndGameNotificationData>(*news));
    }

    _achievements._totalScore += score;
    ++_achievements._totalWins;
    ++_achievements._winningStreak;
    _achievements._winsWithoutUndo += isWithoutUndo;
    _achievements._totalDailyChallengeWins += gameData.PlayMode == PlayMode::DAILY_CHALLENGE;
    // Called last, so that the record and the counters it works with already include this win.
    RecordWinAchievements(result, inGameStats, gameData, score, record);
    return score;
}

void StatisticsManager::RecordLose(const InGameStatistics& inGameStats, bool isCounted, Record& record) {
    // Points from an uncounted game still go to the achievements, and a negative Vegas score never
    // lowers their total.
    if (inGameStats.Score > 0) _achievements._totalScore += inGameStats.Score;
    // From here on the streaks are touched, which a restart or a loaded game must leave intact.
    if (!isCounted) return;
    _achievements._winningStreak = 0;
    for (const Period& period : PERIODS) {
        const PeriodFigures figures = record.Figures(period.period);
        figures.CurrentStreak = 0;
        figures.Score += inGameStats.Score;
    }
    ++CurrentLosingStreakForAllGames;
    Raise(record._intLongestLosingStreak, ++record._currentLosingStreak);
}

ScoreWithBonusesData StatisticsManager::CalculateTotalScoreAndBonuses(const InGameStatistics& inGameStats,
                                                                      SolitaireType solitaireType) {
    if (IsVegas(solitaireType)) return {.TotalScore = inGameStats.Score};
    const SolitaireGameParameters& parameters = Dictionaries::GamesDictionary()[solitaireType];
    const int threshold = parameters.MinimumTimeThatAwardsBonus;
    // A game that takes as long as the threshold or longer saves nothing and gets no time bonus.
    int secondsSaved = std::max(0, threshold - inGameStats.Timer);
    int timeBonus = 0;
    // The saved seconds fill the bands in turn, the cheapest first. With a threshold of 200 the
    // bands are 100, 50, 30 and 20 seconds long; a game of 60 seconds saves 140 and earns 100 * 1
    // + 40 * 3 = 220 points.
    for (const TimeBonusBand& band : TIME_BONUS_BANDS) {
        const int length = static_cast<int>(band.shareOfThreshold * static_cast<float>(threshold));
        const int seconds = std::min(secondsSaved, length);
        timeBonus += band.pointsPerSecond * seconds;
        secondsSaved -= seconds;
    }
    // With a limit of 120 moves, a win in 100 earns 3 * 20 = 60 points, and a win in 130 earns
    // none.
    const int movesBonus =
        MOVES_BONUS_FACTOR * std::max(0, parameters.MinimumMovesThatAwardsBonus - inGameStats.Moves);
    return {inGameStats.Score + timeBonus + movesBonus, timeBonus, movesBonus};
}

int StatisticsManager::GetCurrentPlayTime() {
    const Singletons& registry = Registry();
    const InGameStatistics* game = registry.Game ? registry.Game->InGameStats.get() : nullptr;
    // Before the first move no time has been played, whatever the timer says.
    if (!game || !game->WasGamePlayed) return 0;
    const GameManagerData& player = registry.GameManager->GameManagerData;
    // A game saved by hand at 300 seconds and now at 420 has been played for 120 seconds since it
    // was loaded.
    return game->Timer -
           (player._lastPlayedGameIsAManuallySavedGame ? player._gameTimerAtManuallySavedGameStart : 0);
}
