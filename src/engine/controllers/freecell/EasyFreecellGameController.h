// The aces, twos and threes lie on the foundations from the start.
#pragma once

#include "engine/controllers/freecell/BaseFreecellGameController.h"

class EasyFreecellGameController : public BaseFreecellGameController {
  public:
    using BaseFreecellGameController::BaseFreecellGameController;

    void DealCards() override {
        DealFoundations(Rank::THREE);
        DealPiles();
    }
};
