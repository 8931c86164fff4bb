// Named numbers, names and lists that belong to the whole game. What differs by edition lies in
// EditionSettings.
#pragma once

#include "endgame/EndGameAnimationName.h"
#include "modes/leaderboards/HighScoreType.h"
#include "rewards/themes/ThemesItemSetup.h"
#include "runtime/Standard.h"

struct Constants {
    // Screen
    static constexpr float WIDE_ASPECT_RATIO = 1.5f;
    static constexpr float NARROW_ASPECT_RATIO = 1.9f;
    static constexpr float MIN_SCREEN_SIZE_IN_INCHES_TO_BE_CONSIDERED_AS_TABLET = 3.6f;
    static constexpr float FREQUENCY_IN_SECONDS_OF_ORIENTATION_CHANGE_CHECK = 0.2f;
    static constexpr float LAYOUT_BUILD_DELAY_AFTER_STATUS_BAR_CHANGED_IN_ANDROID = 0.5f;
    static constexpr float SCREEN_DIMENTION_CHANGE_THRESHOLD = 10.0f;
    static constexpr float FULL_LANDSCAPE_MENU_BAR_HEIGHT = 145.0f;
    static constexpr float COMPACT_LANDSCAPE_MENU_BAR_HEIGHT = 120.0f;
    static constexpr int FRAME_RATE_WATCHER_INTERVAL_IN_SECONDS = 12;
    static constexpr int ZOOM_LEVEL_DEFAULT = 0;
    static constexpr int ZOOM_LEVEL_MIN = -3;
    static constexpr int ZOOM_LEVEL_MAX = 3;

    // Games, times in seconds
    static constexpr float SECONDS_OF_DELAY_BEFORE_NEW_GAME = 0.1f;
    static constexpr float IOS_DELAY_SOURCE_CHANGE_BEFORE_NEW_GAME = 0.5f;
    static constexpr float END_GAME_SCREEN_DELAY = 0.3f;
    static constexpr float MAX_INTERVAL_TO_BLOCK_UNAPPROVED_GAME_START = 3.0f;
    static constexpr int MAX_LOSING_STREAK_BEFORE_SOLVABLE_GAME = 2;
    static constexpr int MAXIMUM_SEED_NUMBER = 10000000;
    static constexpr int NUMBER_OF_DEFAULT_EASY_GAMES = 3;
    static constexpr int NUM_CARDS_IN_PILES_TO_STOP_AUTOPLAY_AND_SHOW_AUTOCOMPLETE = 10;
    static constexpr int TIME_IN_SECONDS_BETWEEN_FOCUS_EVENTS_FOR_NEW_SESSION = 1800;
    static constexpr int TIME_IN_SECONDS_TO_CONSIDER_EARLY_GAME = 15;
    static constexpr int MIN_STREAK_TO_WARN_BEFORE_LOSING_IT = 5;
    static constexpr int ALWAYS_SHOW_STREAK_LOST_WARNING_AT_STREAK = 25;
    static constexpr int FIRST_SOLITAIRE_TYPE_FROM_WELCOME_INT_DEFAULT = -1;

    // Play modes, statistics and leaderboards
    static constexpr int NUMBER_OF_DAILY_CHALLENGES_PER_DAY = 3;
    static constexpr int NUMBER_OF_CHALLENGES_IN_MASTERS_WAY_LEVEL = 4;
    static constexpr int NUMBER_OF_SOLVES_TO_UNLOCK_NEXT_MASTERS_WAY_LEVEL = 3;
    static constexpr int NUMBER_OF_PERFORMANCE_RECORDS_TO_KEEP = 50;
    static constexpr int MAX_LEADERBOARD_LINES_TO_DISPLAY = 100;
    static constexpr HighScoreType DEFAULT_CATEGORY_IN_LEADERBOARD = HighScoreType::SCORE;

    // Player names
    static constexpr int MIN_PLAYER_NAME_LENGTH = 3;
    static constexpr int MIN_PLAYER_NAME_LENGTH_FOR_FAR_EAST_LANGUAGES = 2;
    static constexpr int MAX_PLAYER_NAME_LENGTH = 25;

    // Server
    static constexpr char WEB_STRING_ELEMENTS_SEPERATOR = '~';
    static constexpr const char* WEB_STRING_ELEMENT_GROUPS_SEPERATOR = "~~";
    static constexpr const char* APP_UPGRADE_INDICATION_FROM_THE_SERVER = "upgrade";
    static constexpr int SERVER_TIMEOUT_PERIOD = 30;

