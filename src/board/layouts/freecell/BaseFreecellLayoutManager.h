// Four foundations and four cells above the piles, or in columns on both sides of them.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

// Derived layouts can replace the positions and still reuse the portrait top line through
// GetFoundationPosition. The zoom tables below are private and static, so a table of the same name
// in a derived class does not change what the methods here read.
class BaseFreecellLayoutManager : public BaseLayoutManager {
  protected:
    ZoomTable zoom_boardAreaEdgeAnchorLandscape() const override {
        return {0.1f, 0.075f, 0.06f, 0.046f, 0.03f, 0.015f, 0.005f};
    }
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {4.3f, 4.2f, 4.1f, 4, 3.85f, 3.75f, 3.72f};
    }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;
    Vector2 GetCellPosition(int containerId) const override;

    // In canvas units, taken off the y of both the top line and the piles, so the two move down
    // together in portrait.
    float _additionalOffsetFromTop = 0;

  private:
    static constexpr float TOP_LINE_ELEMENTS_MARGIN_REDUCTION_IN_PORTRAIT = 0.02f;
    static constexpr ZoomTable zoom_verticalMarginBetweenContainers{0.06f, 0.06f, 0.06f, 0.06f,
                                                                    0.06f, 0.03f, 0};
    // In slots, and counted twice in the width, once for each side of the piles.
    static constexpr ZoomTable zoom_marginBetweenPilesAndOtherElementsLandscape{1,    0.9f, 0.8f, 0.7f,
                                                                                0.6f, 0.5f, 0.4f};

    // The halves of the top line are pressed outward.
    Vector2 GetTopLineLeftSectionElementsPosition(int containerId) const;
    Vector2 GetTopLineRightSectionElementsPosition(int containerId) const;
    Vector2 InSideColumn(int containerId, bool isLeft) const;
};
