/*
 * Extends the container view with calls for the stock's taps, image and highlight.
 */
#pragma once

#include "board/BaseSolitaireObjectUIConnector.h"

class StockUIConnector : public BaseSolitaireObjectUIConnector {
  public:
    // Taps are no longer taken.
    void DisableClick();
    void SetImage(int numberOfDealsLeft);
    void HighlightSelf();
    void StopHighlight();
};
