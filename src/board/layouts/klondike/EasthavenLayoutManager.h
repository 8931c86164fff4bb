// A stock that shows how many deals it still holds; in landscape foundations and stock stand on both sides of
// the piles.
#pragma once

#include "board/layouts/klondike/KlondikeLayoutManager.h"

class EasthavenLayoutManager : public KlondikeLayoutManager {
  protected:
    ZoomTable zoom_boardAreaVerticalMarginLandscape() const override {
        return {0.026f, 0.024f, 0.022f, 0.02f, 0.018f, 0.015f, 0.01f};
    }
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {4.1f, 4, 3.9f, 3.8f, 3.77f, 3.73f, 3.7f};
    }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetCardPositionInStock(int cardNumberInStock) const override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;

  private:
    static constexpr float MARGIN_BETWEEN_CARDS_IN_STOCK = -0.1f;
    static constexpr ZoomTable zoom_marginBetweenPilesAndOtherElementsLandscape{0.65f, 0.6f, 0.55f, 0.5f,
                                                                                0.45f, 0.4f, 0.35f};
    static constexpr ZoomTable zoom_verticalMarginBetweenContainersPortrait{0.53f, 0.53f, 0.53f, 0.53f,
                                                                            0.45f, 0.39f, 0.31f};
    static constexpr ZoomTable zoom_verticalMarginBetweenContainersLandscape{0.07f, 0.07f, 0.07f, 0.07f,
                                                                             0.05f, 0.03f, 0};

    // The x of the columns beside the piles, in landscape.
    float SideColumnX(bool isLeft) const;
};
