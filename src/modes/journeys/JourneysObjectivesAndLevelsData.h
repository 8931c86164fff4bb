// What is remembered across journeys: the goals that were explained, the levels that were lost, and the other
// deals that were taken in their place. Every change is stored at once.
#pragma once

#include "modes/journeys/JourneyLevel.h"

struct JourneysObjectivesAndLevelsData {
    void ObjectiveTypeWasSeen(JourneyLevelObjectiveType type);
    void LevelWasLost();
    void LevelWasLostFirstTime(const std::string& levelId);
    // The second different deal that is taken for the same level is marked as the easier one.
    void PlayerTryingDifferentDeal(const JourneyLevel& deal);
    // The level's own deal counts again; the losses stay.
    void ClearSecondChanceData();

    std::vector<JourneyLevelObjectiveType> SeenObjectiveTypes;
    std::vector<std::string> FailedLevelsIds;
    int numberOfConsecutiveLossesForCurrentDeal = 0;
    bool secondChanceForCurrentLevel = false;
    bool secondChanceEasierForCurrentLevel = false;
    std::optional<JourneyLevel> secondChanceLevel;  // the last one taken, even when it is no longer in use
    std::vector<std::string> usedDifferentDealLevelsIds;

    template <class V>
    void Fields(V&& visit) {
        visit("SeenObjectiveTypes", SeenObjectiveTypes);
        visit("FailedLevelsIds", FailedLevelsIds);
        visit("numberOfConsecutiveLossesForCurrentDeal", numberOfConsecutiveLossesForCurrentDeal);
        visit("secondChanceForCurrentLevel", secondChanceForCurrentLevel);
        visit("secondChanceEasierForCurrentLevel", secondChanceEasierForCurrentLevel);
        visit("secondChanceLevel", secondChanceLevel);
        visit("usedDifferentDealLevelsIds", usedDifferentDealLevelsIds);
    }

  private:
    void Store() const;
};
