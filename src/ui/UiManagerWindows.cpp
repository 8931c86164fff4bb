// Windows and buttons.
#include "ui/UiManager.h"

void UiManager::BackClicked() {}

void UiManager::UndoClicked() {}

void UiManager::HintClicked() {}

void UiManager::AutoCompleteClicked() {}

// The mode tells which button was pressed: the game screen passes MENU_BAR from one and STANDALONE
// from the other. A parameter without a name keeps the signature and raises no warning about being
// unused.
void UiManager::MagicWandClicked(MagicWandMode) {}

void UiManager::OptionsClicked() {}

void UiManager::DisplayOptions() {}

// The play button arrives here with GAME as the source and NEW_GAME as the window.
void UiManager::DisplayNewGameMenu(NewGameOpenSource, WindowType) {}

void UiManager::NewGameMenuClosed() {}

void UiManager::DisplayMoreGames() {}

void UiManager::DisplayAchievementsFromMenu() {}

void UiManager::ResetAchievements() {}

void UiManager::RefreshStatistics() {}

// The leading colons look the type up in the global namespace, so a member of the same name can't
// be picked instead.
void UiManager::DisplayPlayerStatistics(std::shared_ptr<::StatisticsUiData>) {}

void UiManager::DisplayInGameMenu() {}

void UiManager::InGameMenuClosed() {}

void UiManager::FreecellExplanationReadMoreClicked() {}

void UiManager::DisplayJourneyMap() {}

void UiManager::DisplayThemes(ThemesItemType) {}

void UiManager::DisplayCollectibles(int) {}

void UiManager::DisplaySolStoriesInEndGameScreen() {}

void UiManager::DisplayAddCollectibleCardToAlbumAnimation(int, int, int, const std::vector<int>&, int, int) {}

void UiManager::DisplayLanguages() {}

void UiManager::DisplayChooseLanguagePopup(StartupLanguagePopup) {}

void UiManager::DisplayDailyChallenges(std::shared_ptr<::DailyChallengesUiData>) {}

void UiManager::DisplayMastersWay(std::shared_ptr<::MastersWayUiData>) {}

void UiManager::MastersWayHelpClosed() {}

void UiManager::DisplayLeaderboard(std::shared_ptr<::LeaderboardUiData>) {}

// The argument's type selects the overload: a list of strings comes here, shared leaderboard data
// goes to the one above.
void UiManager::DisplayLeaderboard(const std::vector<std::string>&) {}

void UiManager::DisplayLeaderboardLoadFailed(LeaderboardFailureReason) {}

void UiManager::GotLeaderboardResponse(std::shared_ptr<EndGameNotificationData>) {}

void UiManager::OpenRewardAdLoadingMessage(RewardAdType) {}

void UiManager::CloseRewardAdLoadingMessage() {}

void UiManager::OnboardingShowSuggestion() {}

void UiManager::OnboardingDontStart() {}

void UiManager::OnboardingStartChapter(int) {}

void UiManager::OnboardingMovetoNextChapter() {}

// The co_return makes this a coroutine, so the caller gets a Routine that ends without waiting for
// anything. Without it, control would run off the end of a function that must return a value.
Routine UiManager::DisplayTutorial(bool, WindowType) { co_return; }
