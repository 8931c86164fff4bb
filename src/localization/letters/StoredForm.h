// From wordings as people write them to the form in which fields that draw from right to left need them.
//
// Such a field places characters in the order of the string and reorders nothing. Hebrew is therefore stored
// with numbers and Latin words back to front and brackets mirrored. Arabic is stored so that the letter
// correction (Letters.h) makes just that of it: tags back to front, and the bottom line first.
#pragma once

#include "runtime/Standard.h"

enum class Language : int;

// The texts of all other languages stay as they are.
std::string ToStoredForm(Language language, std::string_view wording);

// Marks a piece of a wording that is in its stored form already, so that ToStoredForm leaves it alone.
std::string AlreadyStored(const std::string& piece);

// For what players write, such as names, in whatever language the game speaks: a text in Hebrew or Arabic
// letters as a field that draws from right to left needs it. None for all other scripts.
std::optional<std::string> FormFromTheRight(const std::string& text);
