/*
 * Answers the statistics interface without keeping statistics: queries give zero, -1, null or
 * empty values, and the calls that record, upgrade or reset have empty bodies. The one figure that
 * passes through is the score of the game just ended, taken from the InGameStatistics argument
 * into the result. The constructor registers the object in the singletons.
 */
#include "endgame/StatisticsManager.h"

#include "core/Singletons.h"
#include "endgame/InGameStatistics.h"

StatisticsManager::StatisticsManager() { Singletons::Instance()->StatisticsManager = this; }

GameStatisticsAfter1_0_9* StatisticsManager::GetGameStatistics(SolitaireType) { return nullptr; }

int StatisticsManager::GetCurrentWinningStreak(SolitaireType) const { return 0; }

int StatisticsManager::NumberOfEasyGamesDealt(SolitaireType) const { return -1; }

void StatisticsManager::RecordEasyGameDealt(SolitaireType) {}

void StatisticsManager::SkipEasyGames(SolitaireType) {}

int StatisticsManager::TotalDailyChallengeWins() const { return 0; }

void StatisticsManager::CheckDailyRestart(bool, GameStartupDataPtr, GameStartupDataPtr) {}

// A lost game yields null, so the caller has to test the pointer before reading it. A win with a
// Score of 500 gives a TotalScore of 500.
std::shared_ptr<EndGameStatsData> StatisticsManager::RecordEndGameStatistics(
    GameStartupDataPtr, GameStartupDataPtr, const InGameStatistics& inGameStats, bool wasGameWon) {
    if (!wasGameWon) return nullptr;
    auto result = std::make_shared<EndGameStatsData>();
    result->TotalScore = inGameStats.Score;
    return result;
}

// No bonus is added: a Score of 500 comes back as a TotalScore of 500, and the members not named
// here keep their defaults.
ScoreWithBonusesData StatisticsManager::CalculateTotalScoreAndBonuses(const InGameStatistics& inGameStats,
                                                                      SolitaireType) const {
    return {.TotalScore = inGameStats.Score};
}

void StatisticsManager::RecordDailyChallengeFromPreviousDay(SolitaireType) {}

void StatisticsManager::RecordFirstMastersWayLevel(SolitaireType, int) {}

int StatisticsManager::GetCurrentPlayTime() const { return 0; }

StatisticsManager::PlayTime StatisticsManager::GetTotalPlayTimeSoFar() const { return {}; }

void StatisticsManager::ResetDailyAndWeeklyStatsIfNeeded() {}

int StatisticsManager::GetTotalNumberOfDealsForV115Upgrade() const { return 0; }

void StatisticsManager::UpgradeStatsToV166() {}

std::shared_ptr<SavedPlayerStatistics> StatisticsManager::GetDataToPersistOnQuit() const { return nullptr; }

void StatisticsManager::ResetAchievements() {}
