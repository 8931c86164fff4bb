// Buttons of the game screen and requests for windows. A request that can't be served now is dropped.
#include "ads/RewardAdType.h"
#include "assist/MagicWandMode.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameNotificationData.h"
#include "endgame/EndGameUiData.h"
#include "endgame/InGameStatistics.h"
#include "endgame/statistics/StatisticsManager.h"
#include "endgame/statistics/StatisticsUiData.h"
#include "endgame/windows/result/EndGameUIManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/leaderboards/LeaderboardFailureReason.h"
#include "modes/leaderboards/LeaderboardUiData.h"
#include "modes/masters/MastersWayUiData.h"
#include "modes/windows/leaderboards/LeaderboardUIManager.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/CollectiblesAlbumsUiData.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "rewards/albums/SolStoriesManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "rewards/themes/ThemesRewardsUIData.h"
#include "rewards/themes/ThemesUiData.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "telemetry/SnapshotManager.h"
#include "tutorials/onboarding/OnboardingUiData.h"
#include "ui/art/CardBacksSetup.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/screen/LoadingUiManager.h"
#include "ui/screen/NotificationType.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowReplacement.h"
#include "ui/windowing/WindowTable.h"
#include "ui/windows/RewardErrorUiManager.h"

namespace {

constexpr SolitaireType ONBOARDING_GAME = SolitaireType::KLONDIKE_1_CARD;
constexpr int LAST_ONBOARDING_CHAPTER = 4;

WindowManager& Windows() { return *Registry().WindowManager; }

Routine MoveToNextChapter() {
    const Singletons& registry = Registry();
    const auto& data = registry.GameManager->CurrentGameData;
    const int chapter = (data ? data->OnboardingChapterNumber : 0) + 1;
    const int seconds = registry.Game ? registry.Game->InGameStats->Timer : 0;
    const bool isOver = chapter > LAST_ONBOARDING_CHAPTER;
    if (!isOver) {
        registry.AnalyticsManager->SendOnboardingChapterStarted(ONBOARDING_GAME, chapter, seconds);
    } else if (chapter == LAST_ONBOARDING_CHAPTER + 1) {
        registry.AnalyticsManager->SendOnboardingCompleted(ONBOARDING_GAME, seconds);
    }
    if (chapter >= 2 && chapter <= LAST_ONBOARDING_CHAPTER + 1 && Windows().loadingCanvasUiManager) {
        Windows().loadingCanvasUiManager->GetObject().SetActive(true);
        Windows().loadingCanvasUiManager->FadeInOutOnboarding();
        co_await Seconds(0.3);
    }
    co_await Seconds(isOver ? 0.4 : 0.8);
    registry.GameManager->StartGameRequested(
        isOver ? GameStartupData::SetNewGame(StartGameOrigin::ONBOARDING_WON, ONBOARDING_GAME)
               : GameStartupData::SetOnboardingMode(ONBOARDING_GAME, chapter));
}

}  // namespace

// Buttons.

void UiManager::BackClicked() {
    if (Windows().PressWayBack()) return;
    const Singletons& registry = Registry();
    switch (Windows().GetTopWindowBackBehaviour()) {
        case WindowBackBehaviour::WINDOW_SPECIFIC_BACK_BEHAVIOUR:
            Windows().BackClickedTopWindow();
            return;
        case WindowBackBehaviour::CLOSE_WINDOW:
            Windows().CloseTopWindow();
            return;
        default:
            break;
    }
    if (registry.MobileTechManager && registry.MobileTechManager->IsDeviceUsingAndroidQGestures()) {
        // Asks first, since a swipe from the edge is easily made by accident.
        Windows().CloseWindow(WindowType::IN_GAME_MENU, false, false);
        Windows().OpenWindow(WindowType::SHOULD_QUIT_APP, true);
    } else {
        registry.GameManager->QuitApplication();
    }
}

