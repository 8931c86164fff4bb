#include "telemetry/OurAppsflyerManager.h"

#include "core/Singletons.h"

void OurAppsflyerManager::Woken() { Singletons::Instance()->OurAppsflyerManager = this; }

void OurAppsflyerManager::InitalizeAppsflyer() {}
