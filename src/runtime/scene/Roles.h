// What a component is to the scene, found out once for each type, so that no frame needs to ask again.
#pragma once

#include <cstdint>

namespace runtime {

class Component;

namespace Role {
enum : uint16_t {
    DRAWABLE = 1,
    GROUP = 2,
    MASK = 4,
    TINT = 8,
    ARRANGES = 16,  // places or sizes its object or the children
    MEASURED = 32,  // has wishes for its size
    CANVAS = 64,
};
}

uint16_t RolesOf(const Component& component);

}  // namespace runtime
