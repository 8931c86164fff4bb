// The curves on which cards fly. u runs from 0 to 1.
#include <numbers>

#include "board/movement/Move.h"
#include "board/views/CardUIConnector.h"
#include "engine/cards/Card.h"
#include "runtime/layout/Easing.h"

namespace {

constexpr float PI = std::numbers::pi_v<float>;

using Path = std::function<Vector2(float)>;

// The direction a quarter turn to the left of WAY, of length 1; a zero vector stays zero.
Vector2 Normal(Vector2 way) {
    // The length is tested first because a card that flies to its own place has a zero way, and
    // the division would fail.
    const float length = way.Length();
    return length > 0 ? Vector2{-way.y, way.x} / length : Vector2{};
}

// A straight flight with a sideways bow of at most 5% of its length: 1000 units bend by 50.
Path Arc(Vector2 origin, Vector2 way) {
    Vector2 normal = Normal(way);
    // Without this turn, flights to the left and to the right would bend to opposite vertical
    // sides.
    if (normal.y > 0) normal = -normal;
    const Vector2 bow = normal * (0.05f * way.Length());
    return [=](float u) {
        // Starts fast and slows down: halfway through the time, a is already 0.75. The bow is
        // widest at a = 0.5 and zero at both ends, so the card lands exactly.
        const float a = u * (2 - u);
        return origin + way * Clamp01(a) + bow * std::sin(PI * a);
    };
}

// How far the control point of a card's curve lies to the side of its way, and along it.
struct Scatter {
    // The sideways value is in board units, because the normal has length 1, while the other is a
    // fraction of the way. A sign of -1 for the latter puts the control point behind the origin.
    float sideways, sideSign, along, alongSign;
};

// The rank's number is the row, so the order of the rows must follow the enum. For the first row
// and a way of (1000, 0), the control point is the origin plus (-380, 200).
constexpr Scatter SCATTERS[] = {
    {200, 1, 0.38f, -1},   // ace
    {180, -1, 0.32f, -1},  //
    {183, 1, 0.33f, 1},    //
    {233, -1, 0.45f, 1},   //
    {227, 1, 0.44f, -1},   // 5
    {235, -1, 0.46f, 1},   //
    {180, -1, 0.33f, -1},  //
    {170, -1, 0.30f, -1},  //
    {250, 1, 0.50f, 1},    //
    {200, 1, 0.38f, -1},   // 10
    {217, -1, 0.41f, -1},  //
    {245, -1, 0.48f, -1},  //
    {245, -1, 0.48f, 1},   // king
};
constexpr Scatter OTHER_SCATTER{200, 1, 0.4f, 1};

Path Streak(Vector2 origin, Vector2 way, Rank rank) {
    // A negative rank turns into a huge index here, so it too ends in the fallback and not outside
    // the table.
    const auto row = static_cast<size_t>(rank);
    const Scatter& scatter = row < std::size(SCATTERS) ? SCATTERS[row] : OTHER_SCATTER;
    const Vector2 control = origin + way * (scatter.along * scatter.alongSign) +
                            Normal(way) * (scatter.sideways * scatter.sideSign);
    // A quadratic curve whose three weights add up to 1. It starts at the origin and ends at the
    // destination, but is only pulled towards the control point: at a = 0.5 the weights are 0.25,
    // 0.5 and 0.25.
    return [=](float u) {
        const float a = SmoothStep(u);
        return origin * ((1 - a) * (1 - a)) + control * (2 * a * (1 - a)) + (origin + way) * (a * a);
    };
}

// The path of a card that the wand moves: it rises, hovers, and then flies.
Path Wand(Vector2 origin, Vector2 way) {
    constexpr float RISE = 0.3f, HOVER = 0.15f;
    const Vector2 high = origin + Vector2{0, 100}, destination = origin + way;
    return [=](float u) {
        if (u < RISE) {
            const float s = u / RISE;
            // The polynomial reaches 1 at s = 0.5 and stays at or above it until s = 1, so with
            // the clamp the card is at full height from u = 0.15 and rests there until the hover.
            return Lerp(origin, high, Clamp01(s * (4 + s * (2 * s - 5))));
        }
        if (u < RISE + HOVER) {
            // Both sines are 0 at the start and the end of this phase, so the card leaves the high
            // point and returns to it without a jump.
            const float phase = (u - RISE) / HOVER * PI;
            return high + Vector2{3 * std::sin(phase), 6 * std::sin(2 * phase)};
        }
        // The last 55% of the time. The extra height of 40 is zero at both ends, so the path joins
        // the hover and ends exactly on the destination.
        const float a = SmoothStep(Clamp01((u - RISE - HOVER) / (1 - RISE - HOVER)));
        return Lerp(high, destination, Clamp01(a)) + Vector2{0, 40 * std::sin(PI * a)};
    };
}

}  // namespace

CardUIConnector::PathFunction CardUIConnector::GetCardMovementFunction(Vector2 originPosition,
                                                                       Vector2 destinationPosition,
                                                                       CardsMovementType movementType) {
    const Vector2 way = destinationPosition - originPosition;
    switch (movementType) {
        case CardsMovementType::UPWARDS_ARC:
            return Arc(originPosition, way);
        case CardsMovementType::SCATTERED_STREAK:
            return Streak(originPosition, way, Card->Rank);
        case CardsMovementType::MAGIC_WAND:
        case CardsMovementType::MAGIC_WAND_SPIDER:
            return Wand(originPosition, way);
        case CardsMovementType::MAGIC_WAND_WITH_FLIP:
        case CardsMovementType::MAGIC_WAND_SPIDER_WITH_FLIP:
            // Copies of the returned function share the flag through the pointer, so the card
            // turns once even if the function is copied. It also keeps a bare pointer to this
            // view, which must outlive it.
            return [this, path = Wand(originPosition, way), turned = std::make_shared<bool>()](float u) {
                // The order matters: the flag is not touched until u has passed 0.1, and the
                // exchange then lets the first such call through alone.
                if (u > 0.1f && !std::exchange(*turned, true)) {
                    auto flip = std::make_shared<Move>(MoveType::FLIP, this);
                    // This move goes straight to Flip and not through ExecuteMove, which would
                    // otherwise set the duration.
                    flip->Duration = 0.2f;
                    Flip(std::move(flip));
                }
                return path(u);
            };
        case CardsMovementType::REGULAR:
            break;
    }
    // A regular move gets an empty function, so the caller must test the result before calling it.
    return {};
}
