// Where the magic wand is offered.
#pragma once

enum class MagicWandMode : int {
    DEFAULT = 0,
    OFF = 1,
    MENU_BAR = 2,
    STANDALONE = 3,  // a button that comes up once no move is left
};
