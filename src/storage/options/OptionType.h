// The settings by number. The names are sent in usage events. Some don't name a stored setting.
#pragma once

enum class OptionType : int {
#define SWITCH(name, stored, forNew, forOld, option, number, event) option = number,
#include "storage/options/Options.inc"
    VEGAS_CUMULATIVE_SCORE = 7,
    SPIDER_TAP_TO_DIFFERENT_SUITS = 17,
    FREECELL_TAP_SEND_TO_CELLS = 18,
    FREECELL_ALLOW_MOVE_FROM_FOUNDATION = 19,
    BACKGROUND = 23,
    CARD_FRONT = 24,
    CARD_BACK = 25,
    RECORD_STATISTICS = 30,
    DEAL_ONLY_SOLVABLE_GAMES = 37,
    COMPACT_LANDSCAPE_MENU = 38,
    LANDSCAPE_LARGE_MARGIN = 40,
    SHOW_END_GAME_ANIMATION = 41,
    DISPLAY_STOCK_SIZE_MODE = 42,
    ORIENTATION_MODE = 43,
    SHOW_AUTOCOMPLETE = 47,
    SIDE_EDGES = 50,
    ZOOM = 51,
    LANGUAGE = 98,
};
