#include "core/Singletons.h"

Singletons& Registry() {
    Singletons* registry = Singletons::Instance();
    if (!registry) throw MissingObject("Singletons");
    return *registry;
}
