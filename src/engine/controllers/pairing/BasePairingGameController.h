// Games whose cards leave in pairs.
#pragma once

#include "engine/controllers/BaseGameController.h"

class BasePairingGameController : public BaseGameController {
  public:
    explicit BasePairingGameController(::SolitaireType solitaireType) : BaseGameController(solitaireType) {}

    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;

    // Whether these are two different top cards whose ranks make a pair by the rules.
    bool IsPairOfCardsCanGoToFoundation(const Card* firstCard, const Card* secondCard) const;

  protected:
    bool IsPair(const Card* firstCard, const Card* secondCard) const;
};
