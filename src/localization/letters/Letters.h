// Letters as the fields of a language show them.
#pragma once

#include "runtime/Standard.h"

enum class Language : int;

// Arabic letters take their contextual forms, in the order of the screen; reversed, they are in reading order
// for fields that draw from right to left. All other letters stay as they are.
std::string CorrectLettersOf(Language language, const std::string& text, bool shouldReverse);

// For Turkish fields in capitals: each lower-case i becomes the dotted capital, except in markup.
std::string DotCapitals(const std::string& text);
