// One row for each game type.
#include "board/layouts/fixed/EasyMemoryLayoutManager.h"
#include "board/layouts/fixed/GolfLayoutManager.h"
#include "board/layouts/fixed/PyramidLayoutManager.h"
#include "board/layouts/fixed/TripeaksLayoutManager.h"
#include "board/layouts/freecell/BaseFreecellLayoutManager.h"
#include "board/layouts/freecell/EightOffLayoutManager.h"
#include "board/layouts/klondike/DoubleKlondike3CardsLayoutManager.h"
#include "board/layouts/klondike/EasthavenLayoutManager.h"
#include "board/layouts/klondike/FortyThievesLayoutManager.h"
#include "board/layouts/klondike/YukonLayoutManager.h"
#include "board/layouts/spider/ScorpionLayoutManager.h"
#include "board/layouts/spider/SimpleSimonLayoutManager.h"
#include "board/layouts/spider/SpideretteLayoutManager.h"
#include "core/SolitaireType.h"
#include "core/tables/Dictionaries.h"
#include "engine/controllers/fortythieves/BaseJosephineGameController.h"
#include "engine/controllers/freecell/ClassicFreecellGameController.h"
#include "engine/controllers/freecell/EasyFreecellGameController.h"
#include "engine/controllers/freecell/EightOffGameController.h"
#include "engine/controllers/freecell/MediumFreecellGameController.h"
#include "engine/controllers/golf/HiddenTripeaksGameController.h"
#include "engine/controllers/klondike/BaseKlondikeGameController.h"
#include "engine/controllers/klondike/DoubleKlondikeGameController.h"
#include "engine/controllers/klondike/EasthavenGameController.h"
#include "engine/controllers/pairing/MemoryGameController.h"
#include "engine/controllers/pairing/PyramidGameController.h"
#include "engine/controllers/spider/EasyScorpionGameController.h"
#include "engine/controllers/spider/EasySpideretteGameController.h"
#include "engine/controllers/spider/SimpleSimonGameController.h"
#include "engine/controllers/yukon/AlaskaSolitaireGameController.h"
#include "engine/controllers/yukon/RussianSolitaireGameController.h"
#include "engine/rules/families/FortyThievesRules.h"
#include "engine/rules/families/FreecellRules.h"
#include "engine/rules/families/GolfRules.h"
#include "engine/rules/families/KlondikeRules.h"
#include "engine/rules/families/PyramidRules.h"
#include "engine/rules/families/SpiderRules.h"
#include "engine/rules/families/YukonRules.h"

namespace {

using F = SolitaireFamily;

template <class Kind>
std::unique_ptr<BaseGameRules> Rules() {
    return std::make_unique<Kind>();
}

template <class Kind>
std::shared_ptr<BaseGameController> Game(SolitaireType type) {
    return std::make_shared<Kind>(type);
}

template <class Kind>
std::unique_ptr<BaseLayoutManager> Layout() {
    return std::make_unique<Kind>();
}

}  // namespace

