// The cards that are still to be dealt, face down.
#pragma once

#include "engine/cards/BaseSolitaireObject.h"

class StockUIConnector;

class Stock : public BaseSolitaireObject {
  public:
    explicit Stock(int id = 0);

    BaseSolitaireObjectUIConnector* UIConnector() const override;
    void AddCardToTop(Card* card) override;

  private:
    Ref<StockUIConnector> _stockUIConnector;
};
