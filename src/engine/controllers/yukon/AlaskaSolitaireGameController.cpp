/*
 * Lists the places where a card may go and picks one of them for an automatic move. The list holds
 * piles first, but the choice has its own order: a foundation, then a pile with a higher top card,
 * then one with a lower top card, then an empty pile.
 */
#include "engine/controllers/yukon/AlaskaSolitaireGameController.h"

#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/DropZones.h"

BaseGameController::Containers AlaskaSolitaireGameController::GetDropZones(Card* card) {
    Containers zones;
    for (Pile* pile : Piles) {
        if (pile == card->Container) continue;
        const Card* top = pile->TopCard();
        // A seven of hearts fits on the six or the eight of hearts, while an empty pile takes only
        // a king.
        const bool accepts =
            top ? top->Suit == card->Suit && std::abs(RankDifference(top->Rank, card->Rank)) == 1
                : card->Rank == Rank::KING;
        if (accepts) zones.push_back(pile);
    }
    DropZones::Append(zones, GetFoundationsDropZonesForCard(card, true));
    return zones;
}

BaseSolitaireObject* AlaskaSolitaireGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                              const Containers& dropZones) {
    // A card that already lies on a foundation isn't sent to another one.
    if (card->ContainerType() != ContainerType::FOUNDATION) {
        if (auto* foundation = DropZones::First(dropZones, ContainerType::FOUNDATION)) return foundation;
    }
    // "Next" counts from the id of the card's container, be it a pile or a foundation.
    const auto next = [&](auto test) {
        return GetNextPileDropZoneForAutoMove(
            card->ContainerId(), DropZones::Where(dropZones, [&test](const BaseSolitaireObject* zone) {
                return zone->ContainerType == ContainerType::PILE && test(zone);
            }));
    };
    // An empty pile has no top card to compare, so NotEmpty() has to come first.
    const auto isHigher = [card](const BaseSolitaireObject* pile) {
        return pile->NotEmpty() && pile->TopCard()->Rank > card->Rank;
    };
    const auto isLower = [card](const BaseSolitaireObject* pile) {
        return pile->NotEmpty() && pile->TopCard()->Rank < card->Rank;
    };
    if (auto* pile = next(isHigher)) return pile;
    if (auto* pile = next(isLower)) return pile;
    // Moving the bottom card to an empty pile would only leave another pile empty.
    if (card->Position == 0) return nullptr;
    return next([](const BaseSolitaireObject* pile) { return pile->IsEmpty(); });
}
