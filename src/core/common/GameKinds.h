// The groups of game types that hints, sounds and flights treat alike.
#pragma once

#include "core/SolitaireType.h"
#include "core/Vegas.h"

namespace GameKinds {

template <class... Types>
constexpr bool IsAny(SolitaireType type, Types... types) {
    return ((type == types) || ...);
}

constexpr bool IsKlondikeWithOneCard(SolitaireType type) {
    return IsAny(type, SolitaireType::KLONDIKE_1_CARD, SolitaireType::DOUBLE_KLONDIKE_1_CARD);
}

constexpr bool IsKlondikeWithThreeCards(SolitaireType type) {
    return IsAny(type, SolitaireType::KLONDIKE_3_CARDS, SolitaireType::DOUBLE_KLONDIKE_3_CARDS);
}

constexpr bool IsKlondikeOrVegas(SolitaireType type) {
    return IsKlondikeWithOneCard(type) || IsKlondikeWithThreeCards(type) || IsVegas(type);
}

// Whether it is a FreeCell game; Eight Off doesn't count.
constexpr bool IsFreecell(SolitaireType type) {
    return IsAny(type, SolitaireType::CLASSIC_FREECELL, SolitaireType::MEDIUM_FREECELL,
                 SolitaireType::EASY_FREECELL);
}

constexpr bool IsSpiderWithSuits(SolitaireType type) {
    return IsAny(type, SolitaireType::SPIDER_SUIT2, SolitaireType::SPIDER_SUIT4);
}

// The games in which moves between suits are weighed against each other.
constexpr bool IsSpiderWithSets(SolitaireType type) {
    return IsSpiderWithSuits(type) || type == SolitaireType::SIMPLE_SIMON;
}

constexpr bool IsSpider(SolitaireType type) {
    return IsSpiderWithSets(type) || IsAny(type, SolitaireType::SPIDER_SUIT1, SolitaireType::EASY_SPIDERETTE);
}

constexpr bool IsScorpion(SolitaireType type) {
    return IsAny(type, SolitaireType::SCORPION, SolitaireType::EASY_SCORPION);
}

constexpr bool IsSpiderOrScorpion(SolitaireType type) { return IsSpider(type) || IsScorpion(type); }

constexpr bool IsPyramid(SolitaireType type) {
    return IsAny(type, SolitaireType::CLASSIC_PYRAMID, SolitaireType::MEDIUM_PYRAMID,
                 SolitaireType::EASY_PYRAMID);
}

constexpr bool IsMemory(SolitaireType type) {
    return IsAny(type, SolitaireType::MEMORY, SolitaireType::EASY_MEMORY);
}

}  // namespace GameKinds
