// Ten piles as wide as the board allows, whatever its height.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

// The width alone decides the scale, since CalculateScale never looks at the height. Everything on
// the first line hangs on the x of a pile, so a change to the piles moves it too.
class FortyThievesLayoutManager : public BaseLayoutManager {
  protected:
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {2.4f, 2.3f, 2.2f, 2.1f, 2.05f, 2, 1.9f};
    }
    ZoomTable zoom_boardAreaEdgeAnchorPortrait() const override {
        return {0.05f, 0.035f, 0.02f, 0.014f, 0.014f, 0.005f, 0};
    }
    ZoomTable zoom_boardAreaEdgeAnchorLandscape() const override {
        return {0.095f, 0.08f, 0.065f, 0.057f, 0.03f, 0.015f, 0.005f};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersPortrait() const override {
        return {0.12f, 0.1f, 0.08f, 0.062f, 0.032f, 0.016f, 0};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.07f, 0.07f, 0.07f, 0.07f, 0.04f, 0.02f, 0};
    }

    bool GrowsWithWidth() const override { return true; }
    void SetSolitaireTypeDependentParameters() override;
    void CalculateScale() override;
    // Piles of up to 7 cards in portrait, or 2 in landscape, count as short enough.
    bool ShouldPileStayUnshrinked(int amountOfCardsInPile) const override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetWastePosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;

  private:
    // On smartphones in landscape this replaces the anchor that was set before. It never falls
    // below 0.052, so a strip at each side stays free at every zoom.
    static constexpr ZoomTable zoom_boardAreaEdgeAnchorSmartphoneLandscape{0.0855f, 0.07f,  0.062f, 0.057f,
                                                                           0.056f,  0.054f, 0.052f};
    // Stays above 0 at every entry, unlike the table for landscape in general, which ends without
    // a gap.
    static constexpr ZoomTable zoom_horizontalMarginBetweenContainersSmartphoneLandscape{
        0.07f, 0.07f, 0.07f, 0.07f, 0.06f, 0.05f, 0.04f};

    // The place on the first line above that pile, shifted outward by _offsetBetweenFoundationsAndPiles.
    Vector2 OverPile(int pileId, bool isRightSide) const;

    float _offsetBetweenFoundationsAndPiles = 0;  // as a fraction of the card's width
    // In canvas units; lowers the first line and the piles by the same amount.
    float _additionalOffsetFromTop = 0;
};
