// A level is lost: why, and what the player can do now.
#pragma once

#include "modes/windows/journeys/JourneyPopup.h"

class RibbonCards;
class SlideboxAnimationUiConnector;

class JourneysLevelLossUiManager : public JourneyPopup {
  public:
    void Initialize(WindowType windowType) override;

  private:
    void AddButtons(Object& body);
    void GoToJourneyMap();
    Routine Enter();

    Ref<RibbonCards> _ribbonCards;
    Ref<SlideboxAnimationUiConnector> _shine;
};
