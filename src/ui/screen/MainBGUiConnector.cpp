/*
 * Decides whether a tap on the table shows or hides the menu bar. Taps are dropped while no game
 * is there, while it is initializing or finished, and while a window is open.
 */
#include "ui/screen/MainBGUiConnector.h"

#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowManager.h"

void MainBGUiConnector::Clicked(const Pointer& pointer) {
    const Singletons& registry = Registry();
    const auto& game = registry.Game;
    if (!game || game->GameState == SolitaireGameState::GAME_FINISHED ||
        game->GameState == SolitaireGameState::INITIALIZING) {
        return;
    }
    if (!registry.WindowManager || registry.WindowManager->AreAnyWindowsOpen()) return;
    // Comes before the lock check, so the tap is reported even when the menu bar is locked in
    // place.
    registry.InspectorData->EmptyGameAreaClicked();
    if (registry.OptionsManager->LockBottomMenu) return;
    const auto& bar =
        registry.UIManager->IsPortraitOrientation() ? portraitBottomMenuRT : landscapeBottomMenuRT;
    // A bar that is still sliding away is called back wherever the tap falls.
    const bool isHidden = registry.UIManager->GameCanvasUiData.IsBottomMenuHidden;
    // A tap on the visible bar itself must not toggle it.
    if (!isHidden && bar && bar->Rect().Covers(pointer.position)) return;
    registry.GameCanvasUIManager->ToggleMenuBar();
}