    // Advertising, times in seconds
    static constexpr int REFRESH_INTERSTITIAL_AD_TIMEOUT_IN_SECONDS = 3000;
    static constexpr int BANNER_AD_LOAD_FAIL_COOLDOWN_IN_SECONDS = 180;
    static constexpr int MONETIZATION_CONFIG_MAX_VALUE = 999999;
    static constexpr int DEFAULT_INTERVAL_BETWEEN_ADS_IN_SECONDS = 120;
    static constexpr int DEFAULT_INTERVAL_BETWEEN_ADS_IN_SECONDS_RUSSIAN = 600;
    static constexpr int MINIMUM_INTERVAL_BETWEEN_ADS_IN_SECONDS = 20;
    static constexpr float RETRY_COOLDOWN_IN_SECONDS_FOR_INTERSTITIAL_AD_LOAD = 60.0f;
    static constexpr float RETRY_COOLDOWN_IN_SECONDS_FOR_REWARD_AD_LOAD = 90.0f;
    static constexpr float ADS_VOLUME_LEVEL = 0.4f;
    static constexpr const char* AD_CURRENCY_CODE_USD = "USD";
    static constexpr const char* AD_PRECISION_PRECISE = "PRECISE";
    static constexpr const char* ADMOB = "ADMOB";
    static constexpr const char* IRONSOURCE = "IS";
    static constexpr const char* OK = "OK";
    static constexpr const char* ERROR = "ERROR";
    static constexpr const char* TEMP_INTER_ONPAID_FILE_NAME = "temp_v2_ionp";
    static constexpr const char* TEMP_INTER_ONPAID_FILE_NAME_FOR_APP_START = "temp_v2_ionp_old";
    static constexpr const char* TEMP_REWARDED_ONPAID_FILE_NAME = "temp_v2_ronp";
    static constexpr const char* TEMP_REWARDED_ONPAID_FILE_NAME_FOR_APP_START = "temp_v2_ronp_old";

    // Reports and remote configuration
    static constexpr const char* DEFAULT_PLAYER_REGION_CONFIG = "WW";
    static constexpr const char* PLAYER_REGION_RU = "RU";
    static constexpr const char* DEFAULT_AB_TEST_ID_CONFIG = "0";
    static constexpr int MIN_DURATION_BETWEEN_WENDLE_SEND_TRIES = 10;
    static constexpr int MAX_NUMBER_OF_QUEUED_WENDLE_EVENTS = 500;
    static constexpr int NUMBER_OF_OVERFLOW_WENDLE_EVENTS = 400;
    static constexpr int DEFAULT_WENDLE_EVENT_BUFFER_SIZE = 20;
    static constexpr int DEFAULT_WENDLE_MAX_SENDS_PER_DAY = 100;
    static constexpr int TIME_TO_WAIT_AFTER_GAME_START_TO_SAVE_THRASK_EVENTS_LIST_IN_SECONDS = 5;
    static constexpr int THRASK_METADATA_VERSION = 4;
    static constexpr int THRASK_DAILY_VERSION = 4;
    static constexpr const char* OLD_DEPRECATED_ATT_STORED_DATA = "ATT_DATA";
    static constexpr const char* FIRST_WIN_EVENT_NAME = "tar_first_win";
    static constexpr const char* SECOND_WIN_EVENT_NAME = "tar_second_win";
    static constexpr const char* THIRD_WIN_EVENT_NAME = "tar_third_win";
    static constexpr const char* FIRST_OPEN_EVENT_NAME = "tar_first_open";
    static constexpr const char* WON_FIVE_GAMES_EVENT_NAME = "tar_won_five_games";
    static constexpr const char* WATCHED_FIRST_AD_EVENT_NAME = "tar_watched_first_ad";
    static constexpr const char* WATCHED_FIVE_ADS_EVENT_NAME = "tar_watched_five_ads";
    static constexpr const char* WATCHED_TEN_ADS_EVENT_NAME = "tar_watched_ten_ads";
    static constexpr const char* OPENED_ON_D5_EVENT_NAME = "tar_opened_on_d5";
    static constexpr const char* OPENED_ON_D10_EVENT_NAME = "tar_opened_on_d10";
    static constexpr const char* PLAYED_5_DAYS_EVENT_NAME = "tar_played_five_days";
    static constexpr const char* PLAYED_10_DAYS_EVENT_NAME = "tar_played_ten_days";
    static constexpr const char* FIRST_CARD_TOUCH_EVENT_NAME = "first_card_touch";
    static constexpr const char* JOURNEY_FIRST_TIME_MAP_OPENED_EVENT_NAME = "journey_first_time_map_opened";
    static constexpr const char* JOURNEY_FIRST_TIME_PLAYED_ANY_EVENT_NAME = "journey_first_time_played_any";

