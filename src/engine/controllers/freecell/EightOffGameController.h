// FreeCell with eight cells, half of them taken.
#pragma once

#include "engine/controllers/freecell/BaseFreecellGameController.h"

class EightOffGameController : public BaseFreecellGameController {
  public:
    using BaseFreecellGameController::BaseFreecellGameController;

    void DealCards() override;
};
