// Double Klondike with room for the fanned waste.
#pragma once

#include "board/layouts/klondike/DoubleKlondike1CardLayoutManager.h"

class DoubleKlondike3CardsLayoutManager : public DoubleKlondike1CardLayoutManager {
  protected:
    void SetSolitaireTypeDependentParameters() override;
};
