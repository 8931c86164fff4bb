/*
 * Remembers the type a window was opened as, because CloseSelf names the window to the manager by
 * it.
 */
#include "ui/AbstractUiWindow.h"

#include "core/Singletons.h"
#include "ui/WindowManager.h"

void AbstractUiWindow::Initialize(WindowType windowType) { _windowType = windowType; }

void AbstractUiWindow::CloseSelf() {
    Singletons::Instance()->WindowManager->CloseWindow(_windowType, true, true);
}