void UiManager::UndoClicked() {
    if (!IsDuringGame() || IsMagicWandInProcess()) return;
    BaseGameController& game = *Registry().Game;
    if (!game.Rules->IsUndoAllowed) {
        ShowNotification(NotificationType::UNDO_NOT_POSSIBLE);
        return;
    }
    TerminateHintsAndNotifications();
    if (!IsDragInProcess() && !IsMovementInProcess()) game.PerformUndo();
}

void UiManager::HintClicked() {
    if (!IsDuringGame() || IsMagicWandInProcess()) return;
    BaseGameController& game = *Registry().Game;
    game.MoveWasAttempted();
    if (!IsDragInProcess() && !IsMovementInProcess()) game.ShowHints();
}

void UiManager::AutoCompleteClicked() {
    const auto& game = Registry().Game;
    if (!game || IsDragInProcess() || IsMagicWandInProcess()) return;
    TerminateHintsAndNotifications();
    game->StartAutoComplete();
    ShowAutoComplete(false, false);
}

void UiManager::MagicWandClicked(MagicWandMode magicWandMode) {
    if (!IsDuringGame()) return;
    TerminateHintsAndNotifications();
    if (IsMovementInProcess() || IsDragInProcess() || IsMagicWandInProcess()) return;
    BaseGameController& game = *Registry().Game;
    game.MoveWasAttempted();
    game.UseMagicWandRequested(magicWandMode);
    if (magicWandMode == MagicWandMode::STANDALONE) {
        Registry().GameCanvasUIManager->mwUiManager->StandaloneMWButtonClicked();
    }
}

// Menus.

void UiManager::OptionsClicked() {
    TerminateHintsAndNotifications();
    if (!IsDragInProcess()) DisplayOptions();
}

void UiManager::DisplayOptions() { Windows().OpenWindow(WindowType::OPTIONS, true); }

void UiManager::DisplayNewGameMenu(NewGameOpenSource newGameOpenSource, WindowType windowType) {
    GameCanvasUiData.NewGameOpenSource = newGameOpenSource;
    if (IsDragInProcess()) return;
    TerminateHintsAndNotifications();
    Windows().OpenWindow(windowType, true);
    Registry().GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::NEW_GAME_POPUP_OPEN);
}

void UiManager::NewGameMenuClosed() {
    Registry().GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::NEW_GAME_POPUP_CLOSED);
}

void UiManager::DisplayMoreGames() {
    if (!Registry().Game) return;
    TerminateHintsAndNotifications();
    if (!IsDragInProcess()) Windows().OpenWindow(WindowType::MORE_GAMES, true);
}

void UiManager::DisplayInGameMenu() {
    if (IsDragInProcess() || _shouldIgnoreClicksOnTopMenuButtons) return;
    TerminateHintsAndNotifications();
    GameCanvasUiData.IsMenuShown = true;
    GameCanvasUiData.OpenInGameMenuWithAnimation = true;
    Windows().OpenWindow(WindowType::IN_GAME_MENU, true);
    Registry().GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::MENU_OPEN);
    GameCanvasUiData.OpenInGameMenuWithAnimation = false;
}

void UiManager::InGameMenuClosed() {
    GameCanvasUiData.IsMenuShown = false;
    Registry().GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::MENU_CLOSED);
}

// Statistics and achievements.

void UiManager::DisplayAchievementsFromMenu() { Windows().OpenWindow(WindowType::ACHIEVEMENTS, true); }

void UiManager::ResetAchievements() {
    Windows().CloseWindow(WindowType::ACHIEVEMENTS, false, false);
    Windows().OpenWindow(WindowType::ACHIEVEMENTS, true);
}

void UiManager::RefreshStatistics() {
    Windows().CloseWindow(WindowType::STATISTICS, false, false);
    Windows().OpenWindow(WindowType::STATISTICS, true);
}

void UiManager::DisplayPlayerStatistics(std::shared_ptr<::StatisticsUiData> statisticsUiData) {
    StatisticsUiData = std::move(statisticsUiData);
    const WindowReplacement replacement;
    Windows().OpenWindow(WindowType::STATISTICS, true);
}

