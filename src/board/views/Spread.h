// How the cards of a container lie after a move. The cards themselves change at once, while the picture
// follows move by move; so every move records how its containers are to look.
#pragma once

class Card;

struct Spread {
    std::vector<const Card*> cards;  // bottom first
    // Only for a pile, where cards lie closer together the less can be done with them.
    std::vector<bool> areFacingFront, areDraggable;
};

using SpreadPtr = std::shared_ptr<const Spread>;
