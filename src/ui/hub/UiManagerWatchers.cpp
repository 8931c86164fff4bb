// Start-up, keys, turns of the screen, pauses and advertisements.
#include "ads/MonetizationManager.h"
#include "ads/RewardAdType.h"
#include "board/ObjectPoolManager.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "board/views/StockUIConnector.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameHelper.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/Card.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/CurrentLocalization.h"
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"
#include "runtime/device/Device.h"
#include "runtime/input/Input.h"
#include "runtime/program/Program.h"
#include "runtime/scene/Guarded.h"
#include "runtime/scene/Object.h"
#include "runtime/time/Clock.h"
#include "services/ads/Placeholders.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowManager.h"

namespace {

constexpr float FREQUENCY_IN_SECONDS_OF_ORIENTATION_CHANGE_CHECK = 0.2f;
constexpr float SCREEN_DIMENTION_CHANGE_THRESHOLD = 10.0f;
constexpr int FRAME_RATE_WATCHER_INTERVAL_IN_SECONDS = 12;
constexpr double SECONDS_UNTIL_BANNER_HEIGHT_COUNTS = 2;
constexpr double SECONDS_OF_START = 5;

int TargetFrameRate(int refreshRate) {
    struct Row {
        int upTo, target;
    };
    static constexpr Row ROWS[] = {{40, 30}, {48, 45}, {79, 60}, {99, 90}, {134, 60}, {159, 77}};
    for (const Row& row : ROWS) {
        if (refreshRate <= row.upTo) return row.target;
    }
    return 60;
}

}  // namespace

// --- Start-up

void UiManager::InitializeApp() {
    _gameManager = Registry().GameManager;
    Start(StartApp());
}

Routine UiManager::StartApp() {
    co_await EndOfFrame();
    const Singletons& registry = Registry();
    SaveCurrentScreenDimentionAndOrientation();
    _movementManager = registry.MovementManager;
    Start(WatchFrameRate());
    if (registry.MobileTechManager) _insets = registry.MobileTechManager->GetInsets();

    OptionsManager& options = *registry.OptionsManager;
    const bool areOptionsNew = options.CompactLandscapeMenu == CompactMenuMode::DEFAULT;
    if (areOptionsNew) {
        options.ChangeCompactLandscapeMenuFromDefault(CorvelCommon::IsTablet() ? CompactMenuMode::COMPACT_OFF
                                                                               : CompactMenuMode::COMPACT_ON);
    }
    // Whatever can't be loaded leaves its place plain; the game starts all the same.
    Guarded("start of the screen", [&] { SetOrientationMode(options.OrientationMode); });
    Guarded("start of the screen", [&] { SetCardsFront(options.CardFrontId); });
    Guarded("start of the screen", [&] { SetCardBack(options.CardBackId); });
    Guarded("start of the screen", [&] { SetBackground(options.BackgroundId); });
    if (_gameManager->IsFirstAppOpen) {
        // Settings that have outlived the player's record stay as they were chosen.
        if (areOptionsNew) options.SetIsToShowStatusBar(!ShouldSetAppDefaultToFullScreenOnFirstOpen());
        _gameManager->GameManagerSnapshotData._originalCompactMenuMode = options.CompactLandscapeMenu;
        _gameManager->GameManagerSnapshotData._originalShowStatusBar = options.IsToShowStatusBar;
    }
    co_await ChangeStatusBar(options.IsToShowStatusBar, false);
    if (!_orientationCoroutine) _orientationCoroutine = Start(WatchScreen());
    WarmupPooledObjects();
    for (int i = 0; i < 5; ++i) co_await EndOfFrame();
    registry.WindowManager->AppInitializationFinished();
    _gameManager->UIReady();

    if (_gameManager->DebugTimeMachineHoursOffset == 0) co_return;
    co_await Seconds(1);
    TerminateHintsAndNotifications();
    ShowTimedText(" Time machine offset set to " + std::to_string(_gameManager->DebugTimeMachineHoursOffset) +
                  " hours");
}

bool UiManager::ShouldSetAppDefaultToFullScreenOnFirstOpen() {
    auto* device = Registry().MobileTechManager.get();
    return device && device->ShouldSetAppDefaultToFullScreenOnFirstOpen();
}

