#include "core/GameManager.h"

#include "core/Singletons.h"

void GameManager::Woken() { Singletons::Instance()->GameManager = this; }

void GameManager::StartGameRequested(GameStartupDataPtr) {}

void GameManager::StartNewGameDespiteStreakLoseApproved() {}

void GameManager::InterstitialAdClosed() {}

void GameManager::NoAdWasShown() {}

void GameManager::StartNextGameFromEndGameContinueClicked(bool) {}

void GameManager::GameChosenFromWelcomeScreen(SolitaireType) {}

int GameManager::GetCurrentWinningStreak() const { return 0; }

bool GameManager::IsGameInProgress() const { return false; }

bool GameManager::OnboardingActive() const { return false; }

bool GameManager::IsFirstGameSinceInstall() const { return GameManagerData._totalDealsSinceInstall == 1; }

void GameManager::GameWon() {}

void GameManager::StartGameWonSequence() {}

void GameManager::JourneyLevelLost() {}

int GameManager::NumberOfTotalWinsFromInstall() const { return GameManagerData._dailyChallengeWinsForRank; }

void GameManager::PlayerNameChangedFromEndGameSuggestion(const std::string&) {}

void GameManager::SetPlayerNameFromOptions(const std::string&, bool) {}

void GameManager::FixPlayerNameIfNeeded() {}

std::shared_ptr<SavedGame> GameManager::GetSaveGameData() { return nullptr; }

void GameManager::SaveGameData(SaveSlotType) {}

std::shared_ptr<SavedGame> GameManager::GetDataToPersistOnQuit() { return nullptr; }

void GameManager::UserRequestedToSaveGame() {}

void GameManager::UserRequestedToLoadGame() {}

void GameManager::UserApprovedToLoadGame() {}

void GameManager::DisplayPlayerStatistics(WindowType, int, int, int, int) {}

void GameManager::UIReady() {}

void GameManager::ConsentObtainedCallback() {}

void GameManager::PullCallback(bool) {}

void GameManager::ChooseLanguagePopupClosed() {}

void GameManager::ShowUserInterfaceTutorialIfNeeded() {}

void GameManager::ChangeLanguage(Language, LanguageChangeOrigin) {}

void GameManager::AppFocusIn() {}

void GameManager::AppFocusOut() {}

ExitReason GameManager::GetExitReason() const { return ExitReason::UNKNOWN; }

int GameManager::GetDaysSinceInstall() const { return 0; }

void GameManager::SaveGameManagerAndSnapshotData(bool) {}

void GameManager::QuitApplication() {}

void GameManager::OrientationChanged() {}

void GameManager::WindowOpened(WindowType) {}

bool GameManager::IsMagicWandAvailable(MagicWandMode) const { return false; }

int GameManager::GetMagicWandsAvailableCount() const { return 0; }

void GameManager::RefillMagicWands() {}

bool GameManager::ShouldLeaveSpaceForTopBanner() const { return false; }

bool GameManager::ShouldLeaveSpaceForBottomBanner() const { return false; }

void GameManager::SetAdapativeBannerPortraitHeightInPx(int) {}
