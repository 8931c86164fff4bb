/*
 * Sets the values for Pyramid and for Memory, both of which keep their cards in cells. The Pyramid
 * games differ in their redeals and share the rest through SetPairsOfThirteen. Memory matches
 * cards of the same rank on a flat table without a stock. The number of cells and the table of
 * covered cells must agree in each game.
 */
#include "engine/rules/families/PyramidRules.h"

#include "assist/hints/HintFilter.h"
#include "engine/rules/PyramidSlots.h"

namespace {

// Sets what BasePyramidRules leaves open: how cards pair up and how often the stock may be dealt
// again.
void SetPairsOfThirteen(BaseGameRules& rules, StockRedealRule redeals) {
    rules.MovingCardToFoundationRule = MovingCardToFoundationRule::PAIR_OF_THIRTEENS;
    rules.StockRedealRule = redeals;
    rules.ShouldMarkDraggableCards = true;
}

}  // namespace

BasePyramidRules::BasePyramidRules() {
    using enum HintFilter;
    WinningCondition = WinningCondition::THE_PYRAMID_IS_EMPTY;
    StocksAmount = 1;
    WastesAmount = 1;
    StockCardsAmountToDeal = 1;
    StockDealDestination = StockDealDestination::WASTE;
    FoundationsAmount = 1;
    CellsAmount = 28;
    IsPyramidShapedLayout = true;
    ShouldUseLessSpacingInLandscape = false;  // the rows always show the usual indexes
    // The table holds 1 + 2 + 3 + 4 + 5 + 6 + 7 = 28 cells, the same number as CellsAmount.
    PyramidStructure = PyramidSlots::Pyramid();
    // A king counts 13 by itself and needs no partner, so it can go without a choice by the
    // player.
    AutoplayRule = AutoplayRule::MOVE_KINGS_TO_FOUNDATION;
    IsAutoCompleteAllowed = false;
    ShouldDecreaseMaximumDurationForQuickMovesInARow = false;

    HintRules.HintsOrderForSameFilter = HintsOrderForSameFilter::PYRAMID_PRIORITIZE_CARDS_FROM_CELLS;
    HintRules.UnnecessaryHints = {SAME_PAIRS};
    // Kings come first, then moves that free cards, then those that free cells, each from four
    // down to one.
    HintRules.HintsOrderSetup = {
        KING_GOING_TO_FOUNDATION,     FREES_FOUR_CARDS_IN_PYRAMID, FREES_THREE_CARDS_IN_PYRAMID,
        FREES_TWO_CARDS_IN_PYRAMID,   FREES_ONE_CARD_IN_PYRAMID,   FREES_FOUR_CELLS_IN_PYRAMID,
        FREES_THREE_CELLS_IN_PYRAMID, FREES_TWO_CELLS_IN_PYRAMID,  FREES_ONE_CELL_IN_PYRAMID};
}

ClassicPyramidRules::ClassicPyramidRules() {
    SetPairsOfThirteen(*this, StockRedealRule::ZERO_REDEALS);
    CanUseMagicWand = true;
}

MediumPyramidRules::MediumPyramidRules() { SetPairsOfThirteen(*this, StockRedealRule::ONE_REDEAL); }

EasyPyramidRules::EasyPyramidRules() { SetPairsOfThirteen(*this, StockRedealRule::UNLIMITED_REDEALS); }

ClassicMemoryRules::ClassicMemoryRules() {
    // One cell for each card of a full pack, so nothing is left for a stock or a waste.
    CellsAmount = 52;
    StocksAmount = 0;
    WastesAmount = 0;
    StockDealDestination = StockDealDestination::NOT_RELEVANT;
    // Kings need a partner of the same rank here and can't go alone.
    AutoplayRule = AutoplayRule::NO_AUTOPLAY;
    MovingCardToFoundationRule = MovingCardToFoundationRule::PAIR_OF_SAME_RANK;
    IsUndoAllowed = false;
    CanUseMagicWand = true;
    // Reads CellsAmount, so it must come after the line that sets it.
    PyramidStructure = PyramidSlots::NothingCovered(CellsAmount);
}

EasyMemoryRules::EasyMemoryRules() {
    CellsAmount = 40;
    DeckRules.RankTenCap = true;
    // Four suits of ten ranks make 40 cards, one for each cell.
    DeckRules.NumberOfCardsInDeck = 40;
    DeckRules.HowManyKingsInDeck = 3;  // the number of cards / 13, though no king is among them
    // Gives cells 0 to 39, none of them covered.
    PyramidStructure = PyramidSlots::NothingCovered(CellsAmount);
}
