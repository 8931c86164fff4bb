// Lays out what changed below an object: first all widths, from the top downward, then all heights, since the
// height of a text depends on its width.
#pragma once

#include "runtime/layout/Geometry.h"

namespace runtime {

class Object;

class LayoutPass {
  public:
    static void Run(Object& subtree);

    // Lengths of an object along an axis (0 width, 1 height) as its group sees them: what it would like to
    // have, the least it can do with, its share of what is left over.
    static float Wanted(const Object& object, int axis);
    static float Least(const Object& object, int axis);
    static float Share(const Object& object, int axis);
    // The length that the object will have when no group above decides it.
    static float Own(const Object& object, int axis);

  private:
    void Visit(Object& object, int axis);
    void KeepAspect(Object& object, class AspectKeeper& keeper, int axis);
    static void Settled(Object& object);
    bool again_ = false;
};

}  // namespace runtime
