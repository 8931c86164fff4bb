/*
 * Turns an undo record into plain numbers, with ids and enum values in place of pointers, so that
 * UndoManager can look the cards and containers up again on loading. Card and origin must be set;
 * the destination may be null.
 */
#include "engine/UndoRecord.h"

#include "engine/cards/BaseSolitaireObject.h"
#include "storage/SavedUndos.h"

SavedUndo UndoRecord::ToSaveFormat() const {
    SavedUndo saved;
    saved.cardId = Card->Id;
    saved.container = static_cast<int>(OriginContainer->ContainerType);
    saved.containerId = OriginContainer->Id;
    // Three states in one character: N for no card below, T and F for its side.
    saved.wasPreviousCardFacingFront = !WasPreviousCardFacingFront   ? 'N'
                                       : *WasPreviousCardFacingFront ? 'T'
                                                                     : 'F';
    saved._wasStockRedealed = WasStockRedealed;
    // Minus one cannot be mistaken for an action, as the reader accepts none below 0.
    saved.scoreableActions = ScoreableActions ? static_cast<int>(*ScoreableActions) : -1;
    saved.numerator = Numerator;
    if (DestinationContainer) saved.destContainer = static_cast<int>(DestinationContainer->ContainerType);
    saved.destContainerId = DestinationContainer ? DestinationContainer->Id : -1;
    for (const ::Card* card : CardsMoved) saved.cardsMovedIds.push_back(card->Id);
    saved.isMagicWandMove = IsMagicWandMove;
    saved.cardOriginPosition = CardOriginPosition;
    saved.cardOriginallyFacingFront = CardOriginallyFacingFront;
    saved.shouldNotWaitForEndOfSequenceToAddCardToTop = ShouldNotWaitForEndOfSequenceToAddCardToTop;
    return saved;
}
