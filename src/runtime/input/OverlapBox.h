// Boxes by which a dragged element notices what it lies over.
#pragma once

#include <functional>
#include <vector>

#include "runtime/layout/Geometry.h"
#include "runtime/scene/Component.h"

namespace runtime {

class OverlapBox : public Component {
  public:
    // Without a size of its own the box is the object's rectangle.
    OverlapBox() = default;
    explicit OverlapBox(Vector2 size) : size_(size) {}
    void SetSize(Vector2 size) { size_ = size; }
    Area WorldBox() const;

    // Called when this moving box begins or stops overlapping another one (a zone), even when a zone appears
    // on top of it or is switched off under it. Only boxes with handlers look for others; only boxes without
    // them are found.
    std::function<void(OverlapBox&)> began;
    std::function<void(OverlapBox&)> ended;

    // Compares with all zones now; the input does it after every step of a drag and once more before it ends.
    void Evaluate();

    // The distance between the nearest edges, in world units; when it is negative, how deep they overlap.
    static float Distance(const OverlapBox& a, const OverlapBox& b);

    void SwitchedOn() override;
    void SwitchedOff() override;
    std::unique_ptr<Component> Copy() const override;

  private:
    struct Overlap {
        Ref<OverlapBox> zone;
        int appearance;
    };
    bool IsZone() const { return !began && !ended; }

    Vector2 size_{-1, -1};
    // Counts how often the box was switched on: a zone that came back is new to a box that overlapped it.
    int appearance_ = 0;
    std::vector<Overlap> overlapped_;
};

}  // namespace runtime
