/*
 * Shows the pages on the move limit of the current game. Build lays out the window and attaches
 * this script; Initialize then reads the refusal from the UI manager, so that text must be set
 * before the window is initialized.
 */
#include "tutorials/windows/rules/FreecellExplanationUIManager.h"

#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "tutorials/rules/TutorialPageTable.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& FreecellExplanationUIManager::Build(Object& parent, bool isPortrait) {
    const View view = BuildView(parent, "MoveLimit", isPortrait);
    return view.sheet.window->Add<FreecellExplanationUIManager>(view);
}

void FreecellExplanationUIManager::Initialize(WindowType) {
    const std::string& refusal = Registry().UIManager->FreecellExplanationText;
    AddPagesToWindow(MoveLimitPages(CurrentType(), *CurrentLocalization(), refusal));
}
