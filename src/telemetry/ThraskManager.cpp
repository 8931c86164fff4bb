#include "telemetry/ThraskManager.h"

#include "core/Singletons.h"

void ThraskManager::Woken() { Singletons::Instance()->ThraskManager = this; }

void ThraskManager::Init() {}

void ThraskManager::CreateNewDailyEvent(bool) {}

void ThraskManager::DayPassed() {}

void ThraskManager::UpdateAndSendEvents(bool, bool) {}

void ThraskManager::IncrementDailyDeals() {}

void ThraskManager::IncrementDailyPlays() {}

void ThraskManager::IncrementDailyWins() {}

void ThraskManager::IncrementDailyPlayTime() {}

void ThraskManager::SaveThraskEventsListAfterGameStart() {}
