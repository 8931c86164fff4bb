// Which hints a game type shows, and in what order.
#pragma once

enum class HintFilter : int;

enum class HintsOrderForSameFilter : int {
    HIGHER_RANK_FIRST = 0,
    LOWER_RANK_FIRST = 1,
    DONT_SORT = 2,
    PYRAMID_PRIORITIZE_CARDS_FROM_CELLS = 3,
};

struct HintRules {
    std::vector<HintFilter> UnnecessaryHints;
    // Tags that still justify a move to an empty pile when such moves are unnecessary.
    std::vector<HintFilter> EmptyPileHintFilters;
    std::vector<HintFilter> HintsOrderSetup;
    ::HintsOrderForSameFilter HintsOrderForSameFilter = ::HintsOrderForSameFilter::DONT_SORT;
};
