// Wide rows of piles. In landscape the finished suits form one stack beside them, above the stock.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

class SpiderLayoutManager : public BaseLayoutManager {
  public:
    bool AreFoundationsVisible() const override { return _isPortrait; }

  protected:
    static constexpr float MARGIN_BETWEEN_CARDS_IN_STOCK = -0.1f;

    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.08f, 0.08f, 0.08f, 0.08f, 0.06f, 0.03f, 0};
    }
    ZoomTable zoom_boardAreaEdgeAnchorLandscape() const override {
        return {0.11f, 0.09f, 0.078f, 0.0685f, 0.05f, 0.03f, 0.005f};
    }

    bool GrowsWithWidth() const override { return true; }
    void SetSolitaireTypeDependentParameters() override;
    void CalculateScale() override;
    // The stock is fanned by one step for every ten cards.
    Vector2 GetCardPositionInStock(int cardNumberInStock) const override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;

    float _cardsSlotsForScale = 0;  // how many cards a line is sized for
};