const Table<SolitaireType, SolitaireGameParameters>& Dictionaries::GamesDictionary() {
    using enum SolitaireType;
    constexpr bool yes = true, no = false;
    // clang-format off
    static const Table<SolitaireType, SolitaireGameParameters> table({
        // A row's first line: type, family, and the classes that play it. Its second line:
        //  the stock's cards are counted
        //  |    daily challenges
        //  |    |    Masters Way
        //  |    |    |    a switch for the offer of autocomplete
        //  |    |    |    |    long piles
        //  |    |    |    |    |    a long game
        //  |    |    |    |    |    |    deals: solvable, daily, of the Masters Way
        //  |    |    |    |    |    |    |                                                                      bonus: seconds, moves
        //  |    |    |    |    |    |    |                                                                      |         leaderboard: score, moves, seconds
        //  |    |    |    |    |    |    |                                                                      |         |                 reported seconds at most
        //  |    |    |    |    |    |    |                                                                      |         |                 |     deals that introduce it
        {KLONDIKE_1_CARD,         {F::KLONDIKE,      Rules<ClassicKlondike1CardRules>,  Game<BaseKlondikeGameController>,     Layout<KlondikeLayoutManager>,
            no,  yes, yes, no,  no,  no,  "klondike1",       "daily-klondike1",       "master-klondike1",        785, 210, 1200, 220,  785,  3600, {33726, 48127, 104560, 177111, 27827, 116298, 172195, 32380, 20281, 70553}}},
        {KLONDIKE_3_CARDS,        {F::KLONDIKE,      Rules<ClassicKlondike3CardsRules>, Game<BaseKlondikeGameController>,     Layout<KlondikeLayoutManager>,
            no,  yes, yes, no,  no,  no,  "klondike3",       "daily-klondike3",       "master-klondike3",        800, 210, 1300, 220,  800,  3600, {}}},
        {DOUBLE_KLONDIKE_1_CARD,  {F::KLONDIKE,      Rules<DoubleKlondike1CardRules>,   Game<DoubleKlondikeGameController>,   Layout<DoubleKlondike1CardLayoutManager>,
            no,  yes, yes, yes, yes, no,  "doubleklondike1", "daily-doubleklondike1", "master-doubleklondike1",  950, 400, 2050, 400,  920,  3600, {}}},
        {DOUBLE_KLONDIKE_3_CARDS, {F::KLONDIKE,      Rules<DoubleKlondike3CardsRules>,  Game<DoubleKlondikeGameController>,   Layout<DoubleKlondike3CardsLayoutManager>,
            no,  yes, yes, yes, yes, no,  "doubleklondike3", "daily-doubleklondike3", "master-doubleklondike3",  950, 370, 2050, 380,  920,  3600, {}}},
        {EASTHAVEN,               {F::EASTHAVEN,     Rules<EasthavenRules>,             Game<EasthavenGameController>,        Layout<EasthavenLayoutManager>,
            no,  yes, yes, no,  no,  no,  "easthaven",       "daily-easthaven",       "master-easthaven",        820, 210, 1200, 220,  785,  3600, {}}},
        {VEGAS_1_CARD,            {F::VEGAS,         Rules<Vegas1CardRules>,            Game<BaseKlondikeGameController>,     Layout<KlondikeLayoutManager>,
            yes, no,  no,  no,  no,  no,  "",                "",                      "",                          0,   0,    0,   0,    0,  3600, {}}},
        {VEGAS_3_CARDS,           {F::VEGAS,         Rules<Vegas3CardsRules>,           Game<BaseKlondikeGameController>,     Layout<KlondikeLayoutManager>,
            yes, no,  no,  no,  no,  no,  "",                "",                      "",                          0,   0,    0,   0,    0,  3600, {}}},
        {SPIDER_SUIT1,            {F::SPIDER,        Rules<Spider1SuitRules>,           Game<BaseSpiderGameController>,       Layout<SpiderLayoutManager>,
            no,  yes, yes, yes, yes, yes, "spider1",         "daily-spider1",         "master-spider1",          800, 180, 2050, 230,  510,  3600, {45624, 31084, 7993, 54824, 18720}}},
        {SPIDER_SUIT2,            {F::SPIDER,        Rules<Spider2SuitRules>,           Game<BaseSpiderGameController>,       Layout<SpiderLayoutManager>,
            no,  yes, yes, yes, yes, yes, "spider2",         "daily-spider2",         "master-spider2",         1000, 280, 2050, 330, 1380,  7200, {11298, 107063, 98682, 52838, 33252}}},
        {SPIDER_SUIT4,            {F::SPIDER,        Rules<Spider4SuitRules>,           Game<BaseSpiderGameController>,       Layout<SpiderLayoutManager>,
            no,  yes, yes, yes, yes, yes, "spider4",         "daily-spider4",         "master-spider4",         1400, 400, 2050, 500, 3350, 10800, {148759, 231390, 275278, 317305, 4192}}},
        {EASY_SPIDERETTE,         {F::SPIDER,        Rules<BaseSpideretteRules>,        Game<EasySpideretteGameController>,   Layout<SpideretteLayoutManager>,
            no,  yes, yes, no,  no,  no,  "spiderette",      "daily-spiderette",      "master-spiderette",       780, 160, 1200, 140,  780,  3600, {}}},
        {SIMPLE_SIMON,            {F::SIMPLE_SIMON,  Rules<SimpleSimonSuitRules>,       Game<SimpleSimonGameController>,      Layout<SimpleSimonLayoutManager>,
            no,  yes, yes, no,  yes, no,  "simplesimon",     "daily-simplesimon",     "master-simplesimon",     1120, 180, 1200, 180, 1120,  3600, {}}},
        {SCORPION,                {F::SCORPION,      Rules<ClassicScorpionRules>,       Game<BaseScorpionGameController>,     Layout<ScorpionLayoutManager>,
            no,  yes, yes, yes, yes, no,  "scorpion",        "daily-scorpion",        "master-scorpion",         850, 120, 2150, 150,  600,  3600, {127542, 482564, 184237, 114262, 370761}}},
        {EASY_SCORPION,           {F::SCORPION,      Rules<EasyScorpionRules>,          Game<EasyScorpionGameController>,     Layout<ScorpionLayoutManager>,
            no,  yes, yes, yes, yes, no,  "easyscorpion",    "daily-easyscorpion",    "master-easyscorpion",     850, 140, 2150, 150,  600,  3600, {}}},
        {CLASSIC_FREECELL,        {F::FREECELL,      Rules<BaseFreecellRules>,          Game<ClassicFreecellGameController>,  Layout<BaseFreecellLayoutManager>,
            no,  yes, yes, no,  no,  no,  "",                "daily-classicfreecell", "master-classicfreecell",  800, 170, 1100, 190,  800,  7200, {2217, 14794, 36402, 9581, 7984}}},
        {MEDIUM_FREECELL,         {F::FREECELL,      Rules<MediumFreecellRules>,        Game<MediumFreecellGameController>,   Layout<BaseFreecellLayoutManager>,
            no,  yes, no,  no,  no,  no,  "",                "daily-mediumfreecell",  "master-mediumfreecell",   650, 170, 1000, 180,  650,  3600, {}}},
        {EASY_FREECELL,           {F::FREECELL,      Rules<EasyFreecellRules>,          Game<EasyFreecellGameController>,     Layout<BaseFreecellLayoutManager>,
            no,  yes, yes, no,  no,  no,  "",                "daily-easyfreecell",    "master-easygolf",         650, 180,  900, 180,  650,  3600, {}}},
        {EIGHTOFF,                {F::EIGHTOFF,      Rules<ClassicEightOffRules>,       Game<EightOffGameController>,         Layout<EightOffLayoutManager>,
            no,  yes, yes, no,  no,  no,  "eightoff",        "daily-eightoff",        "master-eightoff",         800, 140, 1190, 200,  800,  7200, {}}},
        {EASY_EIGHTOFF,           {F::EIGHTOFF,      Rules<EasyEightOffRules>,          Game<EightOffGameController>,         Layout<EightOffLayoutManager>,
            no,  yes, yes, no,  no,  no,  "easyeightoff",    "daily-easyeightoff",    "master-easyeightoff",     800, 140, 1190, 200,  800,  3600, {}}},
        {CLASSIC_YUKON,           {F::YUKON,         Rules<ClassicYukonRules>,          Game<YukonGameController>,            Layout<YukonLayoutManager>,
            no,  yes, yes, no,  yes, no,  "yukon",           "daily-yukon",           "master-yukon",            900, 220, 1100, 240,  900,  3600, {}}},
        {RUSSIAN_SOLITAIRE,       {F::YUKON,         Rules<RussianSolitaireRules>,      Game<RussianSolitaireGameController>, Layout<YukonLayoutManager>,
            no,  yes, yes, no,  yes, no,  "russian",         "daily-russian",         "master-russian",          900, 220, 1280, 200, 1000,  3600, {}}},
        {ALASKA_SOLITAIRE,        {F::YUKON,         Rules<AlaskaRules>,                Game<AlaskaSolitaireGameController>,  Layout<YukonLayoutManager>,
            no,  yes, yes, no,  yes, no,  "alaska",          "daily-alaska",          "master-alaska",           900, 220, 1280, 200, 1000,  3600, {}}},
        {FORTY_THIEVES,           {F::FORTY_THIEVES, Rules<FortyThievesRules>,          Game<BaseFortyThievesGameController>, Layout<FortyThievesLayoutManager>,
            yes, yes, yes, no,  no,  yes, "fortythieves",    "daily-fortythieves",    "master-fortythieves",    1000, 350, 2150, 430, 1000,  7200, {115901, 104377, 47213, 568901, 988582}}},
        {JOSEPHINE,               {F::FORTY_THIEVES, Rules<JosephineRules>,             Game<BaseJosephineGameController>,    Layout<FortyThievesLayoutManager>,
            yes, yes, yes, no,  no,  yes, "josephine",       "daily-josephine",       "master-josephine",        970, 330, 2150, 370,  970,  3600, {}}},
        {CLASSIC_GOLF,            {F::GOLF,          Rules<BaseGolfRules>,              Game<BaseGolfGameController>,         Layout<GolfLayoutManager>,
            yes, yes, yes, no,  no,  no,  "golf",            "daily-golf",            "master-golf",             800, 110, 1100,  68,  800,  3600, {406479, 922042, 11384, 684438, 137034}}},
        {EASY_GOLF,               {F::GOLF,          Rules<EasyGolfRules>,              Game<BaseGolfGameController>,         Layout<GolfLayoutManager>,
            yes, yes, yes, no,  no,  no,  "easygolf",        "daily-easygolf",        "master-easygolf",         800, 110, 1100,  68,  800,  3600, {}}},
        {EASY_TRIPEAKS,           {F::TRIPEAKS,      Rules<BaseTripeaksRules>,          Game<TripeaksGameController>,         Layout<TripeaksLayoutManager>,
            yes, yes, yes, no,  no,  no,  "easytripeaks",    "daily-easytripeaks",    "master-easytripeaks",     770, 120, 1150,  65,  770,  3600, {}}},
        {EASY_HIDDEN_TRIPEAKS,    {F::TRIPEAKS,      Rules<HiddenTripeaksRules>,        Game<HiddenTripeaksGameController>,   Layout<TripeaksLayoutManager>,
            yes, yes, yes, no,  no,  no,  "easytripeaks",    "daily-hiddentripeaks",  "master-hiddentripeaks",   800, 120, 1150,  65,  770,  3600, {}}},
        {CLASSIC_PYRAMID,         {F::PYRAMID,       Rules<ClassicPyramidRules>,        Game<PyramidGameController>,          Layout<PyramidLayoutManager>,
            yes, yes, yes, no,  no,  no,  "classicpyramid",  "daily-classicpyramid",  "master-classicpyramid",   750, 110, 1250,  75,  385,  3600, {3340911, 579823, 2549738, 577188, 919730}}},
        {MEDIUM_PYRAMID,          {F::PYRAMID,       Rules<MediumPyramidRules>,         Game<PyramidGameController>,          Layout<PyramidLayoutManager>,
            yes, yes, yes, no,  no,  no,  "mediumpyramid",   "daily-mediumpyramid",   "master-mediumpyramid",    770, 120, 1250, 100,  385,  3600, {}}},
        {EASY_PYRAMID,            {F::PYRAMID,       Rules<EasyPyramidRules>,           Game<PyramidGameController>,          Layout<PyramidLayoutManager>,
            yes, yes, yes, no,  no,  no,  "easypyramid",     "daily-easypyramid",     "master-easypyramid",      780, 130, 1190, 120,  390,  3600, {}}},
        {MEMORY,                  {F::MEMORY,        Rules<ClassicMemoryRules>,         Game<MemoryGameController>,           Layout<MemoryLayoutManager>,
            no,  yes, no,  no,  no,  no,  "golf",            "daily-golf",            "",                        750, 110, 1100, 120,  800,  3600, {}}},
        {EASY_MEMORY,             {F::MEMORY,        Rules<EasyMemoryRules>,            Game<MemoryGameController>,           Layout<EasyMemoryLayoutManager>,
            no,  yes, no,  no,  no,  no,  "easygolf",        "daily-easygolf",        "",                        800, 120,  900, 120,  800,  3600, {}}},
    });
    // clang-format on
    return table;
}
