/*
 * Sets the values for FreeCell and adapts them for Eight Off. The constructors run from base to
 * derived, so each one states only what changes, and what it leaves out stays as FreeCell has it.
 * Lists of hints are replaced as a whole, not added to.
 */
#include "engine/rules/families/FreecellRules.h"

#include "assist/hints/HintFilter.h"

BaseFreecellRules::BaseFreecellRules() {
    using enum HintFilter;
    // The order in which the cards are created is part of the rules here, since the same shuffle
    // applied to another order would give another deal.
    DeckRules.DeckShuffleType = DeckShuffleType::CLASSIC_FREECELL;
    FoundationsAmount = 4;
    PilesAmount = 8;
    CellsAmount = 4;
    OrderedSetInPile = OrderedSetInPile::BY_OPPOSITE_COLOR;
    // How many cards may move together depends on the free cells, not only on their order.
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT;
    AutoplayRule = AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION_TWO_RANK_DIFF_BETWEEN_COLORS;
    ShouldMarkDraggableCards = true;
    AreCardsInFoundationMoveable = true;
    ShouldUseLessSpacingInLandscape = false;
    CanUseMagicWand = true;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::HIGHER_RANK_FIRST;
    HintRules.UnnecessaryHints = {MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO, MOVE_TO_EMPTY_PILE, MOVE_TO_EMPTY_CELL,
                                  ACE_MOVE_NOT_TO_FOUNDATION,
                                  MOVE_NOT_TO_FOUNDATION_WHEN_AUTOCOMPLETE_POSSIBLE};
    // These tags are the exceptions to MOVE_TO_EMPTY_PILE in the list above. Without them no move
    // to an empty pile would be justified.
    HintRules.EmptyPileHintFilters = {WILL_FREE_TWO_TO_GO_TO_FOUNDATION, WILL_FREE_CARD_TO_GO_TO_FOUNDATION,
                                      WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE,
                                      MOVE_FROM_CELL_TO_EMPTY_PILE_TO_MOVE_BOTTOM_DRAGGABLE_PILE_CARD_OVER_IT,
                                      MOVE_FROM_CELL_TO_EMPTY_PILE_TO_ALLOW_MOVE_FROM_ANOTHER_CELL};
    HintRules.HintsOrderSetup = {MOVE_TO_FOUNDATION,
                                 WILL_FREE_CELL,
                                 WILL_FREE_PILE,
                                 WILL_FREE_ACE,
                                 WILL_FREE_TWO_TO_GO_TO_FOUNDATION,
                                 WILL_FREE_CARD_TO_GO_TO_FOUNDATION,
                                 WILL_FREE_CARD,
                                 WILL_FREE_CARD_TO_GO_TO_FOUNDATION_HIGH_DISTANCE,
                                 MOVE_TO_PILE_WHERE_ALL_CARDS_ARE_DRAGGABLE,
                                 MOVE_FROM_FOUNDATION_TO_ALLOW_MOVE_FROM_ANOTHER_CELL};
}

// The 8 piles, 4 foundations and the order of hints come from FreeCell.
ClassicEightOffRules::ClassicEightOffRules() {
    using enum HintFilter;
    CellsAmount = 8;
    OrderedSetInPile = OrderedSetInPile::BY_SUIT;
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::KINGS_ONLY;
    AutoplayRule = AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION;
    CanUseFourColorCards = true;
    CanUseMagicWand = false;
    // MOVE_TO_EMPTY_PILE is missing on purpose of the kings-only rule: a move to an empty pile
    // isn't counted as unnecessary here.
    HintRules.UnnecessaryHints = {MOVE_FROM_FOUNDATION_OF_ACE_AND_TWO, MOVE_TO_EMPTY_CELL,
                                  ACE_MOVE_NOT_TO_FOUNDATION,
                                  MOVE_NOT_TO_FOUNDATION_WHEN_AUTOCOMPLETE_POSSIBLE};
}

EasyEightOffRules::EasyEightOffRules() {
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::ANY_SEQUENCE;
    // With any sequence allowed on an empty pile, FreeCell's list applies again. Taking it from a
    // temporary object keeps the two lists the same when FreeCell's changes.
    HintRules.UnnecessaryHints = BaseFreecellRules().HintRules.UnnecessaryHints;
}
