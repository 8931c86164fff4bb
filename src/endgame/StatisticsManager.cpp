#include "endgame/StatisticsManager.h"

#include "core/Singletons.h"

StatisticsManager::StatisticsManager() { Singletons::Instance()->StatisticsManager = this; }

GameStatisticsAfter1_0_9* StatisticsManager::GetGameStatistics(SolitaireType) { return nullptr; }

int StatisticsManager::GetCurrentWinningStreak(SolitaireType) const { return 0; }

int StatisticsManager::NumberOfEasyGamesDealt(SolitaireType) const { return -1; }

void StatisticsManager::RecordEasyGameDealt(SolitaireType) {}

void StatisticsManager::SkipEasyGames(SolitaireType) {}

int StatisticsManager::TotalDailyChallengeWins() const { return 0; }

void StatisticsManager::CheckDailyRestart(bool, GameStartupDataPtr, GameStartupDataPtr) {}

std::shared_ptr<EndGameStatsData> StatisticsManager::RecordEndGameStatistics(GameStartupDataPtr,
                                                                             GameStartupDataPtr,
                                                                             const InGameStatistics&, bool) {
    return nullptr;
}

ScoreWithBonusesData StatisticsManager::CalculateTotalScoreAndBonuses(const InGameStatistics&,
                                                                      SolitaireType) const {
    return {};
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
