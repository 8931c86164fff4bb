#include "rewards/SolStoriesManager.h"

#include "core/Singletons.h"

SolStoriesManager::SolStoriesManager() { Singletons::Instance()->SolStoriesCardsManager = this; }

std::shared_ptr<SolStoriesEndGameUiData> SolStoriesManager::GameWon() { return nullptr; }
