// The steps of a player's first minutes, as they are reported.
#pragma once

enum class FtueStepName : int { GAME_SELECTION = 1 };

enum class FtueType : int { NONE = 0, POPUP_OPEN = 1, POPUP_CLOSE = 2 };
