// Magic wands, the banner's space, and what the screen reports.
#include "ads/AdData.h"
#include "ads/AdType.h"
#include "ads/MonetizationManager.h"
#include "assist/MagicWandMode.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/scene/Guarded.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/SnapshotManager.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr float HIGHEST_BANNER_IN_UNITS = 314.325f;

bool IsPortrait() { return Registry().UIManager->IsPortraitOrientation(); }

void ShowOrHideAdsBanner() {
    Guarded("banner", [] { Registry().MonetizationManager->ShowOrHideAdsBanner(); });
}

}  // namespace

bool GameManager::IsMagicWandAvailable(MagicWandMode magicWandMode) const {
    if (!_optionsManager || !_game || !_game->Rules || !CurrentGameData) return false;
    if (GameManagerData._mwModeAtGameStart == MagicWandMode::OFF || !_optionsManager->MagicWand) return false;
    const PlayMode mode = CurrentGameData->PlayMode;
    if (mode == PlayMode::ONBOARDING || mode == PlayMode::DAILY_CHALLENGE || mode == PlayMode::JOURNEY)
        return false;
    if (!_game->Rules->CanUseMagicWand || magicWandMode != GameManagerData._mwModeAtGameStart) return false;
    return magicWandMode != MagicWandMode::STANDALONE || _game->InGameStats->ReachedNoMoreMoves;
}

int GameManager::GetMagicWandsAvailableCount() const {
    switch (GameManagerData._mwModeAtGameStart) {
        case MagicWandMode::MENU_BAR:
            return GameManagerData._mwMenuBarNumberAvailable;
        case MagicWandMode::STANDALONE:
            return GameManagerData._mwStandaloneNumberAvailable;
        default:
            return 0;
    }
}

void GameManager::RefillMagicWands() {
    const MagicWandMode mode = GameManagerData._mwModeAtGameStart;
    if (mode == MagicWandMode::OFF) return;
    if (mode == MagicWandMode::STANDALONE) {
        GameManagerData._mwStandaloneNumberAvailable += GameManagerData._mwStandaloneRefillAmount;
    } else if (mode == MagicWandMode::MENU_BAR) {
        ++GameManagerData._mwMenuBarCurrentRefills;
        GameManagerData._mwMenuBarNumberAvailable += GameManagerData._mwMenuBarRefillAmount;
    }
    Registry().UIManager->RefillMagicWands(mode);
    SaveGameManagerAndSnapshotData();
}

int GameManager::GetRewardAmountForAd(const AdData& adData) const {
    if (adData.adType != AdType::REWARDED) return 0;
    if (adData.rewardType != RewardAdType::MAGIC_WAND) return 1;
    return GameManagerData._mwModeAtGameStart == MagicWandMode::MENU_BAR
               ? GameManagerData._mwMenuBarRefillAmount
               : GameManagerData._mwStandaloneRefillAmount;
}

bool GameManager::ShouldLeaveSpaceForTopBanner() const {
    return CurrentGameBannerAdMode == BannerAdMode::TOP && !OnboardingActive() && IsPortrait();
}

bool GameManager::ShouldLeaveSpaceForBottomBanner() const {
    return CurrentGameBannerAdMode == BannerAdMode::BOTTOM && !OnboardingActive() && IsPortrait();
}

void GameManager::SetAdapativeBannerPortraitHeightInPx(int heightInPx) {
    if (heightInPx < 0) return;
    const float scale = Registry().UIManager->GetGameCanvasScale();
    if (static_cast<float>(heightInPx) * scale > HIGHEST_BANNER_IN_UNITS) {
        CorvelCommon::LogInfo("Not storing high banner height, heightInPx=" + std::to_string(heightInPx));
        return;
    }
    GameManagerData._adaptivePortraitHeightInPx = heightInPx;
}

void GameManager::OrientationChanged() {
    Guarded("gestures", [&] { _mobileTechManager->SetAndroidQGestureExclusionRectsIfNeeded(); });
    ShowOrHideAdsBanner();
}

void GameManager::WindowOpened(WindowType windowType) {
    ShowOrHideAdsBanner();
    Guarded("window opened", [&] { Registry().SnapshotManager->RecordWindowOpened(windowType); });
}
