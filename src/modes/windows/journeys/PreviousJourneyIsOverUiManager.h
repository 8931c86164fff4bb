// The time of a journey ran out: the postcards that it earned, and what comes next.
#pragma once

#include "modes/windows/journeys/JourneyPopup.h"

class PreviousJourneyIsOverUiManager : public JourneyPopup {
  public:
    void Initialize(WindowType windowType) override;
    void BackClicked() override;

  private:
    void GoBackToMap();
    void GoToJourneyClicked();
    void CloseClicked(bool showsPostcards);
};
