// Knows every window and keeps the stack of those that are open.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "ui/WindowType.h"

class WindowManager : public Component {
  public:
    void Woken() override;

    void OpenWindow(WindowType windowType, bool playSound, bool fromLayoutRebuild = false);
    bool AreAnyWindowsOpen() const;
    bool IsWindowOpen(WindowType windowType) const;
    // Closes every window, the top one first.
    void StartGameRequested();
};
