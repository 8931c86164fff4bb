// The lines of the collectibles window's two lists. A tap on what has been won zooms it.
#pragma once

#include "runtime/Use.h"

class CollectibleZoom;
struct CollectiblesAlbumsUiData;
struct JourneyProgress;

struct CollectibleLines {
    // The postcards that the journey's badges have earned.
    void AddJourney(Object& list, const JourneyProgress& progress) const;
    // The six cards of that row of the album table, uncovered as far as the player has come.
    Object& AddAlbum(Object& list, int albumIndex, const CollectiblesAlbumsUiData& data) const;

    bool isPortrait;
    Ref<CollectibleZoom> zoom;
};