void UiManager::WarmupPooledObjects() {
    Object& board = *Registry().InspectorData->boardAreaRT;
    ObjectPoolManager& pools = *Registry().ObjectPoolManager;
    pools.WarmupFoundationObjects(board);
    pools.WarmupHintObjects(board);
    pools.WarmupGameCardObjects(board);
    pools.WarmupDropzoneObjects(board);
    pools.WarmupHiddenFreecellObjects(board);
}

void UiManager::SetLanguage() {
    ChangeLocalization(Registry().OptionsManager->Language);
    if (auto* windows = Registry().WindowManager.get()) windows->ChangeLanguage();
    if (_game) BuildLayout(true, false, false);
}

// --- Watchers

Routine UiManager::WatchFrameRate() {
    for (;;) {
        SetFrameRate();
        co_await Seconds(FRAME_RATE_WATCHER_INTERVAL_IN_SECONDS);
    }
}

void UiManager::SetFrameRate() {
    const auto [numerator, denominator] = Device::Current().RefreshRate();
    const int target = TargetFrameRate(denominator == 0 ? 30 : numerator / denominator);
    if (target == _previousFrameRate) return;
    CorvelCommon::LogDebug("Setting framerate=" + std::to_string(target) +
                           ", previous=" + std::to_string(_previousFrameRate));
    if (Program* program = Program::Current()) program->SetTargetFrameRate(target);
    _previousFrameRate = target;
}

void UiManager::MarkRebildLayoutForAdaptiveAd() {
    ShouldRebuildLayoutAfterAdaptiveAd = static_cast<float>(Clock::Now());
}

bool UiManager::MustPostponeLayout() const {
    return !_layoutManager || IsDragInProcess() || IsMovementInProcess() || IsMagicWandInProcess();
}

bool UiManager::HasScreenChanged() const {
    const Vector2 screen = Device::Current().ScreenSize();
    return std::abs(screen.y - _currentScreenHeight) > SCREEN_DIMENTION_CHANGE_THRESHOLD ||
           std::abs(screen.x - _currentScreenWidth) > SCREEN_DIMENTION_CHANGE_THRESHOLD ||
           Device::Current().SafeArea() != _currentSafeAreaRect ||
           OrientationOfScreen() != _previousScreenOrientation;
}

void UiManager::PrepareForChangedScreen() {
    if (_game->GameState == SolitaireGameState::AUTO_COMPLETE && !_continuesAutocomplete) {
        if (auto* helper = Registry().GameHelper.get()) helper->StopAutoComplete();
        _continuesAutocomplete = true;
    }
    if (_gameManager) ++_gameManager->GameManagerSnapshotData._orientationChanges;
    if (Clock::Now() > SECONDS_OF_START) TerminateHintsAndNotifications();
}

void UiManager::ContinueAutocomplete() {
    if (!std::exchange(_continuesAutocomplete, false)) return;
    if (_game->GameState == SolitaireGameState::AUTO_COMPLETE) _game->StartAutoComplete();
}

Routine UiManager::WatchScreen() {
    SaveCurrentScreenDimentionAndOrientation();
    // Only the wait after a banner ends without an event, so only then must a resting program be woken.
    const auto next = [this] {
        return ShouldRebuildLayoutAfterAdaptiveAd > 0
                   ? Seconds(FREQUENCY_IN_SECONDS_OF_ORIENTATION_CHANGE_CHECK)
                   : SecondsAwake(FREQUENCY_IN_SECONDS_OF_ORIENTATION_CHANGE_CHECK);
    };
    for (;; co_await next()) {
        if (!_game || _layoutCurrentlyRebuilding || _game->GameState == SolitaireGameState::INITIALIZING ||
            _game->GameState == SolitaireGameState::BEFORE_DEAL) {
            continue;
        }
        if (ShouldRebuildLayoutAfterAdaptiveAd > 0 && !MustPostponeLayout() &&
            Clock::Now() - ShouldRebuildLayoutAfterAdaptiveAd > SECONDS_UNTIL_BANNER_HEIGHT_COUNTS) {
            ShouldRebuildLayoutAfterAdaptiveAd = 0;
            Guarded(*this, "layout for the banner", [this] { BuildLayout(true, false, false); });
            co_await EndOfFrame();
            continue;
        }
        if (!HasScreenChanged()) {
            // The screen was turned and turned back before the board came to rest, so the stopped
            // autocomplete goes on.
            if (_continuesAutocomplete && !MustPostponeLayout()) {
                Guarded(*this, "autocomplete", [this] { ContinueAutocomplete(); });
            }
            continue;
        }
        Guarded(*this, "changed screen", [this] { PrepareForChangedScreen(); });
        if (MustPostponeLayout()) continue;
        _layoutCurrentlyRebuilding = true;
        SaveCurrentScreenDimentionAndOrientation();
        co_await EndOfFrame();
        co_await EndOfFrame();
        // A card may have been picked up by now; its drop zones are still in their old places.
        co_await Until([this] { return !IsDragInProcess(); });
        Guarded(*this, "layout", [this] {
            if (_gameManager) _gameManager->OrientationChanged();
            BuildLayout(true, true, false);
            ContinueAutocomplete();
            if (auto* analytics = Registry().AnalyticsManager.get()) {
                analytics->UpdateCrashlyticsCurrDimensions();
            }
        });
        _layoutCurrentlyRebuilding = false;
    }
}

