#include "telemetry/ThraskManager.h"

#include "core/Singletons.h"

std::string ThraskManager::GetCountry() const { return "WW"; }
AdEligibility ThraskManager::GetUserAdEligibilityEnum() const { return {}; }
void ThraskManager::Woken() { Singletons::Instance()->ThraskManager = this; }
void ThraskManager::Init() {}
void ThraskManager::CreateNewDailyEvent(bool) {}
void ThraskManager::UpdateAndSendEvents(bool, bool) {}
void ThraskManager::DayPassed() {}
void ThraskManager::SaveThraskEventsList() {}
void ThraskManager::SaveThraskEventsListAfterGameStart() {}
void ThraskManager::PrepareThraskMetadata(ThraskMetadataSendReason) {}
void ThraskManager::IncrementDailyDeals() {}
void ThraskManager::IncrementDailyPlays() {}
void ThraskManager::IncrementDailyWins() {}
void ThraskManager::IncrementDailyPlayTime() {}
void ThraskManager::IncrementInterstitialOpportunity() {}
void ThraskManager::SetInterstitialNoAdReason(NoAdReason) {}
void ThraskManager::IncrementInterstitialWacthed(AdNetwork) {}
void ThraskManager::InterstitialFailedToShow() {}
void ThraskManager::IncrementInterstitialDailyAdTime(int, AdNetwork) {}
void ThraskManager::UpdateInterstitialAdData(int64_t, AdNetwork) {}
void ThraskManager::IncrementRewardedAdOpportunity() {}
void ThraskManager::IncrementRewardedWacthed() {}
void ThraskManager::RewardedFailedToShow() {}
void ThraskManager::UpdateRewardedAdData(int64_t) {}
void ThraskManager::IncrementBannerOpportunity() {}
void ThraskManager::UpdateBannerAdData(int64_t) {}
