// Finds the texts that run into another text or into an icon.
#pragma once

#include "runtime/program/Program.h"
#include "runtime/text/Text.h"

struct Overlap {
    const runtime::Text* text;
    const runtime::Drawable* other;
};

// What a window, a bubble or a plate lies over is no part of the picture that its own texts make, and neither
// is an icon on which a text stands as a whole.
std::vector<Overlap> FindOverlaps(runtime::Program& program);
