// Only piles and foundations; in landscape the foundations stand beside the piles.
#pragma once

#include "board/layouts/BaseLayoutManager.h"

// Each table holds seven values that fall or stay level from first to last, so a later zoom step
// gets margins no wider than an earlier one.
class YukonLayoutManager : public BaseLayoutManager {
  protected:
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {4.3f, 4.2f, 4.1f, 4, 3.95f, 3.9f, 3.85f};
    }
    ZoomTable zoom_boardAreaVerticalMarginLandscape() const override {
        return {0.022f, 0.022f, 0.022f, 0.022f, 0.018f, 0.012f, 0};
    }
    ZoomTable zoom_boardAreaEdgeAnchorPortrait() const override {
        return {0.06f, 0.04f, 0.024f, 0.018f, 0.014f, 0.014f, 0};
    }
    // Zero in the last two steps leaves no horizontal margin between containers there; the
    // landscape table below ends the same way.
    ZoomTable zoom_horizontalMarginBetweenContainersPortrait() const override {
        return {0.13f, 0.12f, 0.11f, 0.1f, 0.05f, 0, 0};
    }
    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.18f, 0.18f, 0.18f, 0.18f, 0.09f, 0, 0};
    }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;

  private:
    // These two are constants of this class and override nothing. Code that goes through the
    // virtual tables doesn't see them, so the class's own methods have to read them.
    static constexpr ZoomTable zoom_verticalMarginBetweenContainersPortrait{0.22f, 0.22f, 0.22f, 0.22f,
                                                                            0.18f, 0.14f, 0.1f};
    static constexpr ZoomTable zoom_verticalMarginBetweenContainersLandscape{0.07f, 0.07f, 0.07f, 0.07f,
                                                                             0.05f, 0.03f, 0};
};
