#pragma once

#include "board/BaseSolitaireObjectUIConnector.h"

class PileUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    // How tightly the cards lie depends on their faces and on which can be dragged: taken anew here.
    void CalculateMarginFactors();
};
