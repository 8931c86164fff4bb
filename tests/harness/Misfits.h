// Finds the texts on the screen that a player couldn't read well. A line for each fault of a text:
//
//     "Einstellungen" (Header/Title) leaves its box by 31 units
//
// The faults: it leaves its box; it is cut by a mask or the screen's edge, or within a word at the end of a
// line; its panel is larger than the screen; it runs into another text or an icon; it is drawn below 20
// units; it lacks a glyph; it shows a raw tag or placeholder; it is Arabic or Hebrew and doesn't read from
// the right. Texts that are scrolled out of a list's view are judged as they will be seen after scrolling.
#pragma once

#include "runtime/program/Program.h"

std::vector<std::string> FindMisfits(runtime::Program& program);
