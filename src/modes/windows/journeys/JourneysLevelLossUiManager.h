// A level is lost: why, and what the player can do now.
#pragma once

#include "modes/windows/journeys/JourneyPopup.h"

class RibbonCards;
class SlideboxAnimationUiConnector;

class JourneysLevelLossUiManager : public JourneyPopup {
  public:
    void Initialize(WindowType windowType) override;
    // Leads to the map, since nothing can be done on the table any more.
    void BackClicked() override { GoToJourneyMap(); }

  private:
    void AddButtons(journey::Panel& panel);
    void GoToJourneyMap();
    Routine Enter();

    Ref<RibbonCards> _things;
    Ref<SlideboxAnimationUiConnector> _shine;
};
