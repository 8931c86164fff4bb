// The journeys and the level being played.
#pragma once

#include "modes/JourneyLevel.h"
#include "modes/JourneyLevelLossReason.h"
#include "runtime/Use.h"

struct JourneysEndGameUiData;

class JourneysManager : public Referable {
  public:
    JourneysManager();

    // Makes the next level to play, or what stands in for it, the current one.
    void SetCurrentJourneyLevel();
    bool IsThereACurrentJourney() const;
    int SetCurrentJourneyAndGetId();
    std::shared_ptr<JourneysEndGameUiData> JourneyLevelWon();
    void JourneyLevelLost(bool playerQuitJourneyMode);
    // Of the restriction that the level has; 0 without one.
    int GetCurrentJourneyLevelLeftTimeOrMoves() const;

    std::shared_ptr<JourneyLevel> CurrentJourneyLevel;
};
