/*
 * Passes changes of looks on to the scene, so that it is drawn again, and works out the colours of
 * a gradient.
 */
#include "runtime/draw/Drawable.h"

#include "runtime/scene/Scene.h"

namespace runtime {

namespace {
void TouchSceneOf(const Component& component) {
    if (component.IsActive()) component.GetScene().Touch();
}
}  // namespace

void Drawable::Touch() { TouchSceneOf(*this); }

void Drawable::SetColor(Color color) {
    if (color == color_) return;
    color_ = color;
    Touch();
}

// Both go straight to the scene without asking IsActive, so the change counts whatever that says
// at this moment.
void Drawable::SwitchedOn() { GetScene().Touch(); }
void Drawable::SwitchedOff() { GetScene().Touch(); }

void Group::SetAlpha(float alpha) {
    if (alpha == alpha_) return;
    alpha_ = alpha;
    TouchSceneOf(*this);
}

void Tint::SetLinear(Color first, Color second, float angle) {
    first_ = first;
    second_ = second;
    angle_ = angle;
    TouchSceneOf(*this);
}

Color Tint::At(Vector2 fraction) const {
    const float radians = angle_ * 3.14159265f / 180;
    const Vector2 along{std::cos(radians), std::sin(radians)};
    // The gradient is scaled so that it reaches its two colours exactly in the outermost corners.
    const float reach = std::abs(along.x) + std::abs(along.y);
    // At 45 degrees the reach is about 1.41: the lower left corner gets 0, the middle 0.5, the
    // upper right corner 1.
    const float t = 0.5f + ((fraction.x - 0.5f) * along.x + (fraction.y - 0.5f) * along.y) / reach;
    return Lerp(first_, second_, Clamp01(t));
}

}  // namespace runtime
