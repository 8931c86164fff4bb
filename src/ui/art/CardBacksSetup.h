// The pictures of all card backs.
#pragma once

#include "runtime/Standard.h"
#include "runtime/draw/Sprite.h"

struct CardBackSetup {
    int cardBackId = 0;
    // Not among the stored fields: CardBacksSetup::Load fills it from the art path after reading.
    runtime::SpritePtr sprite;
    std::string art;

    template <class V>
    void Fields(V&& visit) {
        visit("cardBackId", cardBackId);
        visit("art", art);
    }
};

struct CardBacksSetup {
    std::vector<CardBackSetup> cardBackSetups;

    static CardBacksSetup Load();
    // Null when the id is unknown. The pointer leads into cardBackSetups, so it dies with this
    // object or when the vector reallocates.
    const CardBackSetup* Find(int cardBackId) const;

    template <class V>
    void Fields(V&& visit) {
        visit("cardBackSetups", cardBackSetups);
    }
};
