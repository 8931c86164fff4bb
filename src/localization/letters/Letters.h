// Letters as the fields of a language show them.
#pragma once

#include "localization/Language.h"
#include "runtime/Standard.h"

// Arabic letters take their contextual forms, in the order of the screen; reversed, they stand in reading
// order for fields that draw from right to left. A small i becomes a dotted capital in Turkish.
std::string CorrectLettersOf(Language language, const std::string& text, bool shouldReverse);
