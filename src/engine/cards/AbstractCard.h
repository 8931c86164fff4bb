// What every card has: on the board and in the searches' copies of it.
#pragma once

#include "engine/cards/Rank.h"

struct SavedCard;
enum class Suit : int;

class AbstractCard {
  public:
    AbstractCard(int id, ::Suit suit, ::Rank rank) : Id(id), Suit(suit), Rank(rank) {}
    explicit AbstractCard(const SavedCard& savedCard);
    virtual ~AbstractCard() = default;

    // Like 5~2♠13 (id, position, suit, rank from 1); between slashes while face down.
    virtual std::string ToString() const;
    // Turns the card; the picture follows at once or waits for an animation.
    virtual void Flip(bool isFacingFront, bool shouldChangeImageWithoutAnimation) = 0;

    int Id;            // place in the order of creation; never changes during a game
    int Position = 0;  // index in the container, 0 at the bottom
    ::Suit Suit;
    ::Rank Rank;
    bool IsFacingFront = false;
};
