// Plain values of geometry and colour. y points up.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

namespace runtime {

struct Vector2 {
    float x = 0, y = 0;

    Vector2 operator+(Vector2 b) const { return {x + b.x, y + b.y}; }
    Vector2 operator-(Vector2 b) const { return {x - b.x, y - b.y}; }
    Vector2 operator*(float f) const { return {x * f, y * f}; }
    Vector2 operator*(Vector2 b) const { return {x * b.x, y * b.y}; }
    Vector2 operator/(float f) const { return {x / f, y / f}; }
    Vector2 operator-() const { return {-x, -y}; }
    Vector2& operator+=(Vector2 b) { return *this = *this + b; }
    Vector2& operator-=(Vector2 b) { return *this = *this - b; }
    bool operator==(const Vector2&) const = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

// Axis 0 is x, axis 1 is y.
inline float Along(Vector2 value, int axis) { return axis == 0 ? value.x : value.y; }

struct Vector3 {
    float x = 0, y = 0, z = 0;

    Vector3() = default;
    Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    Vector3(Vector2 flat, float z = 0) : x(flat.x), y(flat.y), z(z) {}
    Vector3 operator+(Vector3 b) const { return {x + b.x, y + b.y, z + b.z}; }
    Vector3 operator-(Vector3 b) const { return {x - b.x, y - b.y, z - b.z}; }
    Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    bool operator==(const Vector3&) const = default;
    Vector2 Flat() const { return {x, y}; }
};

// A rectangle by its lower left corner.
struct Area {
    float x = 0, y = 0, width = 0, height = 0;

    bool operator==(const Area&) const = default;
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vector2 Middle() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vector2 p) const { return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top(); }
};

// A rectangle by its four sides, for growing and cutting. At first it holds nothing.
struct Bounds {
    static constexpr float ENDLESS = std::numeric_limits<float>::infinity();
    float left = ENDLESS, low = ENDLESS, right = -ENDLESS, high = -ENDLESS;

    static Bounds Of(const Area& area) { return {area.x, area.y, area.Right(), area.Top()}; }
    // Grows until it holds the point, or the other one.
    void Add(Vector2 point) { Add(Bounds{point.x, point.y, point.x, point.y}); }
    void Add(const Bounds& other) {
        *this = {std::min(left, other.left), std::min(low, other.low), std::max(right, other.right),
                 std::max(high, other.high)};
    }
    // The part of it that lies in the area.
    Bounds Within(const Area& area) const {
        return {std::max(left, area.x), std::max(low, area.y), std::min(right, area.Right()),
                std::min(high, area.Top())};
    }
    bool IsEmpty() const { return right <= left || high <= low; }
    Area ToArea() const { return {left, low, std::max(0.0f, right - left), std::max(0.0f, high - low)}; }
};

// What two areas have in common; it has no width or no height when they lie apart.
inline Area Common(const Area& a, const Area& b) { return Bounds::Of(a).Within(b).ToArea(); }

// Margins, insets, sliced borders.
struct Edges {
    float left = 0, right = 0, top = 0, bottom = 0;
    bool operator==(const Edges&) const = default;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    // 0xRRGGBB
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(Color tint) const { return {r * tint.r, g * tint.g, b * tint.b, a * tint.a}; }
    bool operator==(const Color&) const = default;
};

constexpr float Lerp(float from, float to, float t) { return from + (to - from) * t; }
inline Vector2 Lerp(Vector2 from, Vector2 to, float t) { return from + (to - from) * t; }
constexpr Color Lerp(Color from, Color to, float t) {
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}
inline float Clamp01(float t) { return t < 0 ? 0 : t > 1 ? 1 : t; }

}  // namespace runtime
