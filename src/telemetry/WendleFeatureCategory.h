// What a usage event is about.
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
