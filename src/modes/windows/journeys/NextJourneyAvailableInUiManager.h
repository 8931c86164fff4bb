// The pause between two journeys.
#pragma once

#include "modes/windows/journeys/JourneyPopup.h"

class NextJourneyAvailableInUiManager : public JourneyPopup {
  public:
    void Initialize(WindowType windowType) override;
};
