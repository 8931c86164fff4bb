// Families of games that sound and fly alike.
#pragma once

#include "core/SolitaireType.h"

constexpr bool IsSpiderType(SolitaireType type) {
    using enum SolitaireType;
    // Membership is by listing: a type that is missing here counts as no Spider, whatever its name
    // or rules say.
    return type == SPIDER_SUIT1 || type == SPIDER_SUIT2 || type == SPIDER_SUIT4 || type == EASY_SPIDERETTE ||
           type == SIMPLE_SIMON || type == SCORPION || type == EASY_SCORPION;
}

constexpr bool IsKlondikeOneCard(SolitaireType type) {
    return type == SolitaireType::KLONDIKE_1_CARD || type == SolitaireType::DOUBLE_KLONDIKE_1_CARD;
}

// Compares types only; the IsPyramidShapedLayout flag of the rules plays no part.
constexpr bool IsPyramidType(SolitaireType type) {
    using enum SolitaireType;
    return type == CLASSIC_PYRAMID || type == MEDIUM_PYRAMID || type == EASY_PYRAMID;
}
