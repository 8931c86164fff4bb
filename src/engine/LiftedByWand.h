// What the undo history must know about the cards that the magic wand moves.
#pragma once

class Card;

struct LiftedByWand {
    bool wasFacingFront = true;  // the first card
    std::vector<Card*> cards{};  // empty: the card with all that lie on it
    bool isPartOfSuit = false;   // goes back with the rest of the suit, in one movement sequence
};