    // Review prompts, times in days
    static constexpr int MAXIMUM_TIMES_TO_SUGGEST_TO_RATE_US = 3;
    static constexpr int MINIMUM_WINS_BEFORE_RATE_US = 12;
    static constexpr int NUMBER_OF_DAYS_AFTER_INSTALLATION_BEFORE_RATE_SUGGESTION = 2;
    static constexpr int NUMBER_OF_DAYS_BEFORE_SECOND_RATE_US_SUGGESTION = 3;
    static constexpr int NUMBER_OF_DAYS_BEFORE_THIRD_RATE_US_SUGGESTION = 7;
    static constexpr int NUMBER_OF_DAYS_BEFORE_FORTH_RATE_US_SUGGESTION = 16;

    // Magic wand
    static constexpr bool MW_DEFAULT_OPTION_VALUE = true;
    static constexpr int MW_MENU_BAR_NUMBER_TO_START_WITH = 3;
    static constexpr int MW_STANDALONE_NUMBER_TO_START_WITH = 0;
    static constexpr int MW_MENU_BAR_DEFAULT_REFILL_AMOUNT = 3;
    static constexpr int MW_STANDALONE_DEFAULT_REFILL_AMOUNT = 5;
    static constexpr int MW_MOVE_CALCULATION_TIME_OUT_IN_MILLISECONDS = 2000;
    static constexpr float MW_FLY_TIME_IN_SECONDS = 0.8f;
    static constexpr int MW_ALLOWED_REFILL_TIMES = 2;
    static constexpr int MW_DEFAULT_COOLDOWN_IN_SECONDS = 7200;

    // Themes, albums and resources
    static constexpr int DEFAULT_CARD_FRONT_ID = 19;
    static constexpr int DEFAULT_CARD_BACK_ID = 300;
    static constexpr int DEFAULT_BACKGROUND_ID = 629;
    static constexpr int DEFAULT_CARD_FRONT_ID_DARK_MODE = 17;
    static constexpr int DEFAULT_CARD_BACK_ID_DARK_MODE = 317;
    static constexpr int DEFAULT_BACKGROUND_ID_DARK_MODE = 628;
    static constexpr int FOUR_COLOR_CARD_DECK_ID = 20;
    static constexpr int FOUR_COLOR_CARD_DECK_FALLBACK_ID = 19;
    static constexpr int NUMBER_OF_COLLECTIBLE_CARDS_IN_ALBUM = 6;
    static constexpr int NUMBER_OF_PIECES_IN_COLLECTIBLE_CARD = 6;
    static constexpr int DONT_SHOW_COLLECTIBLES_NEW_STORIES_INTRO_IND = -1;
    static constexpr int COLLECTIBLES_NEW_STORIES_INTERNAL_VERSION = 111;
    static constexpr const char* SEEDS_FILES_PATH_IN_RESOURSES = "PremadeGamesDB/";

    // Internal versions at which stored data changed
    static constexpr int FIRST_INTERNAL_VERSION_OF_LEVELING_SYSTEM = 38;
    static constexpr int FIRST_INTERNAL_VERSION_OF_THRASK_PULL_MONETIZATION = 102;
    static constexpr int FIRST_INTERNAL_VERSION_OF_CARD_SET_19_AS_DEFAULT = 145;
    static constexpr int FIRST_INTERNAL_VERSION_OF_WENDLE = 155;
    static constexpr int FIRST_INTERNAL_VERSION_OF_FIX_IN_SHOW_AUTOCOMPLETE_OPTION = 165;
    static constexpr int FIRST_INTERNAL_VERSION_169 = 169;
    static constexpr int FIRST_INTERNAL_VERSION_OF_WELCOME_SCREEN = 171;
    static constexpr int FIRST_INTERNAL_VERSION_OF_ZOOM = 175;
    static constexpr int FIRST_INTERNAL_VERSION_OF_MAGIC_WAND = 180;

