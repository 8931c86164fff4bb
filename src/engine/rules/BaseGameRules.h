// What sets one game type apart from the others of its family. Each type's rules class only changes some of
// these values; nothing changes them afterwards.
#pragma once

#include "engine/rules/DeckRules.h"
#include "engine/rules/HintRules.h"
#include "engine/rules/MoveRules.h"
#include "engine/rules/PyramidStructure.h"
#include "engine/rules/ScoreRules.h"

class BaseGameRules {
  public:
    static constexpr int MAXIMUM_REDEALS_POSSIBLE = 100000;

    virtual ~BaseGameRules() = default;

    int NumberOfStockRedeals() const;
    // Whether a tap on the stock deals more than one card.
    bool DealsSeveralCards() const;

    ::DeckRules DeckRules;
    ::ScoreRules ScoreRules;
    ::HintRules HintRules;
    ::WinningCondition WinningCondition = ::WinningCondition::ALL_CARDS_IN_FOUNDATIONS;
    int StocksAmount = 0;
    int StockCardsAmountToDeal = 0;
    ::StockDealDestination StockDealDestination = ::StockDealDestination::NOT_RELEVANT;
    ::StockRedealRule StockRedealRule = ::StockRedealRule::NOT_RELEVANT;
    int WastesAmount = 0;
    int FoundationsAmount = 0;
    int PilesAmount = 0;
    int CellsAmount = 0;
    bool IsAutoCompleteAllowed = true;
    ::AutoplayRule AutoplayRule = ::AutoplayRule::NO_AUTOPLAY;
    bool ShouldMarkDraggableCards = false;
    bool AreCardsInFoundationMoveable = false;
    ::MovingCardToFoundationRule MovingCardToFoundationRule = ::MovingCardToFoundationRule::BY_HIGHER_RANK;
    ::OrderedSetInPile OrderedSetInPile = ::OrderedSetInPile::NOT_RELEVANT;
    ::MovingCardFromPileRule MovingCardFromPileRule = ::MovingCardFromPileRule::NOT_RELEVANT;
    ::MovingCardToEmptyPileRule MovingCardToEmptyPileRule = ::MovingCardToEmptyPileRule::ANY_SEQUENCE;
    ::GolfSequenceRule GolfSequenceRule = ::GolfSequenceRule::NOT_RELEVANT;
    std::shared_ptr<const ::PyramidStructure> PyramidStructure;  // only for pyramid-shaped layouts
    bool IsUndoAllowed = true;
    bool IsPyramidShapedLayout = false;  // the cells are the tableau, no free cells
    bool AreCoveredCellsFaceDown = false;
    bool ShouldForceMarkedDraggableCards = false;
    bool ShouldUseLessSpacingInLandscape = true;
    bool ShouldDecreaseMaximumDurationForQuickMovesInARow = true;
    bool CanUseFourColorCards = false;
    bool CanUseMagicWand = false;
};
