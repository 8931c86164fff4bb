// How a game begins.
#include "ads/MonetizationManager.h"
#include "core/AppData.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/EndGameManager.h"
#include "core/conductor/GameManager.h"
#include "core/conductor/PendingWin.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/StatisticsManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/scene/Guarded.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr float SECONDS_OF_DELAY_BEFORE_NEW_GAME = 0.1f;
constexpr float IOS_DELAY_SOURCE_CHANGE_BEFORE_NEW_GAME = 0.5f;
constexpr float MAX_INTERVAL_TO_BLOCK_UNAPPROVED_GAME_START = 3.0f;
constexpr auto NUMBER_OF_VEGAS_DEALS_TO_EXPLAIN_THAT_NOT_ALL_GAMES_SOLVABLE = std::to_array<int>({3});

}  // namespace

bool GameManager::IsStreakAtStake(const GameStartupData& nextGameData) const {
    return IsGameInProgress() && CurrentGameData && _game->InGameStats->WasGamePlayed &&
           StatisticsManager::DoesGivingUpBreakStreak(*CurrentGameData, nextGameData);
}

std::optional<WindowType> GameManager::WarningBefore(const GameStartupData& nextGameData) const {
    if (IsLessonUnfinished() && nextGameData.PlayMode != PlayMode::ONBOARDING)
        return WindowType::SHOULD_QUIT_ONBOARDING;
    if (!IsStreakAtStake(nextGameData)) return {};
    const int longStreak = _optionsManager->ShowStreakWillBeLostWarning
                               ? Constants::MIN_STREAK_TO_WARN_BEFORE_LOSING_IT
                               : Constants::ALWAYS_SHOW_STREAK_LOST_WARNING_AT_STREAK;
    if (GetCurrentWinningStreak() < longStreak) return {};
    return WindowType::STREAK_WILL_BE_LOST_POPUP;
}

void GameManager::StartGameRequested(GameStartupDataPtr nextGameData) {
    // A board that is complete while the wand is still flying, or that is completing itself, is won before
    // another game is considered.
    if (_game && _game->GameState == SolitaireGameState::AUTO_COMPLETE) _game->FinishPending();
    if (_game && _game->GameState == SolitaireGameState::DURING_GAME && _game->IsGameWon()) _game->GameWon();
    const std::optional<WindowType> warning = WarningBefore(*nextGameData);
    if (!warning) return StartGameApproved(std::move(nextGameData));
    _nextGameData = std::move(nextGameData);
    Registry().WindowManager->OpenWindow(*warning, true);
}

void GameManager::StartNewGameDespiteStreakLoseApproved() {
    if (_nextGameData) StartGameApproved(std::exchange(_nextGameData, nullptr));
}

// Records a game that is given up. True when the game had ended by itself, or there was none.
bool GameManager::EndRunningGame(GameStartupDataPtr nextGameData) {
    _pendingWin->Finish();
    if (!OnboardingActive() && !IsGameInProgress()) return true;
    _endGameManager->StartEndGameSequence(false, CurrentGameData, std::move(nextGameData));
    return false;
}

void GameManager::StartGameApproved(GameStartupDataPtr nextGameData) {
    if (IsGameBeingPrepared()) return;
    const Singletons& registry = Registry();
    if (nextGameData->StartGameOrigin == StartGameOrigin::JOURNEY_MAP)
        _journeysManager->LevelStarts(*nextGameData);
    const bool previousGameWasOnboarding = OnboardingActive();
    const bool wasGameWon = EndRunningGame(nextGameData);
    Guarded("daily restart", [&] {
        registry.StatisticsManager->CheckDailyRestart(wasGameWon, CurrentGameData, nextGameData);
    });

    PreviousGameData = CurrentGameData;
    CurrentGameData = nextGameData;
    GameManagerData._nextGameSolitaireType = nextGameData->SolitaireType;
    _analyticsManager->UpdateCrashlyticsGame(std::to_string(static_cast<int>(nextGameData->SolitaireType)));
    if (nextGameData->PlayMode == PlayMode::NUMBERED)
        GameManagerData._currentlyPlayedNumberedGameId = nextGameData->NumberedGameId;
    // From now on "restart" means this game's beginning.
    if (nextGameData->IsLoad && nextGameData->SaveSlot == SaveSlotType::MANUAL_SAVE_SLOT_1)
        _saveLoadManager->SaveManualRestartSlotIntoRestartSlot();

    registry.UIManager->DestroyCurrentGame();
    registry.WindowManager->StartGameRequested();
    Guarded("player day", [&] { CheckAndCountDayPassed(); });
    SaveGameManagerAndSnapshotData();
    _wasGameStartApproved = true;
    _gameStartApprovalTime = Clock::Now();
    registry.MonetizationManager->ShowInterstitial(previousGameWasOnboarding, [self = Ref(this)] {
        if (self) self->NoAdWasShown();
    });
}

