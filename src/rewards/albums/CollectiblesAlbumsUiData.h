// What the collectibles window shows of the story albums.
#pragma once

#include "rewards/albums/CollectiblesTabToFocus.h"
#include "runtime/Standard.h"

struct CollectiblesAlbumsUiData {
    CollectiblesTabToFocus TabToFocus = CollectiblesTabToFocus::JOURNEY;
    int CurrentAlbumIndex = 0;
    int CurrentCardIndex = 0;
    std::vector<int> CurrentCardRevealedPiecesIds;  // in the order in which they were revealed
};
