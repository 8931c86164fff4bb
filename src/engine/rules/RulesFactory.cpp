/*
 * Maps each game type to a function that creates its rules. GetRulesFactory only finds the
 * function; the rules object comes into being when the caller calls it, and the caller then owns
 * it. A new game type needs a row in the table, or the lookup gives null.
 */
#include "engine/rules/RulesFactory.h"

#include "core/SolitaireType.h"
#include "engine/rules/families/FortyThievesRules.h"
#include "engine/rules/families/FreecellRules.h"
#include "engine/rules/families/GolfRules.h"
#include "engine/rules/families/KlondikeRules.h"
#include "engine/rules/families/PyramidRules.h"
#include "engine/rules/families/SpiderRules.h"
#include "engine/rules/families/YukonRules.h"

namespace {

// Each instance has the same signature whatever Rules is, so plain function pointers fit in one
// constexpr table. The pointer to Rules converts to one to BaseGameRules, whose virtual destructor
// lets it be deleted through the base.
template <class Rules>
std::unique_ptr<BaseGameRules> Make() {
    // Every call builds a new object. That matters for the Klondike games, whose constructor looks
    // at the journey level being played at that moment.
    return std::make_unique<Rules>();
}

using enum SolitaireType;

// clang-format off
constexpr std::pair<SolitaireType, RulesFactory> Factories[] = {
    {KLONDIKE_1_CARD,         Make<ClassicKlondike1CardRules>},
    {KLONDIKE_3_CARDS,        Make<ClassicKlondike3CardsRules>},
    {DOUBLE_KLONDIKE_1_CARD,  Make<DoubleKlondike1CardRules>},
    {DOUBLE_KLONDIKE_3_CARDS, Make<DoubleKlondike3CardsRules>},
    {EASTHAVEN,               Make<EasthavenRules>},
    {VEGAS_1_CARD,            Make<Vegas1CardRules>},
    {VEGAS_3_CARDS,           Make<Vegas3CardsRules>},
    {SPIDER_SUIT1,            Make<Spider1SuitRules>},
    {SPIDER_SUIT2,            Make<Spider2SuitRules>},
    {SPIDER_SUIT4,            Make<Spider4SuitRules>},
    {EASY_SPIDERETTE,         Make<BaseSpideretteRules>},
    {SIMPLE_SIMON,            Make<SimpleSimonSuitRules>},
    {SCORPION,                Make<ClassicScorpionRules>},
    {EASY_SCORPION,           Make<EasyScorpionRules>},
    {CLASSIC_FREECELL,        Make<BaseFreecellRules>},
    {MEDIUM_FREECELL,         Make<MediumFreecellRules>},
    {EASY_FREECELL,           Make<EasyFreecellRules>},
    {EIGHTOFF,                Make<ClassicEightOffRules>},
    {EASY_EIGHTOFF,           Make<EasyEightOffRules>},
    {CLASSIC_YUKON,           Make<ClassicYukonRules>},
    {RUSSIAN_SOLITAIRE,       Make<RussianSolitaireRules>},
    {ALASKA_SOLITAIRE,        Make<AlaskaRules>},
    {FORTY_THIEVES,           Make<FortyThievesRules>},
    {JOSEPHINE,               Make<JosephineRules>},
    {CLASSIC_GOLF,            Make<BaseGolfRules>},
    {EASY_GOLF,               Make<EasyGolfRules>},
    {EASY_TRIPEAKS,           Make<BaseTripeaksRules>},
    {EASY_HIDDEN_TRIPEAKS,    Make<HiddenTripeaksRules>},
    {CLASSIC_PYRAMID,         Make<ClassicPyramidRules>},
    {MEDIUM_PYRAMID,          Make<MediumPyramidRules>},
    {EASY_PYRAMID,            Make<EasyPyramidRules>},
    {MEMORY,                  Make<ClassicMemoryRules>},
    {EASY_MEMORY,             Make<EasyMemoryRules>},
};
// clang-format on

}  // namespace

RulesFactory GetRulesFactory(SolitaireType type) {
    // The search compares only the first member of each pair and stops at the first match, so a
    // second row for the same type would have no effect.
    const auto* row = std::ranges::find(Factories, type, &std::pair<SolitaireType, RulesFactory>::first);
    // The end pointer is no row and must not be read, hence the test before taking the function.
    return row == std::end(Factories) ? nullptr : row->second;
}
