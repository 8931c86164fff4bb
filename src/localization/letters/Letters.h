// Letters as the fields of a language show them.
#pragma once

#include "runtime/Standard.h"

enum class Language : int;

// Arabic letters take their contextual forms, in the order of the screen; reversed, they stand in reading
// order for fields that draw from right to left. A small i becomes a dotted capital in Turkish.
std::string CorrectLettersOf(Language language, const std::string& text, bool shouldReverse);
