// Pyramid: two free cards that add up to thirteen leave together, a king alone.
#pragma once

#include "engine/controllers/pairing/BasePairingGameController.h"

class PyramidGameController : public BasePairingGameController {
  public:
    using BasePairingGameController::BasePairingGameController;

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
    bool IsDraggable(Card* card) override;
    // Acts only if the move laid a card on its mate, and then sends both to the first foundation.
    void CompleteMove(BaseSolitaireObject* origin, BaseSolitaireObject* destination) override;
    void ShowNonDraggableAnimation(Card* card) override;
    bool IsGameWon() override;

  private:
    bool IsOverlapped(const Card* card) const;
    // True while the newest undo record leads from a cell to the waste; IsGameWon refuses a win
    // for that time.
    bool IsPairInWaste() const;
};
