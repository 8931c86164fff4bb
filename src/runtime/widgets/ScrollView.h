// A window onto larger content that a drag moves.
#pragma once

#include <functional>

#include "runtime/input/Pointer.h"
#include "runtime/scene/Component.h"

namespace runtime {

class ScrollView : public Component, public DragHandler {
  public:
    enum class Movement { CLAMPED, ELASTIC };

    // VIEWPORT shows the part of CONTENT that lies inside it.
    ScrollView(Object& content, Object& viewport, bool horizontal, bool vertical);

    Object& Content() const;
    Object& Viewport() const;
    bool IsHorizontal() const { return horizontal_; }
    bool IsVertical() const { return vertical_; }
    // The scroll position, from 0 to 1 on each axis; 1 is the top.
    void SetNormalizedPosition(Vector2 position);
    Vector2 NormalizedPosition() const;
    void SetMovement(Movement movement) { movement_ = movement; }
    std::function<void(Vector2)> moved;
    // When set and true for a starting drag, the drag goes to the handler above this view.
    std::function<bool(const Pointer&)> passesOn;

    void DragBegan(const Pointer& pointer) override;
    void Dragged(const Pointer& pointer) override;
    void DragEnded(const Pointer& pointer) override;
    void Scrolled(Vector2 amount);
    void EachFrame() override;
    void SwitchedOff() override;

  private:
    // The content in the viewport's space, and how far a shift would still leave a gap at its edges.
    Area ContentArea() const;
    Vector2 Gap(Vector2 shift) const;
    void Shift(Vector2 shift);
    Ref<Object> content_, viewport_;
    bool horizontal_, vertical_;
    Movement movement_ = Movement::ELASTIC;
    bool dragging_ = false;
    Vector2 velocity_;
    Vector2 grip_;     // where in the viewport the drag began
    Vector2 gripped_;  // where the content was then
    Vector2 last_;     // the content's position in the last frame
    Vector2 reported_{-1, -1};
};

}  // namespace runtime
