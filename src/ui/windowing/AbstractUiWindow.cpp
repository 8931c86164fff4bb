#include "ui/windowing/AbstractUiWindow.h"

#include "core/Singletons.h"
#include "ui/windowing/WindowManager.h"

void AbstractUiWindow::Initialize(WindowType windowType) { _windowType = windowType; }

void AbstractUiWindow::CloseSelf() {
    Singletons::Instance()->WindowManager->CloseWindow(_windowType, true, true);
}
