#include "board/layouts/LayoutFactory.h"

#include "core/EnumName.h"

LayoutFactory GetLayoutFactory(SolitaireType type) {
    if (!IsEnumMember(type)) return nullptr;
    return [] { return std::make_unique<BaseLayoutManager>(); };
}
