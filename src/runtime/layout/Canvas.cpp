#include "runtime/layout/Canvas.h"

#include <cmath>

#include "runtime/scene/Scene.h"

namespace runtime {

void Canvas::Woken() {
    GetScene().canvases_.push_back(this);
    GetObject().LayoutChanged();
}

void Canvas::SetReference(Vector2 size, float match) {
    if (reference_ == size && match_ == match) return;
    reference_ = size;
    match_ = match;
    if (scale_ > 0) Fit(GetScene().Root().Rect().Size());
}

void Canvas::Fit(Vector2 screen) {
    if (screen.x <= 0 || screen.y <= 0 || reference_.x <= 0 || reference_.y <= 0) return;
    const float width = screen.x / reference_.x, height = screen.y / reference_.y;
    // The scales of width and height are mixed geometrically, so that half way favours neither.
    scale_ = match_ <= 0 ? width : match_ >= 1 ? height : width * std::pow(height / width, match_);
    Rectangle& rect = Rect();
    rect.SetAnchor({0.5f, 0.5f});
    rect.SetPivot({0.5f, 0.5f});
    rect.SetPosition({0, 0});
    rect.SetScale(scale_);
    rect.SetSize(screen / scale_);
}

}  // namespace runtime
