// Everything that is drawn, and what changes how a subtree is drawn.
#pragma once

#include "runtime/layout/Geometry.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Painter;

// Base of images and texts.
class Drawable : public Component {
  public:
    void SetColor(Color color);
    Color GetColor() const { return color_; }
    void SetAlpha(float alpha) { SetColor(color_.WithAlpha(alpha)); }
    // Whether it takes taps (and so hides what lies below it from them).
    void SetTakesTaps(bool takes) { takesTaps_ = takes; }
    virtual bool TakesTapAt(Vector2) const { return takesTaps_; }  // in screen pixels

    virtual void Draw(Painter& painter) = 0;

    void SwitchedOn() override;
    void SwitchedOff() override;

  protected:
    // Tells the scene that its looks changed, so that it is drawn again.
    void Touch();

  private:
    Color color_;
    bool takesTaps_ = true;
};

// Multiplies its alpha into everything on and below its object; can keep it all from taking taps.
class Group : public Component {
  public:
    void SetAlpha(float alpha);
    float Alpha() const { return alpha_; }
    void SetTakesTaps(bool takes) { takesTaps_ = takes; }
    bool TakesTaps() const { return takesTaps_; }
    std::unique_ptr<Component> Copy() const override { return std::make_unique<Group>(*this); }

  private:
    float alpha_ = 1;
    bool takesTaps_ = true;
};

// Cuts off whatever reaches beyond its rectangle, for drawing and for taps.
class Mask : public Component {
  public:
    std::unique_ptr<Component> Copy() const override { return std::make_unique<Mask>(*this); }
};

// Multiplies a gradient into the drawables of its own object: two colours along an angle.
class Tint : public Component {
  public:
    // FIRST and SECOND run along ANGLE (0: left to right, 90: bottom to top).
    void SetLinear(Color first, Color second, float angle);
    // The tint at a point of the rectangle, as fractions from its lower left corner.
    Color At(Vector2 fraction) const;
    std::unique_ptr<Component> Copy() const override { return std::make_unique<Tint>(*this); }

  private:
    Color first_, second_;
    float angle_ = 90;
};

}  // namespace runtime
