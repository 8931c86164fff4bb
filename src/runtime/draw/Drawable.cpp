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

void Drawable::SetIgnoresMasks(bool ignores) {
    ignoresMasks_ = ignores;
    Touch();
}

void Drawable::SwitchedOn() { GetScene().Touch(); }
void Drawable::SwitchedOff() { GetScene().Touch(); }

void Group::SetAlpha(float alpha) {
    if (alpha == alpha_) return;
    alpha_ = alpha;
    TouchSceneOf(*this);
}

void Group::SetIgnoresParents(bool ignores) {
    ignoresParents_ = ignores;
    TouchSceneOf(*this);
}

void Tint::SetLinear(Color first, Color second, float angle) {
    colors_[FIRST] = first;
    colors_[SECOND] = second;
    angle_ = angle;
    corners_ = false;
    TouchSceneOf(*this);
}

void Tint::SetCorners(Color upperLeft, Color upperRight, Color lowerLeft, Color lowerRight) {
    colors_[UPPER_LEFT] = upperLeft;
    colors_[UPPER_RIGHT] = upperRight;
    colors_[LOWER_LEFT] = lowerLeft;
    colors_[LOWER_RIGHT] = lowerRight;
    corners_ = true;
    TouchSceneOf(*this);
}

void Tint::SetColor(Place place, Color color) {
    colors_[place] = color;
    corners_ = place >= UPPER_LEFT;
    TouchSceneOf(*this);
}

Color Tint::At(Vector2 fraction) const {
    if (corners_) {
        return Lerp(Lerp(colors_[LOWER_LEFT], colors_[LOWER_RIGHT], fraction.x),
                    Lerp(colors_[UPPER_LEFT], colors_[UPPER_RIGHT], fraction.x), fraction.y);
    }
    const float radians = angle_ * 3.14159265f / 180;
    const Vector2 along{std::cos(radians), std::sin(radians)};
    // The gradient is scaled so that it reaches its two colours exactly in the outermost corners.
    const float reach = std::abs(along.x) + std::abs(along.y);
    const float t = 0.5f + ((fraction.x - 0.5f) * along.x + (fraction.y - 0.5f) * along.y) / reach;
    return Lerp(colors_[FIRST], colors_[SECOND], Clamp01(t));
}

}  // namespace runtime
