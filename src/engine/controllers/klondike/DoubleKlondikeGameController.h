// Klondike with two packs.
#pragma once

#include "engine/controllers/klondike/BaseKlondikeGameController.h"

// Adds a condition to autocomplete and inherits everything else, the deal included, from the base
// class.
class DoubleKlondikeGameController : public BaseKlondikeGameController {
  public:
    using BaseKlondikeGameController::BaseKlondikeGameController;

    bool IsAutoCompletePossible() override;
};
