/*
 * Animates a burst of confetti as one routine. Throw creates the bits with random size, reach and
 * spin, then places each of them anew every frame from the elapsed time alone. No speed or
 * position is carried between frames, so a slow frame does not change the paths. At the end the
 * area is emptied.
 */
#include "endgame/windows/result/Confetti.h"

#include "core/common/Span.h"
#include "runtime/base/Chance.h"
#include "runtime/draw/Image.h"
#include "ui/kit/Places.h"

namespace {

constexpr int BITS = 140;
constexpr float DURATION = 5, FADE = 0.8f;
constexpr float DRAG = 3.2f;  // per second: after T seconds a bit has exp(-DRAG * T) of its speed
constexpr Color COLORS[] = {Color::Hex(0xFFD35C), Color::Hex(0xF0605A), Color::Hex(0x37A5E0),
                            Color::Hex(0x9AF0CF), Color::Hex(0xB889EE), Color::Hex(0xFFFFFF)};

struct Bit {
    Ref<Image> image;
    Vector2 start, reach;  // where it is shot from, and how far
    float fall, spin, phase;
};

Bit MakeBit(Object& area, int number) {
    const Vector2 size = area.Rect().Size();
    const float side = number % 2 ? 1.0f : -1.0f;
    Object& object =
        kit::Pinned(area, "Bit", {0.5f, 0}, {}, {Chance::Between(14, 22), Chance::Between(24, 36)});
    // Even numbers start at the left and odd ones at the right. Halving the number gives bits 0
    // and 1 the same colour, so both sides get the same mix.
    Image& image = object.Add<Image>(COLORS[static_cast<size_t>(number / 2) % std::size(COLORS)]);
    image.SetTakesTaps(false);
    return {.image = image,
            .start = {side * size.x / 2, size.y * 0.2f},
            .reach = {-side * size.x * Chance::Between(0.03f, 0.75f), size.y * Chance::Between(0.45f, 1.05f)},
            .fall = size.y * Chance::Between(0.14f, 0.24f),
            .spin = Chance::Between(200, 520),
            .phase = Chance::Between(0, 360)};
}

void Place(const Bit& bit, float time) {
    const Vector2 drift{22 * std::sin(bit.phase + time * 3), -bit.fall * time};
    Rectangle& rect = bit.image->Rect();
    // The shot slows down towards its reach: after one second 1 - exp(-3.2), about 0.96 of it, is
    // covered, and from then on the steady fall prevails.
    rect.SetPosition(bit.start + bit.reach * (1 - std::exp(-DRAG * time)) + drift);
    rect.SetAngles({bit.phase + bit.spin * time, 0, bit.phase + bit.spin * time / 3});
    // Fully visible until 4.2 seconds, then fading to nothing at 5.
    bit.image->SetAlpha(Clamp01((DURATION - time) / FADE));
}

}  // namespace

// The area must already have its size, as start and reach are shares of it. It should hold nothing
// else, since all its children are destroyed at the end.
Routine Confetti::Throw(Ref<Object> area) {
    std::vector<Bit> bits;
    for (int number = 0; number < BITS; ++number) bits.push_back(MakeBit(*area, number));
    for (const Span span(DURATION); !span.IsOver();) {
        for (const Bit& bit : bits) Place(bit, span.Progress() * DURATION);
        co_await NextFrame();
    }
    area->DestroyChildren();
}
