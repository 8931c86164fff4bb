// How far one advertisement has come. Stored by number, sent by name.
#pragma once

enum class AdStatus : int {
    UNKNOWN = 0,
    NEW_OPPORTUNITY = 1,
    STARTED_LOADING = 3,
    READY_FOR_DISPLAY = 4,
    LOAD_FAILED = 5,
    EXPIRED = 6,
    NEVER_USED = 7,
    STARTED_SHOWING = 8,
    SHOW_FAILED = 9,
    COMPLETED = 10,  // it was paid for
    CHURN = 11,      // it was paid for, and the player left before that was counted
};
