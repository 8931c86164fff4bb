#pragma once

// What asks the game screen to show or hide its bars.
enum class InGameUiAction : int {
    SHOW_GAME_BOARD = 0,
    MENU_OPEN = 1,
    MENU_CLOSED = 2,
    NEW_GAME_POPUP_OPEN = 3,
    NEW_GAME_POPUP_CLOSED = 4,
    END_GAME_DARK_MODE_TURNED_ON = 5,
    END_GAME_FIRST_DISPLAY = 6,
    END_GAME_NOT_FIRST_DISPLAY = 7,
    ZOOM_PANEL = 8,
};
