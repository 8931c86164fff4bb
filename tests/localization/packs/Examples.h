// A language's file in tests/localization/examples. Its lines:
//
//     Countdown(65) = "1m:05s"                 also: starts, ends, has; in quotes \n \" \u00A0 and {TextKey}
//     MonthText(2024-03-05, true) = "Mar"      members of enumerations by name or number, texts unquoted
//     LeftToUnlockText(MEMORY:3+SCORPION:1)    or (none)
//     level REVEAL_2 rank=KING moves=40        the journey level from here on (Wordings.h)
//     screen landscape                         or portrait, as at first
//     english Zoom Journey                     these are the same as in English, on purpose
//     differs RateUsDescription                these have other tags or numbers than English, on purpose
//     # a remark
#pragma once

#include "localization/BaseLocalization.h"

// "German".
std::string FileNameOf(Language language);

// The names listed in the lines that begin with this word.
std::set<std::string> ListedAs(Language language, const std::string& word);

// Fails the running test for each example that doesn't hold, and returns how many examples there were.
int CheckExamples(const BaseLocalization& texts);
