#include "board/views/WasteUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/views/CardUIConnector.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "runtime/scene/Object.h"

Vector2 WasteUIConnector::GetAnchoredPositionForCard(int cardPositionInContainer) const {
    return Rect().Position() +
           Layout().GetCardPositionInWaste(cardPositionInContainer, Container->CardsCount());
}

// Places every card, also those that are still to fly: a flight starts from where its card would lie.
void WasteUIConnector::Redraw(float animationDuration) {
    if (!Container) return;
    int index = 0;
    for (const Card* card : Container->Cards) {
        const Vector2 target = GetAnchoredPositionForCard(index++);
        if (auto* view = card->CardUIConnector.get()) MoveCardTo(*view, target, animationDuration);
    }
}
