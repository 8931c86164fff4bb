#include "engine/controllers/yukon/AlaskaSolitaireGameController.h"

#include "engine/controllers/DropZones.h"

BaseSolitaireObject* AlaskaSolitaireGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                              const Containers& dropZones) {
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
    const auto isHigher = [card](const BaseSolitaireObject* pile) {
        return pile->NotEmpty() && pile->TopCard()->Rank > card->Rank;
    };
    const auto isLower = [card](const BaseSolitaireObject* pile) {
        return pile->NotEmpty() && pile->TopCard()->Rank < card->Rank;
    };
    if (auto* pile = next(isHigher)) return pile;
    if (auto* pile = next(isLower)) return pile;
    if (card->Position == 0) return nullptr;
    return next([](const BaseSolitaireObject* pile) { return pile->IsEmpty(); });
}
