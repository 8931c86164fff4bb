#pragma once

#include "board/views/BaseSolitaireObjectUIConnector.h"

class WasteUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    Vector2 GetAnchoredPositionForCard(int cardPositionInContainer) const override;
    void Redraw(float animationDuration) override;
};
