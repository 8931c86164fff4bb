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
    // Does what the journey button does, for the game on the table.
    static void DisplayJourney();

    // Dims what lies below; all of it fades in after DELAY.
    Object& AddContent(float fade, float delay = 0.1f);
    // Writes the time until the next journey into FIELD. When that journey begins, it opens in place of this
    // popup.
    Routine CountDownToNextJourney(Ref<Text> field);

    bool _isPortrait = true;
};
