// TriPeaks: Golf with three peaks of overlapping cards.
#pragma once

#include "engine/controllers/golf/BaseGolfGameController.h"

// Replaces the parts of Golf that look at piles with ones that look at cells; the choice of an
// automatic move is inherited, as there is still at most one drop zone.
class TripeaksGameController : public BaseGolfGameController {
  public:
    using BaseGolfGameController::BaseGolfGameController;

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    bool IsDraggable(Card* card) override;
    void ShowNonDraggableAnimation(Card* card) override;

  protected:
    bool IsFreeCellCard(const Card* card) const;
};
