/*
 * Sets the values for Golf, played from piles, and for TriPeaks, played from cells that cover one
 * another. In both, the stock deals single cards straight to the one foundation and there is no
 * waste. The two share no base but BaseGameRules, so a change to one doesn't reach the other.
 */
#include "engine/rules/families/GolfRules.h"

#include "engine/rules/PyramidSlots.h"

BaseGolfRules::BaseGolfRules() {
    WinningCondition = WinningCondition::ALL_PILES_ARE_EMPTY;
    StocksAmount = 1;
    StockCardsAmountToDeal = 1;
    StockDealDestination = StockDealDestination::FOUNDATION;
    StockRedealRule = StockRedealRule::NO_REDEALS;
    FoundationsAmount = 1;
    PilesAmount = 7;
    MovingCardFromPileRule = MovingCardFromPileRule::ONLY_TOP_CARD;
    // An emptied pile stays empty, which the winning condition counts on.
    MovingCardToEmptyPileRule = MovingCardToEmptyPileRule::NOTHING;
    MovingCardToFoundationRule = MovingCardToFoundationRule::BY_HIGHER_OR_LOWER_RANK;
    GolfSequenceRule = GolfSequenceRule::ACES_AND_KING_ARENT_SEQUENCE;
    IsAutoCompleteAllowed = false;
    ShouldMarkDraggableCards = true;
    ShouldUseLessSpacingInLandscape = false;
}

// A king and an ace now follow one another, so a run can go on past either end.
EasyGolfRules::EasyGolfRules() { GolfSequenceRule = GolfSequenceRule::ACES_AND_KING_ARE_SEQUENCE; }

BaseTripeaksRules::BaseTripeaksRules() {
    WinningCondition = WinningCondition::THE_PYRAMID_IS_EMPTY;
    StocksAmount = 1;
    StockCardsAmountToDeal = 1;
    StockDealDestination = StockDealDestination::FOUNDATION;
    StockRedealRule = StockRedealRule::NO_REDEALS;
    FoundationsAmount = 1;
    // Must match the table from Tripeaks(), whose ids run from 0 to 27. PilesAmount stays 0.
    CellsAmount = 28;
    IsPyramidShapedLayout = true;
    PyramidStructure = PyramidSlots::Tripeaks();
    GolfSequenceRule = GolfSequenceRule::ACES_AND_KING_ARE_SEQUENCE;
    IsAutoCompleteAllowed = false;
    ShouldMarkDraggableCards = true;
    ShouldUseLessSpacingInLandscape = false;
}

HiddenTripeaksRules::HiddenTripeaksRules() {
    // Turns off the marking that the base constructor turned on.
    ShouldMarkDraggableCards = false;
    AreCoveredCellsFaceDown = true;
}
