// Memory with forty cards instead of fifty-two.
#pragma once

#include "board/layouts/fixed/MemoryLayoutManager.h"

class EasyMemoryLayoutManager : public MemoryLayoutManager {
  protected:
    // Each value is one below the parent's, for one line less.
    ZoomTable zoom_verticalNumberOfElementsPortrait() const override {
        return {7.7f, 7.6f, 7.5f, 7.3f, 7.32f, 7.25f, 7.15f};
    }
    // In portrait six full lines take 36 cards and the last one four; in landscape 4 times 10 fits
    // exactly.
    int NumberOfLines() const override { return _isPortrait ? 7 : 4; }
    int NumberOfCardsInLine() const override { return _isPortrait ? 6 : 10; }

    void SetSolitaireTypeDependentParameters() override;
};
