/*
 * Draws glyphs with FreeType and keeps their pixels in an atlas, to be used again for the same
 * key. Find returns a known picture or calls Draw, which has Render make the coverage, blurs it
 * for a shadow or lights it for a bevel, and stores it with the coverage as alpha. A blank and a
 * glyph that can't be drawn both end as an empty picture, which is remembered too.
 */
#include "runtime/text/GlyphCache.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace runtime {

namespace {
// How much of each pixel is covered.
struct Coverage {
    int left = 0, top = 0, width = 0, height = 0;
    // One byte for each pixel, row after row without padding.
    std::vector<uint8_t> values;

    int At(int x, int y) const {
        // Outside counts as uncovered, so the bevel can look past the edge.
        if (x < 0 || y < 0 || x >= width || y >= height) return 0;
        return values[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
    }
    void Widen(int by) {
        // LEFT falls and TOP rises by the same amount, so the glyph keeps its place on the line.
        Coverage wider{left - by, top + by, width + 2 * by, height + 2 * by, {}};
        wider.values.resize(static_cast<size_t>(wider.width) * static_cast<size_t>(wider.height));
        for (int y = 0; y < height; ++y) {
            std::copy_n(&values[static_cast<size_t>(y) * static_cast<size_t>(width)], width,
                        &wider.values[static_cast<size_t>(y + by) * static_cast<size_t>(wider.width) +
                                      static_cast<size_t>(by)]);
        }
        *this = std::move(wider);
    }
    // Two rounds of a box blur come close to a soft one.
    void Blur(int radius) {
        if (radius <= 0) return;
        for (int round = 0; round < 2; ++round) {
            for (const bool across : {true, false}) {
                // The sums need the old values, and VALUES is overwritten on the way.
                const std::vector<uint8_t> source = values;
                const int lines = across ? height : width, length = across ? width : height;
                const size_t step = across ? 1 : static_cast<size_t>(width);
                for (int line = 0; line < lines; ++line) {
                    const size_t start =
                        static_cast<size_t>(line) * (across ? static_cast<size_t>(width) : 1);
                    int sum = 0;
                    // A running sum over 2 * RADIUS + 1 pixels: one enters in front, one leaves
                    // behind. Starting at -RADIUS fills it before the first pixel is written.
                    for (int i = -radius; i < length; ++i) {
                        if (i + radius < length)
                            sum += source[start + static_cast<size_t>(i + radius) * step];
                        if (i - radius - 1 >= 0)
                            sum -= source[start + static_cast<size_t>(i - radius - 1) * step];
                        if (i >= 0)
                            values[start + static_cast<size_t>(i) * step] =
                                static_cast<uint8_t>(sum / (2 * radius + 1));
                    }
                }
            }
        }
    }
};

struct Free {
    void operator()(FT_GlyphRec_* glyph) const { FT_Done_Glyph(glyph); }
    void operator()(FT_StrokerRec_* stroker) const { FT_Stroker_Done(stroker); }
};

Coverage Render(const GlyphCache::Key& key) {
    FT_Face face = key.face->Face();
    // At 72 dots per inch a point is a pixel, so the size passes through unchanged. Keys of
    // different sizes share the face, so it is set each time.
    FT_Set_Char_Size(face, 0, key.size, 72, 72);
    if (FT_Load_Glyph(face, key.number, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || face->glyph->outline.n_points == 0) return {};
    if (key.thickened) FT_Outline_Embolden(&face->glyph->outline, key.size / 28);
    // A quarter of a pixel is 16 of 64 parts. This must happen before FT_Get_Glyph copies the
    // outline.
    FT_Outline_Translate(&face->glyph->outline, key.shift * 16, 0);
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph)) return {};
    std::unique_ptr<FT_GlyphRec_, Free> owner(glyph);
    if (key.outline > 0) {
        FT_Stroker made = nullptr;
        if (!FT_Stroker_New(glyph->library, &made)) {
            const std::unique_ptr<FT_StrokerRec_, Free> stroker(made);
            FT_Stroker_Set(made, key.outline, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
            // Success puts a new glyph into GLYPH, and OWNER frees the old one as it takes over.
            // On failure the glyph is drawn without its outline.
            if (!FT_Glyph_StrokeBorder(&glyph, made, false, false)) owner.reset(glyph);
        }
    }
    glyph = owner.get();
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, false)) return {};
    // The bitmap is a glyph of its own: OWNER still frees the outline, DRAWN the bitmap.
    const std::unique_ptr<FT_GlyphRec_, Free> drawn(glyph);
    const auto* bitmap = reinterpret_cast<FT_BitmapGlyph>(glyph);
    Coverage coverage{bitmap->left,
                      bitmap->top,
                      static_cast<int>(bitmap->bitmap.width),
                      static_cast<int>(bitmap->bitmap.rows),
                      {}};
    for (int y = 0; y < coverage.height; ++y) {
        // FreeType may pad its rows, so each is copied by itself.
        const uint8_t* row = bitmap->bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap->bitmap.pitch;
        coverage.values.insert(coverage.values.end(), row, row + coverage.width);
    }
    return coverage;
}
}  // namespace

