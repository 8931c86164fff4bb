/*
 * Builds one day of the calendar and repaints it on demand. Build makes all the parts once, and
 * Show then switches them on or off and recolours them, so the same cell can stand for another day
 * when the month changes. Show sets each part every time, so nothing of the former day stays
 * behind.
 */
#include "modes/windows/daily/DailyChallengeUiConnector.h"

#include "ui/kit/Buttons.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/AbstractUiWindow.h"

namespace {

constexpr Vector2 MIDDLE{0.5f, 0.5f}, TOUCH{126, 108}, DISC{96, 96}, RING{116, 116};

struct Paint {
    Color top, bottom, number;
};
// clang-format off
constexpr Paint FUTURE  {Color::Hex(0xF4EFE3), Color::Hex(0xF4EFE3), Color::Hex(0x9FAAA3)};
constexpr Paint OPEN    {kit::look::WHITE,     kit::look::WHITE,     kit::look::TEXT};
constexpr Paint COMPLETE{Color::Hex(0x5E2450), Color::Hex(0x8C3056), kit::look::WHITE};
constexpr Paint FOCUSED {Color::Hex(0xF07A52), Color::Hex(0xC93F52), kit::look::WHITE};
// clang-format on

}  // namespace

DailyChallengeUiConnector& DailyChallengeUiConnector::Build(Object& calendar) {
    Object& cell = kit::Pinned(calendar, "Day", MIDDLE, {}, TOUCH);
    kit::AddTouchArea(cell);
    auto& made = cell.Add<DailyChallengeUiConnector>();
    made._button = cell.Add<Button>();
    // The shadow is 100 wide against the disc's 96 and sits 3 lower, so it reaches 5 below the
    // disc and stays hidden above it.
    made._shadow = kit::Pinned(cell, "Shadow", MIDDLE, {0, -3}, DISC + Vector2{4, 4});
    kit::AddDisc(*made._shadow, Color::Hex(0x4A3A10, 0.09f));
    made._ring = kit::Pinned(cell, "Ring", MIDDLE, {}, RING);
    kit::AddDisc(*made._ring, Color::Hex(0xE2604F));
    // The inside is 108 wide, which leaves a line of 4 from the ring, then a band of 6 in the
    // panel's colour around the disc.
    kit::AddDisc(kit::Filling(*made._ring, "Inside", {4, 4, 4, 4}), kit::look::PANEL);
    Object& disc = kit::Pinned(cell, "Disc", MIDDLE, {}, DISC);
    made._disc = kit::AddDisc(disc, kit::look::WHITE);
    made._number = kit::AddLabel(disc, "Number", 38, OPEN.number);
    made._cup = kit::AddPicture(disc, "endgame/cup.svg", {64, 62}).GetObject();
    return made;
}

void DailyChallengeUiConnector::Show(int dayOfMonth, Look look, bool isComplete,
                                     std::function<void()> tapped) {
    // The order matters: a focused day keeps the focus colours even when it is complete, and the
    // cup alone then tells that it was won.
    const Paint& paint = look == Look::FUTURE    ? FUTURE
                         : look == Look::FOCUSED ? FOCUSED
                         : isComplete            ? COMPLETE
                                                 : OPEN;
    GetObject().SetName("Day" + std::to_string(dayOfMonth));
    kit::Shade(*_disc, paint.top, paint.bottom);
    _number->SetText(isComplete ? "" : std::to_string(dayOfMonth));
    _number->SetColor(paint.number);
    _cup->SetActive(isComplete);
    _shadow->SetActive(look == Look::OPEN);
    _ring->SetActive(look == Look::FOCUSED);
    _button->SetInteractable(look == Look::OPEN);
    Bind(_button, std::move(tapped));
}
