// While it lives, one window takes the place of another and the banner stays away; also when a step fails.
#pragma once

#include "core/Singletons.h"
#include "ui/windowing/WindowManager.h"

class WindowReplacement {
  public:
    WindowReplacement() : windows_(Singletons::Instance()->WindowManager) {
        windows_->ManualWindowReplacementStarted();
    }
    ~WindowReplacement() {
        if (windows_) windows_->ManualWindowReplacementEnded();
    }
    WindowReplacement(const WindowReplacement&) = delete;

  private:
    Ref<WindowManager> windows_;
};
