// Forty Thieves: two packs, piles build down by suit.
#pragma once

#include "engine/controllers/BaseGameController.h"

// Passes the type of game on to the base class and replaces three of its steps: the deal, the
// search for places a card may go to, and the choice among them for an automatic move.
class BaseFortyThievesGameController : public BaseGameController {
  public:
    explicit BaseFortyThievesGameController(::SolitaireType solitaireType)
        : BaseGameController(solitaireType) {}

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
};
