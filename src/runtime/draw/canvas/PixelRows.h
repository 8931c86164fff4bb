// Work on rows of pixels, four at a time. A pixel is 0xAARRGGBB, its colours multiplied by its alpha.
#pragma once

#include <cstdint>

#include "runtime/layout/Geometry.h"

namespace runtime::pixel_rows {

using Pixel = uint32_t;

// Rows that are written have room for this many pixels beyond their length.
constexpr int SPARE = 3;

struct Picture {
    const Pixel* pixels;
    int width, height;
};

Pixel Pack(Color color);
// From four bytes a pixel: red, green, blue and alpha, not multiplied.
void Pack(const uint8_t* rgba, Pixel* row, int length);

void Fill(Pixel* row, int length, Pixel pixel);
// Fills ROW with smoothed samples of the picture, taken from FROM on in steps of STEP. Places are counted in
// pixels from the middle of the first one.
void Sample(const Picture& picture, Vector2 from, Vector2 step, Pixel* row, int length);
// SOURCE times a colour that runs from FIRST to LAST; ROW may be the source.
void Multiply(const Pixel* source, Color first, Color last, Pixel* row, int length);
// Lays SOURCE over exactly LENGTH pixels of the target.
void Blend(const Pixel* source, Pixel* target, int length);

}  // namespace runtime::pixel_rows
