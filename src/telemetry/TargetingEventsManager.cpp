#include "telemetry/TargetingEventsManager.h"

#include "core/Singletons.h"

void TargetingEventsManager::Woken() { Singletons::Instance()->TargetingEventsManager = this; }

void TargetingEventsManager::GameWon() {}

void TargetingEventsManager::SendEndGameWinsEvents() {}

void TargetingEventsManager::SendDayPassedEvents(int, int) {}
