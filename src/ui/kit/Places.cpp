#include "ui/kit/Places.h"

#include "ui/kit/Paint.h"

namespace kit {
namespace {

LayoutGroup& AddGroup(Object& object, LayoutGroup::Kind kind, float spacing, Edges margins, Align align) {
    LayoutGroup& group = object.Add<LayoutGroup>(kind, spacing, margins, align);
    group.controlsWidth = group.controlsHeight = true;
    return group;
}

// The same alignment with left and right exchanged.
Align Mirrored(Align align) {
    const int index = static_cast<int>(align);
    return static_cast<Align>(index - index % 3 + 2 - index % 3);
}

LayoutGroup& FilledAlongReading(LayoutGroup& group) {
    if (ReadsFromLeft()) return group;
    group.reversed = true;
    std::swap(group.margins.left, group.margins.right);
    group.align = Mirrored(group.align);
    return group;
}

}  // namespace

Object& Pinned(Object& parent, const std::string& name, Vector2 anchor, Vector2 position, Vector2 size) {
    Object& object = parent.CreateChild(name);
    object.Rect().SetAnchor(anchor);
    object.Rect().SetSize(size);
    object.Rect().SetPosition(position);
    return object;
}

Object& Filling(Object& parent, const std::string& name, Edges margins) {
    Object& object = parent.CreateChild(name);
    object.Rect().Fill(margins);
    return object;
}

Object& Column(Object& parent, const std::string& name, float spacing, Edges margins, Align align) {
    Object& object = Filling(parent, name);
    AddGroup(object, LayoutGroup::Kind::VERTICAL, spacing, margins, align).expandsWidth = true;
    return object;
}

Object& Row(Object& parent, const std::string& name, float spacing, Edges margins, Align align) {
    Object& object = Filling(parent, name);
    FilledAlongReading(AddGroup(object, LayoutGroup::Kind::HORIZONTAL, spacing, margins, align));
    return object;
}

LayoutGroup& AddGrid(Object& object, Vector2 cell, int columns, float spacing, Edges margins, Align align) {
    LayoutGroup& grid = object.Add<LayoutGroup>(LayoutGroup::Kind::GRID, spacing, margins, align);
    grid.cell = cell;
    grid.columns = columns;
    return FilledAlongReading(grid);
}

Object& Wants(Object& object, Vector2 size, Vector2 share) {
    LayoutElement* element = object.Get<LayoutElement>();
    if (!element) element = &object.Add<LayoutElement>();
    element->preferred = element->minimum = size;
    element->flexible = share;
    object.LayoutChanged();
    return object;
}

Object& Outside(Object& object) {
    LayoutElement* element = object.Get<LayoutElement>();
    if (!element) element = &object.Add<LayoutElement>();
    element->ignored = true;
    return object;
}

Object& Fitted(Object& object, bool width, bool height) {
    object.Add<SizeFitter>(width, height);
    return object;
}

Object& Gap(Object& parent, float length) { return Wants(parent.CreateChild("Gap"), {length, length}); }

}  // namespace kit
