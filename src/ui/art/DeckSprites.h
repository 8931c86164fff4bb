// The pictures of a card front, with variants for crowded boards.
#pragma once

#include "runtime/Standard.h"
#include "runtime/draw/Sprite.h"
#include "ui/art/ThemeSpacing.h"

enum class AlternativeDeckType : int { NONE = 0, MORE_SPACING = 1, LESS_SPACING = 2 };

struct ListOfSprites {
    std::vector<runtime::SpritePtr> sprites;
};
// Four lists: clubs, diamonds, hearts, spades; in each the ranks from the ace to the king.
using AllCardsSprites = std::vector<ListOfSprites>;

struct AlternativeDeckSprites : ThemeSpacing {
    AlternativeDeckType alternativeDeckType = AlternativeDeckType::NONE;
    AllCardsSprites allCardsSprites;
    std::string layer;  // of the deck's pictures

    template <class V>
    void Fields(V&& visit) {
        visit("alternativeDeckType", alternativeDeckType);
        ThemeSpacing::Fields(visit);
        visit("layer", layer);
    }
};

struct DeckSprites : ThemeSpacing {
    int id = 0;
    bool isLargeCardsSet = false;
    AllCardsSprites allCardsSprites;
    std::vector<AlternativeDeckSprites> alternativeDeckSprites;
    std::string art;  // the folder of the pictures

    // A front without art of its own looks like the standard one. Throws when that is missing too.
    static std::shared_ptr<DeckSprites> Load(int cardFrontId);
    // The same without any picture, for callers that need only a few faces.
    static DeckSprites LoadRecord(int cardFrontId);
    // CARD is rank and suit, like "TH".
    runtime::SpritePtr LoadFace(const std::string& card) const;

    template <class V>
    void Fields(V&& visit) {
        visit("id", id);
        ThemeSpacing::Fields(visit);
        visit("isLargeCardsSet", isLargeCardsSet);
        visit("art", art);
        visit("alternativeDeckSprites", alternativeDeckSprites);
    }
};
