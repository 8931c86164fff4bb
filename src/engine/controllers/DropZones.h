// What the families share when they list the places where a card may go, and choose among them.
#pragma once

#include "engine/controllers/BaseGameController.h"

namespace DropZones {

using Containers = BaseGameController::Containers;

template <class Kind>
void Append(Containers& zones, const std::vector<Kind*>& more) {
    zones.insert(zones.end(), more.begin(), more.end());
}

// The zones that pass a test, in their order.
template <class Test>
Containers Where(const Containers& zones, Test test) {
    Containers found;
    std::copy_if(zones.begin(), zones.end(), std::back_inserter(found), test);
    return found;
}

inline Containers Empty(const Containers& zones) {
    return Where(zones, [](const BaseSolitaireObject* zone) { return zone->IsEmpty(); });
}

inline Containers NotEmpty(const Containers& zones) {
    return Where(zones, [](const BaseSolitaireObject* zone) { return zone->NotEmpty(); });
}

// The first zone of that kind; null when there is none.
inline BaseSolitaireObject* First(const Containers& zones, ContainerType type) {
    const auto found = std::find_if(zones.begin(), zones.end(), [type](const BaseSolitaireObject* zone) {
        return zone->ContainerType == type;
    });
    return found == zones.end() ? nullptr : *found;
}

}  // namespace DropZones
