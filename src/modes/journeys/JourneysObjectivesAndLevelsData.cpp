/*
 * Changes the record in memory and then calls Store, which passes the whole struct to
 * SaveLoadManager. A method that touches several fields sets them all first, so one save holds the
 * complete change.
 */
#include "modes/journeys/JourneysObjectivesAndLevelsData.h"

#include "core/Singletons.h"
#include "storage/SaveLoadManager.h"

void JourneysObjectivesAndLevelsData::Store() const {
    Registry().SaveLoadManager->SaveJourneysObjectivesAndLevelsData(*this);
}

void JourneysObjectivesAndLevelsData::ObjectiveTypeWasSeen(JourneyLevelObjectiveType type) {
    SeenObjectiveTypes.push_back(type);
    Store();
}

void JourneysObjectivesAndLevelsData::LevelWasLost() {
    ++numberOfConsecutiveLossesForCurrentDeal;
    Store();
}

void JourneysObjectivesAndLevelsData::LevelWasLostFirstTime(const std::string& levelId) {
    FailedLevelsIds.push_back(levelId);
    Store();
}

void JourneysObjectivesAndLevelsData::PlayerTryingDifferentDeal(const JourneyLevel& deal) {
    secondChanceLevel = deal;
    numberOfConsecutiveLossesForCurrentDeal = 0;
    // The old flag moves into the easier one: the first call leaves it false, the second makes it
    // true, until ClearSecondChanceData resets both.
    secondChanceEasierForCurrentLevel = std::exchange(secondChanceForCurrentLevel, true);
    usedDifferentDealLevelsIds.push_back(deal.JourneyGeneratorId);
    Store();
}

void JourneysObjectivesAndLevelsData::ClearSecondChanceData() {
    secondChanceForCurrentLevel = false;
    secondChanceEasierForCurrentLevel = false;
    Store();
}
