// Two packs: in portrait stock and waste get a line of their own above the piles.
#pragma once

#include "board/layouts/klondike/KlondikeLayoutManager.h"

// Replaces the four positions of the parent but keeps its fanning of the waste, which takes its
// step from xOffsetBetweenVisibleCardsInWaste.
class DoubleKlondike1CardLayoutManager : public KlondikeLayoutManager {
  protected:
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {3.8f, 3.7f, 3.6f, 3.5f, 3.4f, 3.3f, 3.2f};
    }
    // Read on tablets in portrait; other devices keep 0.22, the value this table starts with.
    static constexpr ZoomTable zoom_verticalMarginBetweenContainersTabletPortrait{0.22f, 0.22f, 0.22f, 0.22f,
                                                                                  0.15f, 0.11f, 0.07f};
    // Portrait can spread the waste wider because the foundations are on another line.
    float xOffsetBetweenVisibleCardsInWaste() const override { return _isPortrait ? 0.5f : 0.4f; }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetStockPosition(int containerId) const override;
    Vector2 GetWastePosition(int containerId) const override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;
};
