#include "ui/kit/Places.h"

namespace kit {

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

static LayoutGroup& AddGroup(Object& object, LayoutGroup::Kind kind, float spacing, Edges margins,
                             Align align) {
    LayoutGroup& group = object.Add<LayoutGroup>(kind, spacing, margins, align);
    group.controlsWidth = group.controlsHeight = true;
    return group;
}

Object& Column(Object& parent, const std::string& name, float spacing, Edges margins, Align align) {
    Object& object = Filling(parent, name);
    AddGroup(object, LayoutGroup::Kind::VERTICAL, spacing, margins, align).expandsWidth = true;
    return object;
}

Object& Row(Object& parent, const std::string& name, float spacing, Edges margins, Align align) {
    Object& object = Filling(parent, name);
    AddGroup(object, LayoutGroup::Kind::HORIZONTAL, spacing, margins, align);
    return object;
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
