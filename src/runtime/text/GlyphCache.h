// Glyphs as pixels, at the sizes at which they are shown.
#pragma once

#include <unordered_map>

#include "runtime/draw/Atlas.h"
#include "runtime/text/Typeface.h"

namespace runtime {

class GlyphCache {
  public:
    enum class Kind : uint8_t { PLAIN, OUTLINE, SHADOW, BEVEL };
    struct Key {
        const Typeface* face;
        unsigned number;
        int size;           // in 64ths of a pixel
        uint8_t shift = 0;  // quarters of a pixel to the right
        Kind kind = Kind::PLAIN;
        bool thickened = false;
        int outline = 0;  // width in 64ths of a pixel; a shadow has one too
        int effect = 0;   // bevel in hundredths, or how far a shadow spreads in 64ths of a pixel
        bool operator==(const Key&) const = default;
    };
    struct Picture {
        Atlas::Place place;
        int left = 0, top = 0;  // from the glyph's place on the line; top is upward
        int width = 0, height = 0;
    };

    GlyphCache(Canvas2D& canvas, Atlas& atlas) : canvas_(canvas), atlas_(atlas) {}
    // The glyph's picture; empty for one that draws nothing, like a blank.
    const Picture& Find(const Key& key);
    void Clear() { pictures_.clear(); }

  private:
    struct Hash {
        size_t operator()(const Key& key) const;
    };
    Picture Draw(const Key& key);

    Canvas2D& canvas_;
    Atlas& atlas_;
    std::unordered_map<Key, Picture, Hash> pictures_;
};

}  // namespace runtime
