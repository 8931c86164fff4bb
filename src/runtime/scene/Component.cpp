#include "runtime/scene/Component.h"

#include "runtime/scene/Scene.h"
#include "runtime/scene/Scheduler.h"

namespace runtime {

Rectangle& Component::Rect() const { return object_->Rect(); }
Scene& Component::GetScene() const { return object_->GetScene(); }

void Component::SetOn(bool on) {
    if (on_ == on) return;
    on_ = on;
    if (!object_) return;
    object_->LayoutChanged();
    GetScene().Refresh({this});
}

bool Component::IsActive() const { return on_ && object_ && object_->IsActive(); }

void Component::LayoutChanged() {
    if (object_) object_->LayoutChanged();
}

Running Component::Start(Routine routine) {
    if (!IsActive() || !woken_) return {};
    return Running(GetScene().Routines().Start(*this, std::move(routine)));
}

void Component::StopAll() {
    if (routines_ > 0) GetScene().Routines().StopAll(*this);
}

void Component::EachFrame() { wantsFrames_ = false; }

}  // namespace runtime
