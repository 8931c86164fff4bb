#include "modes/MastersWayManager.h"

#include "core/Singletons.h"

MastersWayManager::MastersWayManager() { Singletons::Instance()->MastersWayManager = this; }

std::shared_ptr<MastersWayEndGameUiData> MastersWayManager::GameWon(GameStartupDataPtr) { return nullptr; }

void MastersWayManager::DisplayMastersWayScreen(SolitaireType, bool) {}

void MastersWayManager::OpenClassicKlondikeChallengesInsteadVegas() {}
