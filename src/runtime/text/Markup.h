// Reads the tags of a text.
#pragma once

#include <string_view>
#include <vector>

#include "runtime/draw/Sprite.h"
#include "runtime/layout/Geometry.h"
#include "runtime/text/Typeface.h"

namespace runtime {

// A character with what the tags round it say.
struct Letter {
    char32_t code = 0;
    int sprite = -1;  // a picture in place of the character
    int joined = -1;  // or a glyph that it makes with its neighbours (Joining.h)
    float units = 0;  // size set in units; 0: the field's
    float factor = 1;
    float least = 0;  // it shrinks with its field down to this size
    bool raised = false;
    bool bold = false;
    bool underlined = false;
    bool colored = false;
    Color color;
    float rise = 0;                    // units above the line
    float indent = 0, indentPart = 0;  // in units, and as a part of the field's width

    // The letter's size, and how far it stands above the line, in a field of this font size.
    float Size(float field) const { return FullSize(field) * (raised ? 0.58f : 1); }
    float Rise(float field) const { return rise + (raised ? FullSize(field) * 0.36f : 0); }

  private:
    float FullSize(float field) const { return std::max(least, (units > 0 ? units : field) * factor); }
};

struct MarkedText {
    std::vector<Letter> letters;
    std::vector<SpritePtr> sprites;
    std::vector<Glyph> joined;
};

// Sprite tags name the sets of DefineSpriteSet.
MarkedText ReadMarkup(std::string_view text, bool markup);
void DefineSpriteSet(const std::string& name, std::vector<SpritePtr> sprites);
// Sets the factor for the numbers in size tags, for texts that were written for fields of another scale. At
// first it is 1.
void SetUnitOfSizes(float unit);
// A tag's colour, adjusted so that it can be read in a field of this text colour: dark letters mean a light
// background.
Color Legible(Color tag, Color field);

}  // namespace runtime
