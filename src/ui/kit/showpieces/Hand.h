// The hand that shows a newcomer where to tap or what to drag.
#pragma once

#include "runtime/Use.h"

namespace kit {

// The hand's position is that of its fingertip; at first that is the middle of its parent.
Image& AddHand(Object& parent, float size);

}  // namespace kit
