#include "runtime/input/OverlapBox.h"

#include <algorithm>

#include "runtime/scene/Guarded.h"
#include "runtime/scene/Object.h"

namespace runtime {
namespace {
// All active boxes, in the order in which they appeared.
std::vector<OverlapBox*> present;
}  // namespace

void OverlapBox::SwitchedOn() {
    ++appearance_;
    present.push_back(this);
}

void OverlapBox::SwitchedOff() {
    std::erase(present, this);
    overlapped_.clear();
}

std::unique_ptr<Component> OverlapBox::Copy() const {
    auto copy = std::make_unique<OverlapBox>(size_);
    copy->SetOn(IsOn());
    return copy;
}

Area OverlapBox::WorldBox() const {
    const Rectangle& rect = Rect();
    if (size_.x < 0) return rect.WorldArea();
    const Vector2 middle = rect.ToWorld(rect.Local().Middle());
    const Transform& world = rect.World();
    const Vector2 size{size_.x * std::hypot(world.xx, world.yx), size_.y * std::hypot(world.xy, world.yy)};
    return {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
}

void OverlapBox::Evaluate() {
    if (IsZone() || !IsActive()) return;
    const auto holds = [this](OverlapBox& zone) { return zone.IsActive() && Distance(*this, zone) < 0; };

    const auto before = overlapped_;
    for (const Overlap& overlap : before) {
        OverlapBox* zone = overlap.zone.get();
        if (zone && zone->appearance_ == overlap.appearance && holds(*zone)) continue;
        std::erase_if(overlapped_, [&](const Overlap& one) {
            return one.zone == overlap.zone && one.appearance == overlap.appearance;
        });
        if (zone && ended) Guarded(*this, "ended", [&] { ended(*zone); });
    }
    const auto others = present;
    for (OverlapBox* zone : others) {
        if (zone == this || zone->IsGone() || !zone->IsZone() || &zone->GetScene() != &GetScene()) continue;
        const bool known = std::any_of(overlapped_.begin(), overlapped_.end(),
                                       [&](const Overlap& one) { return one.zone == zone; });
        if (known || !holds(*zone)) continue;
        overlapped_.push_back({zone, zone->appearance_});
        if (began) Guarded(*this, "began", [&] { began(*zone); });
    }
}

float OverlapBox::Distance(const OverlapBox& a, const OverlapBox& b) {
    const Area first = a.WorldBox(), second = b.WorldBox();
    const float x = std::max(first.x - second.Right(), second.x - first.Right());
    const float y = std::max(first.y - second.Top(), second.y - first.Top());
    if (x > 0 && y > 0) return std::hypot(x, y);
    return std::max(x, y);
}

}  // namespace runtime
