// A language by its own name, in its own letters, as something to choose.
#pragma once

#include "runtime/Use.h"

enum class Language : int;

// The line of the present language is marked.
Button& AddLanguageLine(Object& parent, Language language, bool isMarked);
