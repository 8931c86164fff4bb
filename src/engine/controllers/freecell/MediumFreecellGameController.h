// The aces lie on the foundations from the start.
#pragma once

#include "engine/controllers/freecell/BaseFreecellGameController.h"

class MediumFreecellGameController : public BaseFreecellGameController {
  public:
    using BaseFreecellGameController::BaseFreecellGameController;

    void DealCards() override {
        DealFoundations(Rank::ACE);
        DealPiles();
    }
};
