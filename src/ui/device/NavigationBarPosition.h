// Where the system's navigation bar is on the screen.
#pragma once

enum class NavigationBarPosition : int { NOT_VISIBLE = 0, TOP = 1, RIGHT = 2, BOTTOM = 3, LEFT = 4 };
