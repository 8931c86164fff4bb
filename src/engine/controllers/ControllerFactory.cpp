/*
 * Turns a game type into the function that builds its controller. A constant table pairs each type
 * with an instance of one small template, and the lookup hands back that function without calling
 * it, so nothing is built until the caller does so. The caller has to pass the type again in that
 * call, because the function doesn't carry it: KLONDIKE_1_CARD and KLONDIKE_3_CARDS share one
 * function, and only the argument tells the controller which game it is. A new type needs a row in
 * the table, or the lookup gives null.
 */
#include "engine/controllers/ControllerFactory.h"

#include "core/SolitaireType.h"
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

namespace {

// Each instance has exactly the signature of ControllerFactory, which lets the table store plain
// function pointers. A class named in the table must derive from BaseGameController and have a
// constructor that takes the type.
template <class Controller>
std::shared_ptr<BaseGameController> Make(SolitaireType type) {
    return std::make_shared<Controller>(type);
}

using enum SolitaireType;

// clang-format off
constexpr std::pair<SolitaireType, ControllerFactory> Factories[] = {
    {KLONDIKE_1_CARD,         Make<BaseKlondikeGameController>},
    {KLONDIKE_3_CARDS,        Make<BaseKlondikeGameController>},
    {DOUBLE_KLONDIKE_1_CARD,  Make<DoubleKlondikeGameController>},
    {DOUBLE_KLONDIKE_3_CARDS, Make<DoubleKlondikeGameController>},
    {EASTHAVEN,               Make<EasthavenGameController>},
    {VEGAS_1_CARD,            Make<BaseKlondikeGameController>},
    {VEGAS_3_CARDS,           Make<BaseKlondikeGameController>},
    {SPIDER_SUIT1,            Make<BaseSpiderGameController>},
    {SPIDER_SUIT2,            Make<BaseSpiderGameController>},
    {SPIDER_SUIT4,            Make<BaseSpiderGameController>},
    {EASY_SPIDERETTE,         Make<EasySpideretteGameController>},
    {SIMPLE_SIMON,            Make<SimpleSimonGameController>},
    {SCORPION,                Make<BaseScorpionGameController>},
    {EASY_SCORPION,           Make<EasyScorpionGameController>},
    {CLASSIC_FREECELL,        Make<ClassicFreecellGameController>},
    {MEDIUM_FREECELL,         Make<MediumFreecellGameController>},
    {EASY_FREECELL,           Make<EasyFreecellGameController>},
    {EIGHTOFF,                Make<EightOffGameController>},
    {EASY_EIGHTOFF,           Make<EightOffGameController>},
    {CLASSIC_YUKON,           Make<YukonGameController>},
    {RUSSIAN_SOLITAIRE,       Make<RussianSolitaireGameController>},
    {ALASKA_SOLITAIRE,        Make<AlaskaSolitaireGameController>},
    {FORTY_THIEVES,           Make<BaseFortyThievesGameController>},
    {JOSEPHINE,               Make<BaseJosephineGameController>},
    {CLASSIC_GOLF,            Make<BaseGolfGameController>},
    {EASY_GOLF,               Make<BaseGolfGameController>},
    {EASY_TRIPEAKS,           Make<TripeaksGameController>},
    {EASY_HIDDEN_TRIPEAKS,    Make<HiddenTripeaksGameController>},
    {CLASSIC_PYRAMID,         Make<PyramidGameController>},
    {MEDIUM_PYRAMID,          Make<PyramidGameController>},
    {EASY_PYRAMID,            Make<PyramidGameController>},
    {MEMORY,                  Make<MemoryGameController>},
    {EASY_MEMORY,             Make<MemoryGameController>},
};
// clang-format on

}  // namespace

ControllerFactory GetControllerFactory(SolitaireType type) {
    // Searches the rows in order by their first member, so if a type stood there twice, the
    // earlier row would win.
    const auto* row = std::ranges::find(Factories, type, &std::pair<SolitaireType, ControllerFactory>::first);
    // The end of the table must be ruled out before the row is read. A number cast to
    // SolitaireType that has no row ends up here as null, so callers have to test the result
    // before they call it.
    return row == std::end(Factories) ? nullptr : row->second;
}
