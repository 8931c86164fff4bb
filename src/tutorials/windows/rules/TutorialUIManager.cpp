/*
 * Shows the rules of the current game and fades them in. Build attaches the script to a finished
 * layout, and Initialize adds the pages before the fade starts. Closing by the button goes through
 * the override of CloseSelf, and the back key goes straight to the base.
 */
#include "tutorials/windows/rules/TutorialUIManager.h"

#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "tutorials/rules/TutorialPageTable.h"
#include "ui/kit/Look.h"
#include "ui/windowing/WindowTexts.h"

AbstractUiWindow& TutorialUIManager::Build(Object& parent, bool isPortrait) {
    const View view = BuildView(parent, "HowToPlay", isPortrait);
    return view.sheet.window->Add<TutorialUIManager>(view);
}

void TutorialUIManager::Initialize(WindowType) {
    AddPagesToWindow(HowToPlayPages(CurrentType(), *CurrentLocalization()));
    FadeIn(_view.tutorialCanvasGroup, kit::look::FADE);
}

void TutorialUIManager::CloseSelf() {
    Registry().GameManager->ShowUserInterfaceTutorialIfNeeded();
    AbstractUiWindow::CloseSelf();
}
