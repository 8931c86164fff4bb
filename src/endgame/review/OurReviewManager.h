// The store's own review prompt: requested when the game is won, so that it is ready when the result shows.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class OurReviewManager : public Component {
  public:
    void Woken() override;

    // When this fails, the other operations do nothing for the rest of the run.
    void Initialize();
    void PrepareToShowReviewPopup() { Start(Prepare()); }
    // Does nothing unless a prompt has been prepared.
    void ShowReviewPopup() { Start(Show()); }
    void Debug_ShowReviewPopup() { Start(PrepareAndShow()); }

    bool DuringReview = false;

  private:
    Routine Prepare();
    Routine Show();
    Routine PrepareAndShow();

    bool _wasInitialized = false;
    std::optional<std::string> _reviewInfo;
};
