// Conducts the application: every start and end of a game, focus, sessions and the player's day.
#pragma once

#include "ads/BannerAdMode.h"
#include "core/BuildSettings.h"
#include "core/GameStartupData.h"
#include "core/StartupLanguagePopup.h"
#include "core/conductor/GameManagerData.h"
#include "core/conductor/GameManagerSnapshotData.h"
#include "runtime/Use.h"
#include "runtime/base/Event.h"
#include "runtime/scene/Component.h"
#include "runtime/time/DateTime.h"

class BaseGameController;
class DailyChallengeManager;
class EndGameManager;
class FirebaseAnalyticsManager;
class JourneysManager;
class LeaderboardManager;
class MastersWayManager;
class MmpEventsManager;
class MobileTechManager;
class OptionsManager;
class PendingWin;
class RateUsManager;
class SaveLoadManager;
class SeedManager;
class StatisticsManager;
struct AdData;
struct AttData;
enum class ExitReason : int;
enum class Language : int;
enum class LanguageChangeOrigin : int;
enum class MagicWandMode : int;
enum class OnboardingReason : int;
enum class PlayerPerformanceType : int;
enum class WindowType : int;

class GameManager : public Component {
  public:
    explicit GameManager(BuildSettings buildSettings = {});
    ~GameManager() override;
    void Woken() override;
    void Started() override;

    // --- Starting games (GameManagerStart.cpp)

    // The one way to any game. Asks first when a long winning streak or the guided games would end.
    void StartGameRequested(GameStartupDataPtr nextGameData);
    // The player has agreed to that.
    void StartNewGameDespiteStreakLoseApproved();
    // Deals the new game: the advertisement before it is over, or there was none.
    void InterstitialAdClosed();
    void NoAdWasShown();
    // Shows the rules the first time that a game type is dealt.
    void DisplayGameTutorialIfNeeded();
    int GetCurrentWinningStreak() const;
    bool IsGameInProgress() const;
    bool OnboardingActive() const;
    bool IsFirstGameSinceInstall() const { return GameManagerData._totalDealsSinceInstall == 1; }

    // --- Ending games (GameManagerEnd.cpp)

    void GameWon();
    // Shows the result of a win that is waiting for the player's name; does nothing when none is.
    void StartGameWonSequence();
    void JourneyLevelLost();
    int NumberOfTotalWinsFromInstall() const { return GameManagerData._dailyChallengeWinsForRank; }
    bool ShouldSuggestToChangePlayerName(int totalScore, const GameStartupData& gameStartupData);
    void PlayerNameChangedFromEndGameSuggestion(const std::string& playerName);
    void SetPlayerNameFromOptions(const std::string& playerName, bool isFirstRun);
    // Cuts a mail address out of the name, since the leaderboard must not show one.
    void FixPlayerNameIfNeeded();

    // --- Saved games and what leads to another game (GameManagerRequests.cpp)

    std::shared_ptr<SavedGame> GetSaveGameData();
    void SaveGameData(SaveSlotType saveSlotType);
    // The game to resume at the next launch; null when there is none.
    std::shared_ptr<SavedGame> GetDataToPersistOnQuit();
    // To be called when anything has changed on the table. The program may be killed at any time, so the game
    // is stored a moment later, at most once in a few seconds.
    void StoreGameSoon();
    void UserRequestedToSaveGame();
    void UserRequestedToLoadGame();
    void UserApprovedToLoadGame();
    void StartNextGameFromEndGameContinueClicked(bool isFromAlbum);
    void GameChosenFromWelcomeScreen(SolitaireType solitaireType);
    void DisplayPlayerStatistics(WindowType originWindowType, PlayerPerformanceType performanceType,
                                 int gameScore, int gameTime, int gameMoves);

    // --- Start-up (GameManagerStartUp.cpp)

    void UIReady();
    void ShowWelcomeScreenIfNeeded();
    void ChooseLanguagePopupClosed();
    void ShowUserInterfaceTutorialIfNeeded();
    void ConsentObtainedCallback();
    void PullCallback(bool isSuccess);
    void CreateDailyChallengesManager();
    void CreateMastersWayManager();
    void CreateStatisticsManager();
    void CreateJourneysManager();
    void Debug_SetTimeMachineHoursOffset(int offset);
    // Adapts the player's record after another device's progress was imported into it.
    void PatchImportedDeviceData(int64_t longPlayerId, int numberOfSessions, const std::string& playerName,
                                 int gamesWinCountForRewards);
    void ChangeLanguage(Language language, LanguageChangeOrigin languageChangeOrigin);

    // --- Focus, sessions, the player's day (GameManagerSessions.cpp). Times in whole seconds.

    // The application gains or loses the focus. Repeated calls do nothing.
    void AppFocusIn();
    void AppFocusOut();
    ExitReason GetExitReason() const;
    void StartNewSession();
    int GetOpenTimeSinceFocusIn() const;
    int GetOpenTimeSinceStartOfSession() const;
    int GetCurrentOpenTimeDay() const;
    int GetDaysSinceInstall() const;
    int GetDaysSinceInstallUpToEpoch(int epoch) const;
    void CheckAndCountDayPassed();
    void SaveGameManagerAndSnapshotData();
    void QuitApplication();
    void InGameMenuQuitApplicationConfirmed();

    // --- Magic wand, banner, screen (GameManagerScreen.cpp)

