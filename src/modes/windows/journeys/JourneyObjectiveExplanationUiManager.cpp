/*
 * Fills a journey popup with the explanation of the current level's goal, a picture of it and a
 * Play button. Initialize builds all of it from the current journey and the current language. Play
 * only closes the window, and CloseSelf is where the goal gets recorded as seen.
 */
#include "modes/windows/journeys/JourneyObjectiveExplanationUiManager.h"

#include "modes/journeys/JourneysManager.h"
#include "tutorials/boards/JourneyGoalBoard.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr Vector2 SCREENSHOT{640, 360};
constexpr float PORTRAIT_SCALE = 1.2f;

// The level's number on a disc, as on the map. It hangs over the lower edge of the head.
void AddLevelNumber(Object& head, const std::string& number) {
    // The disc hangs from the top of the head's parent by the height of the head's sprite.
    // AddPanel gives the head that same height, so the centre lands on its lower edge.
    Object& place = kit::Outside(kit::Pinned(*head.Parent(), "LevelNumber", {0.5f, 1},
                                             {0, -head.Get<Image>()->GetSprite()->Size().y}, {100, 100}));
    journey::AddSprite(place, "Disc", JourneyDesign::Shared("level_completed"));
    WindowTexts::SetText(kit::AddLabel(place, "Text", 54, kit::look::ON_GOLD), number);
}

}  // namespace

void JourneyObjectiveExplanationUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    journey::Panel panel =
        journey::AddPanel(AddContent(0.5f), "Panel", JourneyDesign::Find(Journeys().GetCurrentJourneyId()),
                          _isPortrait, texts.LevelObjective);
    AddLevelNumber(*panel.head, texts.JourneyLevelNumber(Journeys().GetCurrentJourneyLevelNumberText()));
    panel.title->Rect().SetY(30);
    kit::Gap(*panel.body, _isPortrait ? 10 : 28);
    // The language has already put this text into drawing order.
    Text& explanation = panel.AddText("Explanation", "", 48);
    // The words go straight to the field, because AddText would send them through
    // WindowTexts::SetText.
    explanation.SetText(texts.JourneyLevelObjectiveInDepthExplanation(true));
    journey::FollowLineSpacing(explanation, &LayoutValues::JourneyObjectiveExplanationLineSpace);

    // A low screen has no room for a long goal above its picture.
    Object& both = _isPortrait ? *panel.body : kit::ReadingRow(*panel.body, "Goal", 30);
    // The text moves into the row before the picture's place is made, so it comes first. It takes
    // the width that the picture leaves.
    if (!_isPortrait) kit::Wants(explanation.GetObject(), {0, SCREENSHOT.y}, {1, 0}).SetParent(both, false);
    Object& place =
        kit::Wants(kit::Filling(both, "ScreenshotPlace"), SCREENSHOT * (_isPortrait ? PORTRAIT_SCALE : 1));
    // Scaling does not change the room an object asks for, so the place asks for the scaled size,
    // 768 by 432 in portrait, while the board inside still works with 640 by 360.
    Object& screenshotArea = kit::Pinned(place, "ScreenshotArea", {0.5f, 0.5f}, {}, SCREENSHOT);
    screenshotArea.Rect().SetScale(_isPortrait ? PORTRAIT_SCALE : 1);
    // Without a current level the place stays empty, but the text and button still work.
    if (const auto& level = Journeys().CurrentJourneyLevel) AddJourneyGoalBoard(screenshotArea, *level);
    Bind(panel.AddButton("Play", true), texts.PlayButton, [this] { CloseSelf(); });
}

void JourneyObjectiveExplanationUiManager::CloseSelf() {
    // Recorded before the base class closes the window, and for every close that comes through
    // here, not just the Play button.
    Journeys().ObjectiveWasSeen();
    AbstractUiWindow::CloseSelf();
}
