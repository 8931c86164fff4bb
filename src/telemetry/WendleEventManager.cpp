#include "telemetry/WendleEventManager.h"

#include "core/Singletons.h"

void WendleEventManager::Woken() { Singletons::Instance()->WendleEventManager = this; }

void WendleEventManager::Init() {}

void WendleEventManager::SendAppLaunchEvent() {}

void WendleEventManager::SendSessionStartEvent() {}

void WendleEventManager::SendSessionEndEvent() {}

void WendleEventManager::SendGameStartedEvent() {}

void WendleEventManager::SendGameEndedEvent(const InGameStatistics&, bool, bool, GameStartupDataPtr) {}

void WendleEventManager::SendNoMoreMovesEvent(const InGameStatistics&) {}

void WendleEventManager::SendFeatureUse(WendleFeatureCategory, const std::string&, const std::string&) {}

void WendleEventManager::SendFeatureUse(WendleFeatureCategory, const std::string&, const std::string&,
                                        SolitaireType) {}

void WendleEventManager::SendFtueStep(int, FtueStepName, FtueType, const std::string&, float) {}

void WendleEventManager::SendTechTimeEvent(WendleTechTimeEventSource, const std::string&) {}

void WendleEventManager::DayPassed() {}