    bool IsMagicWandAvailable(MagicWandMode magicWandMode) const;
    // The wands that are left in the running game's wand mode.
    int GetMagicWandsAvailableCount() const;
    int GetMenuBarMagicWandsAvailableCount() const { return GameManagerData._mwMenuBarNumberAvailable; }
    int GetStandaloneMagicWandsAvailableCount() const { return GameManagerData._mwStandaloneNumberAvailable; }
    void RefillMagicWands();
    int GetRewardAmountForAd(const AdData& adData) const;
    bool ShouldLeaveSpaceForTopBanner() const;
    bool ShouldLeaveSpaceForBottomBanner() const;
    void SetAdapativeBannerPortraitHeightInPx(int heightInPx);
    void OrientationChanged();
    void WindowOpened(WindowType windowType);
    void Debug_SetBannerModeShortGames(BannerAdMode mode) { CurrentGameBannerAdMode = mode; }
    void Debug_SetBannerModeLongGames(BannerAdMode mode) { CurrentGameBannerAdMode = mode; }

    int PlayerId() const { return GameManagerData._playerId; }
    int64_t LongPlayerId() const { return GameManagerData._longPlayerId; }

    GameStartupDataPtr CurrentGameData;
    GameStartupDataPtr PreviousGameData;
    ::GameManagerData GameManagerData;
    ::GameManagerSnapshotData GameManagerSnapshotData;
    std::shared_ptr<::AttData> AttData;  // null until it has been loaded or made
    BannerAdMode CurrentGameBannerAdMode = BannerAdMode::NONE;
    bool IsFirstAppOpen = false;
    int PlayerDay = 0;
    int DebugTimeMachineHoursOffset = 0;  // hours that are added to every reading of the calendar clock

  private:
    // Start-up
    void PrepareAppStaticData();
    void LoadPlayer();
    void ChooseLanguage();
    void ShowLanguage();
    Routine StartUp();
    Routine StartSdks();
    Routine StartUpPull();
    void ChooseLaunchGame();
    // Whether the player's record was stored by an older build than the one with that internal version. False
    // again once all upgrades have been made.
    bool IsUpgradeTo(int internalVersion) const;
    void PerformVersionUpgradesBeforeStatsIfNeeded();
    void PerformVersionUpgradesAfterStatsIfNeeded();
    void UpgradeRecordFromBefore115();
    void NameGenericAdNetworks();

    // Starts
    void StartGameApproved(GameStartupDataPtr nextGameData);
    bool EndRunningGame(GameStartupDataPtr nextGameData);
    Routine StartNextGameWithDelay(bool wasAdDisplayedBeforeThisGame);
    void CountDeal();
    void DealOrLoad();
    bool IsGameBeingPrepared() const;
    bool IsStreakAtStake(const GameStartupData& nextGameData) const;
    // The question to ask before the game on the table is given up for that one.
    std::optional<WindowType> WarningBefore(const GameStartupData& nextGameData) const;
    // A chapter of the guided games is being played, or is still to come.
    bool IsLessonUnfinished() const;
    bool IsAutoSaveNeeded() const;
    Routine OnboardingSuggestMonitor();
    std::optional<OnboardingReason> ReasonToSuggestOnboarding() const;

    void CountDay(int today);
    int CalendarWithoutLeaps() const;

    // The game on the table as it is now. The texts in it take longer than all else, so a worker can make
    // them.
    std::function<SavedGame()> DescribeGame() const;
    Routine StoreGame();

    const BuildSettings _buildSettings;
    bool _isAwake = false;  // everything that the start of a game needs has been made
    Subscription _focus, _quitting;

    std::shared_ptr<BaseGameController> _game;
    GameStartupDataPtr _nextGameData;  // waits for the player's answer to a warning
    GameStartupDataPtr _gameOnAppLaunch;
    bool _wasGameStartApproved = false;
    double _gameStartApprovalTime = -999;  // on the frame clock
    Running _onboardingMonitorRoutine;

    std::unique_ptr<PendingWin> _pendingWin;
    Running _storing;
    double _lastStored = -999;  // on the frame clock

    bool _isUiReady = false;
    bool _shouldSendSessionEventOnUiReady = false;
    bool _isProcessingSuspension = true;
    // Since when the player has been here, and here today.
    static constexpr int NOT_HERE = INT_MAX;
    int _focusInTime = NOT_HERE;
    int _focusInTimeDayForThrask = NOT_HERE;
    double _calendarLead = 0;           // when the player came
    DateTime _installation3AMDateTime;  // local: when the player's first day began

    StartupLanguagePopup _startupLanguagePopup = StartupLanguagePopup::DONT_SHOW;
    bool _showZoomIntroAfterUpgrade = false;
    bool _shouldShowUserInterfaceTutorial = false;
    double _welcomeScreenOpenTime = 0;

    std::unique_ptr<FirebaseAnalyticsManager> _analyticsManager;
    std::unique_ptr<SaveLoadManager> _saveLoadManager;
    std::unique_ptr<OptionsManager> _optionsManager;
    std::unique_ptr<MobileTechManager> _mobileTechManager;
    std::unique_ptr<SeedManager> _seedManager;
    std::unique_ptr<RateUsManager> _rateUsManager;
    std::unique_ptr<DailyChallengeManager> _dailyChallengeManager;
    std::unique_ptr<MastersWayManager> _mastersWayManager;
    std::unique_ptr<StatisticsManager> _statisticsManager;
    std::unique_ptr<MmpEventsManager> _mmpEventsManager;
    std::unique_ptr<LeaderboardManager> _leaderboardManager;
    std::unique_ptr<EndGameManager> _endGameManager;
    std::unique_ptr<JourneysManager> _journeysManager;
};
