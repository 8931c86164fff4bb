// Why the application was last left. Stored by number, sent by name.
#pragma once

enum class ExitReason : int {
    UNKNOWN = 0,
    DURING_INTER_AD = 1,
    WIN_SCREEN = 2,
    MID_GAME = 3,
    EARLY_GAME_AFTER_AD = 4,
    EARLY_GAME_NO_AD = 5,
    DURING_REWARD_AD = 6,
    BEFORE_FIRST_MOVE = 7,
    NOTIFICATION_PERMISSION = 8,
    CMP_SHOWING = 9,
    STORE_REVIEW = 11,
    DURING_SHARE = 12,
    DURING_AUTO_COMPLETE = 13,
    AUTO_COMPLETE_SHOWING = 14,
};
