// The board of a saved game: container by container, each from the bottom to the top.
#pragma once

#include "runtime/Standard.h"

enum class ContainerType : int;
enum class Rank : int;
enum class Suit : int;

struct SavedCard {
    int id = 0;
    ContainerType container{};
    int containerId = 0;
    int position = 0;  // always written as 0, never read
    Suit suit{};
    Rank rank{};
    bool isFacingFront = false;

    template <class V>
    void Fields(V&& visit) {
        visit("id", id);
        visit("container", container);
        visit("containerId", containerId);
        visit("position", position);
        visit("suit", suit);
        visit("rank", rank);
        visit("isFacingFront", isFacingFront);
    }
};

struct SavedCards {
    std::vector<SavedCard> savedCards;

    template <class V>
    void Fields(V&& visit) {
        visit("savedCards", savedCards);
    }
};
