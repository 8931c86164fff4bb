#include "rewards/SolStoriesManager.h"

#include "core/Singletons.h"
#include "rewards/CollectiblesAlbumsUiData.h"

SolStoriesManager::SolStoriesManager(bool, bool) { Singletons::Instance()->SolStoriesCardsManager = this; }

std::shared_ptr<SolStoriesEndGameUiData> SolStoriesManager::GameWon() { return nullptr; }

std::shared_ptr<CollectiblesAlbumsUiData> SolStoriesManager::GetCurrentAlbumData() const {
    return std::make_shared<CollectiblesAlbumsUiData>();
}

bool SolStoriesManager::AreAllAlbumsCompleted() const { return false; }

void SolStoriesManager::SolStoriesButtonClicked() {}

void SolStoriesManager::IntroductionWasShown() {}

void SolStoriesManager::AddCurrentCardToAlbum() {}

bool SolStoriesManager::ShouldShowRewardAfterNextWin() const { return false; }

bool SolStoriesManager::ShouldShowRewardAfterPreviousWin() const { return false; }
