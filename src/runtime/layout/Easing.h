// Easing curves by number.
#pragma once

namespace runtime {

enum class Ease : int {
    IN_QUADRATIC,
    OUT_QUADRATIC,
    IN_OUT_QUADRATIC,
    IN_CUBIC,
    OUT_CUBIC,
    IN_OUT_CUBIC,
    IN_QUARTIC,
    OUT_QUARTIC,
    IN_OUT_QUARTIC,
    IN_QUINTIC,
    OUT_QUINTIC,
    IN_OUT_QUINTIC,
    IN_SINE,
    OUT_SINE,
    IN_OUT_SINE,
    IN_EXPONENTIAL,
    OUT_EXPONENTIAL,
    IN_OUT_EXPONENTIAL,
    IN_CIRCULAR,
    OUT_CIRCULAR,
    IN_OUT_CIRCULAR,
    LINEAR,
    SPRING,
    IN_BOUNCE,
    OUT_BOUNCE,
    IN_OUT_BOUNCE,
    IN_BACK,
    OUT_BACK,
    IN_OUT_BACK,
    IN_ELASTIC,
    OUT_ELASTIC,
    IN_OUT_ELASTIC,
};

// From START at t = 0 to END at t = 1; t is not clamped.
using EasingFunction = float (*)(float start, float end, float t);
EasingFunction Easing(Ease kind);

// From 0 to 1, setting out and arriving gently.
constexpr float SmoothStep(float t) { return t * t * (3 - 2 * t); }

}  // namespace runtime
