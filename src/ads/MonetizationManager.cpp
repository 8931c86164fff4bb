#include "ads/MonetizationManager.h"

#include "core/Singletons.h"

void MonetizationManager::Woken() { Singletons::Instance()->MonetizationManager = this; }

void MonetizationManager::Init() {}

void MonetizationManager::InitAdsSdk() {}

void MonetizationManager::DecideOnActiveAdConfig() {}

void MonetizationManager::ProcessStoredOnPaidWhenAppStarts() {}

void MonetizationManager::StartNewSession() {}

void MonetizationManager::SessionEnded() {}

void MonetizationManager::ShowInterstitial(bool, std::function<void()> noAdWasShown) { noAdWasShown(); }

bool MonetizationManager::IsInterstitialAdShowing() const { return false; }

bool MonetizationManager::IsRewardedAdShowing() const { return false; }

float MonetizationManager::GetTimeOfPreviousInterstitialAdShown() const { return 0; }

void MonetizationManager::SetTimeOfPreviousInterstitialAdToNow() {}

void MonetizationManager::PreloadRewardedAdWhenGameStarts() {}

BannerAdMode MonetizationManager::GetCurrentGameBannerAdMode() const { return BannerAdMode::NONE; }

void MonetizationManager::ShowOrHideAdsBanner() {}

std::string MonetizationManager::GetDataToPersistOnQuit() const { return {}; }

void MonetizationManager::SetBannerPosition() {}

void MonetizationManager::DestroyBannerAd() {}

bool MonetizationManager::IsRewardedAdReady() const { return false; }

bool MonetizationManager::IsBannerAdShown() const { return false; }
