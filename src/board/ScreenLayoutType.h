#pragma once

// How far a window reaches on a screen with rounded corners and system bars.
enum class ScreenLayoutType : int {
    VERTICALLY_EDGE_TO_EDGE = 0,
    BETWEEN_SAFE_AREA_TOP_AND_SCREEN_EDGE_BOTTOM = 1,
};
