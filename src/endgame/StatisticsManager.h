// The statistics of every game type.
#pragma once

#include "core/GameStartupData.h"
#include "core/SolitaireType.h"
#include "endgame/EndGameStatsData.h"
#include "endgame/GameStatisticsAfter1_0_9.h"
#include "runtime/Use.h"

// Declaring these two is enough, because the class uses them only through a reference and a
// shared_ptr.
class InGameStatistics;
struct SavedPlayerStatistics;

class StatisticsManager : public Referable {
  public:
    // Stores this in the singletons, replacing whichever manager was registered there before.
    StatisticsManager();

    // Null when the type has none yet.
    GameStatisticsAfter1_0_9* GetGameStatistics(SolitaireType solitaireType);
    int GetCurrentWinningStreak(SolitaireType solitaireType) const;
    // -1 when the type has no statistics yet.
    int NumberOfEasyGamesDealt(SolitaireType solitaireType) const;
    void RecordEasyGameDealt(SolitaireType solitaireType);
    void SkipEasyGames(SolitaireType solitaireType);
    int TotalDailyChallengeWins() const;

    void CheckDailyRestart(bool wasGameWon, GameStartupDataPtr currentGameData,
                           GameStartupDataPtr nextGameData);
    // Null when WASGAMEWON is false, otherwise a new object whose TotalScore is the in-game score.
    // Neither set of game data influences the result.
    std::shared_ptr<EndGameStatsData> RecordEndGameStatistics(GameStartupDataPtr gameStartupData,
                                                              GameStartupDataPtr nextGameData,
                                                              const InGameStatistics& inGameStats,
                                                              bool wasGameWon);
    // Works for a game that is still undecided too, since it takes no notice of winning and
    // changes nothing in the manager.
    ScoreWithBonusesData CalculateTotalScoreAndBonuses(const InGameStatistics& inGameStats,
                                                       SolitaireType solitaireType) const;
    void RecordDailyChallengeFromPreviousDay(SolitaireType solitaireType);
    void RecordFirstMastersWayLevel(SolitaireType solitaireType, int levelId);
    int GetCurrentPlayTime() const;
    // Seconds over all types, the running game included.
    struct PlayTime {
        // The zeros matter: GetTotalPlayTimeSoFar returns an empty initializer and relies on them
        // for a total of no time.
        int Total = 0, Portrait = 0, Landscape = 0;
    };
    PlayTime GetTotalPlayTimeSoFar() const;
    void ResetDailyAndWeeklyStatsIfNeeded();
    int GetTotalNumberOfDealsForV115Upgrade() const;
    void UpgradeStatsToV166();
    void ResetAchievements();
    // What is to be stored, as it stands; null for nothing.
    std::shared_ptr<SavedPlayerStatistics> GetDataToPersistOnQuit() const;

    // Not part of what GetDataToPersistOnQuit returns, so it begins at 0 with each new manager.
    int CurrentLosingStreakForAllGames = 0;
};
