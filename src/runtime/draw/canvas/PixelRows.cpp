#include "runtime/draw/canvas/PixelRows.h"

#include <algorithm>
#include <bit>

// These loops touch every pixel of every frame: with a check of each access, tests that draw take many times
// as long. Their callers keep them within their rows.
#define UNCHECKED __attribute__((no_sanitize("address", "undefined")))
#define INLINED UNCHECKED __attribute__((always_inline)) inline

namespace runtime::pixel_rows {
namespace {

// Vector types: four pixels, and two channels of each of four pixels, widened to hold a product. Every
// processor has instructions for these.
using Four = uint32_t __attribute__((vector_size(16)));
using Channels = uint16_t __attribute__((vector_size(16)));

constexpr uint32_t EVERY_OTHER = 0x00FF00FF;

INLINED Four Load(const Pixel* pixels) {
    Four four;
    __builtin_memcpy(&four, pixels, sizeof four);
    return four;
}
INLINED void Store(Pixel* pixels, Four four) { __builtin_memcpy(pixels, &four, sizeof four); }
INLINED Channels RedBlue(Four four) { return (Channels)(four & EVERY_OTHER); }
INLINED Channels AlphaGreen(Four four) { return (Channels)(four >> 8 & EVERY_OTHER); }
INLINED Four Join(Channels redBlue, Channels alphaGreen) { return (Four)redBlue | (Four)alphaGreen << 8; }
INLINED Channels Twice(Four values) { return (Channels)(values | values << 16); }

// A product divided by 255, rounded.
INLINED Channels Times(Channels a, Channels b) {
    const Channels product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

// Mixes A and B. SHARE, from 0 to 255, is B's part of 256.
INLINED Four Mix(Four a, Four b, Channels share) {
    const Channels rest = 256 - share;
    return Join((RedBlue(a) * rest + RedBlue(b) * share + 128) >> 8,
                (AlphaGreen(a) * rest + AlphaGreen(b) * share + 128) >> 8);
}

// Four pairs of neighbours, each mixed into one pixel.
INLINED Four MixPairs(Four first, Four second, Channels share) {
    return Mix(__builtin_shufflevector(first, second, 0, 2, 4, 6),
               __builtin_shufflevector(first, second, 1, 3, 5, 7), share);
}

INLINED Four Over(Four source, Four target) {
    const Channels rest = Twice(255 - (source >> 24));
    return source + Join(Times(RedBlue(target), rest), Times(AlphaGreen(target), rest));
}

// From 0xAABBGGRR.
INLINED Four Multiplied(Four plain) {
    const Four alpha = plain >> 24;
    const Four redBlue = (plain & 0xFF) << 16 | (plain >> 16 & 0xFF),
               alphaGreen = (plain >> 8 & 0xFF) | 0xFF0000;
    return Join(Times((Channels)redBlue, Twice(alpha)), Times((Channels)alphaGreen, Twice(alpha)));
}

INLINED int Within(int value, int last) { return value < 0 ? 0 : value > last ? last : value; }

uint32_t Byte(float part) { return static_cast<uint32_t>(Clamp01(part) * 255 + 0.5f); }

// A fixed-point number with 16 bits after the point.
int Fixed(float value) {
    return static_cast<int>(std::lround(std::clamp(value, -16000.0f, 16000.0f) * 65536));
}

// The usual walk, which touches no edge: a texel and its right neighbour are read at once.
INLINED void SampleInside(const Picture& picture, uint32_t x, uint32_t y, uint32_t stepX, uint32_t stepY,
                          Pixel* row, int length) {
    using Pairs = uint64_t __attribute__((vector_size(16)));
    const size_t width = static_cast<size_t>(picture.width);
    Four xs = x + Four{0, 1, 2, 3} * stepX, ys = y + Four{0, 1, 2, 3} * stepY;
    for (int i = 0; i < length; i += 4, xs += 4 * stepX, ys += 4 * stepY) {
        uint64_t upper[4], lower[4];
#pragma GCC unroll 4
        for (int lane = 0; lane < 4; ++lane, x += stepX, y += stepY) {
            const Pixel* texel = picture.pixels + (y >> 16) * width + (x >> 16);
            __builtin_memcpy(&upper[lane], texel, sizeof(uint64_t));
            __builtin_memcpy(&lower[lane], texel + width, sizeof(uint64_t));
        }
        const Channels across = Twice(xs >> 8 & 255);
        const Four above = MixPairs((Four)Pairs{upper[0], upper[1]}, (Four)Pairs{upper[2], upper[3]}, across);
        const Four below = MixPairs((Four)Pairs{lower[0], lower[1]}, (Four)Pairs{lower[2], lower[3]}, across);
        Store(row + i, Mix(above, below, Twice(ys >> 8 & 255)));
    }
}

}  // namespace

Pixel Pack(Color color) {
    const float alpha = Clamp01(color.a);
    const auto channel = [&](float part) { return Byte(Clamp01(part) * alpha); };
    return Byte(alpha) << 24 | channel(color.r) << 16 | channel(color.g) << 8 | channel(color.b);
}

UNCHECKED void Pack(const uint8_t* rgba, Pixel* row, int length) {
    static_assert(std::endian::native == std::endian::little);
    for (int i = 0; i < length; i += 4) {
        const size_t bytes = sizeof(Pixel) * static_cast<size_t>(length - i);
        Four four{};
        if (bytes >= sizeof four) {
            __builtin_memcpy(&four, rgba + 4 * i, sizeof four);
            Store(row + i, Multiplied(four));
        } else {
            __builtin_memcpy(&four, rgba + 4 * i, bytes);
            four = Multiplied(four);
            __builtin_memcpy(row + i, &four, bytes);
        }
    }
}

UNCHECKED void Fill(Pixel* row, int length, Pixel pixel) {
    for (int i = 0; i < length; i += 4) Store(row + i, Four{} + pixel);
}

UNCHECKED void Sample(const Picture& picture, Vector2 from, Vector2 step, Pixel* row, int length) {
    const int lastX = picture.width - 1, lastY = picture.height - 1;
    const int64_t stepX = Fixed(step.x), stepY = Fixed(step.y);
    int64_t x = Fixed(from.x), y = Fixed(from.y);
    const int64_t steps = length + SPARE;
    const auto staysInside = [steps](int64_t start, int64_t step, int last) {
        return std::min(start, start + steps * step) >= 0 &&
               std::max(start, start + steps * step) >> 16 < last;
    };
    if (staysInside(x, stepX, lastX) && staysInside(y, stepY, lastY)) {
        return SampleInside(picture, static_cast<uint32_t>(x), static_cast<uint32_t>(y),
                            static_cast<uint32_t>(stepX), static_cast<uint32_t>(stepY), row, length);
    }
    for (int i = 0; i < length; i += 4) {
        Four upperLeft{}, upperRight{}, lowerLeft{}, lowerRight{}, across{}, down{};
#pragma GCC unroll 4
        for (int lane = 0; lane < 4; ++lane, x += stepX, y += stepY) {
            const int column = static_cast<int>(x >> 16), line = static_cast<int>(y >> 16);
            const int left = Within(column, lastX), right = Within(column + 1, lastX);
            const Pixel* upper = picture.pixels + Within(line, lastY) * picture.width;
            const Pixel* lower = picture.pixels + Within(line + 1, lastY) * picture.width;
            upperLeft[lane] = upper[left];
            upperRight[lane] = upper[right];
            lowerLeft[lane] = lower[left];
            lowerRight[lane] = lower[right];
            across[lane] = x >> 8 & 255;
            down[lane] = y >> 8 & 255;
        }
        Store(row + i, Mix(Mix(upperLeft, upperRight, Twice(across)),
                           Mix(lowerLeft, lowerRight, Twice(across)), Twice(down)));
    }
}

UNCHECKED void Multiply(const Pixel* source, Color first, Color last, Pixel* row, int length) {
    const Four from = Four{} + Pack(first), to = Four{} + Pack(last);
    const uint32_t step =
        from[0] == to[0] || length < 2 ? 0 : (255 << 16) / static_cast<uint32_t>(length - 1);
    Four way = Four{0, 1, 2, 3} * step, color = from;
    for (int i = 0; i < length; i += 4, way += 4 * step) {
        if (step) color = Mix(from, to, Twice(way >> 16 & 255));
        const Four four = Load(source + i);
        Store(row + i,
              Join(Times(RedBlue(four), RedBlue(color)), Times(AlphaGreen(four), AlphaGreen(color))));
    }
}

UNCHECKED void Blend(const Pixel* source, Pixel* target, int length) {
    int i = 0;
    for (; i + 4 <= length; i += 4) {
        const Pixel* four = source + i;
        if ((four[0] & four[1] & four[2] & four[3]) >= 0xFF000000) {
            Store(target + i, Load(four));
        } else if (four[0] | four[1] | four[2] | four[3]) {
            Store(target + i, Over(Load(four), Load(target + i)));
        }
    }
    for (; i < length; ++i) target[i] = Over(Four{} + source[i], Four{} + target[i])[0];
}

}  // namespace runtime::pixel_rows
