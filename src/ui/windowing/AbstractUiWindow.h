// Base of every window's script. Its view is built before it; see WindowTable.cpp for how a window is
// announced.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "runtime/scene/Object.h"
#include "ui/windowing/WindowType.h"

class AbstractUiWindow : public Component {
  public:
    // The window has just been opened (or, for a part of the scene, shown) and is the top one. It may close
    // itself here.
    virtual void Initialize(WindowType windowType);
    // The language changed: fill in the texts anew.
    virtual void ChangeLanguage() {}
    // Closes the window with its sound; the game goes on when it was the last one.
    virtual void CloseSelf();
    // The back button, for windows with a behaviour of their own.
    virtual void BackClicked() {}

  protected:
    WindowType _windowType{};
};
