// Yukon whose piles build by suit, which its rules say.
#pragma once

#include "engine/controllers/yukon/YukonGameController.h"

class RussianSolitaireGameController : public YukonGameController {
  public:
    using YukonGameController::YukonGameController;
};
