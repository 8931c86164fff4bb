#include "runtime/layout/Easing.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>

namespace runtime {
namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float OVERSHOOT = 1.70158f;

// Curves from 0 to 1 that speed up; the others are made of them.
template <int POWER>
float Power(float t) {
    float value = t;
    for (int i = 1; i < POWER; ++i) value *= t;
    return value;
}
float Sine(float t) { return 1 - std::cos(t * PI / 2); }
float Exponential(float t) { return t == 0 ? 0 : std::exp2(10 * (t - 1)); }
float Circular(float t) { return 1 - std::sqrt(std::max(0.0f, 1 - t * t)); }
float Bounce(float t) {
    t = 1 - t;
    constexpr float STRENGTH = 7.5625f, PART = 1 / 2.75f;
    if (t < PART) return 1 - STRENGTH * t * t;
    const float middle = t < 2 * PART ? 1.5f : t < 2.5f * PART ? 2.25f : 2.625f;
    const float height = t < 2 * PART ? 0.75f : t < 2.5f * PART ? 0.9375f : 0.984375f;
    t -= middle * PART;
    return 1 - (STRENGTH * t * t + height);
}
float Back(float t) { return t * t * ((OVERSHOOT + 1) * t - OVERSHOOT); }
float WideBack(float t) {
    constexpr float WIDE = OVERSHOOT * 1.525f;
    return t * t * ((WIDE + 1) * t - WIDE);
}
float Elastic(float t) {
    if (t == 0 || t == 1) return t;
    constexpr float PERIOD = 0.3f;
    return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - PERIOD / 4) * 2 * PI / PERIOD);
}

using Curve = float (*)(float);

template <Curve CURVE>
float In(float start, float end, float t) {
    return start + (end - start) * CURVE(t);
}
template <Curve CURVE>
float Out(float start, float end, float t) {
    return start + (end - start) * (1 - CURVE(1 - t));
}
template <Curve CURVE>
float InOut(float start, float end, float t) {
    const float value = t < 0.5f ? CURVE(2 * t) / 2 : 1 - CURVE(2 - 2 * t) / 2;
    return start + (end - start) * value;
}

float Linear(float start, float end, float t) { return start + (end - start) * t; }

// Swings round END with a growing frequency. It is defined only from 0 to 1, so t is clamped.
float Spring(float start, float end, float t) {
    t = std::clamp(t, 0.0f, 1.0f);
    const float swing = std::sin(t * PI * (0.2f + 2.5f * t * t * t)) * std::pow(1 - t, 2.2f);
    return start + (end - start) * (swing + t) * (1 + 1.2f * (1 - t));
}

constexpr EasingFunction FUNCTIONS[] = {
    In<Power<2>>, Out<Power<2>>,  InOut<Power<2>>, In<Power<3>>,    Out<Power<3>>,    InOut<Power<3>>,
    In<Power<4>>, Out<Power<4>>,  InOut<Power<4>>, In<Power<5>>,    Out<Power<5>>,    InOut<Power<5>>,
    In<Sine>,     Out<Sine>,      InOut<Sine>,     In<Exponential>, Out<Exponential>, InOut<Exponential>,
    In<Circular>, Out<Circular>,  InOut<Circular>, Linear,          Spring,           In<Bounce>,
    Out<Bounce>,  InOut<Bounce>,  In<Back>,        Out<Back>,       InOut<WideBack>,  In<Elastic>,
    Out<Elastic>, InOut<Elastic>,
};
static_assert(std::size(FUNCTIONS) == 32);

}  // namespace

EasingFunction Easing(Ease kind) { return FUNCTIONS[static_cast<int>(kind)]; }

}  // namespace runtime
