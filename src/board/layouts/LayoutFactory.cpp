/*
 * Finds the function that creates the board layout for a type of game. A constant table pairs each
 * listed type with an instance of one template, and variants of a game that differ in suits, draw
 * or difficulty mostly share a layout class. The lookup creates nothing: the caller gets a plain
 * function pointer, and each call of it returns a new layout that the caller owns. That layout is
 * merely constructed, so it still needs Initialize and then CalculateLayoutParameters before
 * positions are asked for.
 */
#include "board/layouts/LayoutFactory.h"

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

namespace {

// Gives every layout class a function of the same signature, returning the base type, so that all
// of them fit in one table as plain pointers. The class must derive from BaseLayoutManager and
// have a constructor without arguments.
template <class Layout>
std::unique_ptr<BaseLayoutManager> Make() {
    return std::make_unique<Layout>();
}

using enum SolitaireType;

// clang-format off
constexpr std::pair<SolitaireType, LayoutFactory> Factories[] = {
    {KLONDIKE_1_CARD,         Make<KlondikeLayoutManager>},
    {KLONDIKE_3_CARDS,        Make<KlondikeLayoutManager>},
    {DOUBLE_KLONDIKE_1_CARD,  Make<DoubleKlondike1CardLayoutManager>},
    {DOUBLE_KLONDIKE_3_CARDS, Make<DoubleKlondike3CardsLayoutManager>},
    {EASTHAVEN,               Make<EasthavenLayoutManager>},
    {VEGAS_1_CARD,            Make<KlondikeLayoutManager>},
    {VEGAS_3_CARDS,           Make<KlondikeLayoutManager>},
    {SPIDER_SUIT1,            Make<SpiderLayoutManager>},
    {SPIDER_SUIT2,            Make<SpiderLayoutManager>},
    {SPIDER_SUIT4,            Make<SpiderLayoutManager>},
    {EASY_SPIDERETTE,         Make<SpideretteLayoutManager>},
    {SIMPLE_SIMON,            Make<SimpleSimonLayoutManager>},
    {SCORPION,                Make<ScorpionLayoutManager>},
    {EASY_SCORPION,           Make<ScorpionLayoutManager>},
    {CLASSIC_FREECELL,        Make<BaseFreecellLayoutManager>},
    {MEDIUM_FREECELL,         Make<BaseFreecellLayoutManager>},
    {EASY_FREECELL,           Make<BaseFreecellLayoutManager>},
    {EIGHTOFF,                Make<EightOffLayoutManager>},
    {EASY_EIGHTOFF,           Make<EightOffLayoutManager>},
    {CLASSIC_YUKON,           Make<YukonLayoutManager>},
    {RUSSIAN_SOLITAIRE,       Make<YukonLayoutManager>},
    {ALASKA_SOLITAIRE,        Make<YukonLayoutManager>},
    {FORTY_THIEVES,           Make<FortyThievesLayoutManager>},
    {JOSEPHINE,               Make<FortyThievesLayoutManager>},
    {CLASSIC_GOLF,            Make<GolfLayoutManager>},
    {EASY_GOLF,               Make<GolfLayoutManager>},
    {EASY_TRIPEAKS,           Make<TripeaksLayoutManager>},
    {EASY_HIDDEN_TRIPEAKS,    Make<TripeaksLayoutManager>},
    {CLASSIC_PYRAMID,         Make<PyramidLayoutManager>},
    {MEDIUM_PYRAMID,          Make<PyramidLayoutManager>},
    {EASY_PYRAMID,            Make<PyramidLayoutManager>},
    {MEMORY,                  Make<MemoryLayoutManager>},
    {EASY_MEMORY,             Make<EasyMemoryLayoutManager>},
};
// clang-format on

}  // namespace

// Returns null for a type without a row, so the caller must check before calling the result. The
// compiler doesn't notice a missing row: a new type of game has to be added to the table by hand.
LayoutFactory GetLayoutFactory(SolitaireType type) {
    // Compares just the first half of each pair and stops at the first match, so a second row for
    // the same type would have no effect. EASY_GOLF, for one, leads to the function that makes a
    // GolfLayoutManager.
    const auto* row = std::ranges::find(Factories, type, &std::pair<SolitaireType, LayoutFactory>::first);
    return row == std::end(Factories) ? nullptr : row->second;
}
