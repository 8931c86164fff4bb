// Named numbers, names and lists that belong to the whole game. What differs by edition is in
// EditionSettings.
#pragma once

#include "rewards/themes/ThemesItemSetup.h"
#include "runtime/Standard.h"

struct Constants {
    // Screen
    static constexpr float FULL_LANDSCAPE_MENU_BAR_HEIGHT = 145.0f;
    static constexpr int ZOOM_LEVEL_DEFAULT = 0;
    static constexpr int ZOOM_LEVEL_MIN = -3;
    static constexpr int ZOOM_LEVEL_MAX = 3;

    // Games, times in seconds
    static constexpr int MAXIMUM_SEED_NUMBER = 10000000;
    static constexpr int MIN_STREAK_TO_WARN_BEFORE_LOSING_IT = 5;
    static constexpr int ALWAYS_SHOW_STREAK_LOST_WARNING_AT_STREAK = 25;
    static constexpr int FIRST_SOLITAIRE_TYPE_FROM_WELCOME_INT_DEFAULT = -1;
    static constexpr int MINIMUM_WINS_BEFORE_RATE_US = 12;

    // Play modes, statistics and leaderboards
    static constexpr int NUMBER_OF_DAILY_CHALLENGES_PER_DAY = 3;
    static constexpr int NUMBER_OF_CHALLENGES_IN_MASTERS_WAY_LEVEL = 4;
    static constexpr int NUMBER_OF_SOLVES_TO_UNLOCK_NEXT_MASTERS_WAY_LEVEL = 3;

    // Server
    static constexpr int SERVER_TIMEOUT_PERIOD = 30;

    // Advertising, times in seconds
    static constexpr const char* AD_CURRENCY_CODE_USD = "USD";
    static constexpr const char* OK = "OK";
    static constexpr const char* ERROR = "ERROR";

    // Reports and remote configuration
    static constexpr const char* DEFAULT_PLAYER_REGION_CONFIG = "WW";
    static constexpr const char* DEFAULT_AB_TEST_ID_CONFIG = "0";
    static constexpr int DEFAULT_WENDLE_EVENT_BUFFER_SIZE = 20;
    static constexpr int DEFAULT_WENDLE_MAX_SENDS_PER_DAY = 100;
    static constexpr int THRASK_DAILY_VERSION = 4;

    // Magic wand
    static constexpr bool MW_DEFAULT_OPTION_VALUE = true;
    static constexpr int MW_MENU_BAR_NUMBER_TO_START_WITH = 3;
    static constexpr int MW_STANDALONE_NUMBER_TO_START_WITH = 0;
    static constexpr int MW_MENU_BAR_DEFAULT_REFILL_AMOUNT = 3;
    static constexpr int MW_STANDALONE_DEFAULT_REFILL_AMOUNT = 5;

    // Themes, albums and resources
    static constexpr int DEFAULT_CARD_FRONT_ID = 19;
    static constexpr int DEFAULT_CARD_BACK_ID = 300;
    static constexpr int DEFAULT_BACKGROUND_ID = 629;
    static constexpr int DEFAULT_CARD_FRONT_ID_DARK_MODE = 17;
    static constexpr int DEFAULT_CARD_BACK_ID_DARK_MODE = 317;
    static constexpr int DEFAULT_BACKGROUND_ID_DARK_MODE = 628;
    static constexpr int FOUR_COLOR_CARD_DECK_ID = 20;
    static constexpr int NUMBER_OF_COLLECTIBLE_CARDS_IN_ALBUM = 6;
    static constexpr int NUMBER_OF_PIECES_IN_COLLECTIBLE_CARD = 6;

    // Lists
    static constexpr auto DEFAULT_IN_APP_REVIEW_DAYS = std::to_array<int>({10000});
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
