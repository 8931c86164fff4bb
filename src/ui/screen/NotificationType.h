// Notices on the game screen.
#pragma once

// The values are written out and skip 2, so don't count through them or use them as gapless
// indexes.
enum class NotificationType : int {
    NO_HINTS = 0,
    DEAL_FROM_STOCK = 1,
    MOVE_CARDS_TO_EMPTY_PILE = 3,
    MOVE_CARDS_TO_EMPTY_CELL = 4,
    GAME_STARTED = 5,
    DAILY_CHALLENGE_STARTED = 6,
    GAME_SAVED = 7,
    NEW_VERSION_FEATURES = 8,
    UNDO_NOT_POSSIBLE = 9,
    FLIP_A_CARD = 10,
    MASTERS_WAY_STARTED = 11,
    MAGIC_WAND_ADDED_STOCK_REDEALS = 12,
    GENERAL_ERROR = 13,
};
