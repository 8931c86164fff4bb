// The classic deal: every card onto the piles.
#pragma once

#include "engine/controllers/freecell/BaseFreecellGameController.h"

class ClassicFreecellGameController : public BaseFreecellGameController {
  public:
    using BaseFreecellGameController::BaseFreecellGameController;

    void DealCards() override { DealPiles(); }
};
