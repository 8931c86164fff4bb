// Every number of the look. Sizes are units of the canvas (1074 x 1905 or 1905 x 1074).
#pragma once

#include "runtime/layout/Geometry.h"

namespace kit::look {

using runtime::Color;

// --- Colours

constexpr Color GREEN = Color::Hex(0x14594F);       // headers, second buttons, icons on a panel
constexpr Color DARK_GREEN = Color::Hex(0x0A2B29);  // bars, badges on the table
constexpr Color GOLD = Color::Hex(0xFFD35C);
constexpr Color PANEL = Color::Hex(0xFBF7EE);
constexpr Color ROW = Color::Hex(0xEFE9DB);  // plates on a panel
constexpr Color WHITE = Color::Hex(0xFFFFFF);
constexpr Color ON_GOLD = Color::Hex(0x3B2A05);     // text and icons on gold
constexpr Color TEXT = Color::Hex(0x24403C);        // on a panel
constexpr Color QUIET_TEXT = Color::Hex(0x5B736F);  // on a panel
constexpr Color LABEL = Color::Hex(0xA9D6CC);       // on the table
constexpr Color DIMMER = Color::Hex(0x041A18, 0.58f);
constexpr Color SHADOW = Color::Hex(0x000000, 0.5f);

// --- Texts: nothing smaller than this

constexpr float SMALLEST_TEXT = 24;

// --- Panels

constexpr float POPUP_WIDTH = 900;
constexpr float HEADER_HEIGHT = 126;
constexpr float PANEL_MARGIN = 58;  // between a panel's edge and its content
constexpr float PANEL_MARGIN_TOP = 56;
constexpr float PANEL_SPACING = 40;  // between the parts of a panel
constexpr float SCREEN_MARGIN = 48;  // between a window and the edge of the screen

// --- Controls

constexpr float BUTTON_HEIGHT = 118;
constexpr float BUTTON_SPACING = 38;
constexpr float BUTTON_PADDING = 30;  // beside a button's text
constexpr float ROUND_BUTTON = 124;
constexpr float ICON = 60;
constexpr float TOUCH = 104;       // the least that a finger hits reliably
constexpr float ROW_HEIGHT = 112;  // a line of a list
constexpr float LIST_FADE = 36;    // over an end of a list that hides more lines
constexpr float CHECK_BOX = 50;

// --- Movement, in seconds

constexpr float FADE = 0.2f;
constexpr float SLIDE_IN = 0.3f;
constexpr float SLIDE_OUT = 0.2f;

}  // namespace kit::look
