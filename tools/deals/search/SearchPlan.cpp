/*
 * Chooses how long and by what judgement a deal is searched: a constant table gives the listed
 * game types their position limit and weights, and one general plan serves the rest. The rows name
 * no fields, so their numbers fill SearchWeights in the order of its declaration, and moving a
 * field there would change what every row means. The first row, for example, reads as 20'000
 * positions with left 4, hidden 38, blocking 3, full 2, stock 5 and zeros elsewhere.
 */
#include "search/SearchPlan.h"

#include "core/SolitaireType.h"

#include <map>

namespace {

// clang-format off
const std::map<SolitaireType, SearchPlan> PLANS = {
    // Found by the tuner.                   limit  left   breaks    covering    cells    stock     next
    //                                                  hidden  suitBreaks  blocking   full    waste
    {SolitaireType::KLONDIKE_1_CARD,        {  20'000, {  4,  38,   0,   0,   0,   3,   0,   2,   5,   0,   0}}},
    {SolitaireType::KLONDIKE_3_CARDS,       {  20'000, {  8,  23,  -1,   0,   4,  15,   0,  21,  11,   0,  -4}}},
    {SolitaireType::DOUBLE_KLONDIKE_1_CARD, {  20'000, {  3,  15,   3,   0,   2,   3,   0,   3,   8,   0,  -1}}},
    {SolitaireType::DOUBLE_KLONDIKE_3_CARDS,{  20'000, {  4,   6,   2,   0,   3,   5,   0,   3,   2,   0,   0}}},
    {SolitaireType::EASTHAVEN,              {  20'000, {  3,   8,   2,   0,   2,   2,   0,   7,   3,   0,   0}}},
    {SolitaireType::SPIDER_SUIT1,           {  20'000, {  4,  12,   2,   0,   2,   2,   0,   8,   4,   0,   0}}},
    {SolitaireType::SPIDER_SUIT2,           {  30'000, {  2,  11,   2,   5,   1,   2,   0,   7,   3,   0,   0}}},
    {SolitaireType::SPIDER_SUIT4,           {  40'000, {  2,   3,   3,   6,  -1,   0,   0,   0,   1,   0,   0}}},
    {SolitaireType::SIMPLE_SIMON,           {  30'000, {  9,  18,   3,   4,   1,   0,   0,   4,   0,   0,   0}}},
    {SolitaireType::SCORPION,               {   3'000, {  4,   8,   2,   0,   2,   3,   0,   4,   0,   0,   0}}},
    {SolitaireType::CLASSIC_FREECELL,       {  30'000, {  4,   0,   3,   0,   4,   2,   2,   5,   0,   0,   2}}},
    {SolitaireType::CLASSIC_YUKON,          {  10'000, {  3,   5,   3,   0,   2,   0,   0,   5,   0,   0,   0}}},
    {SolitaireType::RUSSIAN_SOLITAIRE,      {   5'000, {  4,   8,   4,   0,   3,   3,   0,   6,   0,   0,   0}}},
    {SolitaireType::FORTY_THIEVES,          {  12'000, {  5,   0,   7,   0,   2,   6,   0,   8,   9,   1,   0}}},
    {SolitaireType::CLASSIC_GOLF,           {  50'000, {  4,   0,   0,   0,   0,   0,   0,   0,  -8,   0,   0}}},
    {SolitaireType::EASY_GOLF,              {  30'000, {  4,   0,   0,   0,   0,   0,   0,   2,  -9,   0,   0}}},
    {SolitaireType::EASY_TRIPEAKS,          {  30'000, {  4,   0,   0,   0,   2,   0,   0,   0,  -5,   0,   0}}},
    {SolitaireType::EASY_HIDDEN_TRIPEAKS,   {  30'000, {  4,   0,   0,   0,   2,   0,   0,   0,  -5,   0,   0}}},
    {SolitaireType::CLASSIC_PYRAMID,        {  15'000, {  4,   0,   0,   0,   2,   0,   0,   0,   0,   0,   0}}},
    {SolitaireType::MEDIUM_PYRAMID,         {  60'000, {  4,   0,   0,   0,   2,   0,   0,   0,  -2,   0,   0}}},
    {SolitaireType::EASY_PYRAMID,           {  20'000, {  4,   0,   0,   0,   2,   0,   0,   0,   0,   0,   0}}},
    {SolitaireType::JOSEPHINE,              {  12'000, {  5,   0,   7,   0,   2,   6,   0,   8,   9,   1,   0}}},
    {SolitaireType::ALASKA_SOLITAIRE,       {  20'000, {  4,   8,   2,   0,   0,   4,   0,   4,   0,   0,   2}}},
};
// clang-format on

}  // namespace

// The result refers to the constant table or to the static fallback, so callers may keep the
// reference without copying the plan.
const SearchPlan& PlanFor(SolitaireType type) {
    // Built once, on the first call, even if several threads arrive together. The weights that
    // aren't named, suitBreaks, stock, waste and next, stay 0.
    static const SearchPlan usual{
        100'000, {.left = 4, .hidden = 8, .breaks = 2, .covering = 2, .blocking = 2, .cells = 3, .full = 4}};
    const auto plan = PLANS.find(type);
    return plan == PLANS.end() ? usual : plan->second;
}

// Gives "20000, 4, 38, 0, 0, 0, 3, 0, 2, 5, 0, 0" for KLONDIKE_1_CARD. The type isn't part of the
// text, so FORTY_THIEVES and JOSEPHINE, whose numbers are equal, get the same one.
std::string Describe(const SearchPlan& plan) {
    std::string text = std::to_string(plan.limit);
    // A weight shows up here only if WEIGHTS lists it.
    for (const auto weight : WEIGHTS) text += ", " + std::to_string(plan.weights.*weight);
    return text;
}
