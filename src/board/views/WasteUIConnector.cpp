#include "board/views/WasteUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "runtime/scene/Object.h"

Vector2 WasteUIConnector::PlaceIn(const Spread& spread, int cardPositionInContainer) const {
    return Rect().Position() +
           Layout().GetCardPositionInWaste(cardPositionInContainer, static_cast<int>(spread.cards.size()));
}
