/*
 * Holds default scores, which a rules class overrides where its game differs.
 */
#pragma once

struct ScoreRules {
    int StartingScore = 0;
    int AnyMoveScore = 0;
    int ScoreForMoveToFoundation = 20;
    int ScoreForUndo = -1;
    int ScoreForStockRedeal = -10;
    bool IsNegativeScoreAllowed = false;
};