// --- Keys

void UiManager::HandleKeys() {
    if (Placeholders::Current().CoversGame()) return;
    if (Input::IsPressed(Key::ESCAPE)) return BackClicked();
    const Singletons& registry = Registry();
    if (!registry.WindowManager || registry.WindowManager->AreAnyWindowsOpen()) return;
    if (Input::IsPressed(Key::P)) {
        if (!IsMagicWandInProcess()) TerminateHintsAndNotifications();
        if (_game && !IsDragInProcess() && !IsMovementInProcess()) DisplayInGameMenu();
    } else if (Input::IsPressed(Key::U) || Input::IsPressed(Key::BACKSPACE)) {
        UndoClicked();
    } else if (Input::IsPressed(Key::H)) {
        registry.InspectorData->HintClicked();
    } else if (Input::IsPressed(Key::SPACE)) {
        DealFromStockShortcutClicked();
    } else {
        return;
    }
    LogKeyboardUsed();
}

void UiManager::LogKeyboardUsed() {
    if (auto* gameManager = Registry().GameManager.get()) {
        gameManager->GameManagerSnapshotData._wasKeyboardUsed = 1;
    }
}

void UiManager::DealFromStockShortcutClicked() {
    if (!_movementManager || !_game || !_game->Stock || !_stockUI) return;
    // Keys are ignored while the wand is searching, so that neither it nor its notices are disturbed.
    if (IsMagicWandInProcess()) return;
    TerminateHintsAndNotifications();
    if (IsDragInProcess() || IsMovementInProcess() || _game->GameState != SolitaireGameState::DURING_GAME)
        return;
    if (const Card* top = _game->Stock->TopCard()) {
        top->CardUIConnector->CardClicked();
    } else {
        _stockUI->StockClicked();
    }
}

// --- Pauses

void UiManager::PauseGame() {
    const Singletons& registry = Registry();
    if (!registry.Game) return;
    if (auto* device = registry.MobileTechManager.get()) device->CancelAndroidQGestureExclusionRects();
    registry.Game->PauseGame();
}

void UiManager::ResumeGame() {
    const Singletons& registry = Registry();
    if (!registry.GameManager || !registry.GameManager->IsGameInProgress()) return;
    if (auto* device = registry.MobileTechManager.get()) device->SetAndroidQGestureExclusionRectsIfNeeded();
    registry.Game->ResumeGame();
    if (auto* monetization = registry.MonetizationManager.get()) monetization->ShowOrHideAdsBanner();
}

// --- Advertisements that fill the screen

void UiManager::PrepareForAdPresentation() {
    SetOrientationMode(OrientationMode::AUTO_ROTATE);
    blackPanelGO->SetActive(true);
    _shouldIgnoreClicksOnTopMenuButtons = true;
}

void UiManager::EndAdPresentation() {
    blackPanelGO->SetActive(false);
    SetOrientationMode(Registry().OptionsManager->OrientationMode);
}

void UiManager::InterstitialAdClosed() { EndAdPresentation(); }

void UiManager::RewardAdClosed(RewardAdType rewardAdType) {
    if (rewardAdType == RewardAdType::SOL_CARD) {
        auto* stories = Registry().SolStoriesEndGameUiManager.get();
        if (stories && stories->IsActive()) stories->RewardAdClosed();
    }
    EndAdPresentation();
}

void UiManager::AdFailedToShow() { EndAdPresentation(); }
