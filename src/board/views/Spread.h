// How the cards of a container lie after a move. The cards themselves change at once, while the picture
// follows move by move; so every move brings along how its containers are to look.
#pragma once

class Card;

struct Spread {
    std::vector<const Card*> cards;  // bottom first
    // Only of a pile, where cards lie the closer the less can be done with them.
    std::vector<bool> areFacingFront, areDraggable;
};

using SpreadPtr = std::shared_ptr<const Spread>;
