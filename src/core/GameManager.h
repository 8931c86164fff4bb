// Conducts the application: every start and end of a game, focus, sessions and the player's day.
#pragma once

#include "ads/BannerAdMode.h"
#include "assist/MagicWandMode.h"
#include "core/ExitReason.h"
#include "core/GameManagerData.h"
#include "core/GameManagerSnapshotData.h"
#include "core/GameStartupData.h"
#include "core/LanguageChangeOrigin.h"
#include "core/StartupLanguagePopup.h"
#include "localization/Language.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"
#include "ui/WindowType.h"

class BaseGameController;
struct AttData;

class GameManager : public Component {
  public:
    void Woken() override;

    // --- Starting games
    void StartGameRequested(GameStartupDataPtr nextGameData);
    void StartNewGameDespiteStreakLoseApproved();
    void InterstitialAdClosed();
    void NoAdWasShown();
    void StartNextGameFromEndGameContinueClicked(bool isFromAlbum);
    void GameChosenFromWelcomeScreen(SolitaireType solitaireType);
    int GetCurrentWinningStreak() const;
    bool IsGameInProgress() const;
    bool OnboardingActive() const;
    bool IsFirstGameSinceInstall() const;

    // --- Ending games
    void GameWon();
    void StartGameWonSequence();
    void JourneyLevelLost();
    int NumberOfTotalWinsFromInstall() const;
    void PlayerNameChangedFromEndGameSuggestion(const std::string& playerName);
    void SetPlayerNameFromOptions(const std::string& playerName, bool isFirstRun);
    void FixPlayerNameIfNeeded();

    // --- Saved games
    std::shared_ptr<SavedGame> GetSaveGameData();
    void SaveGameData(SaveSlotType saveSlotType);
    std::shared_ptr<SavedGame> GetDataToPersistOnQuit();
    void UserRequestedToSaveGame();
    void UserRequestedToLoadGame();
    void UserApprovedToLoadGame();
    void DisplayPlayerStatistics(WindowType originWindowType, int performanceType, int gameScore,
                                 int gameTime, int gameMoves);

    // --- The application
    void UIReady();
    void ConsentObtainedCallback();
    void PullCallback(bool isSuccess);
    void ChooseLanguagePopupClosed();
    void ShowUserInterfaceTutorialIfNeeded();
    void ChangeLanguage(Language language, LanguageChangeOrigin languageChangeOrigin);
    void AppFocusIn();
    void AppFocusOut();
    ExitReason GetExitReason() const;
    int GetDaysSinceInstall() const;
    void SaveGameManagerAndSnapshotData(bool writeToDisk);
    void QuitApplication();
    void OrientationChanged();
    void WindowOpened(WindowType windowType);

    // --- Magic wand and banner
    bool IsMagicWandAvailable(MagicWandMode magicWandMode) const;
    int GetMagicWandsAvailableCount() const;
    void RefillMagicWands();
    bool ShouldLeaveSpaceForTopBanner() const;
    bool ShouldLeaveSpaceForBottomBanner() const;
    void SetAdapativeBannerPortraitHeightInPx(int heightInPx);

    GameStartupDataPtr CurrentGameData;
    GameStartupDataPtr PreviousGameData;
    ::GameManagerData GameManagerData;
    ::GameManagerSnapshotData GameManagerSnapshotData;
    std::shared_ptr<::AttData> AttData;  // null before it was loaded or made
    BannerAdMode CurrentGameBannerAdMode = BannerAdMode::NONE;
    bool IsFirstAppOpen = false;
    int PlayerDay = 0;
    int DebugTimeMachineHoursOffset = 0;  // what every reading of the calendar clock adds
};
