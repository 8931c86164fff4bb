// Seven piles, packed beside the free column in landscape.
#pragma once

#include "board/layouts/spider/SpiderLayoutManager.h"

// Changes margins and the places of piles and foundations; the scale, the slot count and the
// stock's place stay those of the Spider layout.
class ScorpionLayoutManager : public SpiderLayoutManager {
  protected:
    ZoomTable zoom_boardAreaEdgeAnchorPortrait() const override {
        return {0.08f, 0.05f, 0.03f, 0.017f, 0.015f, 0.01f, 0};
    }
    ZoomTable zoom_boardAreaEdgeAnchorLandscape() const override {
        return {0.2f, 0.17f, 0.14f, 0.094f, 0.09f, 0.08f, 0.07f};
    }
    // The fourth value, 0.08, is above the third, 0.075, so this table doesn't fall steadily.
    ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const override {
        return {0.11f, 0.09f, 0.075f, 0.08f, 0.05f, 0.03f, 0.01f};
    }

    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;
};
