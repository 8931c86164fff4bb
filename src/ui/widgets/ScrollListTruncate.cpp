#include "ui/widgets/ScrollListTruncate.h"

#include "runtime/scene/Scene.h"
#include "runtime/widgets/ScrollView.h"

void ScrollListTruncate::Started() {
    LetProgramRest();
    _transform = GetObject();
    _parent = GetObject().Parent();
    const ScrollView* list = GetObject().GetAbove<ScrollView>();
    parentForHeight = list ? &list->Viewport() : _parent->Parent();
}

void ScrollListTruncate::EachFrame() {
    GetScene().AfterLayout([self = Ref<ScrollListTruncate>(this)] {
        if (self && self->_parent && self->parentForHeight) self->Check();
    });
}

void ScrollListTruncate::Check() {
    const float y = _parent->Rect().Position().y + _transform->Rect().Position().y;
    const float height = static_cast<float>(selfHeight);
    // The viewport's lower edge, from its upper one. The layout gives it its height.
    const float lowerEdge = -parentForHeight->Rect().Scale().y * parentForHeight->Rect().Height();
    const bool shouldBeActive = y <= height && y + height >= lowerEdge;
    if (shouldBeActive == std::exchange(_prevShouldBeActive, shouldBeActive)) return;
    for (const Ref<Object>& object : objects) {
        if (object) object->SetActive(shouldBeActive);
    }
}
