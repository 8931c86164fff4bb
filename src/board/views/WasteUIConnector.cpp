#include "board/views/WasteUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/views/CardUIConnector.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "runtime/scene/Object.h"

Vector2 WasteUIConnector::GetAnchoredPositionForCard(int cardPositionInContainer) const {
    return Rect().Position() +
           Layout().GetCardPositionInWaste(cardPositionInContainer, Container->CardsCount());
}

// Every card, also one that is still to fly: it starts from where it would lie.
void WasteUIConnector::Redraw(float animationDuration) {
    if (!Container) return;
    int index = 0;
    for (const Card* card : Container->Cards) {
        const Vector2 target = GetAnchoredPositionForCard(index++);
        if (auto* view = card->CardUIConnector.get()) MoveCardTo(*view, target, animationDuration);
    }
}
