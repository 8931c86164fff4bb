// While this object lives, one window takes the place of another and the banner stays away. That ends even
// when a step throws.
#pragma once

#include "core/Singletons.h"
#include "ui/windowing/WindowManager.h"

class WindowReplacement {
  public:
    WindowReplacement() : _windows(Registry().WindowManager) { _windows->ManualWindowReplacementStarted(); }
    ~WindowReplacement() {
        if (_windows) _windows->ManualWindowReplacementEnded();
    }
    WindowReplacement(const WindowReplacement&) = delete;

  private:
    Ref<WindowManager> _windows;
};
