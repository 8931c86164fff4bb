#include "runtime/scene/Roles.h"

#include "runtime/draw/Drawable.h"
#include "runtime/layout/Canvas.h"
#include "runtime/layout/Layout.h"

namespace runtime {
namespace {

template <class T>
uint16_t If(const Component& component, int role) {
    return dynamic_cast<const T*>(&component) ? static_cast<uint16_t>(role) : uint16_t{0};
}

}  // namespace

uint16_t RolesOf(const Component& component) {
    static std::unordered_map<const std::type_info*, uint16_t> known;
    const auto [entry, isNew] = known.try_emplace(&typeid(component));
    if (isNew) {
        entry->second =
            If<Drawable>(component, Role::DRAWABLE) | If<Group>(component, Role::GROUP) |
            If<Mask>(component, Role::MASK) | If<Tint>(component, Role::TINT) |
            If<LayoutGroup>(component, Role::ARRANGES) | If<SizeFitter>(component, Role::ARRANGES) |
            If<AspectKeeper>(component, Role::ARRANGES) | If<LayoutElement>(component, Role::MEASURED) |
            If<Measured>(component, Role::MEASURED) | If<Canvas>(component, Role::CANVAS);
    }
    return entry->second;
}

}  // namespace runtime
