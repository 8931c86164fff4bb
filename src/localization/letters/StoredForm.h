// Turns wordings as people write them into the form needed by fields that draw from right to left.
//
// Such a field places characters in the order of the string and reorders nothing. Hebrew is therefore stored
// with numbers and foreign words back to front and brackets mirrored. Arabic is stored with tags back to
// front and the bottom line first, so that the letter correction (Letters.h) turns it into that same form.
#pragma once

#include "runtime/Standard.h"

enum class Language : int;

// The texts of all other languages stay as they are.
std::string ToStoredForm(Language language, std::string_view wording);

// Marks a piece of a wording that is already in its stored form, so that ToStoredForm leaves it alone.
std::string AlreadyStored(const std::string& piece);

// For texts that players write, such as names, whatever the game's language: Hebrew or Arabic letters in the
// form needed by a field that draws from right to left. None for all other scripts.
std::optional<std::string> FormFromTheRight(const std::string& text);
// What such a text has to the left of a caret before this byte: all that follows it, except that a foreign
// word or a number has its beginning there, not its end.
std::string LeftOfCaret(const std::string& text, size_t caret);
