// Scripts that can't be written letter by letter, such as Hindi and Thai: their signs merge, change and move.
// So do accents that follow their letter.
#pragma once

#include "runtime/text/Markup.h"

namespace runtime {

struct FontAsset;

// Replaces such letters with the glyphs that they make together. In a text that is drawn FROM THE RIGHT their
// words are back to front.
void JoinLetters(MarkedText& text, const FontAsset* font, bool fromTheRight = false);

}  // namespace runtime
