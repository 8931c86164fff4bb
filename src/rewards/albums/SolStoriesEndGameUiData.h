// What the end of a won game shows of the story albums.
#pragma once

#include "runtime/Standard.h"

enum class SolStoriesAlbumTitle : int;

enum class SolStoriesPhaseType : int {
    INTRODUCTION = 0,  // the albums have not been presented yet
    ALBUM_VIEW = 1,
    NEW_STORIES_UNLOCKED = 2,
    ALL_ALBUMS_COMPLETED = 3,
};

// What is shown of the current card.
enum class SolStoriesPieceRevealType : int {
    REVEAL_NOT_LAST_PIECE = 0,
    REVEAL_LAST_PIECE = 1,
    CARD_ALREADY_WAS_REVEALED = 2,
};

// What adding a card to its album achieved.
enum class SolStoriesRewardType : int {
    CARD_COMPLETED = 0,
    NOT_LAST_ALBUM_COMPLETED = 1,
    LAST_ALBUM_COMPLETED = 2,
};

struct SolStoriesEndGameUiData {
    SolStoriesEndGameUiData(SolStoriesPhaseType phaseType, SolStoriesPieceRevealType cardDisplayType,
                            SolStoriesAlbumTitle albumTitle, int albumIndex, int currentlyRevealedCardIndex,
                            std::vector<int> revealedPiecesIds, int pieceIndexToUnlock);

    // Called after a card was added to its album.
    void SetNextCardToRevealData(SolStoriesRewardType rewardType, SolStoriesAlbumTitle albumToReveal,
                                 int albumIndex, std::vector<int> revealedPieceIds, int cardToRevealIndex,
                                 int pieceToRevealIndex);
    // Also false after a journey's win, which names no piece.
    bool ShouldRevealPiece() const {
        return CardDisplayType != SolStoriesPieceRevealType::CARD_ALREADY_WAS_REVEALED &&
               CurrentlyRevealedPieceIndex >= 0;
    }

    SolStoriesPhaseType PhaseType;
    SolStoriesPieceRevealType CardDisplayType;
    std::optional<SolStoriesRewardType> RewardType;
    SolStoriesAlbumTitle AlbumTitle;
    int AlbumIndex;
    int CurrentlyRevealedCardIndex;
    std::vector<int> RevealedPiecesIds;  // in the order in which they were revealed
    int CurrentlyRevealedPieceIndex;     // -1 for none
    int FocusedCardIndex;                // moves as the player browses
    bool IsFirstDisplay = true;
    bool ShouldShowAddToAlbumButton;
};
