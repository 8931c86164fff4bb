// The journeys: which one is open, the level being played, and what winning and losing bring about.
//
// Which journey is current, next and previous is derived from the stored progress by every operation that
// "looks up". Looking up has effects: a journey whose time has run out is marked and reported, once.
// Moments are seconds since the game was installed; levels count from 0; a journey id of -1 means none.
#pragma once

#include "modes/journeys/JourneyBadgeType.h"
#include "modes/journeys/JourneyLevel.h"
#include "modes/journeys/JourneyMapData.h"
#include "modes/journeys/JourneysObjectivesAndLevelsData.h"
#include "runtime/Use.h"

class Card;
class CardUIConnector;
struct JourneyProgress;
struct JourneysEndGameUiData;

class JourneysManager : public Referable {
  public:
    // Without a player (solvers, tests of the rules) it only holds the level that it is given.
    JourneysManager();

    // --- Which journey. These operations look up, with the effects described above.
    bool IsThereACurrentJourney();
    bool IsThereANextJourneyAvailable();
    int SetCurrentJourneyAndGetId();
    int SetNextJourneyAndGetId();
    int SetPreviousJourneyAndGetId();
    // The time left: the whole duration as long as the map was never opened; -1 without a journey.
    int SetCurrentJourneyAndGetTimeLeft();
    // -1 without a next journey.
    int TimeUntillStartOfNextJourney();
    // Looks up the previous, current and next journey, and loads the current one's levels and map.
    void SetUpJourney();
    void CollectiblesCheckIfNewJourneyStarted() { SetUpJourney(); }

    // --- Facts for reports. These never look up.
    static int GetSecondsSinceInstall();
    int GetCurrentJourneyId() const;
    static std::string GetJourneyName(int journeyId);
    static std::string GetJourneyIdForAnalyticsEvents(int journeyId);
    static int GetJourneyDuration(int journeyId);
    static int GetJourneyTimeLeft(int journeyId);

    // --- Screens
    // The journey button: opens the map, or the window that stands in for it.
    void DisplayJourney(SolitaireType solitaireType);
    void OpenClassicKlondikeJourney() { DisplayJourney(SolitaireType::KLONDIKE_1_CARD); }
    // From now on a map that is built anew neither fades in nor shows the progress again.
    void JourneyMapOpened();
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
    void StartCurrentJourneyLevel();
    void RetryJourneyLevel();
    void TryADifferentDeal();
    // Makes the next level to play, or the other deal that was taken for it, the current one.
    void SetCurrentJourneyLevel();
    // For a manager that is made in the middle of a level. That level stays the current one while it is on
    // the table, and winning it counts only if it is also the next level of this manager's journey.
    void InheritLevel(std::shared_ptr<JourneyLevel> level);
    // The level's number as the player sees it, counted from 1.
    int GetCurrentJourneyLevelNumberText() const;
    // The moves or the time left, whichever the level restricts; 0 without a restriction.
    int GetCurrentJourneyLevelLeftTimeOrMoves() const;
    // Moves left, or minutes and seconds; empty without a restriction.
    std::string GetCurrentJourneyLevelObjectiveCountdownText() const;
    // True when the level has a kind of goal that the player never saw before.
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

    std::shared_ptr<JourneyLevel> CurrentJourneyLevel;  // null before any journey was current
    JourneyMapData CurrentMapData;
    ::JourneysObjectivesAndLevelsData JourneysObjectivesAndLevelsData;

  private:
    void FindCurrentJourneySetup();
    void FindNextJourneySetup();
    void FindPreviousJourneySetup();
    int GetLeftCooldown();
    JourneyProgress CurrentProgress() const;
    void SetJourneyLevels();
    void SetJourneyMapData(bool showProgress, JourneyMapOpenWindow openWindow);
    void OpenMap();

    // The level's own deal, or the one that was taken for it; null beyond the last level.
    const JourneyLevel* DealOfCurrentLevel() const;
    // The level on the table was inherited, and the stored progress stands somewhere else.
    bool IsStrayLevelPlayed() const;
    void RecordSolved(JourneyProgress& progress, int level) const;
    void ReportLevelStart();
    void ReportLevelWon(const JourneyProgress& progress) const;
    // True when the journey of the game on the table has run out; the player is told then.
    bool ShowThatPlayedJourneyIsOver();

    void SolveUpTo(JourneyBadgeType badge);
    void SolveUpTo(int level, bool showProgress);
    // The cards that the goal names, if they also pass the test.
    std::vector<CardUIConnector*> RelevantCards(const std::function<bool(const Card&)>& test) const;

    const JourneySetup* _current = nullptr;
    const JourneySetup* _next = nullptr;
    const JourneySetup* _previous = nullptr;
    std::vector<JourneyLevel> _levels;
    std::vector<JourneyLevel> _secondChanceLevels;  // read when the first one is needed
    std::optional<JourneyLevel> _offeredDeal;
    int _levelNumber = 0;
    bool _isLevelInherited = false;
    bool _wasLastWinRecorded = false;
    bool _isDebugMode = false;
};
