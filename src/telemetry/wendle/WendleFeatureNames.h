// The features whose use is reported. Sent by name.
#pragma once

enum class WendleFeatureNames : int {
    NONE = 0,
    RESET_ACHIEVEMENTS = 1,
    RESET_GAME_STATS = 2,
    RESET_ALL_STATS = 3,
    STREAK_UPDATE = 4,
    SHARE = 5,
    DEVICE_MIGRATION_EXPORT = 6,
    DEVICE_MIGRATION_IMPORT = 7,
    MW_MENU_BAR = 8,
    MW_STANDALONE = 9,
};
