// A grid of cells. Found pairs vanish, so the foundation lies outside the board.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

// A different deck size needs both counts, the portrait table of vertical elements and the offset
// of the last line changed together, or the lines no longer match the cards.
class MemoryLayoutManager : public BaseLayoutManager {
  protected:
    ZoomTable zoom_boardAreaEdgeAnchorPortrait() const override {
        return {0.1f, 0.085f, 0.06f, 0.04f, 0.03f, 0.01f, 0};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersPortrait() const override {
        return {0.08f, 0.08f, 0.08f, 0.08f, 0.03f, 0.01f, 0};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.07f, 0.07f, 0.07f, 0.07f, 0.03f, 0.01f, 0};
    }
    // At the highest zoom the gaps are 0, so four lines need exactly 4 card heights.
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {4.8f, 4.7f, 4.6f, 4.5f, 4.3f, 4.15f, 4};
    }
    // Declared here because the base class has such a table for landscape alone.
    virtual ZoomTable zoom_verticalNumberOfElementsPortrait() const {
        return {8.7f, 8.6f, 8.5f, 8.3f, 8.32f, 8.25f, 8.15f};
    }
    // Fifty-two cards fill 4 times 13 places; in portrait seven lines take 49, leaving three for
    // the eighth.
    virtual int NumberOfLines() const { return _isPortrait ? 8 : 4; }
    virtual int NumberOfCardsInLine() const { return _isPortrait ? 7 : 13; }

    void SetSolitaireTypeDependentParameters() override;
    void CalculateScale() override;
    void AfterLayoutParamsCalculatedProcessing() override;
    Vector2 GetFoundationPosition(int) const override { return FOUNDATION_POSITION; }
    Vector2 GetCellPosition(int containerId) const override;

    int _lastLineNumberOfCardsOffset = 0;  // the columns left free before the short last line in portrait

  private:
    static constexpr Vector2 FOUNDATION_POSITION{-500, -500};

    // The place of cell 0: the middle of its upper edge. It is stale until the layout calculation
    // has finished.
    Vector2 _topLeftSlotPosition;
};
