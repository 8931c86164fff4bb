/*
 * Creates the root of the game screen, named by orientation, and puts the MWUiManager on the same
 * object. Initialize then makes this screen the one found through Singletons, replacing an earlier
 * one. The routines end at once, so whoever awaits them goes straight on.
 */
#include "ui/GameCanvasUIManager.h"

#include "core/Singletons.h"

AbstractUiWindow& GameCanvasUIManager::Build(Object& parent, bool isPortrait) {
    Object& screen = parent.CreateChild(isPortrait ? "GameScreenPortrait" : "GameScreenLandscape");
    screen.Rect().Fill();
    auto& script = screen.Add<GameCanvasUIManager>();
    script.mwUiManager = screen.Add<MWUiManager>();
    return script;
}

void GameCanvasUIManager::Initialize(WindowType windowType) {
    AbstractUiWindow::Initialize(windowType);
    Singletons::Instance()->GameCanvasUIManager = this;
}

Routine GameCanvasUIManager::BounceAutoCompleteButton() { co_return; }

Routine GameCanvasUIManager::ShowTimedNotification(std::string) { co_return; }

Routine GameCanvasUIManager::StopShowingAllNotifications() { co_return; }

Routine GameCanvasUIManager::ShowTimedFreecellExplanation() { co_return; }