void UiManager::DisplayLeaderboard(std::shared_ptr<::LeaderboardUiData> leaderboardUiData) {
    LeaderboardUiData = std::move(leaderboardUiData);
    Windows().OpenWindow(WindowType::LEADERBOARD, false);
}

void UiManager::DisplayLeaderboard(const std::vector<std::string>& allHighscores) {
    if (!Windows().IsWindowOpen(WindowType::LEADERBOARD) || !LeaderboardUiData) return;
    LeaderboardUiData->AllHighscores = allHighscores;
    if (auto* window = Registry().LeaderboardUIManager.get()) window->CreateOutputOfHighscoresData();
}

void UiManager::DisplayLeaderboardLoadFailed(LeaderboardFailureReason reason) {
    if (!Windows().IsWindowOpen(WindowType::LEADERBOARD) || !LeaderboardUiData) return;
    LeaderboardUiData->WasErrorLoadingLeaderboard = true;
    if (auto* window = Registry().LeaderboardUIManager.get()) {
        window->DisplayLeaderboardLoadFailed(reason);
    }
}

void UiManager::GotLeaderboardResponse(std::shared_ptr<EndGameNotificationData> notification) {
    if (!EndGameUiData) return;
    EndGameUiData->StatusForEnteringLeaderboardRequest = StatusForEnteringLeaderboardRequest::REPLY_RECEIVED;
    if (notification) {
        EndGameUiData->Notifications.insert(EndGameUiData->Notifications.begin(), std::move(notification));
    }
}

// Play modes.

void UiManager::DisplayJourneyMap() {
    TerminateHintsAndNotifications();
    const Singletons& registry = Registry();
    if (registry.Game) registry.JourneysManager->DisplayJourney(registry.Game->SolitaireType);
}

void UiManager::DisplayDailyChallenges(std::shared_ptr<::DailyChallengesUiData> dailyChallengesUiData) {
    DailyChallengesUiData = std::move(dailyChallengesUiData);
    Windows().OpenWindow(WindowType::DAILY_CHALLENGE, true);
}

void UiManager::DisplayMastersWay(std::shared_ptr<::MastersWayUiData> mastersWayUiData) {
    MastersWayUiData = std::move(mastersWayUiData);
    Windows().OpenWindow(WindowType::MASTERS_WAY, true);
}

void UiManager::MastersWayHelpClosed() {
    if (MastersWayUiData) MastersWayUiData->ShowHelpWhenScreenOpens = false;
}

// Themes and albums.

void UiManager::DisplayThemes(ThemesItemType panelToFocus) {
    if (IsDragInProcess()) return;
    if (!ThemesUiData) {
        ThemesUiData = std::make_shared<::ThemesUiData>();
        for (const ThemesItemSetup& item : GetAllThemesFreeItemsData()) {
            ThemesUiData->ThemesItemsUiData.emplace_back(0, ThemesRewardState::CLAIMED, item);
        }
    }
    ThemesUiData->SetRewardUiData(Registry().RewardsManager->ThemesRewardsManager->GetLevelsRewardsUiData());
    ThemesUiData->SetFocusedThemeType(panelToFocus);
    const CardBacksSetup backs = CardBacksSetup::Load();
    for (ThemesItemUiData& item : ThemesUiData->ThemesItemsUiData)
        SetThemesItemPreviewUiData(item, backs.cardBackSetups);
    Windows().CloseWindow(WindowType::OPTIONS, false, false);
    Windows().OpenWindow(WindowType::THEMES, true);
}

void UiManager::DisplayCollectibles(CollectiblesTabToFocus tabToFocus) {
    CollectiblesAlbumsUiData = Registry().SolStoriesCardsManager->GetCurrentAlbumData();
    CollectiblesAlbumsUiData->TabToFocus = tabToFocus;
    Windows().OpenWindow(WindowType::COLLECTIBLES, true);
}

void UiManager::DisplaySolStoriesInEndGameScreen() {
    Registry().EndGameUIManager->DisableSolButton();
    Windows().OpenWindow(WindowType::SOL_STORIES_END_GAME, false);
}

