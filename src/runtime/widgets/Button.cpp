#include "runtime/widgets/Button.h"

#include "runtime/scene/Guarded.h"
#include "runtime/scene/Object.h"
#include "runtime/time/Clock.h"

namespace runtime {
namespace {
constexpr float PRESS_SECONDS = 0.08f;
}  // namespace

void Button::SetInteractable(bool interactable) {
    interactable_ = interactable;
    if (!interactable && pressed_) Shrink(pressed_ = false);
}

void Button::Click() {
    if (!interactable_) return;
    // Works on a copy, since a handler may remove or replace the handlers.
    const auto present = handlers_;
    for (const auto& handler : present) Guarded(*this, "handler", handler);
}

void Button::Clicked(const Pointer& pointer) {
    if (takesDoubleClicks_ || !pointer.again) Click();
}

void Button::PointerDown(const Pointer&) {
    if (!interactable_) return;
    pressed_ = true;
    Shrink(true);
    if (const auto call = down) call();
}

void Button::PointerUp(const Pointer&) {
    if (!pressed_) return;
    pressed_ = false;
    Shrink(false);
    if (const auto call = up) call();
}

void Button::SwitchedOff() {
    pressed_ = false;
    if (std::exchange(scaling_, false) && Rect().Scale() == shownScale_) Rect().SetScale(restScale_);
}

void Button::Shrink(bool shrinks) {
    if (pressScale_ == 1) return;
    if (!scaling_) {
        if (!shrinks) return;
        restScale_ = shownScale_ = Rect().Scale();
        scaling_ = true;
    }
    routine_.Stop();
    routine_ = Start(ScaleTo(shrinks ? restScale_ * pressScale_ : restScale_));
    // A release near the edge still finds the button. It grows from the next frame on.
    if (!shrinks) Rect().SetScale(shownScale_ = restScale_);
}

Routine Button::ScaleTo(Vector3 scale) {
    const Vector3 from = shownScale_;
    const double start = Clock::Now();
    float part = 0;
    while (part < 1) {
        co_await NextFrame();
        // Another animation has changed the scale.
        if (!(Rect().Scale() == shownScale_)) {
            scaling_ = false;
            co_return;
        }
        part = Clamp01(static_cast<float>(Clock::Now() - start) / PRESS_SECONDS);
        shownScale_ = part >= 1 ? scale : from + (scale - from) * (1 - (1 - part) * (1 - part));
        Rect().SetScale(shownScale_);
    }
    if (scale == restScale_) scaling_ = false;
}

}  // namespace runtime
