/*
 * Deals the cards, lists the places where a card may go and picks one of them. A foundation is
 * preferred, then an occupied pile, then an empty one. Null means that no place is picked.
 */
#include "engine/controllers/fortythieves/BaseFortyThievesGameController.h"

#include "engine/CurrentOptions.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/Dealing.h"
#include "engine/controllers/DropZones.h"
#include "storage/options/OptionsManager.h"

namespace {

// An empty pile is precious; the player decides whether a tap may spend it on a card of the waste.
bool MayWasteCardTakeEmptyPile() {
    const OptionsManager* options = CurrentOptions();
    return options && options->IsAutoMoveFromWasteToEmptyPileInFortyThieves;
}

}  // namespace

void BaseFortyThievesGameController::DealCards() {
    // The piles come first, since the stock takes all that is left in the deck.
    for (Pile* pile : Piles) AddCardsToTop(pile, DrawCards(*_deck, 0, 4));
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

BaseGameController::Containers BaseFortyThievesGameController::GetDropZones(Card* card) {
    Containers zones;
    DropZones::Append(zones, GetPilesDropZonesForCard(card, false, false));
    DropZones::Append(zones, GetFoundationsDropZonesForCard(card, true));
    return zones;
}

BaseSolitaireObject* BaseFortyThievesGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                               const Containers& dropZones) {
    const ContainerType from = card->ContainerType();
    // A card already on a foundation skips this step, or an ace could hop from one foundation to
    // another.
    if (from != ContainerType::FOUNDATION) {
        if (auto* foundation = DropZones::First(dropZones, ContainerType::FOUNDATION)) return foundation;
    }
    if (auto* pile = ChooseDropZoneForAutoMoveInPiles(card, DropZones::NotEmpty(dropZones))) return pile;
    // Occupied and empty piles are tried in separate calls so that the player's option can stand
    // between them.
    if (from == ContainerType::WASTE && !MayWasteCardTakeEmptyPile()) return nullptr;
    return ChooseDropZoneForAutoMoveInPiles(card, DropZones::Empty(dropZones));
}
