#pragma once

#include "core/Singletons.h"

// The screen of the game; null when it is played without one.
inline UiManager* CurrentScreen() {
    Singletons* registry = Singletons::Instance();
    return registry ? registry->UIManager.get() : nullptr;
}
