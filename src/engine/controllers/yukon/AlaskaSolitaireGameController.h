// Yukon whose piles build by suit, up as well as down.
#pragma once

#include "engine/controllers/yukon/YukonGameController.h"

class AlaskaSolitaireGameController : public YukonGameController {
  public:
    using YukonGameController::YukonGameController;

    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
};
