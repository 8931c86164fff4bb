// Where each glyph of a text stands.
#pragma once

#include <vector>

#include "runtime/text/Markup.h"
#include "runtime/text/Text.h"
#include "runtime/text/Typeface.h"

namespace runtime {

struct TextStyle {
    const FontAsset* font = nullptr;
    float size = 36;
    float smallest = 0, largest = 0;  // largest above 0: the size is found between them
    float lineSpacing = 0, characterSpacing = 0;
    bool wraps = true;
    bool rightToLeft = false;
    HorizontalAlign horizontal = HorizontalAlign::CENTER;
    VerticalAlign vertical = VerticalAlign::MIDDLE;
};

struct PlacedGlyph {
    Glyph glyph;
    Vector2 place;  // on the line, at its left end
    float size = 0;
    float width = 0;
    int sprite = -1;
    bool colored = false;
    Color color;
};

struct TextLayout {
    struct Line {
        size_t first, end;  // letters; a blank at which it broke included
        float width;
        float ascent, descent;
        float base = 0;  // y of the line that letters stand on
    };
    struct Stroke {
        Area area;
        bool colored;
        Color color;
    };
    Area within;  // the area it was laid out for
    float fontSize = 0;
    Vector2 size;  // of all lines
    std::vector<Line> lines;
    std::vector<PlacedGlyph> glyphs;
    std::vector<Stroke> underlines;
    std::vector<SpritePtr> sprites;
    Area drawn;
    bool splitWord = false;  // a word was too long for a line
};

// Breaks the text into lines and measures them. WIDTH below 0: as wide as it likes.
TextLayout MeasureText(const MarkedText& text, const TextStyle& style, float fontSize, float width);
// The whole layout inside an area.
TextLayout LayOutText(const MarkedText& text, const TextStyle& style, const Area& area);

}  // namespace runtime
