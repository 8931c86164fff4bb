// Spider with one pack of hearts, dealt like Klondike beside an empty pile.
#pragma once

#include "engine/controllers/spider/BaseSpiderGameController.h"

class EasySpideretteGameController : public BaseSpiderGameController {
  public:
    using BaseSpiderGameController::BaseSpiderGameController;

    void DealCards() override;
    bool IsAutoCompletePossible() override;
};
