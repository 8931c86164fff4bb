/*
 * Sets the values for Forty Thieves and for Josephine, which is built on top of it. The base
 * constructor fills in everything first, then JosephineRules changes how cards leave a pile and
 * shortens the list of hints.
 */
#include "engine/rules/families/FortyThievesRules.h"

#include "assist/hints/HintFilter.h"

FortyThievesRules::FortyThievesRules() {
    using enum HintFilter;
    DeckRules.PacksAmount = 2;
    DeckRules.NumberOfCardsInDeck = 104;
    // All three deck values must agree: 2 packs make 2 * 52 = 104 cards and 2 * 4 = 8 kings.
    DeckRules.HowManyKingsInDeck = 8;
    StocksAmount = 1;
    WastesAmount = 1;
    StockCardsAmountToDeal = 1;
    // Before "::" only types and namespaces are looked up, so the field of the same name doesn't
    // hide the enum.
    StockDealDestination = StockDealDestination::WASTE;
    // Like NO_REDEALS this gives no redeal, but here the stock shows the passes left.
    StockRedealRule = StockRedealRule::ZERO_REDEALS;
    FoundationsAmount = 8;
    PilesAmount = 10;
    OrderedSetInPile = OrderedSetInPile::BY_SUIT;
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_TOP_CARD;
    AutoplayRule = AutoplayRule::MOVE_ONLY_ACE_TO_FOUNDATION;
    ShouldMarkDraggableCards = true;
    AreCardsInFoundationMoveable = true;
    CanUseFourColorCards = true;
    CanUseMagicWand = true;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::HIGHER_RANK_FIRST;
    HintRules.UnnecessaryHints = {MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO, MOVE_TO_EMPTY_PILE,
                                  MOVE_TO_SAME_SUIT_PILE_FROM_ORDERED_SET, ACE_MOVE_NOT_TO_FOUNDATION,
                                  MOVE_NOT_TO_FOUNDATION_WHEN_AUTOCOMPLETE_POSSIBLE};
    // Moves to an empty pile are listed as unnecessary above; this tag is the exception that still
    // justifies one.
    HintRules.EmptyPileHintFilters = {WILL_FREE_TWO_TO_GO_TO_FOUNDATION};
    HintRules.HintsOrderSetup = {MOVE_TO_FOUNDATION,
                                 WILL_FREE_PILE,
                                 WILL_FREE_ACE,
                                 WILL_FREE_TWO_TO_GO_TO_FOUNDATION,
                                 MOVE_TO_PILE_WHERE_ALL_CARDS_ARE_DRAGGABLE,
                                 WILL_FREE_CARD,
                                 MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_PILE_TOP_CARD};
}

JosephineRules::JosephineRules() {
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_ORDERED_SET;
    // This drops whatever comes last, so the hint for taking a card from a foundation must stay at
    // the end of the Forty Thieves list.
    HintRules.HintsOrderSetup.pop_back();  // taking a card back from a foundation isn't good advice here
}
