// Finds the texts that run into another text or into an icon.
#pragma once

#include "runtime/program/Program.h"
#include "runtime/text/Text.h"

struct Overlap {
    const runtime::Text* text;
    const runtime::Drawable* other;
};

// A text doesn't run into what lies under its own window, bubble or plate, nor into an icon on which the
// whole text stands.
std::vector<Overlap> FindOverlaps(runtime::Program& program);
