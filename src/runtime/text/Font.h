// Typefaces and the materials that text is drawn in.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "runtime/layout/Geometry.h"

namespace runtime {

// How far a field's extra spacings may go before the script suffers, in hundredths of the font size.
struct SpacingLimits {
    float tightestLines = -100;
    float tightestLetters = -100, widestLetters = 100;
};

// A typeface with the others that supply the letters it lacks, in order. Held by whoever defines it, for the
// whole run; fields keep pointers.
struct FontAsset {
    std::string name;
    // File names, looked for in the fonts folder of the assets and among the system's fonts.
    std::vector<std::string> files;
    SpacingLimits limits = {};
};

// How glyphs are painted.
struct TextMaterial {
    std::string name;
    float outline = 0;  // width, as a fraction of the font size
    Color outlineColor{0, 0, 0, 1};
    float bevel = 0;  // 0 flat to 1
    Vector2 shadow;   // offset, as fractions of the font size; 0, 0: none
    Color shadowColor{0, 0, 0, 0.35f};
};

}  // namespace runtime
