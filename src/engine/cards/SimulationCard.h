// A card of the boards that searches build and throw away.
#pragma once

#include "engine/cards/AbstractCard.h"

class SimulationCard : public AbstractCard {
  public:
    using AbstractCard::AbstractCard;

    void Flip(bool isFacingFront, bool) override { IsFacingFront = isFacingFront; }
};
