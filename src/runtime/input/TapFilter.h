// Lets some taps through to what lies below. A drawable that does so derives from this as well.
#pragma once

#include "runtime/layout/Geometry.h"

namespace runtime {

class TapFilter {
  public:
    virtual ~TapFilter() = default;
    virtual bool LetsThrough(Vector2 screen) const = 0;
};

}  // namespace runtime
