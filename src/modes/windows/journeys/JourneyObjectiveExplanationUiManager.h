// Explains a kind of goal before the first level that has it.
#pragma once

#include "modes/windows/journeys/JourneyPopup.h"

class JourneyObjectiveExplanationUiManager : public JourneyPopup {
  public:
    void Initialize(WindowType windowType) override;
    // From now on this kind of goal counts as known.
    void CloseSelf() override;
};
