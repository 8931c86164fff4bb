/*
 * Deals the piles, lists the places where a card may go and picks one for an automatic move. The
 * list holds piles first, yet the choice prefers a foundation.
 */
#include "engine/controllers/yukon/YukonGameController.h"

#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/Dealing.h"
#include "engine/controllers/DropZones.h"

void YukonGameController::DealCards() {
    AddCardToTop(Piles.front(), _deck->DrawTopCard(true));
    for (size_t i = 1; i < Piles.size(); ++i) {
        // Pile i gets i cards face down and five face up: with seven piles that makes 1 + 6 + 7 +
        // 8 + 9 + 10 + 11 = 52.
        AddCardsToTop(Piles[i], DrawCards(*_deck, static_cast<int>(i), 5));
    }
}

BaseGameController::Containers YukonGameController::GetDropZones(Card* card) {
    Containers zones;
    DropZones::Append(zones, GetPilesDropZonesForCard(card, false, false));
    DropZones::Append(zones, GetFoundationsDropZonesForCard(card, true));
    return zones;
}

BaseSolitaireObject* YukonGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                    const Containers& dropZones) {
    if (card->ContainerType() != ContainerType::FOUNDATION) {
        if (auto* foundation = DropZones::First(dropZones, ContainerType::FOUNDATION)) return foundation;
    }
    return ChooseDropZoneForAutoMoveInPiles(card, dropZones);
}
