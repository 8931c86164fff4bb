// All journeys have ended.
#pragma once

#include "modes/windows/journeys/JourneyPopup.h"

class MoreJourneysSoonUiManager : public JourneyPopup {
  public:
    void Initialize(WindowType windowType) override;
};
