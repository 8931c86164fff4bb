// Klondike whose stock deals onto the piles.
#pragma once

#include "engine/controllers/klondike/BaseKlondikeGameController.h"

class EasthavenGameController : public BaseKlondikeGameController {
  public:
    using BaseKlondikeGameController::BaseKlondikeGameController;

    void DealCards() override;
    bool IsAutoCompletePossible() override;
};
