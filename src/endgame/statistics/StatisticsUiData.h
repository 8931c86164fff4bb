// What the statistics window shows; the window changes it.
#pragma once

#include "endgame/statistics/EndGameStatsData.h"

enum class SolitaireType : int;

struct StatisticsUiData {
    PlayerPerformanceType PerformanceType = PlayerPerformanceType::BEST_SCORE;
    SolitaireType DisplayedSolitaireType{};
    bool IsFromEndGame = false;
    // Figures of the game just played
    int GameScore = 0;
    int GameTime = 0;  // seconds
    int GameMoves = 0;
};
