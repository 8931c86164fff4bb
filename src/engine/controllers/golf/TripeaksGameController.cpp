/*
 * Plays Golf with cells in place of piles, one card dealt to each. IsFreeCellCard decides for
 * dragging, for drop zones and for the animation of a refused card, so the three agree on what is
 * covered. The deal fills the cells first, as DealStockAndFoundation uses up the deck.
 */
#include "engine/controllers/golf/TripeaksGameController.h"

#include "core/common/CorvelCommon.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "ui/hub/UiManager.h"

void TripeaksGameController::DealCards() {
    for (Cell* cell : Cells) AddCardToTop(cell, _deck->DrawTopCard(true));
    DealStockAndFoundation();
}

// The container is checked first, so cards of the stock or the foundation are never looked up in
// the pyramid.
bool TripeaksGameController::IsFreeCellCard(const Card* card) const {
    return card->ContainerType() == ContainerType::CELL &&
           !CorvelCommon::IsCardOverlappedInPyramid(Cells, *Rules, card);
}

BaseGameController::Containers TripeaksGameController::GetDropZones(Card* card) {
    Foundation* foundation = Foundations.front();
    // The top card of the stock goes without a match. A card in a cell has to be uncovered and a
    // neighbour in rank: a free six goes onto a seven, a free nine doesn't.
    const bool mayGo = card->ContainerType() == ContainerType::STOCK
                           ? card->IsTopCard()
                           : IsFreeCellCard(card) && IsCardSequentialToFoundationTopCard(foundation, card);
    return mayGo ? Containers{foundation} : Containers{};
}

bool TripeaksGameController::IsDraggable(Card* card) {
    return card->ContainerType() == ContainerType::CELL ? IsFreeCellCard(card)
                                                        : BaseGolfGameController::IsDraggable(card);
}

void TripeaksGameController::ShowNonDraggableAnimation(Card* card) {
    // A covered card stays still; the animation is for one that is free.
    if (!IsFreeCellCard(card)) return;
    if (auto* ui = _uiManager.get()) ui->NonDraggableCardClicked(card->CardUIConnector.get());
}
