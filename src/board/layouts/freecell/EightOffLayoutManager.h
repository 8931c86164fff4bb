// Eight cells: one above each pile, or two columns beside them.
#pragma once

#include "board/layouts/freecell/BaseFreecellLayoutManager.h"

// Overrides all three positions, because the second column of cells changes the slots in
// landscape. Only the portrait foundations still come from the parent.
class EightOffLayoutManager : public BaseFreecellLayoutManager {
  protected:
    ZoomTable zoom_verticalNumberOfElementsLandscape() const override {
        return {4.2f, 4.1f, 4, 3.86f, 3.82f, 3.79f, 3.77f};
    }

    void SetSolitaireTypeDependentParameters() override;
    Vector2 GetFoundationPosition(int containerId) const override;
    Vector2 GetPilePosition(int containerId) const override;
    Vector2 GetCellPosition(int containerId) const override;

  private:
    // These two tables hide the parent's private ones of the same name. The parent's setup still
    // reads its own, so this class assigns the margin and the slot count again afterwards.
    static constexpr ZoomTable zoom_marginBetweenPilesAndOtherElementsLandscape{0.65f, 0.6f,  0.55f, 0.5f,
                                                                                0.45f, 0.38f, 0.3f};
    static constexpr ZoomTable zoom_verticalMarginBetweenContainers{0.06f,  0.06f, 0.06f, 0.06f,
                                                                    0.045f, 0.03f, 0};
};
