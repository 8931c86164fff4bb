// Base of the small windows of the journeys. What they look like depends on the journey, so each builds its
// view when it is set up.
#pragma once

#include "modes/windows/journeys/JourneyPieces.h"
#include "ui/kit/Places.h"
#include "ui/windowing/AbstractUiWindow.h"

class JourneysManager;

class JourneyPopup : public AbstractUiWindow {
  public:
    template <class Popup>
    static AbstractUiWindow& Build(Object& parent, bool isPortrait) {
        JourneyPopup& popup = kit::Filling(parent, "JourneyPopup").Add<Popup>();
        popup._isPortrait = isPortrait;
        return popup;
    }

  protected:
    static JourneysManager& Journeys();
    // The journey button, for the game on the table.
    static void DisplayJourney();

    // Dims what lies below; all of it fades in after DELAY.
    Object& AddContent(float fade, float delay = 0.1f);
    // Writes the time until the next journey into FIELD, and makes room for that journey when it begins.
    Routine CountDownToNextJourney(Ref<Text> field);

    bool _isPortrait = true;
};
