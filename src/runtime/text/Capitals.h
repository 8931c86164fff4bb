// Whole texts in capital letters, by the rules of their language.
#pragma once

#include "runtime/text/Markup.h"

namespace runtime {

// From now on the capital of i has a dot.
void SetTurkishCasing(bool turkish);

// A sharp s becomes two letters, and Greek words lose their accents.
void Capitalize(std::vector<Letter>& letters);

// A Turkish text is prepared for a typeface of capitals by turning each i into the dotted capital. Our
// typefaces have small letters too, so such a text must be capitalized. It is recognised by having no i, and
// either a dotted capital within a word or a field whose font stands for capitals.
bool IsMeantForCapitals(const std::vector<Letter>& letters, bool inCapitalsFont);

}  // namespace runtime
