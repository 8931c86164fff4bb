/*
 * Deals a card to each cell, face up only where no other cell overlaps it, and turns the others up
 * during play. CompleteMove looks through all cells after a card has reached the foundation, since
 * that is how a cell gets uncovered.
 */
#include "engine/controllers/golf/HiddenTripeaksGameController.h"

#include "engine/UndoManager.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"

void HiddenTripeaksGameController::DealCards() {
    for (Cell* cell : Cells) {
        const bool isInBottomRow = Rules->PyramidStructure->OverlappingCells(cell->Id).empty();
        AddCardToTop(cell, _deck->DrawTopCard(isInBottomRow));
    }
    DealStockAndFoundation();
}

void HiddenTripeaksGameController::CompleteMove(BaseSolitaireObject*, BaseSolitaireObject* destination) {
    if (!destination || destination->ContainerType != ContainerType::FOUNDATION) return;
    for (Cell* cell : Cells) {
        Card* card = cell->TopCard();
        if (!card || card->IsFacingFront || !IsFreeCellCard(card)) continue;
        // The flip is recorded before RevealTopCard turns the card, while it still lies face down.
        UndoManager->RecordFlipUndo(card, false);
        AddFlipMoveIfTHereWasFlipToFront(cell->RevealTopCard(), false);
        FlushMovement();
    }
}
