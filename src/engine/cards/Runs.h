#pragma once

#include "engine/cards/AbstractCard.h"

// Does the upper card continue a run of one suit on the lower one?
inline bool LiesInOrder(const AbstractCard* lower, const AbstractCard* upper) {
    return lower->Suit == upper->Suit && RankDifference(lower->Rank, upper->Rank) == 1;
}
