// The windows of the journeys, and their further states.
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/scenes/Scenes.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneysManager.h"
#include "storage/SaveLoadManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

// Travel takes the first entries of JourneySetup::All() by index, so that list must hold at least
// JOURNEYS of them.
constexpr int JOURNEYS = 6, LEVELS = 60;

JourneysManager& Journeys() { return *Registry().JourneysManager; }

// The player has completed this many journeys, the last of them this many seconds ago.
void Travel(int completed, int secondsAgo) {
    SaveLoadManager& storage = *Registry().SaveLoadManager;
    // Whatever the weeks of play or an earlier scene have saved would otherwise mix with the
    // journeys set up here.
    storage.DeleteJourneyProgress();
    for (size_t i = 0; i < static_cast<size_t>(completed); ++i) {
        JourneyProgress progress(JourneySetup::All()[i].JourneyId);
        // Levels count from 0 here, so LEVELS - 1 = 59 is the last one, and solving it stands for
        // the whole journey.
        progress.LevelSolved(LEVELS - 1, LEVELS, JourneyKeys::STAGES);
        // Moves the end back after the level is solved. All completed journeys get the same shift,
        // not only the last.
        progress.endSeconds -= secondsAgo;
        storage.SaveJourneyProgress(progress);
    }
    // The manager is replaced, since the old one would go on with the map that it has loaded.
    Registry().GameManager->CreateJourneysManager();
}

// JOURNEY counts from 0, LEVEL from 1.
void ShowMap(TestGame& game, int journey, int level, int visits = 1) {
    // The earlier journeys ended an hour ago. With the 600 seconds of NEXT_JOURNEY_AVAILABLE_IN
    // the same call to open leads to the waiting window instead of the map.
    Travel(journey, 3600);
    // Set before the map opens, since 0 visits is what sets the tutorial scene apart from the
    // others.
    game.Manager().GameManagerSnapshotData._timesScreenJourneyMapOpened = visits;
    Journeys().OpenClassicKlondikeJourney();
    if (level > 1) Journeys().SetCurrentJourneyLevel(level);
    game.Advance(0.6);
}

// Plays in the first journey, so none has to be completed before it. LEVEL counts from 1, as in
// ShowMap.
void StartLevel(TestGame& game, int level) {
    ShowMap(game, 0, level);
    game.Press("PlayLevel");
    game.Advance(3, TestGame::LONG_FRAME);
}

void Lose(TestGame& game, int lossesBefore) {
    StartLevel(game, 5);
    // Clears what the start of the level has opened, so that the loss comes up over a bare table.
    game.CloseWindows();
    // Written after the level has started and before the loss is reported. With 0 the plain window
    // is shown, with 1 the one with the offer.
    Journeys().JourneysObjectivesAndLevelsData.numberOfConsecutiveLossesForCurrentDeal = lossesBefore;
    game.Game().JourneyLevelLossReason = JourneyLevelLossReason::MOVES;
    game.Game().JourneyLevelLost();
    game.Advance(2, TestGame::LONG_FRAME);
}

void RunOut(TestGame& game, int journey, int secondsAgo) {
    ShowMap(game, journey, 40);
    // The end is given in seconds since the installation: the present count less SECONDSAGO, so
    // 3600 means that time ran out an hour ago.
    Journeys().JourneyTimeIsOver(Journeys().GetCurrentJourneyId(),
                                 JourneysManager::GetSecondsSinceInstall() - secondsAgo);
}

// The first journey is completed and the second stands at its first level. EARN is the manager's
// method that brings the postcard, so both scenes share the setup and the long wait for the map to
// show it.
void EarnPostcard(TestGame& game, void (JourneysManager::*earn)()) {
    ShowMap(game, 1, 1);
    (Journeys().*earn)();
    game.Advance(8, TestGame::LONG_FRAME);
}

}  // namespace

Showings JourneyScenes() {
    Showings scenes = {
        {"JOURNEY_MAP", [](TestGame& game) { ShowMap(game, 1, 10); }},
        {"JOURNEY_MAP_TUTORIAL", [](TestGame& game) { ShowMap(game, 0, 1, 0); }},
        {"JOURNEY_MAP_KEYS",
         [](TestGame& game) {
             ShowMap(game, 2, 22);
             game.Press("KeyCount");
         }},
        {"JOURNEY_MAP_POSTCARD",
         [](TestGame& game) { EarnPostcard(game, &JourneysManager::CurrentJourneyGetFirstBadge); }},
        {"JOURNEY_MAP_COMPLETED",
         [](TestGame& game) {
             EarnPostcard(game, &JourneysManager::FinishJourney);
             // The button belongs to the finished postcard, so it can be pressed only after the
             // wait in EarnPostcard.
             game.Press("Claim");
             game.Advance(3, TestGame::LONG_FRAME);
         }},
        {"JOURNEY_OBJECTIVE_EXPLANATION",
         [](TestGame& game) {
             StartLevel(game, 6);
             game.Windows().OpenWindow(WindowType::JOURNEY_OBJECTIVE_EXPLANATION, false);
         }},
        {"JOURNEY_LEVEL_LOSS", [](TestGame& game) { Lose(game, 0); }},
        {"JOURNEY_LEVEL_LOSS_WITH_OFFER", [](TestGame& game) { Lose(game, 1); }},
        {"PREVIOUS_JOURNEY_IS_OVER", [](TestGame& game) { RunOut(game, 0, 0); }},
        {"PREVIOUS_JOURNEY_IS_OVER_NEXT_BEGUN", [](TestGame& game) { RunOut(game, 3, 3600); }},
        {"PREVIOUS_JOURNEY_IS_OVER_LAST", [](TestGame& game) { RunOut(game, JOURNEYS - 1, 0); }},
        {"NEXT_JOURNEY_AVAILABLE_IN",
         [](TestGame&) {
             Travel(4, 600);
             Journeys().OpenClassicKlondikeJourney();
         }},
        {"MORE_JOURNEYS_SOON",
         [](TestGame&) {
             // With all six journeys completed none is left to open, so the same call leads to
             // this window.
             Travel(JOURNEYS, 0);
             Journeys().OpenClassicKlondikeJourney();
         }},
    };
    // One level for each journey, so that the maps are seen at different stages: JOURNEY_MAP_1 at
    // level 1, JOURNEY_MAP_4 at level 33, JOURNEY_MAP_6 at level 59. The array must have JOURNEYS
    // entries. The lambdas copy both numbers, since they run long after the loop.
    const std::array<int, JOURNEYS> levels = {1, 7, 15, 33, 47, 59};
    for (int journey = 0; journey < JOURNEYS; ++journey) {
        const int level = levels[static_cast<size_t>(journey)];
        scenes.push_back({"JOURNEY_MAP_" + std::to_string(journey + 1),
                          [=](TestGame& game) { ShowMap(game, journey, level); }});
    }
    return scenes;
}
