#pragma once

// Where the player asked for a theme that was won.
enum class ThemesRewardClaimOrigin : int { END_GAME_POPUP = 0, THEMES_SCREEN = 1 };
