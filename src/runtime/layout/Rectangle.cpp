/*
 * Turns anchors, pivot, position, extra size, scale and angles into sizes and into transforms
 * between a rectangle and the screen. Sizes are computed anew at each call, climbing through
 * parents while the anchors span a range, whereas world transforms are cached until something
 * moves. The basic setters do nothing for an equal value. Otherwise they end in Moved, which drops
 * the cached transforms here and below, or in Resized, which also reports a layout change for this
 * object and the children that stretch with it.
 */
#include "runtime/layout/Rectangle.h"

#include <algorithm>
#include <numbers>

#include "runtime/scene/Scene.h"

namespace runtime {
namespace {

float Radians(float degrees) { return degrees * std::numbers::pi_v<float> / 180; }

float FullTurn(float degrees) {
    if (degrees >= 0 && degrees < 360) return degrees;
    // The remainder keeps its sign: -90 stays -90 and becomes 270. A tiny negative angle plus 360
    // can round to 360 itself, which the last line turns into 0.
    float angle = std::fmod(degrees, 360.0f);
    if (angle < 0) angle += 360;
    return angle >= 360 ? 0 : angle;
}

// Sine and cosine that are exact at right angles, so that a half turn mirrors without a blur.
Vector2 Direction(float degrees) {
    if (degrees == 0) return {1, 0};
    if (degrees == 90) return {0, 1};
    if (degrees == 180) return {-1, 0};
    if (degrees == 270) return {0, -1};
    return {std::cos(Radians(degrees)), std::sin(Radians(degrees))};
}

}  // namespace

// The product applies INNER first and this transform second, so a parent stands on the left of its
// child.
Transform Transform::operator*(const Transform& inner) const {
    return {xx * inner.xx + xy * inner.yx, xx * inner.xy + xy * inner.yy,   yx * inner.xx + yy * inner.yx,
            yx * inner.xy + yy * inner.yy, xx * inner.x + xy * inner.y + x, yx * inner.x + yy * inner.y + y};
}

Transform Transform::Inverse() const {
    const float size = xx * yy - xy * yx;
    // A transform with a scale of zero has no inverse; everything maps to the pivot.
    if (size == 0) return {0, 0, 0, 0, 0, 0};
    Transform inverse{yy / size, -xy / size, -yx / size, xx / size, 0, 0};
    // The shift is undone in the inverse's own scale. A scale of 2 with a shift of 10 gives 0.5
    // and -5, which takes 14 back to 2.
    inverse.x = -(inverse.xx * x + inverse.xy * y);
    inverse.y = -(inverse.yx * x + inverse.yy * y);
    return inverse;
}

void Rectangle::SetAnchors(Vector2 lowest, Vector2 highest) {
    if (anchorMin_ == lowest && anchorMax_ == highest) return;
    anchorMin_ = lowest;
    anchorMax_ = highest;
    Resized();
}

void Rectangle::SetPivot(Vector2 pivot) {
    if (pivot_ == pivot) return;
    pivot_ = pivot;
    Moved();
}

void Rectangle::SetPosition(Vector2 position) {
    if (position_ == position) return;
    position_ = position;
    Moved();
}

// The size less the extra size is the span of the anchors. With a span of 400, asking for 300
// stores an extra size of -100.
void Rectangle::SetSize(Vector2 size) { SetExtraSize(size - (Size() - extraSize_)); }
void Rectangle::SetWidth(float width) { SetSize({width, Size().y}); }
void Rectangle::SetHeight(float height) { SetSize({Size().x, height}); }

Vector2 Rectangle::Size() const {
    // Anchors in one point span nothing, so the parent needn't be asked. Without a parent the
    // anchors have no effect on the size.
    if (anchorMin_ == anchorMax_) return extraSize_;
    const Object* parent = object_.Parent();
    return parent ? parent->Rect().Size() * (anchorMax_ - anchorMin_) + extraSize_ : extraSize_;
}

void Rectangle::SetExtraSize(Vector2 size) {
    if (extraSize_ == size) return;
    extraSize_ = size;
    Resized();
}

void Rectangle::SetEdges(Edges inset) {
    // Insets of 10 left and 20 right give an extra width of -30; with the pivot in the middle the
    // position becomes 10 - 15 = -5. GetEdges reverses this.
    const Vector2 size{-inset.right - inset.left, -inset.top - inset.bottom};
    SetPosition({inset.left + size.x * pivot_.x, inset.bottom + size.y * pivot_.y});
    SetExtraSize(size);
}

Edges Rectangle::GetEdges() const {
    const Vector2 lowest = position_ - extraSize_ * pivot_;
    const Vector2 highest = lowest + extraSize_;
    return {lowest.x, -highest.x, -highest.y, lowest.y};
}

void Rectangle::Fill(Edges margins) {
    SetAnchors({0, 0}, {1, 1});
    SetEdges(margins);
}

Vector2 Rectangle::AnchorPoint() const {
    const Object* parent = object_.Parent();
    if (!parent) return {};
    const Area area = parent->Rect().Local();
    // The pivot also picks the point between the anchors: for anchors at 0 and 1 and a pivot of
    // 0.5 it is halfway across the parent.
    const Vector2 anchor = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
    return {area.x + area.width * anchor.x, area.y + area.height * anchor.y};
}

void Rectangle::SetLocalPosition(Vector3 position) {
    // Depth takes no part in the flat transforms, so setting it drops no cache.
    depth_ = position.z;
    SetPosition(position.Flat() - AnchorPoint());
}

Vector3 Rectangle::LocalPosition() const { return {AnchorPoint() + position_, depth_}; }

void Rectangle::SetScale(Vector3 scale) {
    if (scale_ == scale) return;
    scale_ = scale;
    Moved();
}

void Rectangle::SetAngles(Vector3 degrees) {
    const Vector3 angles{FullTurn(degrees.x), FullTurn(degrees.y), FullTurn(degrees.z)};
    if (angles_ == angles) return;
    angles_ = angles;
    Moved();
}

Area Rectangle::Local() const {
    const Vector2 size = Size();
    return {-size.x * pivot_.x, -size.y * pivot_.y, size.x, size.y};
}

void Rectangle::SetWorldPosition(Vector2 position) {
    const Object* parent = object_.Parent();
    SetPosition((parent ? parent->Rect().FromWorld(position) : position) - AnchorPoint());
}

Vector2 Rectangle::FromWorld(Vector2 world) const { return World().Inverse() * world; }

bool Rectangle::Covers(Vector2 world) const {
    const Transform inverse = World().Inverse();
    // The inverse of a collapsed rectangle is all zeros and would map every point onto the pivot.
    // The determinant test keeps it from covering the whole screen.
    return inverse.xx * inverse.yy != inverse.xy * inverse.yx && Local().Contains(inverse * world);
}

Area Rectangle::WorldArea() const {
    const Transform& world = World();
    const Area own = Local();
    // All four corners are needed, as any of them can be outermost once the rectangle is turned.
    Bounds bounds;
    for (const float x : {own.x, own.Right()}) {
        for (const float y : {own.y, own.Top()}) bounds.Add(world * Vector2{x, y});
    }
    return bounds.ToArea();
}

Transform Rectangle::Local2D() const {
    const Vector2 place = AnchorPoint() + position_;
    if (angles_ == Vector3{}) return {scale_.x, 0, 0, scale_.y, place.x, place.y};
    // The turns about z, then x, then y, as they are seen from the front.
    const Vector2 z = Direction(angles_.z), x = Direction(angles_.x), y = Direction(angles_.y);
    return {(y.x * z.x + y.y * x.y * z.y) * scale_.x,
            (y.y * x.y * z.x - y.x * z.y) * scale_.y,
            x.x * z.y * scale_.x,
            x.x * z.x * scale_.y,
            place.x,
            place.y};
}

const Transform& Rectangle::World() const {
    if (!known_) {
        const Object* parent = object_.Parent();
        // Asking the parent fills the caches of all ancestors first, so a known transform never
        // stands below an unknown one.
        world_ = parent ? parent->Rect().World() * Local2D() : Local2D();
        known_ = true;
    }
    return world_;
}

void Rectangle::CopyFrom(const Rectangle& other) {
    anchorMin_ = other.anchorMin_;
    anchorMax_ = other.anchorMax_;
    pivot_ = other.pivot_;
    position_ = other.position_;
    extraSize_ = other.extraSize_;
    scale_ = other.scale_;
    angles_ = other.angles_;
    depth_ = other.depth_;
    Resized();
}

void Rectangle::Forget() const {
    // Nothing below can be known either, so a run of setter calls walks the children only once
    // until the next read.
    if (!known_) return;
    known_ = false;
    for (const auto& child : object_.children_) child->rect_.Forget();
}

void Rectangle::Moved() {
    // Inactive objects must forget too, since their transforms can still be read; only the scene's
    // notice depends on being active.
    Forget();
    if (object_.IsActive()) object_.GetScene().Touch();
}

void Rectangle::Resized() {
    Moved();
    object_.LayoutChanged();
    SpreadSize();
}

// Children that stretch with this rectangle have a new size too, and so has what they hold.
void Rectangle::SpreadSize() const {
    for (const auto& child : object_.children_) {
        const Rectangle& rect = child->rect_;
        // A child with its anchors in one point keeps its size, and with it everything below, so
        // the branch ends here.
        if (rect.anchorMin_ == rect.anchorMax_) continue;
        child->LayoutChanged();
        rect.SpreadSize();
    }
}

}  // namespace runtime