void GameManager::InterstitialAdClosed() { Start(StartNextGameWithDelay(true)); }

void GameManager::NoAdWasShown() { Start(StartNextGameWithDelay(false)); }

void GameManager::CountDeal() {
    GameManagerData._mwModeAtGameStart = GameManagerData._mwMode;
    GameManagerData._mwStandaloneNumberAvailable = 0;
    if (!OnboardingActive()) {
        ++GameManagerData._totalDealsSinceInstall;
        Guarded("deal", [] { Registry().ThraskManager->IncrementDailyDeals(); });
    }
    GameManagerData._onlySolvableGamesToggleAtLastGameStart =
        _optionsManager->OnlySolvableGames(CurrentGameData->SolitaireType);
}

Routine GameManager::StartNextGameWithDelay(bool wasAdDisplayedBeforeThisGame) {
    // An advertisement may report both its end and its failure; only the first report starts a game.
    if (!_wasGameStartApproved &&
        Clock::Now() - _gameStartApprovalTime < MAX_INTERVAL_TO_BLOCK_UNAPPROVED_GAME_START)
        co_return;
    _wasGameStartApproved = false;
    if (CurrentGameData->SaveSlot != SaveSlotType::ON_EXIT_AUTOSAVE) CountDeal();

    const Singletons& registry = Registry();
    try {
        // The rules of a journey's game read the level while its controller is made.
        if (IsJourneyPlayed()) _journeysManager->SetCurrentJourneyLevel();
        _game = BaseGameController::Create(CurrentGameData->SolitaireType);
        CurrentGameBannerAdMode = registry.MonetizationManager->GetCurrentGameBannerAdMode();
        registry.UIManager->GameReadyForLayout(CurrentGameData->IsLoad);
        co_await Seconds(wasAdDisplayedBeforeThisGame ? IOS_DELAY_SOURCE_CHANGE_BEFORE_NEW_GAME
                                                      : SECONDS_OF_DELAY_BEFORE_NEW_GAME);
        DealOrLoad();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::LOAD_GAME, failure, "game start");
        // A game left half prepared would block every later start.
        if (IsGameBeingPrepared()) _game->GameLost();
    }
}

