// The frame of a popup that celebrates: dark, so that gold and light stand out on it.
#pragma once

#include "runtime/Use.h"

namespace kit {

// Paints PANEL. Returns the layer for rays and glows, which cuts off what reaches beyond the panel.
Object& AddPrizePanel(Object& panel);

}  // namespace kit
