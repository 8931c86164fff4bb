// The store's own review prompt.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class OurReviewManager : public Component {
  public:
    void Woken() override;

    void Initialize();
    void PrepareToShowReviewPopup();

    // Public, so that code outside the component can read and set it directly; it starts false.
    bool DuringReview = false;
};
