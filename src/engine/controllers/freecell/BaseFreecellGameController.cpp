/*
 * Deals the board and finds moves for games with free cells. GetDropZones collects candidates in
 * the order piles, foundations, cells; ChooseDropZoneForAutoMove takes such a list and ranks it
 * anew, so the order of the list doesn't decide between kinds of places. The two deal helpers draw
 * from the same deck: DealPiles empties it, so DealFoundations has to run first when both are
 * used.
 */
#include "engine/controllers/freecell/BaseFreecellGameController.h"

#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/DropZones.h"

// HIGHEST is included: Rank::THREE puts the ranks 0, 1 and 2 on each foundation. The id of a
// foundation is used as its suit, so the ids have to match the values of Suit.
void BaseFreecellGameController::DealFoundations(Rank highest) {
    for (Foundation* foundation : Foundations) {
        for (int rank = 0; rank <= static_cast<int>(highest); ++rank) {
            Card* card =
                _deck->DrawSpecificCard(static_cast<Suit>(foundation->Id), static_cast<Rank>(rank), true);
            AddCardToTop(foundation, card);
        }
    }
}

void BaseFreecellGameController::DealPiles() {
    // The index wraps around, so the first piles get the surplus: 52 cards on eight piles make
    // four piles of seven and four of six.
    for (size_t i = 0; _deck->CardsLeft() > 0; ++i) {
        AddCardToTop(Piles[i % Piles.size()], _deck->DrawTopCard(true));
    }
}

BaseGameController::Containers BaseFreecellGameController::GetDropZones(Card* card) {
    Containers zones;
    DropZones::Append(zones, GetPilesDropZonesForCard(card, true, false));
    // A card with others on top can only move together with them, and only piles take more than
    // one card.
    if (!card->IsTopCard()) return zones;
    DropZones::Append(zones, GetFoundationsDropZonesForCard(card, true));
    for (Cell* cell : Cells) {
        if (cell->IsEmpty()) zones.push_back(cell);
    }
    return zones;
}

BaseGameController::Containers BaseFreecellGameController::GetFreecellHiddenDropZones(Card* card) {
    Containers zones;
    DropZones::Append(zones, GetPilesDropZonesForCard(card, false, false));
    return zones;
}

BaseSolitaireObject* BaseFreecellGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                           const Containers& dropZones) {
    const bool isTopCard = card->IsTopCard();
    // A card that is already on a foundation isn't sent to another one.
    if (isTopCard && card->ContainerType() != ContainerType::FOUNDATION) {
        if (auto* foundation = DropZones::First(dropZones, ContainerType::FOUNDATION)) return foundation;
    }
    const Containers filled = DropZones::NotEmpty(dropZones);
    // A pile that is one clean run is the best place.
    const auto isRun = [this](const BaseSolitaireObject* zone) {
        return AreAllCardsInContainerDraggable(zone);
    };
    // Three passes from best to worst: piles that are one run, other filled piles, then empty
    // piles. An empty pile comes late because filling it leaves less room for moving runs.
    if (auto* pile = ChooseDropZoneForAutoMoveInPiles(card, DropZones::Where(filled, isRun))) return pile;
    if (auto* pile = ChooseDropZoneForAutoMoveInPiles(card, filled)) return pile;
    if (auto* pile = ChooseDropZoneForAutoMoveInPiles(card, DropZones::Empty(dropZones))) return pile;
    // A card in a cell isn't offered another cell, which would change nothing on the board.
    const bool mayTakeCell = isTopCard && card->ContainerType() != ContainerType::CELL;
    return mayTakeCell ? DropZones::First(dropZones, ContainerType::CELL) : nullptr;
}
