// The names of the texts that are built from values.
#pragma once

enum class PatternKey : int {
#define PATTERN(name, common) name,
#include "localization/Patterns.inc"
#undef PATTERN
};
