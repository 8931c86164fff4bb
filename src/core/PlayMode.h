// How a deal is chosen, and where the start of a game was asked for.
#pragma once

// Stored by number.
enum class PlayMode : int {
    RANDOM = 0,
    SOLVABLE = 1,
    DAILY_CHALLENGE = 2,
    NUMBERED = 3,
    MASTERS_WAY = 4,
    ONBOARDING = 5,
    JOURNEY = 6,
};

// Sent by name.
enum class StartGameOrigin : int {
    NONE = 0,
    DEVTOOLS = 1,
    APP_LAUNCH = 3,
    WELCOME_SCREEN = 4,
    ONBOARDING = 5,
    ONBOARDING_SKIP = 6,
    ONBOARDING_WON = 7,
    NEW_MENU_NEW = 8,
    END_GAME_NEW_MENU_NEW = 9,
    JOURNEY_MAP_NEW_MENU_NEW = 10,
    NEW_MENU_RESTART = 11,
    END_GAME_NEW_MENU_RESTART = 12,
    ALL_GAMES = 13,
    END_GAME_CONTINUE = 14,
    END_GAME_ALBUM_CONTINUE = 15,
    ENDGAME_RESTART = 16,
    DAILY_ENDGAME = 17,
    DAILY_MENU = 18,
    LOAD_GAME_BUTTON = 19,
    JOURNEY_TIME_OVER = 20,
    SWITCH_FROM_JOURNEY = 21,
    JOURNEY_MAP = 22,
    MASTERS_WAY = 23,
    NUMBERED_GAME_POPUP = 24,
    ACHIEVEMENTS = 25,
};
