#include "runtime/draw/canvas/PictureCanvas.h"

#include "runtime/draw/canvas/Canvases.h"

namespace runtime {

namespace {
using pixel_rows::Pixel;

struct MemoryTexture : Texture {
    std::unique_ptr<Pixel[]> pixels;  // pages that are never drawn on cost nothing
};

constexpr Pixel WHITE = 0xFFFFFFFF;
constexpr float NEARLY = 1.0f / 64;  // of a texel
constexpr float FEW_TEXELS = 24;     // the stretched middle of a shape has no more

// A value that runs evenly across a triangle.
struct Slope {
    Slope(const Vertex& a, const Vertex& b, const Vertex& c, double area, float atA, float atB, float atC)
        : origin(a.position), value(atA) {
        const Vector2 toB = b.position - a.position, toC = c.position - a.position;
        const double riseB = atB - value, riseC = atC - value;
        perX = (riseB * toC.y - riseC * toB.y) / area;
        perY = (riseC * toB.x - riseB * toC.x) / area;
    }
    // In the middle of a pixel.
    float At(int x, int y) const {
        return static_cast<float>(value + perX * (x + 0.5 - origin.x) + perY * (y + 0.5 - origin.y));
    }

    Vector2 origin;
    double value, perX, perY;
};

// The first pixel whose middle lies at or beyond a place. Two triangles with a common edge come to the same
// answer, so every pixel belongs to exactly one of them.
int FirstPixel(double place, int lowest, int highest) {
    return static_cast<int>(std::ceil(std::clamp<double>(place - 0.5, lowest, highest)));
}

double Crossing(Vector2 upper, Vector2 lower, int y) {
    return upper.x + (y + 0.5 - upper.y) * (lower.x - upper.x) / (lower.y - upper.y);
}

bool IsWhole(float value) { return std::abs(value - std::round(value)) < NEARLY; }

// Whether a short horizontal stretch of the texture holds one colour only.
bool IsPlain(const pixel_rows::Picture& texture, Vector2 from, float toX) {
    const auto [left, right] = std::minmax(from.x, toX);
    if (right - left > FEW_TEXELS) return false;
    const auto column = [&](float x) { return static_cast<int>(std::clamp<float>(x, 0, texture.width - 1)); };
    for (const float y : {from.y + NEARLY, from.y + 1 - NEARLY}) {
        const Pixel* row =
            texture.pixels + static_cast<int>(std::clamp<float>(y, 0, texture.height - 1)) * texture.width;
        const Pixel *first = row + column(left + NEARLY), *end = row + column(right + 1 - NEARLY) + 1;
        if (std::adjacent_find(first, end, std::not_equal_to()) != end) return false;
    }
    return true;
}
}  // namespace

TexturePtr PictureCanvas::MakeTexture(int width, int height, std::span<const uint8_t> rgba) {
    auto texture = std::make_shared<MemoryTexture>();
    texture->width = width;
    texture->height = height;
    texture->pixels =
        std::make_unique_for_overwrite<Pixel[]>(size_t(width) * size_t(height) + pixel_rows::SPARE);
    if (!rgba.empty()) UpdateTexture(*texture, 0, 0, width, height, rgba);
    return texture;
}

void PictureCanvas::UpdateTexture(Texture& texture, int x, int y, int width, int height,
                                  std::span<const uint8_t> rgba) {
    Pixel* const pixels = static_cast<MemoryTexture&>(texture).pixels.get();
    for (int row = 0; row < height; ++row) {
        pixel_rows::Pack(rgba.data() + row * width * 4, pixels + (y + row) * texture.width + x, width);
    }
}

void PictureCanvas::Begin(Color background) {
    width_ = std::max(1, static_cast<int>(Size().x));
    height_ = std::max(1, static_cast<int>(Size().y));
    picture_.resize(size_t(width_) * size_t(height_));
    row_.resize(size_t(width_) + pixel_rows::SPARE);
    Clear(background, {0, 0, width_, height_});
}

bool PictureCanvas::BeginPart(Color background, const Area& part) {
    if (Size() != Vector2{float(width_), float(height_)} || picture_.empty()) return false;
    Clear(background, InPixels(part));
    return true;
}

PictureCanvas::Box PictureCanvas::InPixels(const Area& area) const {
    const auto pixel = [](float place, int most) {
        return int(std::lround(std::clamp<float>(place, 0, most)));
    };
    return {pixel(area.x, width_), pixel(height_ - area.Top(), height_), pixel(area.Right(), width_),
            pixel(height_ - area.y, height_)};
}

void PictureCanvas::Clear(Color background, const Box& box) {
    drawn_ = box;
    const int length = box.right - box.left;
    pixel_rows::Fill(row_.data(), length, pixel_rows::Pack(background.WithAlpha(1)));
    for (int y = box.top; y < box.bottom; ++y)
        std::copy_n(row_.data(), length, picture_.data() + y * width_ + box.left);
}

void PictureCanvas::Triangles(Texture* texture, std::span<const Vertex> vertices,
                              std::span<const int> indices, const Area& clip) {
    const Box box = InPixels(clip);
    if (box.right <= box.left || box.bottom <= box.top) return;
    pixel_rows::Picture texels{};
    if (texture)
        texels = {static_cast<MemoryTexture*>(texture)->pixels.get(), texture->width, texture->height};
    const auto vertex = [&](size_t i) {
        Vertex turned = vertices[size_t(indices[i])];
        turned.position.y = height_ - turned.position.y;
        turned.texture =
            turned.texture * Vector2{float(texels.width), float(texels.height)} - Vector2{0.5f, 0.5f};
        return turned;
    };
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        Triangle(texture ? &texels : nullptr, vertex(i), vertex(i + 1), vertex(i + 2), box);
    }
}

