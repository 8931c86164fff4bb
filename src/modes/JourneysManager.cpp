#include "modes/JourneysManager.h"

#include "core/Singletons.h"

JourneysManager::JourneysManager() { Singletons::Instance()->JourneysManager = this; }

void JourneysManager::SetCurrentJourneyLevel() {}

bool JourneysManager::IsThereACurrentJourney() const { return false; }

int JourneysManager::SetCurrentJourneyAndGetId() { return -1; }

std::shared_ptr<JourneysEndGameUiData> JourneysManager::JourneyLevelWon() { return nullptr; }

void JourneysManager::JourneyLevelLost(bool) {}

int JourneysManager::GetCurrentJourneyLevelLeftTimeOrMoves() const { return 0; }