size_t GlyphCache::Hash::operator()(const Key& key) const {
    size_t hash = static_cast<size_t>(key.face->Number());
    for (const size_t part : {static_cast<size_t>(key.number), static_cast<size_t>(key.size),
                              static_cast<size_t>(key.shift) | static_cast<size_t>(key.kind) << 2 |
                                  static_cast<size_t>(key.thickened) << 5,
                              static_cast<size_t>(key.outline) << 16 | static_cast<size_t>(key.effect)}) {
        hash = (hash ^ part) * 0x9E3779B97F4A7C15u;
        hash ^= hash >> 29;
    }
    return hash;
}

// The reference lasts until the pictures are cleared, which a later call can do.
const GlyphCache::Picture& GlyphCache::Find(const Key& key) {
    const auto found = pictures_.find(key);
    // An empty picture has no place in the atlas to ask about. One whose place is no longer good
    // is drawn again.
    if (found != pictures_.end() && (found->second.width == 0 || atlas_.Use(found->second.place)))
        return found->second;
    if (pictures_.size() > 20000) pictures_.clear();  // most of them are sizes of long ago
    return pictures_[key] = Draw(key);
}

GlyphCache::Picture GlyphCache::Draw(const Key& key) {
    Coverage shape = Render(key);
    if (shape.width == 0 || shape.height == 0) return {};
    if (key.kind == Kind::SHADOW) {
        // Rounds to whole pixels: 100 gives 132 / 64 = 2. Each of the two rounds of blur spreads
        // the ink by RADIUS, hence the doubled margin.
        const int radius = (key.effect + 32) / 64;
        shape.Widen(2 * radius);
        shape.Blur(radius);
    }
    shape.Widen(1);  // a transparent border for stretched and turned text
    std::vector<uint8_t> rgba(shape.values.size() * 4, 255);
    for (size_t i = 0; i < shape.values.size(); ++i) rgba[i * 4 + 3] = shape.values[i];
    if (key.kind == Kind::BEVEL && key.effect > 0) {
        // Light from the upper left on a rounded surface.
        Coverage height = shape;
        // At 48 pixels the size is 3072, which gives a radius of 2.
        const int radius = std::max(1, key.size / 64 / 24);
        height.Blur(radius);
        for (int y = 0; y < shape.height; ++y) {
            for (int x = 0; x < shape.width; ++x) {
                // Positive where the surface rises towards the lower right, which is the lit side.
                // Flat parts get a light of 0.86; a slope of -40 with radius 2 gives about 0.69.
                const int slope = height.At(x + 1, y + 1) - height.At(x - 1, y - 1);
                const float light = 0.86f + static_cast<float>(slope * radius) / 255 * 0.55f;
                const float shade = Lerp(1, Clamp01(light), static_cast<float>(key.effect) / 100);
                uint8_t* pixel = &rgba[(static_cast<size_t>(y) * static_cast<size_t>(shape.width) +
                                        static_cast<size_t>(x)) *
                                       4];
                pixel[0] = pixel[1] = pixel[2] = static_cast<uint8_t>(shade * 255);
            }
        }
    }
    // Place and measures are given even when the canvas doesn't draw; only the pixels are left
    // out.
    const Picture picture{atlas_.Reserve(shape.width, shape.height), shape.left, shape.top, shape.width,
                          shape.height};
    if (canvas_.Draws()) atlas_.Fill(picture.place, shape.width, shape.height, rgba);
    return picture;
}

}  // namespace runtime
