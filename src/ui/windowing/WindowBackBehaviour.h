#pragma once

// What the back button does while a window is on top.
enum class WindowBackBehaviour : int {
    QUIT_APP = 0,
    CLOSE_WINDOW = 1,
    WINDOW_SPECIFIC_BACK_BEHAVIOUR = 2,
};
