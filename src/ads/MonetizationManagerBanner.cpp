// When the banner is seen.
#include "ads/MediationProduct.h"
#include "ads/MonetizationManager.h"
#include "ads/history/MonetizationHistory.h"
#include "ads/mediation/IAdsManager.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "engine/controllers/BaseGameController.h"
#include "services/ads/AdmobService.h"
#include "telemetry/thrask/ThraskManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

BannerAdMode MonetizationManager::GetCurrentGameBannerAdMode() const {
    // A stored rule may ask for a banner although the settings no longer name a unit for it.
    if (!AdmobService::Current().IsSetUp()) return BannerAdMode::NONE;
    // By now the first game is counted among the deals, and so is the one that lay under the welcome screen.
    const GameManager& manager = *Registry().GameManager;
    const bool isFirstGame = manager.GameManagerData._totalDealsSinceInstall <= 1 ||
                             (manager.CurrentGameData &&
                              manager.CurrentGameData->StartGameOrigin == StartGameOrigin::WELCOME_SCREEN);
    if (isFirstGame || GetWhichMediation() == MediationProduct::IS) return BannerAdMode::NONE;
    return IsLongGameType() ? _setupBannerAdModeLongGames : _setupBannerAdModeShortGames;
}

bool MonetizationManager::IsLongGameType() const {
    const auto& game = Registry().Game;
    return game && Dictionaries::GamesDictionary()[game->SolitaireType].IsLongGame;
}

void MonetizationManager::ShowOrHideAdsBanner() {
    const Singletons& registry = Registry();
    GameManager& manager = *registry.GameManager;
    if (!_adsManager) return;
    // The banner of the game before may still be up, and this game leaves no room for it.
    if (manager.CurrentGameBannerAdMode == BannerAdMode::NONE) return _adsManager->HideBannerAd();
    const WindowManager& windows = *registry.WindowManager;
    if (!registry.UIManager->IsPortraitOrientation() || windows.AreAnyWindowsOpen() ||
        manager.OnboardingActive() || windows.ManualWindowsReplacementInProgress || !manager.CurrentGameData)
        return _adsManager->HideBannerAd();

    if (_lastBannerGameUuid != manager.CurrentGameData->Uuid) {
        _history->NewOpportunity(AdType::BANNER, AdTrigger::MID_GAME, RewardAdType::NONE);
        ++manager.GameManagerSnapshotData._numberOfBannerOpportunities;
        registry.ThraskManager->IncrementBannerOpportunity();
        _lastBannerGameUuid = manager.CurrentGameData->Uuid;
    }
    _adsManager->ShowBannerAd();
}

void MonetizationManager::GetBannerAdAfterShortDelay() {
    if (!_alreadyWaitingForSdkForBannerAd) Start(LoadBanner());
}

Routine MonetizationManager::LoadBanner() {
    const bool mustWait = !IsAdsSdkInitalized();
    if (mustWait) {
        _alreadyWaitingForSdkForBannerAd = true;
        co_await WaitForSdk();
        _alreadyWaitingForSdkForBannerAd = false;
    }
    if (Registry().GameManager->CurrentGameBannerAdMode == BannerAdMode::NONE) co_return;
    // The screen may have changed during the wait.
    mustWait ? ShowOrHideAdsBanner() : _adsManager->LoadAndShowBannerAd();
}

void MonetizationManager::DestroyBannerAd() {
    if (_adsManager) _adsManager->DestroyBannerAd();
}

bool MonetizationManager::IsBannerAdShown() const {
    return IsAdsSdkInitalized() && _adsManager->IsBannerAdShown;
}

void MonetizationManager::SetBannerPosition() {
    if (_adsManager) _adsManager->SetBannerPosition();
}

std::pair<int, int> MonetizationManager::CalcBannerPosition() const {
    return _adsManager ? _adsManager->CalcBannerPosition() : std::pair(0, 0);
}
