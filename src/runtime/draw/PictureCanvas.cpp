/*
 * Draws triangles into a picture in memory on the processor alone, and offers a second back end
 * that takes the same calls and draws nothing. Begin() fixes the picture's size and fills it, so
 * it has to come before Triangles(), which cuts everything off at that size. Triangles() looks for
 * pairs that form a quad and tries Copy() on them; whatever Copy() refuses goes through
 * Triangle(), pixel by pixel. Both write into the one buffer that Capture() hands out as a copy.
 * Textures are cast to MemoryTexture unchecked, so they must come from this back end's own
 * MakeTexture().
 */
#include "runtime/draw/Canvases.h"

namespace runtime {

namespace {
struct MemoryTexture : Texture {
    std::unique_ptr<uint8_t[]> rgba;  // pages that are never drawn on cost nothing
    // Places outside the texture give the nearest texel of its border, so Sample() may ask for a
    // neighbour beyond the edge. The texture needs at least one texel, or the clamp has no valid
    // range.
    const uint8_t* At(int x, int y) const {
        x = std::clamp(x, 0, width - 1);
        y = std::clamp(y, 0, height - 1);
        return &rgba[(static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)) * 4];
    }
};

// Whole pixels with y running down, unlike Area, whose y runs up.
struct Box {
    int left, top, right, bottom;  // right and bottom excluded
};

// Rounds to the nearest step: 0.5 becomes 127.5 + 0.5 = 128. Clamping first keeps the result
// within a byte even when interpolation overshoots a little.
int Byte(float part) { return static_cast<int>(Clamp01(part) * 255 + 0.5f); }

// A quotient by 255, rounded; exact up to 255 * 255.
constexpr int Share(int product) { return (product + 128 + ((product + 128) >> 8)) >> 8; }

// Rows run from top to bottom here, and so does y.
class PictureCanvas final : public Canvas2D {
  public:
    explicit PictureCanvas(std::function<Vector2()> size) : size_(std::move(size)) {}

    Vector2 Size() const override { return size_(); }

    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t> rgba) override {
        auto texture = std::make_shared<MemoryTexture>();
        texture->width = width;
        texture->height = height;
        // The bytes stay unset here. With an empty RGBA the copy below does nothing; otherwise
        // RGBA must not be longer than this buffer.
        texture->rgba = std::make_unique_for_overwrite<uint8_t[]>(static_cast<size_t>(width) *
                                                                  static_cast<size_t>(height) * 4);
        std::copy(rgba.begin(), rgba.end(), texture->rgba.get());
        return texture;
    }

    void UpdateTexture(Texture& texture, int x, int y, int width, int height,
                       std::span<const uint8_t> rgba) override {
        // Rows are copied singly because they lie a whole texture width apart. For a patch at (2,
        // 1) in a texture 10 wide, row 0 goes to byte (10 + 2) * 4 = 48 and row 1 to byte 88. The
        // patch must lie within the texture.
        auto& memory = static_cast<MemoryTexture&>(texture);
        const size_t stride = static_cast<size_t>(width) * 4;
        for (int row = 0; row < height; ++row) {
            const auto from = rgba.begin() + static_cast<std::ptrdiff_t>(stride * static_cast<size_t>(row));
            const size_t to =
                (static_cast<size_t>(y + row) * static_cast<size_t>(texture.width) + static_cast<size_t>(x)) *
                4;
            std::copy(from, from + static_cast<std::ptrdiff_t>(stride), &memory.rgba[to]);
        }
    }

    void Begin(Color background) override {
        // Fractions of a pixel are cut off. At least one pixel remains, since a row length of 0
        // would keep the filling loop below from ever advancing.
        width_ = std::max(1, static_cast<int>(size_().x));
        height_ = std::max(1, static_cast<int>(size_().y));
        // The background's own alpha is ignored. The picture starts opaque and stays so, because
        // later drawing changes only the first three bytes of a pixel.
        const uint8_t pixel[4] = {static_cast<uint8_t>(Byte(background.r)),
                                  static_cast<uint8_t>(Byte(background.g)),
                                  static_cast<uint8_t>(Byte(background.b)), 255};
        picture_.resize(static_cast<size_t>(width_) * static_cast<size_t>(height_) * 4);
        const size_t row = static_cast<size_t>(width_) * 4;
        // Only the first row is filled pixel by pixel; the others are copies of it.
        for (size_t i = 0; i < row; i += 4) std::copy_n(pixel, 4, &picture_[i]);
        for (size_t i = row; i < picture_.size(); i += row) std::copy_n(picture_.data(), row, &picture_[i]);
    }

