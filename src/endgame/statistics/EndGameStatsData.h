// What the statistics found out about an ended game.
#pragma once

#include "runtime/Standard.h"

class EndGameNotificationData;

enum class PlayerPerformanceType : int {
    BEST_SCORE = 0,
    BEST_TIME = 1,
    BEST_MOVES = 2,
    LATEST_GAMES = 3,
    ALL_TIME_STATS = 4,
    DAILY_STATS = 5,
    WEEKLY_STATS = 6,
};

struct ScoreWithBonusesData {
    int TotalScore = 0;
    int TimeBonus = 0;
    int MovesBonus = 0;
};

struct EndGameStatsData {
    int TotalScore = 0;
    int Streak = 0;
    int TimeBonus = 0;
    int MovesBonus = 0;
    std::vector<std::shared_ptr<EndGameNotificationData>> Achievements;
    PlayerPerformanceType FocusOnStatisticsTab = PlayerPerformanceType::BEST_SCORE;
    std::vector<std::shared_ptr<EndGameNotificationData>> HighestScoreMovesAndTimeNotifications;
};
