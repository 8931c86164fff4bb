#include "runtime/layout/Layout.h"

#include <algorithm>

#include "runtime/layout/LayoutPass.h"
#include "runtime/scene/Object.h"

namespace runtime {
namespace {

// Where the content stands in the room left over, from the left or the top: 0, a half, 1.
float Place(Align align, int axis) {
    const int index = static_cast<int>(align);
    return static_cast<float>(axis == 0 ? index % 3 : index / 3) / 2;
}

float Before(const Edges& margins, int axis) { return axis == 0 ? margins.left : margins.top; }
float Around(const Edges& margins, int axis) {
    return axis == 0 ? margins.left + margins.right : margins.top + margins.bottom;
}

// Puts a child's edge at START from its parent's left or upper edge.
void Put(Object& child, int axis, float start, float length) {
    Rectangle& rect = child.Rect();
    const Vector2 low = rect.AnchorMin(), high = rect.AnchorMax(), pivot = rect.Pivot();
    if (axis == 0) {
        rect.SetAnchors({0, low.y}, {0, high.y});
        rect.SetWidth(length);
        rect.SetX(start + length * pivot.x);
    } else {
        rect.SetAnchors({low.x, 1}, {high.x, 1});
        rect.SetHeight(length);
        rect.SetY(-start - length * (1 - pivot.y));
    }
}

}  // namespace

void LayoutGroup::Changed() { LayoutChanged(); }

std::vector<Object*> LayoutGroup::Arranged() const {
    std::vector<Object*> children = GetObject().Children();
    std::erase_if(children, [](const Object* child) {
        if (!child->IsSelfActive()) return true;
        const auto* element = child->Get<LayoutElement>();
        return element && element->IsOn() && element->ignored;
    });
    return children;
}

void LayoutGroup::Arrange(int axis) {
    std::vector<Object*> children = Arranged();
    if (children.empty()) return;
    if (kind == Kind::GRID) return ArrangeGrid(axis, children);
    if ((kind == Kind::HORIZONTAL) != (axis == 0)) return ArrangeAcross(axis, children);
    if (reversed) std::reverse(children.begin(), children.end());
    ArrangeLine(axis, children);
}

void LayoutGroup::ArrangeLine(int axis, const std::vector<Object*>& children) {
    const bool controls = axis == 0 ? controlsWidth : controlsHeight;
    const bool expands = axis == 0 ? expandsWidth : expandsHeight;
    const float gap = Along(spacing, axis);
    const float gaps = gap * static_cast<float>(children.size() - 1);
    const float room = Along(GetObject().Rect().Size(), axis) - Around(margins, axis);

    struct Length {
        float least, wanted, share;
    };
    std::vector<Length> lengths;
    Length total{gaps, gaps, 0};
    for (const Object* child : children) {
        Length length{};
        length.wanted = controls ? LayoutPass::Wanted(*child, axis) : LayoutPass::Own(*child, axis);
        length.least = controls ? LayoutPass::Least(*child, axis) : length.wanted;
        length.share = controls ? LayoutPass::Share(*child, axis) : 0;
        if (expands) length.share = std::max(length.share, 1.0f);
        total.least += length.least;
        total.wanted += length.wanted;
        total.share += length.share;
        lengths.push_back(length);
    }
    // With too little room, all children shrink together toward their minimum lengths.
    const float slack = total.wanted - total.least;
    const float ease = slack > 0 ? Clamp01((room - total.least) / slack) : 1;
    const float left = std::max(0.0f, room - total.wanted);
    float place = Before(margins, axis) + (total.share > 0 ? 0 : left * Place(align, axis));
    for (size_t i = 0; i < children.size(); ++i) {
        const Length& length = lengths[i];
        const float given = Lerp(length.least, length.wanted, ease) +
                            (total.share > 0 ? left * length.share / total.share : 0);
        const float taken = controls ? given : length.wanted;
        Put(*children[i], axis, place + (given - taken) * Place(align, axis), taken);
        place += given + gap;
    }
}

void LayoutGroup::ArrangeAcross(int axis, const std::vector<Object*>& children) {
    const bool controls = axis == 0 ? controlsWidth : controlsHeight;
    const bool expands = axis == 0 ? expandsWidth : expandsHeight;
    const float room = Along(GetObject().Rect().Size(), axis) - Around(margins, axis);
    for (Object* child : children) {
        float length = LayoutPass::Own(*child, axis);
        if (controls) {
            const bool fills = expands || LayoutPass::Share(*child, axis) > 0;
            const float wanted = LayoutPass::Wanted(*child, axis);
            length = std::max(LayoutPass::Least(*child, axis), fills ? room : std::min(wanted, room));
        }
        Put(*child, axis, Before(margins, axis) + (room - length) * Place(align, axis), length);
    }
}

int LayoutGroup::ColumnsFor(float width, int children) const {
    int count = columns;
    if (count <= 0) {
        const float step = cell.x + spacing.x;
        const float room = width - Around(margins, 0) + spacing.x;
        // The small addend absorbs rounding errors: the room is often computed from the very cells that must
        // fit.
        count = step > 0 ? static_cast<int>(room / step + 0.001f) : children;
    }
    return std::clamp(count, 1, std::max(children, 1));
}

void LayoutGroup::ArrangeGrid(int axis, const std::vector<Object*>& children) {
    const Vector2 size = GetObject().Rect().Size();
    const int count = static_cast<int>(children.size());
    const int across = ColumnsFor(size.x, count);
    const int lines = axis == 0 ? across : (count + across - 1) / across;
    const float length = Along(cell, axis), gap = Along(spacing, axis);
    const float taken = static_cast<float>(lines) * (length + gap) - gap;
    const float start =
        Before(margins, axis) + (Along(size, axis) - Around(margins, axis) - taken) * Place(align, axis);
    for (int i = 0; i < count; ++i) {
        int line = axis == 0 ? i % across : i / across;
        if (axis == 0 && reversed) line = across - 1 - line;
        Put(*children[static_cast<size_t>(i)], axis, start + static_cast<float>(line) * (length + gap),
            length);
    }
}

float LayoutGroup::WantedLength(int axis, float width, bool least) const {
    const std::vector<Object*> children = Arranged();
    const float margin = Around(margins, axis);
    if (children.empty()) return margin;
    const float gap = Along(spacing, axis);
    if (kind == Kind::GRID) {
        const int count = static_cast<int>(children.size());
        int across = columns > 0 ? std::min(columns, count) : least ? 1 : ColumnsFor(width, count);
        if (width < 0 && columns <= 0 && !least) {
            across = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
        }
        if (axis == 1 && least) across = ColumnsFor(GetObject().Rect().Width(), count);
        const int lines = axis == 0 ? across : (count + across - 1) / across;
        return margin + static_cast<float>(lines) * (Along(cell, axis) + gap) - gap;
    }
    const bool controls = axis == 0 ? controlsWidth : controlsHeight;
    const bool along = (kind == Kind::HORIZONTAL) == (axis == 0);
    float sum = -gap, largest = 0;
    for (const Object* child : children) {
        const float length = !controls ? LayoutPass::Own(*child, axis)
                             : least   ? LayoutPass::Least(*child, axis)
                                       : LayoutPass::Wanted(*child, axis);
        sum += length + gap;
        largest = std::max(largest, length);
    }
    return margin + (along ? sum : largest);
}

}  // namespace runtime
