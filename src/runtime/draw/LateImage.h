// An image for art that takes long to draw. Its sprite is drawn beside the main thread once it comes into
// view; until then it shows the sprite in a size that is at hand, or nothing: put a plain surface below it.
#pragma once

#include "runtime/draw/Image.h"

namespace runtime {

// It always fills its rectangle: slices, fills, tints and SetKeepsAspect have no effect.
class LateImage : public Image {
  public:
    using Image::Image;

    void Draw(Painter& painter) override;
    std::unique_ptr<Component> Copy() const override;

  private:
    struct Order;
    void Place(int width, int height);

    std::shared_ptr<Order> order_;  // dropping it cancels work that has not begun
    SpritePtr failed_;
    SteadySize steadySize_;
};

}  // namespace runtime
