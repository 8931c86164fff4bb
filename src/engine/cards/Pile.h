// A pile of the tableau.
#pragma once

#include "engine/cards/BaseSolitaireObject.h"

class PileUIConnector;

// Cards come and go as in the base class; only the run count replaces its fixed 0.
class Pile : public BaseSolitaireObject {
  public:
    explicit Pile(int id = 0);

    BaseSolitaireObjectUIConnector* UIConnector() const override;
    int NumberOfRevealedCardsOrderedBySuit() const override;

  private:
    Ref<PileUIConnector> _pileUIConnector;
};
