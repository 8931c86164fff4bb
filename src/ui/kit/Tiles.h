// The colours by which the game tells its subjects apart, and the things that wear them.
#pragma once

#include "ui/kit/Buttons.h"

namespace kit {

// From the top of a surface to its foot. White text is readable on all of them.
struct Hue {
    Color top, bottom;
};

// clang-format off
namespace hue {
constexpr Hue GREEN {Color::Hex(0x35A58F), Color::Hex(0x1B7062)};
constexpr Hue BLUE  {Color::Hex(0x47A1E0), Color::Hex(0x146FB0)};  // journeys
constexpr Hue PURPLE{Color::Hex(0x9B6BD8), Color::Hex(0x6739A8)};  // Master's Way
constexpr Hue CORAL {Color::Hex(0xF58A55), Color::Hex(0xD14B4F)};  // daily challenges
constexpr Hue ORANGE{Color::Hex(0xF08A56), Color::Hex(0xCF5622)};
constexpr Hue WINE  {Color::Hex(0xC04A66), Color::Hex(0x862445)};
constexpr Hue GREY  {Color::Hex(0x8CA09C), Color::Hex(0x5B736F)};
}  // namespace hue
// clang-format on

// Paints the object itself in that hue.
Image& AddHued(Object& object, float radius, Hue hue);

// A white line icon on a small square, as a child of a row. Returns the icon.
constexpr float ICON_TILE = 64;
Image& AddIconTile(Object& row, const std::string& icon, Hue hue);

// A line of a menu: a white plate with such a square and a text; the whole line answers taps.
TextButton AddMenuLine(Object& parent, const std::string& name, const std::string& icon, Hue hue);
// The same in colour, with an emblem at its end.
TextButton AddHuedLine(Object& parent, const std::string& name, const std::string& icon, Hue hue,
                       const std::string& emblem);
// A large button that shares the room of a row: an emblem above its text.
TextButton AddMenuTile(Object& row, const std::string& name, const std::string& emblem, Hue hue);

}  // namespace kit
