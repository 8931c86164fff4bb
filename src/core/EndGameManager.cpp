#include "core/EndGameManager.h"

#include "core/Singletons.h"

EndGameManager::EndGameManager() { Singletons::Instance()->EndGameManager = this; }

void EndGameManager::StartEndGameSequence(bool, GameStartupDataPtr, GameStartupDataPtr) {}

void EndGameManager::GameWon(GameStartupDataPtr, const EndGameStatsData&) {}
