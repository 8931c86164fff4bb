// Components that place and size children. Switched off, they leave everything where it is.
#pragma once

#include <vector>

#include "runtime/layout/Geometry.h"
#include "runtime/scene/Component.h"

namespace runtime {

enum class Align {
    UPPER_LEFT,
    UPPER_CENTER,
    UPPER_RIGHT,
    MIDDLE_LEFT,
    MIDDLE_CENTER,
    MIDDLE_RIGHT,
    LOWER_LEFT,
    LOWER_CENTER,
    LOWER_RIGHT
};

// The size that an object would like to have; -1 leaves it to others. After setting the values of an element,
// a fitter or a keeper while it is shown, call its object's LayoutChanged().
class LayoutElement : public Component {
  public:
    LayoutElement() = default;
    explicit LayoutElement(Vector2 preferred) : preferred(preferred) {}
    Vector2 minimum{-1, -1};
    Vector2 preferred{-1, -1};
    // Share of the room left over.
    Vector2 flexible{0, 0};
    bool ignored = false;
    std::unique_ptr<Component> Copy() const override { return std::make_unique<LayoutElement>(*this); }
};

// Anything that can say how large its content is: texts and groups.
class Measured {
  public:
    virtual ~Measured() = default;
    // Axis 0 asks for a width, axis 1 for a height.
    virtual float MinimumLength(int /*axis*/) const { return 0; }
    // WIDTH is the width it will get, or negative while that is undecided.
    virtual float PreferredLength(int axis, float width) const = 0;
};

// A row, a column or a grid of the active children.
class LayoutGroup : public Component, public Measured {
  public:
    enum class Kind { HORIZONTAL, VERTICAL, GRID };
    explicit LayoutGroup(Kind kind, float spacing = 0, Edges margins = {}, Align align = Align::UPPER_LEFT)
        : kind(kind), spacing{spacing, spacing}, margins(margins), align(align) {}

    // Call Changed() after setting any of these.
    Kind kind;
    Vector2 spacing;  // may be negative
    Edges margins;
    Align align;
    bool reversed = false;        // last child first, for right-to-left languages
    bool controlsWidth = false;   // gives children their preferred size
    bool controlsHeight = false;  //
    bool expandsWidth = false;    // shares out the room left over
    bool expandsHeight = false;   //
    Vector2 cell{100, 100};       // grid only
    int columns = 0;              // grid only; 0: as many as fit

    void Changed();
    float MinimumLength(int axis) const override { return WantedLength(axis, -1, true); }
    float PreferredLength(int axis, float width) const override { return WantedLength(axis, width, false); }
    std::unique_ptr<Component> Copy() const override { return std::make_unique<LayoutGroup>(*this); }

  private:
    friend class LayoutPass;
    void Arrange(int axis);
    void ArrangeLine(int axis, const std::vector<Object*>& children);
    void ArrangeAcross(int axis, const std::vector<Object*>& children);
    void ArrangeGrid(int axis, const std::vector<Object*>& children);
    std::vector<Object*> Arranged() const;
    int ColumnsFor(float width, int children) const;
    float WantedLength(int axis, float width, bool least) const;
};

// Gives its object the preferred size of what it holds, along the chosen axes.
class SizeFitter : public Component {
  public:
    SizeFitter(bool width, bool height) : width(width), height(height) {}
    bool width, height;
    std::unique_ptr<Component> Copy() const override { return std::make_unique<SizeFitter>(*this); }
};

// Keeps the ratio of its object's width to its height.
class AspectKeeper : public Component {
  public:
    enum class Mode { WIDTH_DECIDES, HEIGHT_DECIDES, FIT_IN_PARENT, COVER_PARENT };
    AspectKeeper(Mode mode, float ratio) : mode(mode), ratio(ratio) {}
    Mode mode;
    float ratio;
    std::unique_ptr<Component> Copy() const override { return std::make_unique<AspectKeeper>(*this); }
};

}  // namespace runtime
