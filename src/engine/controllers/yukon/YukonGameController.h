// Yukon: any face-up card moves with all that lies on it, in order or not.
#pragma once

#include "engine/controllers/BaseGameController.h"

class YukonGameController : public BaseGameController {
  public:
    explicit YukonGameController(::SolitaireType solitaireType) : BaseGameController(solitaireType) {}

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
};