    // Lists
    static constexpr auto PLAYER_NAME_FORBIDDEN_CHARACTERS =
        std::to_array<char>({'\'', '~', '/', '@', '%', ';', '&', '<', '>', '\\'});
    // How the names of mail providers begin; a player's name is cut off before them.
    static constexpr auto PLAYER_NAME_EMAILS = std::to_array<const char*>(
        {"@yandex", "@gmail", "@hotmail", "@bk", "@mail", "@rambler", "@yahoo", "@outlook", "@aol"});
    static constexpr auto NUMBER_OF_CHALLENGE_WINS_FOR_CHANGE_NAME_SUGGESTION =
        std::to_array<int>({1, 2, 5, 10, 40, 120, 160, 200});
    static constexpr auto NUMBER_OF_VEGAS_DEALS_TO_EXPLAIN_THAT_NOT_ALL_GAMES_SOLVABLE =
        std::to_array<int>({3});
    static constexpr auto DEFAULT_IN_APP_REVIEW_DAYS = std::to_array<int>({10000});
    static constexpr auto CIS_COUNTRIES_LANGUAGE_ISO_CODES =
        std::to_array<const char*>({"be", "uz", "kk", "ky", "az", "hy", "tk", "tg", "et", "lv"});
    static constexpr auto UNSOLVABLE_FREECELL_GAMES =
        std::to_array<int>({11982, 146692, 186216, 455889, 495505, 512118, 517776, 781948});
    // The ladder of rewards: theme items, and the wins that each takes.
    static constexpr auto DEFAULT_REWARDS_ORDER = std::to_array<int>(
        {604, 3,   304, 605, 4,   305, 606, 5,   306, 607, 6,   307, 608, 7,   308, 609, 8,
         309, 610, 9,   310, 611, 612, 10,  311, 613, 614, 11,  312, 615, 616, 12,  313, 617,
         618, 13,  314, 619, 620, 14,  315, 621, 15,  622, 316, 623, 624, 625, 626, 627});
    static constexpr auto DEFAULT_WINS_PER_REWARD = std::to_array<int>(
        {4,  6,  6,  8,  8,  10, 12, 12, 12, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20,
         20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20});
    static constexpr auto DEFAULT_REWARDS_ORDER_KELMAR_APP = std::to_array<int>(
        {604, 3,   605, 4,  606, 5,   607, 6,   608, 7,  609, 8,  610, 9,   611, 612, 10,  613, 614,
         11,  615, 616, 12, 617, 618, 13,  619, 620, 14, 621, 15, 622, 623, 624, 625, 626, 627});
    static constexpr auto DEFAULT_WINS_PER_REWARD_KELMAR_APP =
        std::to_array<int>({4,  6,  8,  8,  12, 12, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20,
                            20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20});
    static constexpr auto GDPR_COUNTRIES = std::to_array<const char*>(
        {"AT", "BE", "BG", "HR", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT", "LV",
         "LT", "NL", "PL", "PT", "RO", "SK", "SI", "ES", "SE", "GB", "CH", "CY", "MT", "LU"});
    static constexpr auto END_GAME_ANIMATIONS_ORDER_AFTER_INSTALL = std::to_array<EndGameAnimationName>(
        {EndGameAnimationName::EIFEL, EndGameAnimationName::HEART, EndGameAnimationName::GHOST,
         EndGameAnimationName::STAR2, EndGameAnimationName::BUTTERFLY, EndGameAnimationName::BIKE,
         EndGameAnimationName::ROCKET});
    static const std::vector<ThemesItemSetup> THEMES_ITEMS_SETUP;
};

inline const std::vector<ThemesItemSetup> Constants::THEMES_ITEMS_SETUP = [] {
    using enum ThemesItemType;
    using enum ThemesItemMode;
    std::vector<ThemesItemSetup> items;
    const auto add = [&](ThemesItemType type, ThemesItemMode mode, bool dark,
                         std::initializer_list<int> ids) {
        for (const int id : ids) items.push_back({id, type, mode, dark});
    };
    const auto addRewards = [&](ThemesItemType type, int first, int last) {
        for (int id = first; id <= last; ++id) items.push_back({id, type, REWARD, false});
    };
    add(CARD_FRONT, FREE, false, {19, 20, 18, 0});
    add(CARD_BACK, FREE, false, {300});
    add(BACKGROUND, FREE, false, {629, 600, 601, 602});
    add(CARD_FRONT, FREE, false, {16, 1, 2});
    add(BACKGROUND, FREE, false, {603});
    add(CARD_BACK, FREE, false, {301, 302, 303});
    add(CARD_FRONT, FREE, true, {17});
    add(CARD_BACK, FREE, true, {317});
    add(BACKGROUND, FREE, true, {628});
    addRewards(CARD_FRONT, 3, 15);
    addRewards(CARD_BACK, 304, 316);
    addRewards(BACKGROUND, 604, 627);
    return items;
}();
