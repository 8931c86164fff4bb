// The cards dealt from the stock, face up.
#pragma once

#include "engine/cards/BaseSolitaireObject.h"

class WasteUIConnector;

class Waste : public BaseSolitaireObject {
  public:
    explicit Waste(int id = 0);

    BaseSolitaireObjectUIConnector* UIConnector() const override;
    void AddCardToTop(Card* card) override;
    // Put on a stock in this order, the waste's top card lands at the bottom, so the card dealt
    // first comes up first again.
    void RemoveCardsFromTop(const Card* startingCard, std::vector<Card*>& removed) override;

  private:
    Ref<WasteUIConnector> _wasteUIConnector;
};
