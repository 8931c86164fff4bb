#include "ui/hub/AllElementsForUIFromInspector.h"

#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Shapes.h"
#include "ui/windowing/WindowManager.h"

namespace {

UiManager& Hub() { return *Singletons::Instance()->UIManager; }

}  // namespace

void AllElementsForUIFromInspector::Woken() {
    Singletons::Instance()->InspectorData = this;
    dailyChallengeIcon = kit::Icon("calendar-check");
    mastersWayIcon = kit::Icon("crown");
    journeyIcon = kit::Icon("map");
}

void AllElementsForUIFromInspector::UndoClicked() { Hub().UndoClicked(); }

void AllElementsForUIFromInspector::HintClicked() { Hub().HintClicked(); }

void AllElementsForUIFromInspector::OptionsClicked() { Hub().OptionsClicked(); }

void AllElementsForUIFromInspector::PlayClicked() {
    Hub().DisplayNewGameMenu(NewGameOpenSource::GAME, WindowType::NEW_GAME);
}

void AllElementsForUIFromInspector::MoreGamesClicked() { Hub().DisplayMoreGames(); }

void AllElementsForUIFromInspector::AchievementsClicked() { Hub().DisplayAchievementsFromMenu(); }

void AllElementsForUIFromInspector::AutoCompleteClicked() { Hub().AutoCompleteClicked(); }

void AllElementsForUIFromInspector::EmptyGameAreaClicked() { Hub().TerminateHintsAndNotifications(); }

void AllElementsForUIFromInspector::FreecellExplanationReadMoreClicked() {
    Hub().FreecellExplanationReadMoreClicked();
}

void AllElementsForUIFromInspector::JourneyButtonClicked() { Hub().DisplayJourneyMap(); }

void AllElementsForUIFromInspector::ThemesClicked() { Hub().DisplayThemes(ThemesItemType::BACKGROUND); }

void AllElementsForUIFromInspector::ZoomClicked() {
    const auto* registry = Singletons::Instance();
    if (!registry->Game || registry->Game->GameState != SolitaireGameState::DURING_GAME) return;
    Hub().TerminateHintsAndNotifications();
    registry->WindowManager->OpenWindow(WindowType::ZOOM, true);
}

void AllElementsForUIFromInspector::MenuBarMagicWandClicked() {
    Hub().MagicWandClicked(MagicWandMode::MENU_BAR);
}

void AllElementsForUIFromInspector::StandaloneMagicWandClicked() {
    Hub().MagicWandClicked(MagicWandMode::STANDALONE);
}
