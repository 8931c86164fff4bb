// Contextual forms of Arabic letters.
#pragma once

#include <string>
#include <string_view>

namespace runtime {

// Per line: letters become their contextual presentation forms and the line is put into visual order (left to
// right on the screen); runs of other characters keep theirs.
std::string ShapeArabic(std::string_view text);

// Whether shaping keeps this character of a line in a run with its neighbours, whose order it leaves alone.
bool StaysInRun(std::u32string_view line, size_t index);
// The opposite bracket; any other character comes back as it is.
char32_t Partner(char32_t bracket);
// Whether it is a digit, or a letter or mark of a script that is written from left to right.
bool ReadsFromTheLeft(char32_t letter);

}  // namespace runtime