    void Triangles(Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   const Area& clip) override {
        const auto height = static_cast<float>(height_);
        // Turning y over swaps the ends: the upper row comes from clip.Top(), the lower from
        // clip.y. With a height of 600, a clip from 100 to 300 becomes rows 300 up to, but not
        // including, 500. The limits of the picture are applied here too, which is what keeps
        // Pixel() inside the buffer.
        const Box box{std::max(0, static_cast<int>(std::lround(clip.x))),
                      std::max(0, static_cast<int>(std::lround(height - clip.Top()))),
                      std::min(width_, static_cast<int>(std::lround(clip.Right()))),
                      std::min(height_, static_cast<int>(std::lround(height - clip.y)))};
        if (box.right <= box.left || box.bottom <= box.top) return;
        const auto* memory = static_cast<const MemoryTexture*>(texture);
        // Works on a copy, so the caller's vertices keep their y.
        const auto vertex = [&](size_t i) {
            Vertex v = vertices[static_cast<size_t>(indices[i])];
            v.position.y = height - v.position.y;
            return v;
        };
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            // Two triangles with indices in the pattern of QUAD, 0 1 3 3 2 0, share the first and
            // last index and the two in the middle. The lower left corner is then the fifth index
            // and the lower right the third.
            if (memory && i + 5 < indices.size() && indices[i] == indices[i + 5] &&
                indices[i + 2] == indices[i + 3] &&
                Copy(*memory, vertex(i), vertex(i + 1), vertex(i + 4), vertex(i + 2), box)) {
                // Together with the loop's own step this passes over both triangles. If Copy()
                // refuses, only the first is drawn now and the second has its turn in the next
                // round.
                i += 3;
                continue;
            }
            Triangle(memory, vertex(i), vertex(i + 1), vertex(i + 2), box);
        }
    }

    void End() override {}
    std::vector<uint8_t> Capture() override { return picture_; }

  private:
    // The two weights add up to 255, so the sum never exceeds 255 * 255 and Share() stays exact.
    // Red 200 with alpha 128 over 100 gives 25600 + 12700 = 38300, which becomes 150.
    static void Blend(uint8_t* target, int r, int g, int b, int a) {
        target[0] = static_cast<uint8_t>(Share(r * a + target[0] * (255 - a)));
        target[1] = static_cast<uint8_t>(Share(g * a + target[1] * (255 - a)));
        target[2] = static_cast<uint8_t>(Share(b * a + target[2] * (255 - a)));
    }

    // Doesn't clamp, unlike At(): callers must have cut their range down to the clip box first.
    uint8_t* Pixel(int x, int y) {
        return &picture_[(static_cast<size_t>(y) * static_cast<size_t>(width_) + static_cast<size_t>(x)) * 4];
    }

    // The usual case: an upright quad of one colour, pixel on pixel or of one single texel. False: not that.
    bool Copy(const MemoryTexture& texture, const Vertex& upperLeft, const Vertex& upperRight,
              const Vertex& lowerLeft, const Vertex& lowerRight, const Box& clip) {
        const Vector2 from = upperLeft.position, to = lowerRight.position;
        // Exact comparison is enough, as a quad that misses by a hair is still drawn by
        // Triangle(), only more slowly.
        if (upperRight.position != Vector2{to.x, from.y} || lowerLeft.position != Vector2{from.x, to.y})
            return false;
        if (!(upperLeft.color == upperRight.color && upperLeft.color == lowerLeft.color &&
              upperLeft.color == lowerRight.color)) {
            return false;
        }
        // Between whole pixels, the edges and texels would have to be worked out for each pixel,
        // which is Triangle()'s work.
        if (std::round(from.x) != from.x || std::round(from.y) != from.y || std::round(to.x) != to.x ||
            std::round(to.y) != to.y)
            return false;
        const Vector2 size{static_cast<float>(texture.width), static_cast<float>(texture.height)};
        const Vector2 first = upperLeft.texture * size, last = lowerRight.texture * size;
        const bool single = first == last;
        const int u = static_cast<int>(std::lround(first.x)), v = static_cast<int>(std::lround(first.y));
        // One texel must fall on each pixel, starting at a texel's border: a quad 32 pixels wide
        // has to span 32 texels, give or take 0.01. Anything stretched needs Sample().
        if (!single && (std::abs(last.x - first.x - (to.x - from.x)) > 0.01f ||
                        std::abs(last.y - first.y - (to.y - from.y)) > 0.01f ||
                        std::abs(first.x - static_cast<float>(u)) > 0.01f ||
                        std::abs(first.y - static_cast<float>(v)) > 0.01f)) {
            return false;
        }
        const int left = std::max(clip.left, static_cast<int>(from.x)),
                  right = std::min(clip.right, static_cast<int>(to.x));
        const int top = std::max(clip.top, static_cast<int>(from.y)),
                  bottom = std::min(clip.bottom, static_cast<int>(to.y));
        const Color& color = upperLeft.color;
        const int r = Byte(color.r), g = Byte(color.g), b = Byte(color.b), a = Byte(color.a);
        const bool plain = r == 255 && g == 255 && b == 255 && a == 255;
        // The test of left and right matters: the inner loops stop only when target equals end,
        // which they would never meet if the clip left nothing of the row.
        for (int y = top; y < bottom && left < right; ++y) {
            uint8_t* target = Pixel(left, y);
            uint8_t* const end = target + static_cast<std::ptrdiff_t>(right - left) * 4;
            if (single) {
                const uint8_t* texel = texture.At(u, v);
                // The tint is multiplied in once per row instead of once per pixel, as the texel
                // is the same throughout.
                const int color[4] = {Share(texel[0] * r), Share(texel[1] * g), Share(texel[2] * b),
                                      Share(texel[3] * a)};
                for (; target != end; target += 4) Blend(target, color[0], color[1], color[2], color[3]);
                continue;
            }
            // Skips the texels that the clip cut off: a quad starting at x = -5 with u = 16 begins
            // at left = 0 with texel 21.
            const uint8_t* source =
                texture.At(u + left - static_cast<int>(from.x), v + y - static_cast<int>(from.y));
            for (; target != end; target += 4, source += 4) {
                if (source[3] == 0) continue;
                if (plain && source[3] == 255) {
                    std::copy_n(source, 3, target);
                } else if (plain) {
                    Blend(target, source[0], source[1], source[2], source[3]);
                } else {
                    Blend(target, Share(source[0] * r), Share(source[1] * g), Share(source[2] * b),
                          Share(source[3] * a));
                }
            }
        }
        return true;
    }

    // Twice the signed area, exactly opposite for the same edge of two triangles.
    static double Side(Vector2 a, Vector2 b, double x, double y) {
        // Rounding depends on the order of the two ends. Sorting them makes both neighbours of an
        // edge compute the very same number, so no pixel between them is drawn twice or left out.
        const bool swap = a.x > b.x || (a.x == b.x && a.y > b.y);
        if (swap) std::swap(a, b);
        const double side =
            (static_cast<double>(b.x) - a.x) * (y - a.y) - (static_cast<double>(b.y) - a.y) * (x - a.x);
        return swap ? -side : side;
    }

    void Triangle(const MemoryTexture* texture, Vertex a, Vertex b, Vertex c, const Box& clip) {
        double area = Side(a.position, b.position, c.position.x, c.position.y);
        // A triangle without area covers nothing, and the weights below are divided by the area.
        if (area == 0) return;
        // Brings the corners into one direction of turning, so that inside means not negative for
        // all three sides, and so that owns() can tell neighbours apart.
        if (area < 0) {
            std::swap(b, c);
            area = -area;
        }
        const auto [left, right] = std::minmax({a.position.x, b.position.x, c.position.x});
        const auto [top, bottom] = std::minmax({a.position.y, b.position.y, c.position.y});
        // Limited while still a float, because converting a value too large for an int is
        // undefined.
        const int x0 = std::max(clip.left, static_cast<int>(std::floor(std::max(left, -1.0f))));
        const int x1 =
            std::min(clip.right, static_cast<int>(std::ceil(std::min(right, static_cast<float>(width_)))));
        const int y0 = std::max(clip.top, static_cast<int>(std::floor(std::max(top, -1.0f))));
        const int y1 =
            std::min(clip.bottom, static_cast<int>(std::ceil(std::min(bottom, static_cast<float>(height_)))));
        // A pixel exactly on an edge belongs to one of the two triangles beside it.
        const auto owns = [](Vector2 from, Vector2 to) {
            // Neighbours run along their common edge in opposite directions, so this holds for
            // exactly one of them.
            return to.y < from.y || (to.y == from.y && to.x > from.x);
        };
        const bool ownsA = owns(b.position, c.position), ownsB = owns(c.position, a.position),
                   ownsC = owns(a.position, b.position);
        for (int y = y0; y < y1; ++y) {
            for (int x = x0; x < x1; ++x) {
                // A pixel counts as covered when its centre is.
                const double px = x + 0.5, py = y + 0.5;
                const double sideA = Side(b.position, c.position, px, py);
                const double sideB = Side(c.position, a.position, px, py);
                const double sideC = Side(a.position, b.position, px, py);
                if (sideA < 0 || sideB < 0 || sideC < 0) continue;
                if ((sideA == 0 && !ownsA) || (sideB == 0 && !ownsB) || (sideC == 0 && !ownsC)) continue;
                // Each side is measured against the edge opposite its corner, so its share of the
                // area is that corner's weight. Sides of 6, 3 and 3 in an area of 12 give 0.5,
                // 0.25 and 0.25.
                const auto wa = static_cast<float>(sideA / area), wb = static_cast<float>(sideB / area),
                           wc = static_cast<float>(sideC / area);
                const auto mix = [&](float va, float vb, float vc) { return va * wa + vb * wb + vc * wc; };
                float color[4] = {mix(a.color.r, b.color.r, c.color.r), mix(a.color.g, b.color.g, c.color.g),
                                  mix(a.color.b, b.color.b, c.color.b), mix(a.color.a, b.color.a, c.color.a)};
                if (texture) {
                    Sample(*texture, mix(a.texture.x, b.texture.x, c.texture.x),
                           mix(a.texture.y, b.texture.y, c.texture.y), color);
                }
                Blend(Pixel(x, y), Byte(color[0]), Byte(color[1]), Byte(color[2]), Byte(color[3]));
            }
        }
    }

    static void Sample(const MemoryTexture& texture, float u, float v, float (&color)[4]) {
        // Texel centres lie at halves. In a texture 4 wide, u = 0.5 gives x = 1.5, halfway between
        // texels 1 and 2.
        const float x = u * static_cast<float>(texture.width) - 0.5f,
                    y = v * static_cast<float>(texture.height) - 0.5f;
        // Rounds down rather than toward zero: u = 0 gives x = -0.5, which must become -1 with a
        // fraction of 0.5.
        const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
        const float fx = x - static_cast<float>(left), fy = y - static_cast<float>(top);
        const uint8_t* p[4] = {texture.At(left, top), texture.At(left + 1, top), texture.At(left, top + 1),
                               texture.At(left + 1, top + 1)};
        for (int i = 0; i < 4; ++i) {
            const float upper = Lerp(p[0][i], p[1][i], fx), lower = Lerp(p[2][i], p[3][i], fx);
            color[i] *= Lerp(upper, lower, fy) / 255;
        }
    }

    std::function<Vector2()> size_;
    // Set by Begin() and kept for the whole picture, even if size_ answers differently meanwhile.
    int width_ = 1, height_ = 1;
    std::vector<uint8_t> picture_;
};

class BlankCanvas final : public Canvas2D {
  public:
    explicit BlankCanvas(std::function<Vector2()> size) : size_(std::move(size)) {}
    Vector2 Size() const override { return size_(); }
    TexturePtr MakeTexture(int width, int height, std::span<const uint8_t>) override {
        // Carries its size but no pixels.
        auto texture = std::make_shared<Texture>();
        texture->width = width;
        texture->height = height;
        return texture;
    }
    void UpdateTexture(Texture&, int, int, int, int, std::span<const uint8_t>) override {}
    void Begin(Color) override {}
    void Triangles(Texture*, std::span<const Vertex>, std::span<const int>, const Area&) override {}
    void End() override {}
    std::vector<uint8_t> Capture() override { return {}; }
    bool Draws() const override { return false; }

  private:
    std::function<Vector2()> size_;
};
}  // namespace

std::unique_ptr<Canvas2D> MakePictureCanvas(std::function<Vector2()> size) {
    return std::make_unique<PictureCanvas>(std::move(size));
}

std::unique_ptr<Canvas2D> MakeBlankCanvas(std::function<Vector2()> size) {
    return std::make_unique<BlankCanvas>(std::move(size));
}

}  // namespace runtime
