// Contextual forms of Arabic letters.
#pragma once

#include <string>
#include <string_view>

namespace runtime {

// Per line: letters become their contextual presentation forms and the line is put into visual order (left to
// right on the screen); runs of other characters keep theirs.
std::string ShapeArabic(std::string_view text);

}  // namespace runtime
