// One row for each game type.
#include "board/layouts/LayoutFactory.h"
#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"

namespace {

using enum SolitaireType;
using Family = SolitaireFamily;

// clang-format off

struct Modes {
    SolitaireType type;
    SolitaireFamily family;
    bool showsStockCount, hasDailyChallenges, hasMastersWay;
    const char *solvableDeals, *dailyDeals, *mastersWayDeals;
};

const Modes MODES[] = {
    {KLONDIKE_1_CARD,         Family::KLONDIKE,      false, true,  true,  "klondike1",       "daily-klondike1",       "master-klondike1"},
    {KLONDIKE_3_CARDS,        Family::KLONDIKE,      false, true,  true,  "klondike3",       "daily-klondike3",       "master-klondike3"},
    {DOUBLE_KLONDIKE_1_CARD,  Family::KLONDIKE,      false, true,  true,  "doubleklondike1", "daily-doubleklondike1", "master-doubleklondike1"},
    {DOUBLE_KLONDIKE_3_CARDS, Family::KLONDIKE,      false, true,  true,  "doubleklondike3", "daily-doubleklondike3", "master-doubleklondike3"},
    {EASTHAVEN,               Family::EASTHAVEN,     false, true,  true,  "easthaven",       "daily-easthaven",       "master-easthaven"},
    {VEGAS_1_CARD,            Family::VEGAS,         true,  false, false, "",                "",                      ""},
    {VEGAS_3_CARDS,           Family::VEGAS,         true,  false, false, "",                "",                      ""},
    {SPIDER_SUIT1,            Family::SPIDER,        false, true,  true,  "spider1",         "daily-spider1",         "master-spider1"},
    {SPIDER_SUIT2,            Family::SPIDER,        false, true,  true,  "spider2",         "daily-spider2",         "master-spider2"},
    {SPIDER_SUIT4,            Family::SPIDER,        false, true,  true,  "spider4",         "daily-spider4",         "master-spider4"},
    {EASY_SPIDERETTE,         Family::SPIDER,        false, true,  true,  "spiderette",      "daily-spiderette",      "master-spiderette"},
    {SIMPLE_SIMON,            Family::SIMPLE_SIMON,  false, true,  true,  "simplesimon",     "daily-simplesimon",     "master-simplesimon"},
    {SCORPION,                Family::SCORPION,      false, true,  true,  "scorpion",        "daily-scorpion",        "master-scorpion"},
    {EASY_SCORPION,           Family::SCORPION,      false, true,  true,  "easyscorpion",    "daily-easyscorpion",    "master-easyscorpion"},
    {CLASSIC_FREECELL,        Family::FREECELL,      false, true,  true,  "",                "daily-classicfreecell", "master-classicfreecell"},
    {MEDIUM_FREECELL,         Family::FREECELL,      false, true,  false, "",                "daily-mediumfreecell",  "master-mediumfreecell"},
    {EASY_FREECELL,           Family::FREECELL,      false, true,  true,  "",                "daily-easyfreecell",    "master-easygolf"},
    {EIGHTOFF,                Family::EIGHTOFF,      false, true,  true,  "eightoff",        "daily-eightoff",        "master-eightoff"},
    {EASY_EIGHTOFF,           Family::EIGHTOFF,      false, true,  true,  "easyeightoff",    "daily-easyeightoff",    "master-easyeightoff"},
    {CLASSIC_YUKON,           Family::YUKON,         false, true,  true,  "yukon",           "daily-yukon",           "master-yukon"},
    {RUSSIAN_SOLITAIRE,       Family::YUKON,         false, true,  true,  "russian",         "daily-russian",         "master-russian"},
    {ALASKA_SOLITAIRE,        Family::YUKON,         false, true,  true,  "alaska",          "daily-alaska",          "master-alaska"},
    {FORTY_THIEVES,           Family::FORTY_THIEVES, true,  true,  true,  "fortythieves",    "daily-fortythieves",    "master-fortythieves"},
    {JOSEPHINE,               Family::FORTY_THIEVES, true,  true,  true,  "josephine",       "daily-josephine",       "master-josephine"},
    {CLASSIC_GOLF,            Family::GOLF,          true,  true,  true,  "golf",            "daily-golf",            "master-golf"},
    {EASY_GOLF,               Family::GOLF,          true,  true,  true,  "easygolf",        "daily-easygolf",        "master-easygolf"},
    {EASY_TRIPEAKS,           Family::TRIPEAKS,      true,  true,  true,  "easytripeaks",    "daily-easytripeaks",    "master-easytripeaks"},
    {EASY_HIDDEN_TRIPEAKS,    Family::TRIPEAKS,      true,  true,  true,  "easytripeaks",    "daily-hiddentripeaks",  "master-hiddentripeaks"},
    {CLASSIC_PYRAMID,         Family::PYRAMID,       true,  true,  true,  "classicpyramid",  "daily-classicpyramid",  "master-classicpyramid"},
    {MEDIUM_PYRAMID,          Family::PYRAMID,       true,  true,  true,  "mediumpyramid",   "daily-mediumpyramid",   "master-mediumpyramid"},
    {EASY_PYRAMID,            Family::PYRAMID,       true,  true,  true,  "easypyramid",     "daily-easypyramid",     "master-easypyramid"},
    {MEMORY,                  Family::MEMORY,        false, true,  false, "golf",            "daily-golf",            ""},
    {EASY_MEMORY,             Family::MEMORY,        false, true,  false, "easygolf",        "daily-easygolf",        ""},
};

// Times in seconds.
struct Thresholds {
    SolitaireType type;
    int bonusTime, bonusMoves, leaderboardScore, leaderboardMoves, leaderboardTime, reportedPlayTime;
};

const Thresholds THRESHOLDS[] = {
    {KLONDIKE_1_CARD,          785, 210, 1200, 220,  785,  3600},
    {KLONDIKE_3_CARDS,         800, 210, 1300, 220,  800,  3600},
    {DOUBLE_KLONDIKE_1_CARD,   950, 400, 2050, 400,  920,  3600},
    {DOUBLE_KLONDIKE_3_CARDS,  950, 370, 2050, 380,  920,  3600},
    {EASTHAVEN,                820, 210, 1200, 220,  785,  3600},
    {VEGAS_1_CARD,               0,   0,    0,   0,    0,  3600},
    {VEGAS_3_CARDS,              0,   0,    0,   0,    0,  3600},
    {SPIDER_SUIT1,             800, 180, 2050, 230,  510,  3600},
    {SPIDER_SUIT2,            1000, 280, 2050, 330, 1380,  7200},
    {SPIDER_SUIT4,            1400, 400, 2050, 500, 3350, 10800},
    {EASY_SPIDERETTE,          780, 160, 1200, 140,  780,  3600},
    {SIMPLE_SIMON,            1120, 180, 1200, 180, 1120,  3600},
    {SCORPION,                 850, 120, 2150, 150,  600,  3600},
    {EASY_SCORPION,            850, 140, 2150, 150,  600,  3600},
    {CLASSIC_FREECELL,         800, 170, 1100, 190,  800,  7200},
    {MEDIUM_FREECELL,          650, 170, 1000, 180,  650,  3600},
    {EASY_FREECELL,            650, 180,  900, 180,  650,  3600},
    {EIGHTOFF,                 800, 140, 1190, 200,  800,  7200},
    {EASY_EIGHTOFF,            800, 140, 1190, 200,  800,  3600},
    {CLASSIC_YUKON,            900, 220, 1100, 240,  900,  3600},
    {RUSSIAN_SOLITAIRE,        900, 220, 1280, 200, 1000,  3600},
    {ALASKA_SOLITAIRE,         900, 220, 1280, 200, 1000,  3600},
    {FORTY_THIEVES,           1000, 350, 2150, 430, 1000,  7200},
    {JOSEPHINE,                970, 330, 2150, 370,  970,  3600},
    {CLASSIC_GOLF,             800, 110, 1100,  68,  800,  3600},
    {EASY_GOLF,                800, 110, 1100,  68,  800,  3600},
    {EASY_TRIPEAKS,            770, 120, 1150,  65,  770,  3600},
    {EASY_HIDDEN_TRIPEAKS,     800, 120, 1150,  65,  770,  3600},
    {CLASSIC_PYRAMID,          750, 110, 1250,  75,  385,  3600},
    {MEDIUM_PYRAMID,           770, 120, 1250, 100,  385,  3600},
    {EASY_PYRAMID,             780, 130, 1190, 120,  390,  3600},
    {MEMORY,                   750, 110, 1100, 120,  800,  3600},
    {EASY_MEMORY,              800, 120,  900, 120,  800,  3600},
};

std::vector<int> EasyDeals(SolitaireType type) {
    switch (type) {
        case KLONDIKE_1_CARD:   return {33726, 48127, 104560, 177111, 27827, 116298, 172195, 32380, 20281, 70553};
        case SPIDER_SUIT1:      return {45624, 31084, 7993, 54824, 18720};
        case SPIDER_SUIT2:      return {11298, 107063, 98682, 52838, 33252};
        case SPIDER_SUIT4:      return {148759, 231390, 275278, 317305, 4192};
        case SCORPION:          return {127542, 482564, 184237, 114262, 370761};
        case CLASSIC_FREECELL:  return {2217, 14794, 36402, 9581, 7984};
        case FORTY_THIEVES:     return {115901, 104377, 47213, 568901, 988582};
        case CLASSIC_GOLF:      return {406479, 922042, 11384, 684438, 137034};
        case CLASSIC_PYRAMID:   return {3340911, 579823, 2549738, 577188, 919730};
        default:                 return {};
    }
}

// clang-format on

std::vector<std::pair<SolitaireType, SolitaireGameParameters>> BuildRows() {
    std::vector<std::pair<SolitaireType, SolitaireGameParameters>> rows;
    for (const Modes& modes : MODES) {
        SolitaireGameParameters row;
        row.SolitaireFamily = modes.family;
        row.LayoutManager = GetLayoutFactory(modes.type);
        row.GameController = GetControllerFactory(modes.type);
        row.RulesSet = GetRulesFactory(modes.type);
        row.ShowAmountOfCardsInStockInAutoMode = modes.showsStockCount;
        row.HasDailyChallengesMode = modes.hasDailyChallenges;
        row.HasMastersWayMode = modes.hasMastersWay;
        row.SolvableGamesFileName = modes.solvableDeals;
        row.DailyChallengeFileName = modes.dailyDeals;
        row.MastersWayFileName = modes.mastersWayDeals;
        for (const Thresholds& thresholds : THRESHOLDS) {
            if (thresholds.type != modes.type) continue;
            row.MinimumTimeThatAwardsBonus = thresholds.bonusTime;
            row.MinimumMovesThatAwardsBonus = thresholds.bonusMoves;
            row.MinScoreForLeaderboard = thresholds.leaderboardScore;
            row.MaxMovesForLeaderboard = thresholds.leaderboardMoves;
            row.MaxTimeForLeaderboard = thresholds.leaderboardTime;
            row.MaxPlayTimeForWendleInSeconds = thresholds.reportedPlayTime;
        }
        row.EasyIntroductionGamesSeeds = EasyDeals(modes.type);
        rows.emplace_back(modes.type, std::move(row));
    }
    return rows;
}

}  // namespace

const Table<SolitaireType, SolitaireGameParameters>& Dictionaries::GamesDictionary() {
    static const Table<SolitaireType, SolitaireGameParameters> table(BuildRows());
    return table;
}
