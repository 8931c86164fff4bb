/*
 * Looks the options manager up anew on each call, or gives null without a registry.
 */
#include "engine/CurrentOptions.h"

#include "core/Singletons.h"
#include "storage/options/OptionsManager.h"

OptionsManager* CurrentOptions() {
    const Singletons* registry = Singletons::Instance();
    return registry ? registry->OptionsManager.get() : nullptr;
}
