// Bits of paper that shoot up from both lower corners of a screen and flutter down.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Object.h"

namespace Confetti {

// Throws confetti over all of AREA. The bits are its children while they fall.
Routine Throw(Ref<Object> area);

}  // namespace Confetti
