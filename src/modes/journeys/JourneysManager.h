// The journeys: which one is open, the level being played, and what winning and losing bring about.
//
// The manager is set up for one journey. Only SetUpJourney notices that time has passed, and moves on to the
// next one; questions change nothing. Moments are seconds since the game was installed; levels count from 0;
// a journey id of -1 means none.
#pragma once

#include "modes/journeys/JourneyBadgeType.h"
#include "modes/journeys/JourneyLevel.h"
#include "modes/journeys/JourneyMapData.h"
#include "modes/journeys/JourneysObjectivesAndLevelsData.h"
#include "runtime/Use.h"

class Card;
class CardUIConnector;
class GameStartupData;
struct JourneyProgress;
struct JourneysEndGameUiData;

class JourneysManager : public Referable {
  public:
    // Without a player (solvers, tests of the rules) it only holds the level that it is given. One that is
    // made while a level is on the table is given that level.
    explicit JourneysManager(std::shared_ptr<JourneyLevel> levelOnTable = nullptr);

    // --- Which journey
    // Ends and reports the journeys whose time has run out, and loads the levels and the map of the one that
    // may be played now. If there is none, the last one's levels stay.
    void SetUpJourney();
    void CollectiblesCheckIfNewJourneyStarted() { SetUpJourney(); }
    int SetCurrentJourneyAndGetId();
    // The journey that the manager is set up for.
    int GetCurrentJourneyId() const;

    // How things stand at this moment.
    bool IsThereACurrentJourney() const;
    bool IsThereANextJourneyAvailable() const;
    // -1 if there is no next journey.
    int TimeUntillStartOfNextJourney() const;
    // The whole duration if the journey's map has never been opened; -1 when no journey has that id.
    static int GetJourneyTimeLeft(int journeyId);
    static int GetSecondsSinceInstall();

    // --- Facts for reports
    static std::string GetJourneyName(int journeyId);
    static std::string GetJourneyIdForAnalyticsEvents(int journeyId);
    static int GetJourneyDuration(int journeyId);

    // --- Screens
    // The journey button: opens the map, or the window that stands in for it.
    void DisplayJourney(SolitaireType solitaireType);
    void OpenClassicKlondikeJourney() { DisplayJourney(SolitaireType::KLONDIKE_1_CARD); }
    // From now on a rebuilt map doesn't fade in.
    void JourneyMapOpened();
    // The map of that journey has got as far as PROGRESS in showing what the last win brought.
    void JourneyMapProgressed(int journeyId, JourneyMapProgress progress);
    void SetCurrentMapOpenWindow(JourneyMapOpenWindow openWindow);
    bool ShouldShowJourneyTutorial() const;
    void CloseJourneyAndStartNewGame();
    // Ends a journey that wasn't completed, and tells the player.
    void JourneyTimeIsOver(int journeyId, int endSeconds);
    void PlayerSawJourneyTimeOverWindow();
    void JourneyTimeOverWindowIsClosed();

    // --- Playing a level (JourneysManagerLevels.cpp)
    // Only the next unsolved level can be started.
    void StartJourneyLevel(int levelNumber);
    void RetryJourneyLevel();
    void TryADifferentDeal();
    // Counts and reports a start from the map, once the player has given up the game on the table.
    void LevelStarts(const GameStartupData& level);
    // Makes the level on the table the current one; if there is none, the next to play.
    void SetCurrentJourneyLevel();
    // The level's number as the player sees it, counted from 1.
    int GetCurrentJourneyLevelNumberText() const;
    // The moves or the time left, whichever the level restricts; 0 if it restricts neither.
    int GetCurrentJourneyLevelLeftTimeOrMoves() const;
    // Moves left, or minutes and seconds; empty if the level restricts neither.
    std::string GetCurrentJourneyLevelObjectiveCountdownText() const;
    // True when the level has a kind of goal that the player has never seen before.
    bool ShouldShowObjectiveExplanation() const;
    void ObjectiveWasSeen();

    // --- The end of a level (JourneysManagerLevels.cpp)
    std::shared_ptr<JourneysEndGameUiData> JourneyLevelWon();
    // After the end-of-game screen: the map, unless the journey ended while the level was played.
    void DisplayJourneyLevelWon();
    void JourneyLevelLost(bool playerQuitJourneyMode);
    bool ShouldSuggestToTryADifferentDeal() const { return _offeredDeal.has_value(); }
    std::optional<JourneyLevel> FindDifferentDealForCurrentLevel(bool easierLevel);

    // --- Cards that jump because the level's goal asks for them (JourneyJumpingCards.cpp)
    bool ShouldMakeCardsJump() const;
    std::vector<CardUIConnector*> GetCardConnectorsThatShouldJump() const;
    std::vector<CardUIConnector*> GetCardConnectorsThatShouldStopJumping() const;
    // The cards come in the order in which they start to jump.
    std::vector<CardUIConnector*> GetCardConnectorsThatShouldJumpInLevelWon() const;

    // --- Developer tools (JourneysManagerDeveloper.cpp)
    // Any level may be started, and counts as the last one solved when it is won.
    void TurnOnDebugMode() { _isDebugMode = true; }
    void TurnOffDebugMode() { _isDebugMode = false; }
    // Despite its name, this ends the journey at once.
    void CurrentJourneyOneMinuteLeft();
    void CurrentJourneyGetFirstBadge() { SolveUpTo(JourneyBadgeType::BRONZE); }
    void CurrentJourneyGetSecondBadge() { SolveUpTo(JourneyBadgeType::SILVER); }
    void FinishJourney() { SolveUpTo(JourneyBadgeType::GOLD); }
    // LEVELNUM counts from 1, as the map shows it.
    void SetCurrentJourneyLevel(int levelNum) { SolveUpTo(levelNum - 2, false); }
    void StartNextJourney();
    // Shows the map of the journey with the next id.
    void ChangeJourneySetup();

    // The level on the table, or the next to play. Null before any journey was current.
    std::shared_ptr<JourneyLevel> CurrentJourneyLevel;
    JourneyMapData CurrentMapData;
    ::JourneysObjectivesAndLevelsData JourneysObjectivesAndLevelsData;

  private:
    void LoadJourney();
    JourneyProgress CurrentProgress() const;
    void SetJourneyMapData(JourneyMapProgress progress);
    void OpenMap();

    // The level's own deal, or the one that was taken in its place; none beyond the last level.
    std::optional<JourneyLevel> DealOf(int level) const;
    // Where "try again" leads: the level just lost, unless other progress has arrived since.
    int LevelToTryAgain() const;
    // Whether winning the level on the table takes the journey a step further.
    bool DoesPlayedLevelCount() const;
    void RecordSolved(JourneyProgress& progress, int level) const;
    void ReportLevelWon(const JourneyProgress& progress) const;
    // True when the journey of the game on the table has run out; the player is told then.
    bool ShowThatPlayedJourneyIsOver();

    void SolveUpTo(JourneyBadgeType badge);
    void SolveUpTo(int level, bool showProgress);
    // The cards that the goal names, if they also pass the test.
    std::vector<CardUIConnector*> RelevantCards(const std::function<bool(const Card&)>& test) const;

    const JourneySetup* _current = nullptr;
    std::vector<JourneyLevel> _levels;
    std::vector<JourneyLevel> _secondChanceLevels;  // read when the first one is needed
    std::optional<JourneyLevel> _offeredDeal;
    bool _wasLastWinRecorded = false;
    bool _isDebugMode = false;
};
