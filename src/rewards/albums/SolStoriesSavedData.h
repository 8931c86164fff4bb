// How far the player has come in the story albums, as it is stored.
#pragma once

#include <vector>

#include "rewards/albums/SolStoriesAlbumTitle.h"

struct SolStoriesSavedData {
    std::vector<SolStoriesAlbumTitle> completedAlbums;  // in the order of completion
    SolStoriesAlbumTitle currentAlbumTitle = SolStoriesAlbumTitle::NEW_FRIEND;
    int currentCardIndex = 0;
    int currentPieceIndex = 0;  // how many pieces are uncovered; with all six the card waits to be added
    int newStoriesIntroCounter = -1;  // wins since the later albums were announced; -1: nothing to announce

    template <class V>
    void Fields(V&& visit) {
        visit("completedAlbums", completedAlbums);
        visit("currentAlbumTitle", currentAlbumTitle);
        visit("currentCardIndex", currentCardIndex);
        visit("currentPieceIndex", currentPieceIndex);
        visit("newStoriesIntroCounter", newStoriesIntroCounter);
    }
};
