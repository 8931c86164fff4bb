// Decides when to ask for a rating.
#pragma once

#include "endgame/ReviewPopupType.h"
#include "runtime/Use.h"

class RateUsManager : public Referable {
  public:
    RateUsManager();

    ReviewPopupType ShouldShowRateUsSuggestion();
    void FocusIn();

    bool DuringReview = false;
};
