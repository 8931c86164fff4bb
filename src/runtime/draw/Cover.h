// Promises that what is drawn after it covers every pixel of its upright rectangle. While it isn't faded,
// nothing hidden below it is drawn, and nothing that moves there changes the picture.
#pragma once

#include "runtime/draw/Drawable.h"
#include "runtime/draw/Painter.h"
#include "runtime/scene/Object.h"

namespace runtime {

class Cover : public Drawable {
  public:
    void Draw(Painter& painter) override {
        if (painter.State().alpha < 1) return;
        // Half a pixel more, since the edge of the screen may be missed by a rounding error.
        const Area area = Common(Rect().WorldArea(), painter.State().clip);
        painter.Discard({area.x - 0.5f, area.y - 0.5f, area.width + 1, area.height + 1});
    }
};

}  // namespace runtime
