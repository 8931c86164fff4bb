// Letters as the fields of a language show them.
#pragma once

#include "runtime/Standard.h"

enum class Language : int;

// Arabic letters take their contextual forms, in the order of the screen; reversed, they stand in reading
// order for fields that draw from right to left. All other letters stay.
std::string CorrectLettersOf(Language language, const std::string& text, bool shouldReverse);

// Turkish for fields of capitals: each small i becomes the dotted capital, save in markup.
std::string DotCapitals(const std::string& text);
