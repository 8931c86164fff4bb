#include "runtime/program/Picture.h"

#include "runtime/draw/Drawable.h"
#include "runtime/scene/Guarded.h"
#include "runtime/scene/Object.h"
#include "runtime/scene/Roles.h"

namespace runtime {

void Picture::Draw(const Object& root) {
    const Vector2 size = painter_.Target().Size();
    Visit(root, 1, {0, 0, size.x, size.y});
}

void Picture::Visit(const Object& object, float alpha, const Area& clip) {
    Area inside = clip;
    constexpr uint16_t LIMITS = Role::GROUP | Role::MASK;
    if (object.roles_ & LIMITS) {
        for (const auto& component : object.components_) {
            if (!(component->Roles() & LIMITS) || !component->IsOn() || component->IsGone()) continue;
            if (component->Roles() & Role::MASK) {
                inside = Common(inside, object.rect_.WorldArea());
            } else {
                const auto& group = static_cast<const Group&>(*component);
                alpha *= group.Alpha();
            }
        }
    }
    if (object.roles_ & Role::DRAWABLE && alpha > 0) {
        for (const auto& component : object.components_) {
            if (!(component->Roles() & Role::DRAWABLE) || !component->IsOn() || component->IsGone()) continue;
            auto& drawable = static_cast<Drawable&>(*component);
            painter_.SetState({object.rect_.World(), alpha, inside});
            Guarded(drawable, "Draw", [&] { drawable.Draw(painter_); });
        }
    }
    for (const auto& child : object.children_) {
        if (child->active_ && !child->removed_) Visit(*child, alpha, inside);
    }
}

}  // namespace runtime
