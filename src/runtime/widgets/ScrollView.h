// A window onto larger content that a drag moves.
#pragma once

#include <functional>
#include <optional>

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
    // What is at the upper edge of the view, whatever the sizes of view and content: a part of the content,
    // and the share of it that is out of view.
    struct Place {
        size_t part, parts;
        float share, shareOfContent;
        bool showsLandmark;
    };
    // The place where the player left the content, even when a larger view has no use for it.
    Place GetPlace() const;
    void Show(const Place& place);
    // A part of the content that, if it was in view, stays in view in another layout.
    void SetLandmark(Object& part) { landmark_ = part; }
    void SetMovement(Movement movement) { movement_ = movement; }
    std::function<void(Vector2)> moved;

    void DragBegan(const Pointer& pointer) override;
    void Dragged(const Pointer& pointer) override;
    void DragEnded(const Pointer& pointer) override;
    void Scrolled(Vector2 amount);
    // Stops content that glides. True if that could be seen.
    bool Hold();
    void EachFrame() override;
    void SwitchedOff() override;

  private:
    // The content, or a part of it, in the viewport's space.
    Area ContentArea() const { return AreaOf(*content_); }
    Area AreaOf(const Object& part) const;
    std::vector<const Object*> Parts() const;
    bool ShowsLandmark() const;
    void WatchSize();
    void Glide();
    // The gap that a shift would still leave at the content's edges.
    Vector2 Gap(Vector2 shift) const;
    void Shift(Vector2 shift);
    Ref<Object> content_, viewport_, landmark_;
    bool horizontal_, vertical_;
    Movement movement_ = Movement::ELASTIC;
    std::optional<int> finger_;  // the pointer that drags
    Vector2 velocity_;
    Vector2 grip_;     // where in the viewport the drag began
    Vector2 gripped_;  // where the content was then
    Vector2 placed_;   // where the drag has left it
    Vector2 last_;     // the content's position in the last frame
    Vector2 reported_{-1, -1};
    Vector2 size_;               // the view's, in the last frame
    std::optional<Place> kept_;  // from before the view changed its size, until the content is moved
};

}  // namespace runtime
