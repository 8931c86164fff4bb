/*
 * Switches a two-state control when it is clicked or told to, drawing the new state before
 * reporting it.
 */
#include "runtime/widgets/Toggle.h"

namespace runtime {

void Toggle::Set(bool on) {
    if (isOn_ == on) return;
    SetQuietly(on);
    // The copy lets the running handler assign a new function to changed without destroying
    // itself.
    if (const auto call = changed) call(on);
}

void Toggle::SetQuietly(bool on) {
    isOn_ = on;
    if (show) show(on);
}

void Toggle::Woken() {
    if (show) show(isOn_);
}

void Toggle::Clicked(const Pointer&) {
    if (interactable_) Set(!isOn_);
}

}  // namespace runtime
