// Forty Thieves whose runs move as a whole.
#pragma once

#include "engine/controllers/fortythieves/BaseFortyThievesGameController.h"

class BaseJosephineGameController : public BaseFortyThievesGameController {
  public:
    using BaseFortyThievesGameController::BaseFortyThievesGameController;
};
