#include "modes/windows/journeys/MoreJourneysSoonUiManager.h"

#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "modes/daily/DailyChallengeManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

void MoreJourneysSoonUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    journey::Panel panel = journey::AddPanel(AddContent(kit::look::FADE), "Panel", nullptr, _isPortrait, "");
    kit::AddEmblem(*panel.head, "world-map", 170).Rect().SetY(10);
    panel.AddText("Message", texts.NoAvailableJourneys);
    Bind(panel.AddButton("DailyChallenge", true), texts.DailyChallenge, [this] {
        const Singletons& registry = Registry();
        registry.WindowManager->CloseWindow(WindowType::JOURNEY_MAP, false, false);
        CloseSelf();
        registry.DailyChallengeManager->DisplayDailyChallenges(
            std::nullopt, registry.GameManager->CurrentGameData->SolitaireType);
    });
    Bind(panel.AddButton("Close", false), texts.Close, [this] { CloseSelf(); });
}
