// Decides after a win whether to ask for a rating, and keeps the player's answers.
#pragma once

#include "runtime/Use.h"

enum class ReviewPopupType : int;

class RateUsManager : public Referable {
  public:
    RateUsManager();

    // Returning STORE_BUILT_IN_POPUP uses up all offer days that have passed.
    ReviewPopupType ShouldShowRateUsSuggestion();

    // --- Our own window: the player goes to the store's page, or puts it off
    void RateUsRequested();
    void PlayerDidntUseRateUsOption();

    // The store's own prompt is being launched.
    void InAppReviewPopupWasShown();
    void FocusIn() { DuringReview = false; }

    bool DuringReview = false;  // the player is on the store's page
};
