// One story album: its pictures, and the order in which wins uncover the pieces of each.
#pragma once

#include <array>
#include <span>

#include "core/Constants.h"
#include "runtime/draw/Sprite.h"

enum class SolStoriesAlbumTitle : int;

struct SolStoriesAlbumSetup {
    static constexpr int CARDS = Constants::NUMBER_OF_COLLECTIBLE_CARDS_IN_ALBUM;
    static constexpr int PIECES = Constants::NUMBER_OF_PIECES_IN_COLLECTIBLE_CARD;
    using RevealOrder = std::array<int, PIECES>;

    // All albums, in the order of collecting; a title's number is its row.
    static std::span<const SolStoriesAlbumSetup> All();
    static const SolStoriesAlbumSetup& Of(SolStoriesAlbumTitle title) {
        return All()[static_cast<size_t>(title)];
    }

    runtime::SpritePtr Picture(int cardIndex) const;

    SolStoriesAlbumTitle AlbumTitle;
    std::array<RevealOrder, CARDS> CardsPiecesRevealOrder;
};
