// The parts of the scene that are always there: the table, the board's area, the places of windows, the
// loading screen, and the components that conduct them.
#pragma once

#include "runtime/Use.h"

class ScreenObjects {
  public:
    static void Build(Object& root);
};
