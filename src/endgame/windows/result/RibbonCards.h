// Four pictures that gather in a fan, in one of six ways: the aces behind the ribbon of a win, and the things
// that a lost level shows.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

enum class RibbonCardsAnimationsType : int {
    JUMP_FROM_SIDES = 1,
    DROP_FROM_TOP = 2,
    SCALE_IN = 3,
    SPREAD = 4,
    FLY_FROM_SIDE_AND_ROTATE = 5,
    SCALE_IN_AND_SPREAD = 6,
};

class RibbonCards : public Component {
  public:
    static constexpr int NUMBER_OF_ANIMATIONS = 6;
    static constexpr int CARDS = 4;

    // The fan is centred in PLACE; none of it shows yet.
    static RibbonCards& BuildAces(Object& place);
    // The same with other pictures, which are children of PLACE.
    static RibbonCards& Build(Object& place, std::vector<Ref<Object>> cards);

    // The routine ends when the last card has arrived.
    Routine Play(RibbonCardsAnimationsType type);
    void ShowAtRest();

  private:
    Routine Enter(RibbonCardsAnimationsType type, int card);

    std::vector<Ref<Object>> _cards;
};
