// Three peaks of overlapping cells over the stock and a foundation that fans away from it.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

class TripeaksLayoutManager : public BaseLayoutManager {
  public:
    // A cell's row from the top, and its place in that row, in cards from the left; 0 if it doesn't exist.
    static int LineNumberOfSlotInPyramid(int slotId);
    static float PositionOfSlotInPyramidLine(int containerId);

  protected:
    ZoomTable zoom_boardAreaEdgeAnchorLandscape() const override {
        return {0.12f, 0.09f, 0.06f, 0.036f, 0.024f, 0.015f, 0.005f};
    }
    ZoomTable zoom_boardAreaVerticalMarginLandscape() const override {
        return {0.06f, 0.05f, 0.04f, 0.03f, 0.02f, 0.01f, 0};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.09f, 0.09f, 0.09f, 0.09f, 0.07f, 0.05f, 0};
    }

    void SetSolitaireTypeDependentParameters() override;
    void AfterLayoutParamsCalculatedProcessing() override;
    Vector2 GetCardPositionInFoundation(int cardNumberInContainer) const override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;
    Vector2 GetCellPosition(int containerId) const override;

  private:
    // Fractions of the board's height.
    static constexpr float TOP_LINE_Y_POSITION_ANCHOR_PORTRAIT = 0.42f;
    static constexpr float TOP_LINE_Y_POSITION_ANCHOR_LANDSCAPE = 0.47f;
    static constexpr ZoomTable zoom_offsetBetweenCardsInFoundation{0.12f, 0.12f,  0.12f, 0.12f,
                                                                   0.12f, 0.114f, 0.114f};

    Vector2 _topLeftCorner;                     // of the cells, for the leftmost place of the top row
    float _offsetBetweenCardsInFoundation = 0;  // as a fraction of the card's width
};
