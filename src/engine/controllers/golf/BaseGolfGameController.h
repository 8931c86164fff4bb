// Golf: cards go onto the one foundation, a rank up or down, whatever the suit.
#pragma once

#include "engine/controllers/BaseGameController.h"

class BaseGolfGameController : public BaseGameController {
  public:
    explicit BaseGolfGameController(::SolitaireType solitaireType) : BaseGameController(solitaireType) {}

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
    void ShowNonDraggableAnimation(Card* card) override;

    bool IsCardSequentialToFoundationTopCard(const Foundation* foundation, const Card* card) const;

  protected:
    // The stock gets the cards that the tableau left, except for the one that opens the foundation.
    void DealStockAndFoundation();
};
