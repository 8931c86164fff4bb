// The player's way through the story albums: every win uncovers a piece of the current card, and a complete
// card waits until it is added to its album. Every change is stored at once.
#pragma once

#include "rewards/albums/SolStoriesAlbumSetup.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "rewards/albums/SolStoriesSavedData.h"
#include "runtime/Use.h"

struct CollectiblesAlbumsUiData;

class SolStoriesManager : public Referable {
  public:
    // Loads the progress and takes the place of any earlier manager in the registry.
    SolStoriesManager(bool wasIntroductionShown, bool upgradeToVersionWithNewStories);

    // --- What happens
    std::shared_ptr<SolStoriesEndGameUiData> GameWon();
    // The first piece comes with the introduction.
    void IntroductionWasShown();
    // Moves on to the next card and uncovers its first piece. An unfinished card is never added.
    void AddCurrentCardToAlbum();
    // The icon of the end-of-game screen was tapped.
    void SolStoriesButtonClicked();

    // --- Questions
    bool ShouldShowRewardAfterNextWin() const;
    bool ShouldShowRewardAfterPreviousWin() const;
    bool ShouldShowNewStoriesIntroAfterNextWin() const;
    bool AreAllAlbumsCompleted() const;
    bool AreAllAlbumsBeforeV1_54Completed() const;
    int GetCurrentAlbumIndex() const { return static_cast<int>(_progress.currentAlbumTitle); }
    std::shared_ptr<CollectiblesAlbumsUiData> GetCurrentAlbumData() const;
    int HowManyCardsCollected() const;

    void SaveSolStoriesData() const;
    // The completed albums and the current one.
    std::pair<std::vector<SolStoriesAlbumTitle>, SolStoriesAlbumTitle> Debug_GetCompletedAlbums() const {
        return {_progress.completedAlbums, _progress.currentAlbumTitle};
    }

    SolStoriesPhaseType SolStoriesPhase = SolStoriesPhaseType::INTRODUCTION;  // derived, never stored

  private:
    bool IsCompleted(SolStoriesAlbumTitle title) const;
    const SolStoriesAlbumSetup::RevealOrder& CurrentOrder() const;
    std::vector<int> UncoveredPieces() const;
    SolStoriesRewardType MoveToNextCard();

    SolStoriesSavedData _progress;
};
