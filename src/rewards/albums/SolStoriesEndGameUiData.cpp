#include "rewards/albums/SolStoriesEndGameUiData.h"

SolStoriesEndGameUiData::SolStoriesEndGameUiData(SolStoriesPhaseType phaseType,
                                                 SolStoriesPieceRevealType cardDisplayType,
                                                 SolStoriesAlbumTitle albumTitle, int albumIndex,
                                                 int currentlyRevealedCardIndex,
                                                 std::vector<int> revealedPiecesIds, int pieceIndexToUnlock)
    : PhaseType(phaseType),
      CardDisplayType(cardDisplayType),
      AlbumTitle(albumTitle),
      AlbumIndex(albumIndex),
      CurrentlyRevealedCardIndex(currentlyRevealedCardIndex),
      RevealedPiecesIds(std::move(revealedPiecesIds)),
      CurrentlyRevealedPieceIndex(pieceIndexToUnlock),
      FocusedCardIndex(currentlyRevealedCardIndex),
      ShouldShowAddToAlbumButton(cardDisplayType != SolStoriesPieceRevealType::REVEAL_NOT_LAST_PIECE) {}

void SolStoriesEndGameUiData::SetNextCardToRevealData(SolStoriesRewardType rewardType,
                                                      SolStoriesAlbumTitle albumToReveal, int albumIndex,
                                                      std::vector<int> revealedPieceIds,
                                                      int cardToRevealIndex, int pieceToRevealIndex) {
    PhaseType = SolStoriesPhaseType::ALBUM_VIEW;
    CardDisplayType = SolStoriesPieceRevealType::REVEAL_LAST_PIECE;
    RewardType = rewardType;
    AlbumTitle = albumToReveal;
    AlbumIndex = albumIndex;
    RevealedPiecesIds = std::move(revealedPieceIds);
    CurrentlyRevealedCardIndex = cardToRevealIndex;
    CurrentlyRevealedPieceIndex = pieceToRevealIndex;
    IsFirstDisplay = false;
    ShouldShowAddToAlbumButton = false;
}
