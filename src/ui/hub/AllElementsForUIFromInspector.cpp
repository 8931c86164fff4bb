/*
 * Passes the taps on the game screen's buttons on to the screen manager and supplies the icons of
 * the play modes. Most handlers forward a single call and add at most a fixed argument that tells
 * where the tap came from. Zoom is the exception: it checks the game's state and opens its window
 * directly. Waking registers the object, which must happen before others look it up in the
 * registry.
 */
#include "ui/hub/AllElementsForUIFromInspector.h"

#include "assist/MagicWandMode.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Shapes.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

void AllElementsForUIFromInspector::Woken() {
    Registry().InspectorData = this;
    dailyChallengeIcon = kit::Icon("calendar-check");
    mastersWayIcon = kit::Icon("crown");
    journeyIcon = kit::Icon("map");
}

void AllElementsForUIFromInspector::UndoClicked() { Screen().UndoClicked(); }

void AllElementsForUIFromInspector::HintClicked() { Screen().HintClicked(); }

void AllElementsForUIFromInspector::OptionsClicked() { Screen().OptionsClicked(); }

void AllElementsForUIFromInspector::PlayClicked() {
    Screen().DisplayNewGameMenu(NewGameOpenSource::GAME, WindowType::NEW_GAME);
}

void AllElementsForUIFromInspector::MoreGamesClicked() { Screen().DisplayMoreGames(); }

void AllElementsForUIFromInspector::AchievementsClicked() { Screen().DisplayAchievementsFromMenu(); }

void AllElementsForUIFromInspector::AutoCompleteClicked() { Screen().AutoCompleteClicked(); }

void AllElementsForUIFromInspector::EmptyGameAreaClicked() { Screen().TerminateHintsAndNotifications(); }

void AllElementsForUIFromInspector::FreecellExplanationReadMoreClicked() {
    Screen().FreecellExplanationReadMoreClicked();
}

void AllElementsForUIFromInspector::JourneyButtonClicked() { Screen().DisplayJourneyMap(); }

// The theme window is asked to start with backgrounds.
void AllElementsForUIFromInspector::ThemesClicked() { Screen().DisplayThemes(ThemesItemType::BACKGROUND); }

void AllElementsForUIFromInspector::ZoomClicked() {
    const Singletons& registry = Registry();
    // Zoom works only while a game is being played. The null test has to come first, as the state
    // is read through the pointer.
    if (!registry.Game || registry.Game->GameState != SolitaireGameState::DURING_GAME) return;
    // Hints and notices end before the window opens, not behind it.
    Screen().TerminateHintsAndNotifications();
    // The window manager is used without a test, so it must have woken by now. The last argument
    // asks for the opening sound.
    registry.WindowManager->OpenWindow(WindowType::ZOOM, true);
}

void AllElementsForUIFromInspector::MenuBarMagicWandClicked() {
    Screen().MagicWandClicked(MagicWandMode::MENU_BAR);
}

void AllElementsForUIFromInspector::StandaloneMagicWandClicked() {
    Screen().MagicWandClicked(MagicWandMode::STANDALONE);
}
