// What a usage event is about. All members are sent by name.
#pragma once

enum class WendleFeatureCategory : int {
    NONE = 0,
    OPTION_CHANGE = 1,
    THEME_CHANGE = 2,
    SCREEN_OPEN = 3,
    FEATURE = 4,
    RATE_US = 5,
    LANGUAGE = 6,
};

// The sub-categories of THEME_CHANGE.
enum class WendleThemesFeatureSubcategory : int {
    NONE = 0,
    DARK_MODE = 1,
    BACKGROUND = 2,
    CARD_SET = 3,
    CARD_BACK = 4,
};
