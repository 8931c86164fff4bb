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
    void AddButtons(Object& body);
    Object& AddWideButton(Object& body, const std::string& name, bool isGolden, const std::string& text,
                          VerticalAlign align, std::function<void()> handler) const;
    void GoToJourneyMap();
    Routine Enter();

    Ref<RibbonCards> _ribbonCards;
    Ref<SlideboxAnimationUiConnector> _shine;
};
