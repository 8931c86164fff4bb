// The board of a journey level as its text describes it.
#pragma once

#include "engine/cards/Rank.h"

enum class Suit : int;

struct JourneyDeal {
    struct DealtCard {
        int id;
        bool isFacingFront;
    };
    using Cards = std::vector<DealtCard>;  // bottom first

    // DECK holds the cards in the order of their ids. Nothing for a text that doesn't describe a board.
    static std::optional<JourneyDeal> Read(std::string_view text,
                                           const std::vector<std::pair<Suit, Rank>>& deck, size_t pilesAmount,
                                           size_t foundationsAmount);

    Cards stock;
    Cards waste;
    std::vector<Cards> piles;
    std::vector<Cards> foundations;
};
