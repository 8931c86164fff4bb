// Piles in a row below stock, waste and foundations; in landscape stock and waste stand beside the piles.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

class KlondikeLayoutManager : public BaseLayoutManager {
  public:
    // At most the three top cards are fanned; the topmost lies rightmost for either hand.
    Vector2 GetCardPositionInWaste(int cardNumberInContainer, int numberOfCards) const override;

  protected:
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {3.3f, 3.2f, 3.1f, 3, 2.9f, 2.8f, 2.7f};
    }
    // The step between the fanned cards of the waste, as a fraction of the card's width.
    virtual float xOffsetBetweenVisibleCardsInWaste() const { return 0.4f; }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetWastePosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;

    float additionalOffsetFromTop = 0;

  private:
    float BesidePiles() const;
};
