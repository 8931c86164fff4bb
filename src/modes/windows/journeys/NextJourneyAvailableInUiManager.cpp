#include "modes/windows/journeys/NextJourneyAvailableInUiManager.h"

#include "core/Singletons.h"
#include "modes/journeys/JourneySetup.h"
#include "modes/journeys/JourneyTimetable.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/windowing/WindowTexts.h"

void NextJourneyAvailableInUiManager::Initialize(WindowType) {
    Registry().NextJourneyAvailableInUiManager = this;
    const BaseLocalization& texts = *CurrentLocalization();
    const JourneySetup* next = JourneyTimetable::Now().next;
    journey::Panel panel =
        journey::AddPanel(AddContent(kit::look::FADE), "Panel",
                          JourneyDesign::Find(next ? next->JourneyId : -1), _isPortrait, texts.HangTight);
    kit::AddEmblem(*panel.body, "hourglass-not-done", 170);
    const journey::Panel wait =
        panel.AddSection("Wait", &LayoutValues::NextJourneyAvailableInTextLayoutGroupSpacing);
    wait.AddText("WillStartIn", texts.NextJourneyWillStartIn);
    Text& countdown = wait.AddText("Countdown", "", 56);
    Bind(panel.AddButton("Close", false), texts.Close, [this] { CloseSelf(); });
    Start(CountDownToNextJourney(countdown));
}
