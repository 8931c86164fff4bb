// A pile of the tableau. Its view's spacing follows its cards.
#pragma once

#include "engine/cards/BaseSolitaireObject.h"

class PileUIConnector;

class Pile : public BaseSolitaireObject {
  public:
    explicit Pile(int id = 0);

    BaseSolitaireObjectUIConnector* UIConnector() const override;
    void AddCardToTop(Card* card, bool isLastCardToAdd) override;
    void AddCardToPosition(Card* card, int position, bool shouldRefreshContainer) override;
    Card* RemoveCardFromTop(bool shouldRefreshContainer) override;
    Card* RemoveCard(Card* card, bool shouldRefreshContainer) override;
    int NumberOfRevealedCardsOrderedBySuit() const override;
    std::unique_ptr<BaseSolitaireObject> Clone() const override;

  private:
    void Refresh();

    Ref<PileUIConnector> _pileUIConnector;
};
