/*
 * Runs Pyramid, where a pair is made by laying one card on its mate and is then taken away as part
 * of the same move. GetDropZones offers the mates that are free, ChooseDropZoneForAutoMove ranks
 * them, and CompleteMove carries the two cards on to the foundation. Between those steps the pair
 * briefly lies in a cell or in the waste, which is why IsGameWon looks at the newest undo record
 * before it agrees to a win.
 */
#include "engine/controllers/pairing/PyramidGameController.h"

#include "core/common/CorvelCommon.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/DropZones.h"
#include "engine/rules/ScoreableAction.h"
#include "ui/hub/UiManager.h"

void PyramidGameController::DealCards() {
    for (Cell* cell : Cells) AddCardToTop(cell, _deck->DrawTopCard(true));
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

// Only cards in cells can be covered; for a card anywhere else the answer is false.
bool PyramidGameController::IsOverlapped(const Card* card) const {
    return card->ContainerType() == ContainerType::CELL &&
           CorvelCommon::IsCardOverlappedInPyramid(Cells, *Rules, card);
}

bool PyramidGameController::IsDraggable(Card* card) {
    return card->ContainerType() == ContainerType::CELL ? !IsOverlapped(card)
                                                        : BasePairingGameController::IsDraggable(card);
}

// Tests whether the mate is covered, but not whether the card itself is; IsDraggable answers that.
// A queen, for example, is offered each uncovered ace, as 12 + 1 = 13.
BaseGameController::Containers PyramidGameController::GetDropZones(Card* card) {
    Containers zones;
    if (card->IsTopCard() && card->Rank == Rank::KING) zones.push_back(Foundations.front());
    if (Waste->NotEmpty() && IsPairOfCardsCanGoToFoundation(card, Waste->TopCard())) zones.push_back(Waste);
    for (Cell* cell : Cells) {
        const Card* mate = cell->TopCard();
        if (mate && IsPairOfCardsCanGoToFoundation(card, mate) && !IsOverlapped(mate)) zones.push_back(cell);
    }
    return zones;
}

BaseSolitaireObject* PyramidGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                      const Containers& dropZones) {
    if (auto* foundation = DropZones::First(dropZones, ContainerType::FOUNDATION)) return foundation;
    // Prefers the pair that frees the most cards, then the one that lies on the most.
    BaseSolitaireObject* best = nullptr;
    std::pair<int, int> most;
    for (BaseSolitaireObject* zone : dropZones) {
        if (zone->ContainerType != ContainerType::CELL) continue;
        const std::pair<int, int> freed = CorvelCommon::NumberOfCellsAndCardsMoveCanFreeInPyramid(card, zone);
        // Pairs compare by their first number, then by the second: (2, 0) beats (1, 5), and (1, 5)
        // beats (1, 3). On a tie the earlier zone stays. The test of best lets the first cell in
        // even when it frees nothing.
        if (best && freed <= most) continue;
        best = zone;
        most = freed;
    }
    // The waste is the last choice, taken when no cell is on offer.
    return best ? best : DropZones::First(dropZones, ContainerType::WASTE);
}

// The pair leaves within the move that made it: nothing may come between the two cards.
void PyramidGameController::CompleteMove(BaseSolitaireObject* origin, BaseSolitaireObject* destination) {
    if (GameState != SolitaireGameState::DURING_GAME || !destination || destination->CardsCount() < 2) return;
    // A card that comes from the stock merely lands on the waste, so it makes no pair with the
    // card beneath it. A king sent to the foundation makes none either.
    const bool madePair =
        destination->ContainerType == ContainerType::CELL ||
        (destination->ContainerType == ContainerType::WASTE && origin->ContainerType != ContainerType::STOCK);
    if (!madePair) return;

    auto* ui = _uiManager.get();
    // Called while the pair still lies on the destination; the loop below takes it off.
    if (ui) ui->UpdateBeforeFlushMovement(destination, false, false);
    Foundation* foundation = Foundations.front();
    std::vector<Card*> pair;
    for (int i = 0; i < 2; ++i) {
        // Each card is recorded before it is removed. The card that was just moved goes first,
        // then its mate.
        RecordMove(foundation, destination->TopCard(), false, ScoreableAction::PAIR_TO_FOUNDATION);
        pair.push_back(destination->RemoveCardFromTop());
    }
    InGameStats->RecordMultipleCardsGoingToFoundation(ScoreableAction::PAIR_TO_FOUNDATION, false);
    AddCardsToTop(foundation, pair, {.hasSound = true, .isFollowUp = true});
    FlushMovement();
    if (ui) ui->UpdateAfterMoveCompleted(false);
    CheckIfGameWonOrLost();
}

void PyramidGameController::ShowNonDraggableAnimation(Card* card) {
    const ContainerType type = card->ContainerType();
    // In the waste only the top card is free. Elsewhere a card counts as free unless other cards
    // of the pyramid cover it.
    const bool isFree = type == ContainerType::WASTE ? card->IsTopCard() : !IsOverlapped(card);
    if (!isFree) return;
    if (auto* ui = _uiManager.get()) ui->NonDraggableCardClicked(card->CardUIConnector.get());
}

// The last card of the pyramid may lie on its mate in the waste, and both are still to leave.
bool PyramidGameController::IsPairInWaste() const {
    // With no move made yet there is no newest record to read.
    if (UndoManager->UndoRecords.empty()) return false;
    const UndoRecord& newest = UndoManager->UndoRecords.back();
    return newest.DestinationContainer == Waste &&
           newest.OriginContainer->ContainerType == ContainerType::CELL;
}

// Holds the win back while the newest record is a move from a cell to the waste, even if the cells
// are already empty. CompleteMove asks again after it has sent the pair on.
bool PyramidGameController::IsGameWon() { return !IsPairInWaste() && BasePairingGameController::IsGameWon(); }
