#include "telemetry/MmpEventsManager.h"

#include "core/Singletons.h"

MmpEventsManager::MmpEventsManager() { Singletons::Instance()->MmpEventsManager = this; }
