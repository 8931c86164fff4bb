/*
 * Sets the rule values of the Yukon games. The base constructor describes a game built by suit,
 * and the derived constructors, which run after it, overwrite what differs in sequence, autoplay,
 * card colors and hints.
 */
#include "engine/rules/families/YukonRules.h"

#include "assist/hints/HintFilter.h"

BaseYukonRules::BaseYukonRules() {
    using enum HintFilter;
    FoundationsAmount = 4;
    PilesAmount = 7;
    OrderedSetInPile = OrderedSetInPile::BY_SUIT;
    MovingCardFromPileRule = MovingCardFromPileRule::ANY_REVEALED_CARD;
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::KINGS_ONLY;
    AutoplayRule = AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION;
    AreCardsInFoundationMoveable = true;
    CanUseMagicWand = true;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::LOWER_RANK_FIRST;
    HintRules.HintsOrderSetup = {MOVE_TO_FOUNDATION,    WILL_FREE_ACE,      WILL_REVEAL_CARD,
                                 WILL_FREE_PILE,        MOVE_TO_EMPTY_PILE, DIFFERENT_RANK_PILE,
                                 MOVE_TO_SAME_RANK_PILE};
}

// Piles build by color here, so the base's four-color setting is left alone, and autoplay takes
// the variant that compares ranks between colors.
ClassicYukonRules::ClassicYukonRules() {
    OrderedSetInPile = OrderedSetInPile::BY_OPPOSITE_COLOR;
    AutoplayRule = AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION_TWO_RANK_DIFF_BETWEEN_COLORS;
}

RussianSolitaireRules::RussianSolitaireRules() { CanUseFourColorCards = true; }

AlaskaRules::AlaskaRules() {
    using enum HintFilter;
    OrderedSetInPile = OrderedSetInPile::BY_SUIT_AND_RANK_HIGHER_OR_LOWER;
    AutoplayRule = AutoplayRule::NO_AUTOPLAY;
    CanUseFourColorCards = true;
    // Replaces the base list: sequences may run up or down in Alaska, so one filter for
    // higher-rank piles stands in for the two last filters of the base.
    HintRules.HintsOrderSetup = {MOVE_TO_FOUNDATION, WILL_FREE_ACE,      WILL_REVEAL_CARD,
                                 WILL_FREE_PILE,     MOVE_TO_EMPTY_PILE, MOVE_TO_HIGHER_RANK_PILE};
}
