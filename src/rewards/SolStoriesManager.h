// The story albums.
#pragma once

#include "runtime/Use.h"

struct CollectiblesAlbumsUiData;
struct SolStoriesEndGameUiData;

class SolStoriesManager : public Referable {
  public:
    SolStoriesManager(bool wasSolStoriesIntroShown, bool upgradeToVersionWithNewCollectiblesStories);

    std::shared_ptr<SolStoriesEndGameUiData> GameWon();
    std::shared_ptr<CollectiblesAlbumsUiData> GetCurrentAlbumData() const;
    // The icon of the end-of-game screen was tapped.
    void SolStoriesButtonClicked();
    void IntroductionWasShown();
    void AddCurrentCardToAlbum();
    bool ShouldShowRewardAfterNextWin() const;
    bool ShouldShowRewardAfterPreviousWin() const;
    bool AreAllAlbumsCompleted() const;
};
