// Whole texts in capital letters.
#pragma once

#include "runtime/text/Markup.h"

namespace runtime {

// A sharp s becomes two letters, and Greek words lose their accents. Where the capital of i has a dot, the
// text must already have it.
void Capitalize(std::vector<Letter>& letters);

}  // namespace runtime