void PictureCanvas::Triangle(const pixel_rows::Picture* texture, Vertex a, Vertex b, Vertex c,
                             const Box& clip) {
    if (b.position.y < a.position.y) std::swap(a, b);
    if (c.position.y < b.position.y) std::swap(b, c);
    if (b.position.y < a.position.y) std::swap(a, b);
    const Vector2 toB = b.position - a.position, toC = c.position - a.position;
    const double area = double(toB.x) * toC.y - double(toC.x) * toB.y;
    if (!std::isnormal(area)) return;

    const auto slope = [&](auto part, auto member) {
        return Slope(a, b, c, area, a.*part.*member, b.*part.*member, c.*part.*member);
    };
    const Slope u = slope(&Vertex::texture, &Vector2::x), v = slope(&Vertex::texture, &Vector2::y);
    const Slope red = slope(&Vertex::color, &Color::r), green = slope(&Vertex::color, &Color::g),
                blue = slope(&Vertex::color, &Color::b), alpha = slope(&Vertex::color, &Color::a);
    const bool isEven = a.color == b.color && a.color == c.color;
    const auto colorAt = [&](int x, int y) {
        return isEven ? a.color : Color{red.At(x, y), green.At(x, y), blue.At(x, y), alpha.At(x, y)};
    };
    const Pixel even = pixel_rows::Pack(a.color);
    if (isEven && even == 0) return;

    const int end = FirstPixel(c.position.y, clip.top, clip.bottom);
    for (int y = FirstPixel(a.position.y, clip.top, clip.bottom); y < end; ++y) {
        const double across = y + 0.5 < b.position.y ? Crossing(a.position, b.position, y)
                                                     : Crossing(b.position, c.position, y);
        int left = FirstPixel(Crossing(a.position, c.position, y), clip.left, clip.right);
        int right = FirstPixel(across, clip.left, clip.right);
        if (left > right) std::swap(left, right);
        const int length = right - left;
        if (length == 0) continue;
        const Pixel* source = row_.data();
        if (texture) {
            source = Texels(*texture, {u.At(left, y), v.At(left, y)}, {float(u.perX), float(v.perX)}, length);
        } else {
            pixel_rows::Fill(row_.data(), length, WHITE);
        }
        if (!isEven || even != WHITE) {
            pixel_rows::Multiply(source, colorAt(left, y), colorAt(right - 1, y), row_.data(), length);
            source = row_.data();
        }
        pixel_rows::Blend(source, &picture_[size_t(y * width_ + left)], length);
    }
}

const Pixel* PictureCanvas::Texels(const pixel_rows::Picture& texture, Vector2 from, Vector2 step,
                                   int length) {
    const Vector2 to = from + step * float(length - 1);
    const bool isLevel = std::abs(to.y - from.y) < NEARLY;
    // The usual case: art that was drawn at the size at which it is shown.
    if (isLevel && IsWhole(from.x) && IsWhole(from.y) &&
        std::abs(to.x - from.x - float(length - 1)) < NEARLY) {
        const long x = std::lround(from.x), y = std::lround(from.y);
        if (x >= 0 && x + length <= texture.width && y >= 0 && y < texture.height) {
            return texture.pixels + y * texture.width + x;
        }
    }
    const bool isPlain = isLevel && IsPlain(texture, from, to.x);
    pixel_rows::Sample(texture, from, step, row_.data(), isPlain ? 1 : length);
    if (isPlain) pixel_rows::Fill(row_.data(), length, row_[0]);
    return row_.data();
}

std::vector<uint8_t> PictureCanvas::Capture() {
    std::vector<uint8_t> rgba(picture_.size() * 4);
    uint8_t* byte = rgba.data();
    for (const Pixel pixel : picture_) {
        for (const Pixel channel : {pixel >> 16, pixel >> 8, pixel, WHITE}) *byte++ = uint8_t(channel);
    }
    return rgba;
}

std::unique_ptr<Canvas2D> MakePictureCanvas(std::function<Vector2()> size) {
    return std::make_unique<PictureCanvas>(std::move(size));
}

}  // namespace runtime
