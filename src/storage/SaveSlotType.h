#pragma once

enum class SaveSlotType : int {
    ON_EXIT_AUTOSAVE = 0,
    RESTART = 1,
    MANUAL_SAVE_SLOT_1 = 2,
    FROM_SERVER = 3,
};
