// Yukon whose piles build by suit. Only its rules class differs.
#pragma once

#include "engine/controllers/yukon/YukonGameController.h"

class RussianSolitaireGameController : public YukonGameController {
  public:
    using YukonGameController::YukonGameController;
};
