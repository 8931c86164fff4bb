// The colours that the windows of the story albums share: the leather of an album's cover.
#pragma once

#include "runtime/layout/Geometry.h"

namespace story_look {

constexpr runtime::Color LEATHER_TOP = runtime::Color::Hex(0xB9572F);
constexpr runtime::Color LEATHER_MIDDLE = runtime::Color::Hex(0x8E3A28);
constexpr runtime::Color LEATHER_BOTTOM = runtime::Color::Hex(0x58211F);

}  // namespace story_look
