#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

class WasteUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    Vector2 PlaceIn(const Spread& spread, int cardPositionInContainer) const override;
};
