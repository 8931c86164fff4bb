// The names under which things are stored. None ever changes.
#pragma once

#include "runtime/files/Preferences.h"

// Collects the names of files and preference keys in one place, so that code which writes, loads
// or deletes a thing agrees on its name. The files are split into two lists by how long they last,
// with the game files picked out once more; the preference keys have no such lists. A constant may
// be renamed, but its text names data already on players' devices, and a changed text would leave
// that data behind unread.
struct StorageNames {
    // Files in the data folder
    static constexpr const char* SAVED_STATS_FILE_NAME = "game_stats";
    static constexpr const char* SAVED_SOLVED_DAILY_CHALLENGES_FILE_NAME = "solved_daily";
    static constexpr const char* SOLVED_MASTERS_WAY_FILE_NAME = "masters";
    static constexpr const char* AD_HISTORY_FILE_NAME = "ahis";
    static constexpr const char* AUTO_SAVED_GAME_ON_EXIT_FILE_NAME = "autosave";
    static constexpr const char* RESTART_SAVE_GAME_FILE_NAME = "restart";
    static constexpr const char* SAVED_GAME_SLOT_1_FILE_NAME = "saveslot1";
    static constexpr const char* SAVED_GAME_SLOT_1_RESTART_FILE_NAME = "saveslot1restart";
    static constexpr const char* FROM_SERVER_FILE_NAME = "from_server";
    static constexpr const char* WENDLE_OVERFLOW_FILE_NAME = "wendle_overflow_v2";
    // The one name with a star in it: whoever walks PASSING_FILES has to treat it as a pattern,
    // not as the name of one file.
    static constexpr const char* PAYMENT_REPORTS = "temp_v2_*";

    // All of them. The game never deletes the first ones.
    static constexpr std::initializer_list<const char*> LASTING_FILES = {
        runtime::Preferences::FILE_NAME, SAVED_STATS_FILE_NAME, SAVED_SOLVED_DAILY_CHALLENGES_FILE_NAME,
        SOLVED_MASTERS_WAY_FILE_NAME};
    // With LASTING_FILES it covers the file names above, but only by hand: a new constant that is
    // entered in neither list goes unnoticed by the compiler. A file that holds a game belongs in
    // GAME_FILES as well.
    static constexpr std::initializer_list<const char*> PASSING_FILES = {
        AD_HISTORY_FILE_NAME,
        AUTO_SAVED_GAME_ON_EXIT_FILE_NAME,
        RESTART_SAVE_GAME_FILE_NAME,
        SAVED_GAME_SLOT_1_FILE_NAME,
        SAVED_GAME_SLOT_1_RESTART_FILE_NAME,
        FROM_SERVER_FILE_NAME,
        WENDLE_OVERFLOW_FILE_NAME,
        PAYMENT_REPORTS,
    };
    // The passing ones that hold a player's games
    static constexpr std::initializer_list<const char*> GAME_FILES = {
        AUTO_SAVED_GAME_ON_EXIT_FILE_NAME, RESTART_SAVE_GAME_FILE_NAME, SAVED_GAME_SLOT_1_FILE_NAME,
        SAVED_GAME_SLOT_1_RESTART_FILE_NAME};

    // Preferences that hold a record
    static constexpr const char* SAVED_OPTIONS = "SAVED_OPTIONS";
    static constexpr const char* SAVED_GAME_MANAGER_DATA = "SAVED_GAME_MANAGER_DATA";
    // The stored text is shorter than the constant's name, so a search for the key has to use the
    // text.
    static constexpr const char* SAVED_SNAPSHOT_DATA = "SAVED_SNAP_DATA";
    static constexpr const char* SAVED_COLLECTIBLE_CARDS_DATA = "SAVED_COLLECTIBLE_CARDS_DATA";
    static constexpr const char* SAVED_MASTERS_WAY_TECH_DATA = "MASTERS_WAY_TECH_DATA";
    // MigratedProgress sends the text under this key, in Base64, as gjourneys, so its format also
    // has to be understood by the other device.
    static constexpr const char* SAVED_JOURNEY_PROGRESS = "SAVED_JOURNEY_PROGRESS";
    static constexpr const char* JOURNEYS_OBJECTIVES_AND_LEVELS_DATA = "JOURNEY_SEEN_OBJECTIVE_TYPES";
    static constexpr const char* SAVED_CLAIMED_REWARDS_NUMBERS_PREF = "SAVED_CLAIMED_REWARDS_NUMBERS";
    static constexpr const char* SAVED_THRASK_EVENTS_LIST = "SAVED_THRASK_EVENTS_LIST";
    static constexpr const char* SAVED_THRASK_METADATA_EVENT = "SAVED_THRASK_METADATA_EVENT";
    static constexpr const char* SAVED_ATT_PREF = "SAVED_ATT";
    static constexpr const char* SAVED_WENDLE_EVENTS_LIST = "SAVED_WENDLE_EVENTS_LIST_V2";

    // Switches of the developer tools: for most, only their presence counts
    static constexpr const char* SAVED_DEV_MODE_PREF = "SAVED_DEV_MODE";
    static constexpr const char* TIME_MACHINE_DEVTOOL_DATA = "SAVED_TIME_MACHINE_DATA";
    static constexpr const char* DEBUG_FORCE_IS_PREF = "DEBUG_FORCE_IS";
    static constexpr const char* DEBUG_STOP_WENDLE_SEND = "DEBUG_STOP_WENDLE_SEND";

    // Of older builds, moved or dropped once
    static constexpr const char* DEPRECATED_AUTO_SAVED_GAME_ON_EXIT = "SAVED_GAME_0_109";
    static constexpr const char* DEPRECATED_SAVED_GAME_FOR_RESTART = "SAVED_GAME_FOR_RESTART_109";
    static constexpr const char* DEPRECATED_SAVED_GAME_SLOT_1 = "SAVED_GAME_1";
    static constexpr const char* DEPRECATED_SAVED_GAME_SLOT_1_RESTART = "SAVED_GAME_1_RESTART";
    static constexpr const char* DEPRECATED_SAVED_STATS_109_PLAYER_PREFS_KEY = "SAVED_STATS_109";
    static constexpr const char* DEPRECATED_SAVED_SOLVED_DAILY_CHALLENGES = "SAVED_DAILY_CHALLENGE_STATS_109";
    // Differs from the V110 key below only by the ending of its text, so the two are easily
    // confused when old data is moved.
    static constexpr const char* DEPRECATED_SAVED_SOLVED_MASTERS_WAY_DATA_BEFORE_V110 =
        "SAVED_MASTERS_WAY_DATA";
    static constexpr const char* DEPRECATED_SAVED_SOLVED_MASTERS_WAY_DATA_V110 = "SAVED_MASTERS_WAY_DATA_110";
};
