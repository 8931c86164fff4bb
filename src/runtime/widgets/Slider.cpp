#include "runtime/widgets/Slider.h"

#include <algorithm>

#include "runtime/base/Encoding.h"
#include "runtime/scene/Object.h"

namespace runtime {

void Slider::Set(float value) {
    value = std::clamp(value, lowest_, std::max(lowest_, highest_));
    if (whole_) value = static_cast<float>(RoundToInteger(value));
    if (value == value_) return;
    value_ = value;
    if (show) show(value);
    if (const auto call = changed) call(value);
}

void Slider::Woken() {
    value_ = std::clamp(value_, lowest_, std::max(lowest_, highest_));
    if (show) show(value_);
}

void Slider::Clicked(const Pointer& pointer) { Follow(pointer); }
void Slider::DragBegan(const Pointer& pointer) { Follow(pointer); }
void Slider::Dragged(const Pointer& pointer) { Follow(pointer); }
void Slider::DragEnded(const Pointer&) {}

void Slider::Follow(const Pointer& pointer) {
    const Area own = Rect().Local();
    if (own.width <= 0) return;
    const float part = Clamp01((Rect().FromWorld(pointer.position).x - own.x) / own.width);
    Set(Lerp(lowest_, highest_, part));
}

}  // namespace runtime
