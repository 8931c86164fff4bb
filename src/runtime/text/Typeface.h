// Font files, read with FreeType.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "runtime/layout/Geometry.h"
#include "runtime/text/Font.h"
#include "runtime/text/Kerning.h"

struct FT_FaceRec_;

namespace runtime {

// One face of a font file. Lengths are fractions of the font size.
class Typeface {
  public:
    // By file name, followed by "#2" for the third face of a collection. Null when no such file is found.
    // Kept for the whole run.
    static Typeface* Open(const std::string& file);

    unsigned GlyphOf(char32_t letter) const;  // 0: none
    float Advance(unsigned glyph) const;
    Area Box(unsigned glyph) const;  // what is drawn, from its place on the line
    // What to add between two neighbours.
    float Between(unsigned left, unsigned right) const;

    int Number() const { return number_; }
    const std::string& File() const { return file_; }
    FT_FaceRec_* Face() const { return face_; }

    float ascent = 0, descent = 0, gap = 0;  // descent is positive
    float capHeight = 0;
    float underline = 0, underlineWidth = 0;  // below the line

  private:
    Typeface(std::string file, FT_FaceRec_* face, int number);
    std::string file_;
    FT_FaceRec_* face_;
    int number_;
    float unit_;
    Kerning kerning_;
};

struct Glyph {
    Typeface* face = nullptr;
    unsigned number = 0;
    bool thickened = false;  // bold is drawn, for want of a bolder file
    float advance = 0;
    Vector2 offset;  // from its place on the line
    Area box;
};

// The faces of a font asset, in the order in which they are asked for a letter.
class FontFaces {
  public:
    // A null asset gives the default font.
    static FontFaces& Of(const FontAsset* asset);
    // The first face, whose measures decide the height of the lines.
    const Typeface& Main() const { return *faces_[0]; }
    const Glyph& Find(char32_t letter, bool bold);

  private:
    explicit FontFaces(const std::vector<std::string>& files);
    Glyph Search(char32_t letter, bool bold);
    Typeface* Bolder(Typeface* face);

    std::vector<Typeface*> faces_;
    std::vector<std::string> lastResorts_;
    std::unordered_map<char32_t, Glyph> glyphs_[2];
    std::unordered_map<const Typeface*, Typeface*> bolder_;
};

}  // namespace runtime
