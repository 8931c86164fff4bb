// A place for one card: a free cell, or a card's place in a pyramid.
#pragma once

#include "engine/cards/BaseSolitaireObject.h"

class CellUIConnector;

class Cell : public BaseSolitaireObject {
  public:
    explicit Cell(int id = 0);

    BaseSolitaireObjectUIConnector* UIConnector() const override;

  private:
    Ref<CellUIConnector> _cellUIConnector;
};