void UiManager::DisplayAddCollectibleCardToAlbumAnimation(SolStoriesRewardType rewardType,
                                                          SolStoriesAlbumTitle albumToReveal, int albumIndex,
                                                          const std::vector<int>& revealedPieceIds,
                                                          int cardToRevealIndex, int pieceToRevealIndex) {
    EndGameUiData->SolStoriesEndGameUiData->SetNextCardToRevealData(
        rewardType, albumToReveal, albumIndex, revealedPieceIds, cardToRevealIndex, pieceToRevealIndex);
    Registry().EndGameUIManager->ShowAddSolCardToAlbumAnimation();
}

// Languages.

void UiManager::DisplayLanguages() { Windows().OpenWindow(WindowType::LANGUAGES, true); }

void UiManager::DisplayChooseLanguagePopup(StartupLanguagePopup startupLanguagePopup) {
    if (startupLanguagePopup == StartupLanguagePopup::DONT_SHOW) return;
    const WindowType popup = startupLanguagePopup == StartupLanguagePopup::ENGLISH_OR_RUSSIAN
                                 ? WindowType::CHOOSE_ENGLISH_OR_RUSSIAN
                                 : WindowType::CHOOSE_SERBIAN_OR_CROATIAN;
    Windows().OpenWindow(popup, true);
    ChooseLanguagePopupIsOpen = true;
}

// Rewarded advertisements.

void UiManager::OpenRewardAdLoadingMessage(RewardAdType rewardAdType) {
    auto* window = Registry().RewardAdErrorUiManager.get();
    if (Windows().IsWindowOpen(WindowType::REWARD_AD_LOADING) && window) {
        window->ShowLoadingWithCountdown(rewardAdType);
    } else {
        Windows().OpenWindow(WindowType::REWARD_AD_LOADING, false);
    }
}

void UiManager::CloseRewardAdLoadingMessage() {
    if (Windows().IsWindowOpen(WindowType::REWARD_AD_LOADING)) {
        Windows().CloseWindow(WindowType::REWARD_AD_LOADING, false, false);
    }
}

// Tutorials and the guided first games.

void UiManager::FreecellExplanationReadMoreClicked() {
    Windows().OpenWindow(WindowType::FREECELL_EXPLANATION, false);
}

Routine UiManager::DisplayTutorial(bool isAutoDisplayTutorial) {
    const Singletons& registry = Registry();
    if (isAutoDisplayTutorial) {
        co_await Seconds(
            registry.Game && registry.Game->SolitaireType == SolitaireType::KLONDIKE_1_CARD ? 1.0 : 0.4);
        Windows().OpenWindow(WindowType::TUTORIAL, false);
    } else {
        registry.SnapshotManager->RecordHowToPlayOpened();
        Windows().OpenWindow(WindowType::TUTORIAL, true);
    }
}

void UiManager::OnboardingShowSuggestion() {
    OnboardingUiData =
        std::make_shared<::OnboardingUiData>(::OnboardingUiData{true, ONBOARDING_GAME, 0, false});
    Windows().OpenWindow(WindowType::ONBOARDING, false);
}

void UiManager::OnboardingDontStart() {
    const Singletons& registry = Registry();
    registry.StatisticsManager->SkipEasyGames(ONBOARDING_GAME);
    registry.AnalyticsManager->SendOnboardingDismissed(ONBOARDING_GAME);
}

void UiManager::OnboardingStartChapter(int chapterNumber) {
    if (chapterNumber == 1) {
        Registry().AnalyticsManager->SendOnboardingChapterStarted(ONBOARDING_GAME, 1, 0);
    }
    OnboardingUiData = std::make_shared<::OnboardingUiData>(
        ::OnboardingUiData{false, ONBOARDING_GAME, chapterNumber, false});
    Windows().OpenWindow(WindowType::ONBOARDING, false);
}

void UiManager::OnboardingMovetoNextChapter() { Start(MoveToNextChapter()); }
