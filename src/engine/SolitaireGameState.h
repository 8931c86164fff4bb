/*
 * Names the phases of a game, from initialization to its end.
 */
#pragma once

enum class SolitaireGameState : int {
    INITIALIZING = 0,
    BEFORE_DEAL = 1,
    DURING_GAME = 2,
    AUTO_COMPLETE = 3,
    GAME_FINISHED = 4,
};
