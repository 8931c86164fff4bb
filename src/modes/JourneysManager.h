// The journeys and the level being played.
#pragma once

#include "modes/JourneyLevel.h"
#include "modes/JourneyLevelLossReason.h"
#include "runtime/Use.h"

class Card;
class CardUIConnector;
struct JourneysEndGameUiData;

class JourneysManager : public Referable {
  public:
    JourneysManager();

    // Makes the next level to play, or what stands in for it, the current one.
    void SetCurrentJourneyLevel();
    bool IsThereACurrentJourney() const;
    bool IsThereANextJourneyAvailable() const;
    // Opens the journey's map, or what stands in for it.
    void DisplayJourney(SolitaireType solitaireType);
    void OpenClassicKlondikeJourney();
    // Counted from 1.
    int GetCurrentJourneyLevelNumberText() const;
    int SetCurrentJourneyAndGetId();
    std::shared_ptr<JourneysEndGameUiData> JourneyLevelWon();
    void JourneyLevelLost(bool playerQuitJourneyMode);
    // Of the restriction that the level has; 0 without one.
    int GetCurrentJourneyLevelLeftTimeOrMoves() const;
    // Moves left, or minutes and seconds; empty without a restriction.
    std::string GetCurrentJourneyLevelObjectiveCountdownText() const;
    // The level has a kind of goal that the player never saw before.
    bool ShouldShowObjectiveExplanation() const;

    // --- Cards that jump because the level's goal asks for them (JourneyJumpingCards.cpp)
    bool ShouldMakeCardsJump() const;
    std::vector<CardUIConnector*> GetCardConnectorsThatShouldJump() const;
    std::vector<CardUIConnector*> GetCardConnectorsThatShouldStopJumping() const;
    // In the order in which they start.
    std::vector<CardUIConnector*> GetCardConnectorsThatShouldJumpInLevelWon() const;

    std::shared_ptr<JourneyLevel> CurrentJourneyLevel;

  private:
    // The cards that the goal names, if they also pass the test.
    std::vector<CardUIConnector*> RelevantCards(const std::function<bool(const Card&)>& test) const;
};
