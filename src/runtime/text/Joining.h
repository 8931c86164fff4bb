// Scripts that can't be written letter by letter, such as Hindi and Thai: their signs merge, change and move.
#pragma once

#include "runtime/text/Markup.h"

namespace runtime {

struct FontAsset;

// Replaces such letters with the glyphs that they make together.
void JoinLetters(MarkedText& text, const FontAsset* font);

}  // namespace runtime
