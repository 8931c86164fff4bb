// The keys of the interface's fixed texts, in the order used everywhere, and a place for the text of each.
#pragma once

#include <string>

enum class TextKey : int {
#define TEXT(key) key,
#include "localization/Texts.inc"
#undef TEXT
};

#define TEXT(key) +1
constexpr int TEXT_KEYS = 0
#include "localization/Texts.inc"
    ;
#undef TEXT

struct LocalizedTexts {
#define TEXT(key) std::string key;
#include "localization/Texts.inc"
#undef TEXT
};