void GameManager::DealOrLoad() {
    const Singletons& registry = Registry();
    if (CurrentGameData->IsLoad && !_game->Load(*CurrentGameData->SavedGame)) {
        if (const auto slot = CurrentGameData->SaveSlot) _saveLoadManager->MoveRefusedGameAside(*slot);
        const bool isCounted = CurrentGameData->SaveSlot != SaveSlotType::ON_EXIT_AUTOSAVE;
        CurrentGameData = GameStartupData::SetNewGame(CurrentGameData->StartGameOrigin, _game->SolitaireType);
        if (!isCounted) CountDeal();
        registry.UIManager->GameReadyForLayout(false);
    }
    const GameStartupDataPtr data = CurrentGameData;
    InGameStatistics& stats = *_game->InGameStats;
    if (data->IsLoad) {
        // Loading restarts the game's clock, but a window may have opened by now.
        if (registry.WindowManager->AreAnyWindowsOpen()) _game->PauseGame();
    } else {
        if (data->DealEasyIntroductionGame) _statisticsManager->RecordEasyGameDealt(data->SolitaireType);
        _game->New(*data);
        if (!IsFirstGameSinceInstall()) DisplayGameTutorialIfNeeded();
        SaveGameData(SaveSlotType::RESTART);
    }
    // A restart begins at 0 seconds, so none of its time comes from a saved game.
    if (!data->IsLoad || data->IsRestart()) GameManagerData._lastPlayedGameIsAManuallySavedGame = false;
    // After a crash the daily record still lacks what was played since its last update.
    int& recorded = GameManagerSnapshotData._gameTimerAtLastThraskDailyEventUpdate;
    recorded =
        data->SaveSlot == SaveSlotType::ON_EXIT_AUTOSAVE ? std::min(recorded, stats.Timer) : stats.Timer;
    const bool isManuallySaved = data->SaveSlot == SaveSlotType::MANUAL_SAVE_SLOT_1;
    if (isManuallySaved) {
        GameManagerData._lastPlayedGameIsAManuallySavedGame = true;
        GameManagerData._gameTimerAtManuallySavedGameStart = stats.Timer;
    }

    // These games count as played from their start; all others are reported at their first move.
    if ((isManuallySaved && stats.WasGamePlayed) ||
        (data->IsVegasGame() && (!data->IsLoad || data->IsRestart()))) {
        Guarded("game start", [&] {
            registry.WendleEventManager->SendGameStartedEvent();
            registry.ThraskManager->IncrementDailyPlays();
        });
    }
    if (OnboardingActive()) registry.UIManager->OnboardingStartChapter(data->OnboardingChapterNumber);

    _onboardingMonitorRoutine.Stop();
    if (IsFirstGameSinceInstall() && !OnboardingActive() &&
        (CorvelCommon::IsMarisel() || AppData::ApplicationType == ApplicationType::ANDROID_TRESSEN))
        _onboardingMonitorRoutine = Start(OnboardingSuggestMonitor());

    // The application was left while the last cards of a won game were still flying.
    if (data->IsLoad && _game->GameState == SolitaireGameState::DURING_GAME && _game->IsGameWon())
        _game->GameWon();
    // A level that was completing itself goes on: what it has used up since counts against no limit.
    else if (data->PlayMode == PlayMode::JOURNEY && data->IsLoad && data->SavedGame->isAutoCompleting)
        registry.UIManager->AutoCompleteClicked();
    _game->CheckIfThereAreHints(!data->IsLoad || data->IsRestart() || isManuallySaved);

    Guarded("advertisements", [&] {
        registry.MonetizationManager->PreloadRewardedAdWhenGameStarts();
        registry.MonetizationManager->ShowOrHideAdsBanner();
    });
    _analyticsManager->LogCrashlytics("Game started, type=" + EnumName(data->SolitaireType));
    Guarded("reports", [&] { registry.ThraskManager->SaveThraskEventsListAfterGameStart(); });
    SaveGameManagerAndSnapshotData();
    // From now on this game comes back after a crash.
    _storing.Stop();
    if (IsGameInProgress()) _saveLoadManager->StoreRunningGame(DescribeGame());
    _lastStored = Clock::Now();
}

void GameManager::DisplayGameTutorialIfNeeded() {
    if (!CurrentGameData) return;
    const Singletons& registry = Registry();
    const SolitaireType type = CurrentGameData->SolitaireType;
    auto& shown = GameManagerData._solitaireTypesWhereTutorialWasShown;
    if (!Contains(shown, type) && !registry.UIManager->ChooseLanguagePopupIsOpen) {
        shown.push_back(type);
        SaveGameManagerAndSnapshotData();
        registry.UIManager->Start(registry.UIManager->DisplayTutorial(true));
        return;
    }
    if (!CurrentGameData->IsVegasGame()) return;
    const auto* statistics = _statisticsManager->GetGameStatistics(type);
    if (statistics &&
        Contains(NUMBER_OF_VEGAS_DEALS_TO_EXPLAIN_THAT_NOT_ALL_GAMES_SOLVABLE, statistics->_totalDealt))
        registry.WindowManager->OpenWindow(WindowType::MOST_VEGAS_GAMES_UNSOLVABLE, true);
}
