// An image for art that takes a long time to draw. Its sprite is drawn in the background once it comes into
// view; until then it shows the sprite in a size that is at hand, or nothing: put a plain surface below it.
#pragma once

#include "runtime/draw/Image.h"

namespace runtime {

// It always fills its rectangle: slices, fills, tints and SetKeepsAspect have no effect.
class LateImage : public Image {
  public:
    using Image::Image;

    void Draw(Painter& painter) override;
    std::unique_ptr<Component> Copy() const override { return std::make_unique<LateImage>(*this); }

  private:
    SteadySize steadySize_;
    std::pair<int, int> ordered_;  // pixels
};

}  // namespace runtime
