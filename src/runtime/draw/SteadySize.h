// Tells whether something keeps its size on the screen from one frame to the next.
#pragma once

#include <cmath>

namespace runtime {

// An element that is growing or shrinking makes do with a picture at hand; at rest it gets its exact size.
class SteadySize {
  public:
    // SCALE is the pixels per unit in this frame. The first frame counts as steady.
    bool IsChanging(float scale) {
        const bool changing = last_ != 0 && std::abs(scale - last_) > 0.0005f * last_;
        last_ = scale;
        return changing;
    }

  private:
    float last_ = 0;
};

}  // namespace runtime
