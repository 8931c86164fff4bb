// Where an object is: a rectangle attached to its parent's by anchors, scaled and turned about its pivot.
//
// Units are the parent's; y points up. World points are pixels of the screen, from its lower left corner.
// Every value read reflects at once what was just set.
#pragma once

#include "runtime/layout/Geometry.h"

namespace runtime {

class Object;

// Scale, turn and shift of the plane.
struct Transform {
    float xx = 1, xy = 0, yx = 0, yy = 1, x = 0, y = 0;

    Vector2 operator*(Vector2 p) const { return {xx * p.x + xy * p.y + x, yx * p.x + yy * p.y + y}; }
    Transform operator*(const Transform& inner) const;
    Transform Inverse() const;
    bool operator==(const Transform&) const = default;
};

class Rectangle {
  public:
    explicit Rectangle(Object& object) : object_(object) {}

    // Anchors, as fractions of the parent. Moving them keeps position and extra size.
    void SetAnchors(Vector2 lowest, Vector2 highest);
    void SetAnchor(Vector2 point) { SetAnchors(point, point); }
    Vector2 AnchorMin() const { return anchorMin_; }
    Vector2 AnchorMax() const { return anchorMax_; }
    // The pivot, as a fraction of the rectangle itself. Moving it keeps the anchored position.
    void SetPivot(Vector2 pivot);
    Vector2 Pivot() const { return pivot_; }

    // The anchored position: that of the pivot, from the anchors' own point.
    void SetPosition(Vector2 position);
    void SetX(float x) { SetPosition({x, position_.y}); }
    void SetY(float y) { SetPosition({position_.x, y}); }
    Vector2 Position() const { return position_; }

    // Size with the present anchors. The extra size is how much larger the rectangle is than the span of its
    // anchors.
    void SetSize(Vector2 size);
    void SetWidth(float width);
    void SetHeight(float height);
    Vector2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetExtraSize(Vector2 size);
    Vector2 ExtraSize() const { return extraSize_; }

    // Distances from the anchors to the edges, positive inward.
    void SetEdges(Edges inset);
    Edges GetEdges() const;
    // Fills the parent but for these margins.
    void Fill(Edges margins = {});

    // The position of its pivot relative to the parent's pivot, whatever the anchors.
    void SetLocalPosition(Vector3 position);
    Vector3 LocalPosition() const;

    void SetScale(Vector3 scale);
    void SetScale(float scale) { SetScale({scale, scale, scale}); }
    Vector3 Scale() const { return scale_; }

    // Degrees about the three axes, read back as 0 to 360. z turns counter-clockwise on the screen; x and y
    // squeeze by their cosine and mirror beyond 90 degrees.
    void SetAngles(Vector3 degrees);
    void SetAngle(float degrees) { SetAngles({angles_.x, angles_.y, degrees}); }
    Vector3 Angles() const { return angles_; }

    // The rectangle in its own space, with the pivot at the origin.
    Area Local() const;

    // World points are screen points.
    void SetWorldPosition(Vector2 position);
    Vector2 WorldPosition() const { return ToWorld({0, 0}); }
    Vector2 ToWorld(Vector2 local) const { return World() * local; }
    Vector2 FromWorld(Vector2 world) const;
    // Whether a point of the screen lies inside.
    bool Covers(Vector2 world) const;
    // The upright box round it on the screen.
    Area WorldArea() const;
    // From its own space to the world.
    const Transform& World() const;

  private:
    friend class Object;
    void CopyFrom(const Rectangle& other);
    void Moved();
    void Resized();
    void SpreadSize() const;
    void Forget() const;
    Vector2 AnchorPoint() const;
    Transform Local2D() const;

    Object& object_;
    Vector2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    Vector2 position_, extraSize_{100, 100};
    Vector3 scale_{1, 1, 1}, angles_;
    float depth_ = 0;
    // Whether world_ is up to date. When it isn't, neither is that of any rectangle below this one.
    mutable bool known_ = false;
    mutable Transform world_;
};

}  // namespace runtime
