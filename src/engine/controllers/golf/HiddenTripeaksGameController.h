// TriPeaks whose upper rows lie face down until nothing covers them.
#pragma once

#include "engine/controllers/golf/TripeaksGameController.h"

class HiddenTripeaksGameController : public TripeaksGameController {
  public:
    using TripeaksGameController::TripeaksGameController;

    void DealCards() override;
    void CompleteMove(BaseSolitaireObject* origin, BaseSolitaireObject* destination) override;
};
