// A triangle of overlapping cells over foundation, waste and stock.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

class PyramidLayoutManager : public BaseLayoutManager {
  protected:
    ZoomTable zoom_boardAreaVerticalMarginPortrait() const override {
        return {0.01f, 0.01f, 0.01f, 0.01f, 0.01f, 0.01f, 0.01f};
    }
    ZoomTable zoom_boardAreaVerticalMarginLandscape() const override {
        return {0.08f, 0.06f, 0.04f, 0.03f, 0.02f, 0.01f, 0.005f};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.05f, 0.05f, 0.07f, 0.09f, 0.11f, 0.12f, 0};
    }

    void SetSolitaireTypeDependentParameters() override;
    void CalculateScale() override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetWastePosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetCellPosition(int containerId) const override;

  private:
    // The height that the board leaves for it, in canvas units; the rest fits above the menu bar.
    static constexpr float NUMBER_BELOW_STOCK = 50;
    // A fraction of the card's width.
    static constexpr float HORIZONTAL_MARGIN_BETWEEN_STOCK_AND_WASTE = 1.15f;
    static constexpr float HORIZONTAL_MARGIN_BETWEEN_STOCK_AND_FOUNDATION = 3.2f;
    static constexpr ZoomTable zoom_verticalMarginBetweenPyramidAndFoundation{1, 1, 1, 1, 0.95f, 0.9f, 0.82f};
};
