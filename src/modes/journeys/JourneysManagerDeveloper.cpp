// Short cuts for the developer tools.
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneyTimetable.h"
#include "modes/journeys/JourneysManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

void ReopenMap() {
    WindowManager& windows = *Registry().WindowManager;
    windows.CloseWindow(WindowType::JOURNEY_MAP, false, true);
    windows.OpenWindow(WindowType::JOURNEY_MAP, false);
}

}  // namespace

void JourneysManager::CurrentJourneyOneMinuteLeft() {
    if (!_current) return;
    CurrentProgress().JourneysTimeIsOver(GetSecondsSinceInstall());
    SetUpJourney();
}

void JourneysManager::SolveUpTo(JourneyBadgeType badge) {
    if (_current) SolveUpTo(_current->JourneyKeysIndices.LevelOf(badge), true);
}

void JourneysManager::SolveUpTo(int level, bool showProgress) {
    if (!_current || _levels.empty()) return;
    JourneyProgress progress = CurrentProgress();
    RecordSolved(progress, std::clamp(level, -1, static_cast<int>(_levels.size()) - 1));
    SetJourneyMapData(showProgress ? JourneyMapProgress::KEY : JourneyMapProgress::NONE);
    ReopenMap();
}

void JourneysManager::StartNextJourney() {
    if (_current) JourneyTimeIsOver(_current->JourneyId, GetSecondsSinceInstall());
    if (const JourneySetup* next = JourneyTimetable::Now().next)
        JourneyProgress::Load(next->JourneyId).JourneyStartedFromDevTools();
    DisplayJourney(Registry().GameManager->CurrentGameData->SolitaireType);
}

void JourneysManager::ChangeJourneySetup() {
    if (!_current) return;
    const JourneySetup* wanted =
        JourneySetup::Find((_current->JourneyId + 1) % static_cast<int>(JourneySetup::All().size()));
    if (!wanted) return;
    _current = wanted;
    LoadJourney();
    SetCurrentJourneyLevel();
    ReopenMap();
}
