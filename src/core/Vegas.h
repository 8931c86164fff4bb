// The Vegas games earn no bonuses; their scores add up from game to game instead.
#pragma once

#include "core/SolitaireType.h"

constexpr bool IsVegas(SolitaireType type) {
    return type == SolitaireType::VEGAS_1_CARD || type == SolitaireType::VEGAS_3_CARDS;
}

// The Klondike that a Vegas player is offered in the modes that the Vegas games lack.
constexpr SolitaireType KlondikeInsteadOf(SolitaireType type) {
    return type == SolitaireType::VEGAS_1_CARD ? SolitaireType::KLONDIKE_1_CARD
                                               : SolitaireType::KLONDIKE_3_CARDS;
}
