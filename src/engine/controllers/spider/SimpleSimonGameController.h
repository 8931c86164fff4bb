// Spider with one pack, all of it dealt face up.
#pragma once

#include "engine/controllers/spider/BaseSpiderGameController.h"

class SimpleSimonGameController : public BaseSpiderGameController {
  public:
    using BaseSpiderGameController::BaseSpiderGameController;

    void DealCards() override;
    bool IsAutoCompletePossible() override;
};
