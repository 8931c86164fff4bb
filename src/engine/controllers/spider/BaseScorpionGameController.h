// Scorpion: piles build down by suit, any face-up card moves with all that lies on it.
#pragma once

#include "engine/controllers/spider/BaseSpiderGameController.h"

class BaseScorpionGameController : public BaseSpiderGameController {
  public:
    using BaseSpiderGameController::BaseSpiderGameController;

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    bool ShouldShowAutoComplete() override;
    bool IsAutoCompletePossible() override;
    void RunAutoComplete() override;
    bool SimulationAutocomplete(int numberOfMovesAllowed) const override;

  protected:
    // That many piles, counted from the first, begin with three hidden cards.
    void DealPiles(int pilesWithHiddenCards);
    // May the look-ahead put this card, not the lowest of its pile, into an empty pile?
    virtual bool SimulationCanOpenPile(const SimulatedPile& pile, size_t position) const;
};
