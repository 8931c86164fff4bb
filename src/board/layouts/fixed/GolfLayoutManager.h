// Seven short piles over the stock and a foundation that fans away from it.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

class GolfLayoutManager : public BaseLayoutManager {
  protected:
    ZoomTable zoom_boardAreaVerticalMarginPortrait() const override {
        return {0.05f, 0.05f, 0.05f, 0.05f, 0.05f, 0.05f, 0.05f};
    }
    ZoomTable zoom_boardAreaVerticalMarginLandscape() const override {
        return {0.09f, 0.08f, 0.07f, 0.06f, 0.045f, 0.028f, 0.01f};
    }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetCardPositionInFoundation(int cardNumberInContainer) const override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;

  private:
    static constexpr ZoomTable zoom_offsetBetweenCardsInFoundation{0.077f, 0.077f, 0.077f, 0.077f,
                                                                   0.077f, 0.07f,  0.07f};

    float _offsetBetweenCardsInFoundation = 0;  // as a fraction of the card's width
};
