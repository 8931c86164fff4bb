#include "telemetry/WendleEventManager.h"

#include "core/Singletons.h"

class WendleEventQueue {};

WendleEventManager::WendleEventManager() = default;
WendleEventManager::~WendleEventManager() = default;
void WendleEventManager::Woken() { Singletons::Instance()->WendleEventManager = this; }
void WendleEventManager::Init() {}
void WendleEventManager::DayPassed() {}
void WendleEventManager::SendAppLaunchEvent() {}
void WendleEventManager::SendSessionStartEvent() {}
void WendleEventManager::SendSessionEndEvent() {}
void WendleEventManager::SendPlayerPropertiesEvent() {}
void WendleEventManager::SendTechTimeEvent(WendleTechTimeEventSource, const std::string&) {}
void WendleEventManager::SendTechEvent(WendleTechEventCategory, const std::string&, const std::string&) {}
void WendleEventManager::SendFtueStep(int, FtueStepName, FtueType, const std::string&, float) {}
void WendleEventManager::SendFeatureUse(WendleFeatureCategory, const std::string&, const std::string&) {}
void WendleEventManager::SendFeatureUse(WendleFeatureCategory, const std::string&, const std::string&,
                                        SolitaireType) {}
void WendleEventManager::SendGameStartedEvent() {}
void WendleEventManager::SendNoMoreMovesEvent(const InGameStatistics&) {}
void WendleEventManager::SendGameEndedEvent(const InGameStatistics&, bool, bool, GameStartupDataPtr) {}
void WendleEventManager::SendDailyChallengeEnteredLeaderboardEvent(HighScoreType, int, int) {}
void WendleEventManager::SendMastersWayLevelUnlockedEvent(int) {}
void WendleEventManager::SendJourneyStartedEvent() {}
void WendleEventManager::SendJourneyEndEvent(const std::string&, int, int) {}
void WendleEventManager::SendJourneyLevelChangeEvent(const JourneyLevel&) {}
void WendleEventManager::SendJourneyRewardClaimedEvent(const std::string&) {}
void WendleEventManager::SendAdOpportunityEvent(const AdData&) {}
void WendleEventManager::SendAdOutcomeEvent(const AdData&) {}
void WendleEventManager::SendGdprConsentEvent(const std::string&, const std::string&, int, int, int) {}
void WendleEventManager::EventsSuccessfullySent(const std::string&) {}
void WendleEventManager::ClearAllEvents() {}
void WendleEventManager::Debug_PileUp100Events() {}
void WendleEventManager::Debug_ClearEvents() {}
