// FreeCell: what moves together depends on the free cells and empty piles.
#pragma once

#include "engine/controllers/BaseGameController.h"

class BaseFreecellGameController : public BaseGameController {
  public:
    explicit BaseFreecellGameController(::SolitaireType solitaireType) : BaseGameController(solitaireType) {}

    Containers GetDropZones(Card* card) override;
    Containers GetFreecellHiddenDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;

  protected:
    // Starts each foundation with the lowest cards of a suit.
    void DealFoundations(Rank highest);
    // Deals all remaining cards, one to each pile in turn.
    void DealPiles();
};
