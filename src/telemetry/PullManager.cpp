#include "telemetry/PullManager.h"

#include "core/Singletons.h"

void PullManager::Woken() { Singletons::Instance()->PullManager = this; }

void PullManager::PerformPull() {}
