// What led to the opportunity to show an advertisement. Stored by number, sent by name.
#pragma once

enum class AdTrigger : int {
    NO_TRIGGER = 0,
    GAME_START = 1,
    THEMES_ENDGAME_REWARD = 2,
    THEMES_SCREEN = 3,
    SOL_STORIES = 4,
    MID_GAME = 5,
    MAGIC_WAND_MENU_BAR = 6,
    MAGIC_WAND_STANDALONE = 7,
};
