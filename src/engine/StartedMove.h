// What the game needs to know about a card's flight that has begun, to see whether anything follows from it.
#pragma once

class BaseSolitaireObject;

struct StartedMove {
    BaseSolitaireObject* Origin = nullptr;  // null: from the deck
    BaseSolitaireObject* Destination = nullptr;
    bool IsFollowUp = false;
    bool IsUndo = false;
    bool IsHint = false;
};
