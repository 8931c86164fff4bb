// Draws the tree: in order, each drawable with its place, the alpha of the groups and the clip of the masks
// above.
#pragma once

#include "runtime/draw/Painter.h"

namespace runtime {

class Object;

class Picture {
  public:
    explicit Picture(Painter& painter) : painter_(painter) {}
    void Draw(const Object& root);

  private:
    void Visit(const Object& object, float alpha, const Area& clip);

    Painter& painter_;
};

}  // namespace runtime
