#include "modes/windows/journeys/JourneyObjectiveExplanationUiManager.h"

#include "modes/journeys/JourneysManager.h"
#include "ui/kit/Look.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr Vector2 SCREENSHOT{640, 360};
constexpr float PORTRAIT_SCALE = 1.2f;

}  // namespace

void JourneyObjectiveExplanationUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    journey::Panel panel = journey::AddPanel(AddContent(0.5f), "Panel", JourneyDesign::Find(Journeys().GetCurrentJourneyId()),
                                             _isPortrait, texts.LevelObjective);
    panel.AddText("LevelNumber", texts.JourneyLevelNumber(Journeys().GetCurrentJourneyLevelNumberText()), 48)
        .SetColor(kit::look::GOLD);
    // The language has put this text into the order of drawing already.
    panel.AddText("Explanation", "").SetText(texts.JourneyLevelObjectiveInDepthExplanation(true));

    Object& place = kit::Wants(kit::Filling(*panel.body, "ScreenshotPlace"), SCREENSHOT * (_isPortrait ? PORTRAIT_SCALE : 1));
    screenshotArea = kit::Pinned(place, "ScreenshotArea", {0.5f, 0.5f}, {}, SCREENSHOT);
    screenshotArea->Rect().SetScale(_isPortrait ? PORTRAIT_SCALE : 1);
    place.SetActive(screenshotArea->ChildCount() > 0);
    Bind(panel.AddButton("Play", true), texts.PlayButton, [this] { CloseSelf(); });
}

void JourneyObjectiveExplanationUiManager::CloseSelf() {
    Journeys().ObjectiveWasSeen();
    AbstractUiWindow::CloseSelf();
}
