// Scorpion with fewer hidden cards; any card may go to an empty pile.
#pragma once

#include "engine/controllers/spider/BaseScorpionGameController.h"

class EasyScorpionGameController : public BaseScorpionGameController {
  public:
    using BaseScorpionGameController::BaseScorpionGameController;

    void DealCards() override;

  protected:
    bool SimulationCanOpenPile(const SimulatedPile& pile, size_t position) const override;
};
