// The hand that shows a newcomer where to tap or what to drag.
#pragma once

#include "runtime/Use.h"

namespace kit {

// Its position is that of the finger's tip; at first the middle of its parent.
Image& AddHand(Object& parent, float size);

}  // namespace kit
