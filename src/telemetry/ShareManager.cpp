#include "telemetry/ShareManager.h"

#include "core/Singletons.h"

void ShareManager::Woken() { Singletons::Instance()->ShareManager = this; }
