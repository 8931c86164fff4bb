/*
 * Keeps the search plan of a game type, a limit of positions and the weights of the distance, and
 * turns a plan into text. Types without a row in the table share one default plan.
 */
#include "SearchPlan.h"

#include <map>

namespace {

//                                      left   breaks    covering  cells   stock  next
// Found by the tuner.                     hidden  suitBreaks blocking full  waste
const std::map<SolitaireType, SearchPlan> PLANS = {
    {SolitaireType::KLONDIKE_1_CARD, {20'000, {4, 38, 0, 0, 0, 3, 0, 2, 5, 0, 0}}},
    {SolitaireType::KLONDIKE_3_CARDS, {20'000, {8, 23, -1, 0, 4, 15, 0, 21, 11, 0, -4}}},
    {SolitaireType::DOUBLE_KLONDIKE_1_CARD, {30'000, {}}},
    {SolitaireType::DOUBLE_KLONDIKE_3_CARDS, {60'000, {}}},
    {SolitaireType::CLASSIC_YUKON, {30'000, {}}},
};

}  // namespace

const SearchPlan& PlanFor(SolitaireType type) {
    static const SearchPlan usual;
    const auto plan = PLANS.find(type);
    // Both plans are static, so the reference outlives the call.
    return plan == PLANS.end() ? usual : plan->second;
}

// The weights follow the limit in the column order of the table, so a tuned plan can be copied
// into a row.
std::string Describe(const SearchPlan& plan) {
    const TableauWeights& w = plan.weights;
    std::string text = std::to_string(plan.limit);
    for (const int weight : {w.left, w.hidden, w.breaks, w.suitBreaks, w.covering, w.blocking, w.cells,
                             w.full, w.stock, w.waste, w.next})
        text += ", " + std::to_string(weight);
    return text;
}
