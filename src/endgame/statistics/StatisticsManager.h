// The statistics of every game type and the achievements: records each ended game and keeps the file.
#pragma once

#include "core/GameStartupData.h"
#include "endgame/achievements/AchievementUiData.h"
#include "endgame/achievements/Achievements.h"
#include "endgame/statistics/EndGameStatsData.h"
#include "endgame/statistics/GameStatisticsAfter1_0_9.h"
#include "runtime/Use.h"
#include "runtime/time/DateTime.h"

class InGameStatistics;
struct AchievementRow;
struct SavedPlayerStatistics;
struct ThraskDailyStatisticsData;
enum class AdType : int;
enum class SolitaireType : int;
enum class WendleFeatureNames : int;

class StatisticsManager : public Referable {
  public:
    // Loads the statistics, or begins new ones.
    StatisticsManager();

    // --- Records. A type that the edition never offered has none; operations on it do nothing.

    GameStatisticsAfter1_0_9* GetGameStatistics(SolitaireType solitaireType);
    const GameStatisticsAfter1_0_9* GetGameStatistics(SolitaireType solitaireType) const;
    static const std::vector<SolitaireType>& AllSolitaireTypesWithStatistics();
    int GetCurrentWinningStreak(SolitaireType solitaireType) const;
    // The wins of all game types since the achievements were last reset.
    int TotalWins() const { return _achievements._totalWins; }
    int TotalDailyChallengeWins() const { return _achievements._totalDailyChallengeWins; }

    // --- Easy introduction deals

    // Returns -1 for a type without a record.
    int NumberOfEasyGamesDealt(SolitaireType solitaireType) const;
    void RecordEasyGameDealt(SolitaireType solitaireType);
    void SkipEasyGames(SolitaireType solitaireType);

    // --- Days, weeks, resets and the file

    // Nothing happens automatically at midnight: this runs before figures are recorded or shown.
    void ResetDailyAndWeeklyStatsIfNeeded();
    // The figures have come from another device, without the day that they belong to: it is that of the
    // latest game.
    void DateImportedFigures();
    // Weeks run from Monday to Sunday.
    static bool AreTwoDaysInTheSameWeek(DateTime day1, DateTime day2);
    void ResetAllGamesStatistics();
    void ResetSpesificGame(SolitaireType solitaireType);
    void UpdateStreakForSpecificGame(SolitaireType solitaireType, int newStreak);
    void ResetCumulativeScore(SolitaireType solitaireType);
    void Save() const;
    // A copy of everything, for a worker to write.
    std::shared_ptr<SavedPlayerStatistics> GetDataToPersistOnQuit() const;

    // --- The end of a game (StatisticsManagerEndGame.cpp)

    // NEXTGAMEDATA may be null. Returns null for a type without a record, and an empty result for onboarding
    // and journeys.
    std::shared_ptr<EndGameStatsData> RecordEndGameStatistics(GameStartupDataPtr gameStartupData,
                                                              GameStartupDataPtr nextGameData,
                                                              const InGameStatistics& inGameStats,
                                                              bool wasGameWon);
    // Whether leaving a game for the next one, after its first move, ends the streak of its type.
    static bool DoesGivingUpBreakStreak(const GameStartupData& gameData, const GameStartupData& nextGameData);
    static ScoreWithBonusesData CalculateTotalScoreAndBonuses(const InGameStatistics& inGameStats,
                                                              SolitaireType solitaireType);
    // The seconds of the game on the table; for a game from the manual slot, only those since it was loaded.
    static int GetCurrentPlayTime();

    // --- Achievements (achievements/StatisticsManagerAchievements.cpp)

    // The achievements of this edition, in the order of the screen.
    std::vector<AchievementGroup> GetAchievementsDataForDisplay() const;
    void ResetAchievements();

    // --- Counters and totals for reports (StatisticsManagerReports.cpp). The next save carries them.

    void RecordInterstitialOpportunity(SolitaireType solitaireType, PlayMode playMode);
    void RecordAdWatched(SolitaireType solitaireType, PlayMode playMode, int64_t microAdValue, AdType adType);
    void RecordFirstMastersWayLevel(SolitaireType solitaireType, int levelId);
    void RecordDailyChallengeFromPreviousDay(SolitaireType solitaireType);
    void PlayerEnteredDailyChallengeLeaderboard(SolitaireType solitaireType);
    void CheckDailyRestart(bool wasGameWon, GameStartupDataPtr currentGameData,
                           GameStartupDataPtr nextGameData);
    // Seconds over all types, including the running game.
    struct PlayTime {
        int Total = 0, Portrait = 0, Landscape = 0;
    };
    PlayTime GetTotalPlayTimeSoFar() const;
    ThraskDailyStatisticsData GetThraskDailyData() const;
    int GetTotalPlaysBySolitaireTypeForThrask(SolitaireType solitaireType) const;
    int64_t GetTotalRevBySolitaireTypeForThrask(SolitaireType solitaireType) const;
    int GetTotalNumberOfDealsForV115Upgrade() const;
    void UpgradeStatsToV166();

    // Counts over all game types; not stored.
    int CurrentLosingStreakForAllGames = 0;

  private:
    using Record = GameStatisticsAfter1_0_9;

    void UpgradeStatsToV115();
    // Stores, shows and reports what the player changed on the statistics screen.
    void CommitChange(WendleFeatureNames feature, const std::string& result) const;
    static void ReportUse(WendleFeatureNames feature, const std::string& result);

    // Returns the score with its bonuses.
    int RecordWin(EndGameStatsData& result, const InGameStatistics& inGameStats,
                  const GameStartupData& gameData, Record& record);
    void RecordLose(const InGameStatistics& inGameStats, bool isCounted, Record& record);

    void RecordWinAchievements(EndGameStatsData& result, const InGameStatistics& inGameStats,
                               const GameStartupData& gameData, int totalScore, const Record& record);
    void RecordTotalScoreAchievements(EndGameStatsData& result);
    void GiveAchievementIfItWasNeverGivenBefore(EndGameStatsData& result, AchievementType type);
    // The types that still have too few wins, and how many each lacks.
    std::vector<std::pair<SolitaireType, int>> GamesLeftForAllGamesTypeAchievement(int winsNeeded) const;
    AchievementUiData DescribeAchievement(const AchievementRow& row) const;

    std::vector<Record> _gamesStatistics;
    Achievements _achievements;
};
