// Promises that the children of its object leave no pixel of its rectangle uncovered. While that fills the
// screen and isn't faded, nothing below it is drawn.
#pragma once

#include "runtime/draw/Drawable.h"
#include "runtime/draw/Painter.h"
#include "runtime/scene/Object.h"

namespace runtime {

class Cover : public Drawable {
  public:
    void Draw(Painter& painter) override {
        const Area area = Rect().WorldArea();
        const Vector2 screen = painter.Target().Size();
        if (painter.State().alpha >= 1 && area.Contains({0.5f, 0.5f}) &&
            area.Contains(screen - Vector2{0.5f, 0.5f}))
            painter.Discard();
    }
};

}  // namespace runtime
