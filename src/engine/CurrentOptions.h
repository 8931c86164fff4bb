// The player's options as the rules see them.
#pragma once

#include "core/Singletons.h"
#include "storage/OptionsManager.h"

// Null when the game is played without a player, as by solvers and tests of the rules.
inline OptionsManager* CurrentOptions() {
    const Singletons* registry = Singletons::Instance();
    return registry ? registry->OptionsManager.get() : nullptr;
}
