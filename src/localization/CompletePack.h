// Texts that a pack lacks are shown in English, so that a new text needs no translator before it is seen.
#pragma once

#include "runtime/Standard.h"

struct LanguagePack;

// The pack with the English rows for whatever it lacks. Its texts are in the order of their keys.
const LanguagePack& CompletePack(const LanguagePack& own);

// The names of what a pack lacks.
std::vector<std::string> LackingIn(const LanguagePack& own);
