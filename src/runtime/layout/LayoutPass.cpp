/*
 * Brings the changed part of an object tree to its final sizes in at most three rounds, each
 * walking all widths and then all heights. At each object a fitter applies the wanted length, then
 * a keeper imposes its ratio, and then the group arranges the children, which are visited after
 * it. The change marks steer these walks and are cleared when the rounds are over. The measuring
 * functions at the end only read, so they can be asked about an object outside a pass.
 */
#include "runtime/layout/LayoutPass.h"

#include <algorithm>

#include "runtime/layout/Layout.h"
#include "runtime/scene/Object.h"
#include "runtime/scene/Roles.h"

namespace runtime {
namespace {

void SetLength(Object& object, int axis, float length) {
    if (axis == 0) {
        object.Rect().SetWidth(length);
    } else {
        object.Rect().SetHeight(length);
    }
}

// Calls CALL for the active components that have this role and are a T.
template <class T, class Call>
void Each(const Object& object, int role, Call&& call) {
    // The object's own role bits are tested first, which spares other objects the walk over their
    // components.
    if (!(object.Roles() & role)) return;
    for (const auto& component : object.Components()) {
        if (!(component->Roles() & role) || !component->IsOn() || component->IsGone()) continue;
        if (T* found = dynamic_cast<T*>(component.get())) call(*found);
    }
}

}  // namespace

void LayoutPass::Run(Object& subtree) {
    // An object that keeps its aspect may change a size by which its neighbours were placed.
    for (int round = 0; round < 3; ++round) {
        LayoutPass pass;
        pass.Visit(subtree, 0);
        pass.Visit(subtree, 1);
        // A third round that still changes something is the last, so rules that pull against each
        // other can't loop forever.
        if (!pass.again_) break;
    }
    // The marks go last because both walks and any further round need them.
    Settled(subtree);
}

void LayoutPass::Visit(Object& object, int axis) {
    // An unmarked object ends the walk for its whole branch, so a changed object is reached only
    // if those between it and the subtree's root are marked too.
    if (!object.layoutChanged_) return;
    if (object.Roles() & Role::ARRANGES) {
        Each<SizeFitter>(object, Role::ARRANGES, [&](const SizeFitter& fitter) {
            if (axis == 0 ? fitter.width : fitter.height) SetLength(object, axis, Wanted(object, axis));
        });
        Each<AspectKeeper>(object, Role::ARRANGES,
                           [&](AspectKeeper& keeper) { KeepAspect(object, keeper, axis); });
        Each<LayoutGroup>(object, Role::ARRANGES, [&](LayoutGroup& group) { group.Arrange(axis); });
    }
    for (const auto& child : object.children_) {
        if (child->selfActive_ && !child->removed_) Visit(*child, axis);
    }
}

void LayoutPass::KeepAspect(Object& object, AspectKeeper& keeper, int axis) {
    // The ratio is applied in the height walk, when the width is known. A ratio of zero or less
    // switches the keeper off and can't reach the divisions below.
    if (axis == 0 || keeper.ratio <= 0) return;
    Rectangle& rect = object.Rect();
    const Vector2 before = rect.Size();
    switch (keeper.mode) {
        case AspectKeeper::Mode::WIDTH_DECIDES:
            rect.SetHeight(before.x / keeper.ratio);
            break;
        case AspectKeeper::Mode::HEIGHT_DECIDES:
            rect.SetWidth(before.y * keeper.ratio);
            break;
        case AspectKeeper::Mode::FIT_IN_PARENT:
        case AspectKeeper::Mode::COVER_PARENT: {
            if (!object.Parent()) return;
            const Vector2 room = object.Parent()->Rect().Size();
            const bool fits = keeper.mode == AspectKeeper::Mode::FIT_IN_PARENT;
            // With ratio 2 in a room of 300 by 100, the width isn't the tighter side: fitting
            // takes the height and gives 200 by 100, covering takes the width and gives 300 by
            // 150.
            const bool widthDecides = (room.x < room.y * keeper.ratio) == fits;
            // Anchors come before the size, since SetSize works out the extra size from the
            // present anchors.
            rect.SetAnchors({0, 0}, {1, 1});
            rect.SetPosition({0, 0});
            rect.SetSize(widthDecides ? Vector2{room.x, room.x / keeper.ratio}
                                      : Vector2{room.y * keeper.ratio, room.y});
            break;
        }
    }
    const Vector2 change = rect.Size() - before;
    // Differences up to a hundredth of a unit count as rounding and cause no further round.
    if (std::abs(change.x) > 0.01f || std::abs(change.y) > 0.01f) again_ = true;
}

void LayoutPass::Settled(Object& object) {
    if (!object.layoutChanged_) return;
    object.layoutChanged_ = false;
    for (const auto& child : object.children_) {
        if (child->selfActive_ && !child->removed_) Settled(*child);
    }
}

float LayoutPass::Wanted(const Object& object, int axis) {
    float set = -1, measured = -1;
    Each<LayoutElement>(object, Role::MEASURED, [&](const LayoutElement& element) {
        // The largest of several elements counts; an unset -1 never beats the starting value.
        set = std::max(set, Along(element.preferred, axis));
    });
    if (set < 0) {
        Each<Measured>(object, Role::MEASURED, [&](const Measured& part) {
            const float width = axis == 0 ? -1 : object.Rect().Width();
            measured = std::max(measured, part.PreferredLength(axis, width));
        });
    }
    const float wanted = set >= 0 ? set : measured;
    // Without any wish the present length stays, but not below the least: 80 with a least of 100
    // gives 100.
    if (wanted < 0) return std::max(Along(object.Rect().Size(), axis), Least(object, axis));
    return std::max(wanted, Least(object, axis));
}

float LayoutPass::Least(const Object& object, int axis) {
    float set = -1, measured = 0;
    Each<LayoutElement>(object, Role::MEASURED, [&](const LayoutElement& element) {
        set = std::max(set, Along(element.minimum, axis));
    });
    // A minimum that is set replaces the measured one, even when it is smaller.
    if (set >= 0) return set;
    Each<Measured>(object, Role::MEASURED,
                   [&](const Measured& part) { measured = std::max(measured, part.MinimumLength(axis)); });
    return measured;
}

float LayoutPass::Share(const Object& object, int axis) {
    float share = 0;
    Each<LayoutElement>(object, Role::MEASURED, [&](const LayoutElement& element) {
        share = std::max(share, Along(element.flexible, axis));
    });
    return share;
}

float LayoutPass::Own(const Object& object, int axis) {
    bool fitted = false;
    Each<SizeFitter>(object, Role::ARRANGES, [&](const SizeFitter& fitter) {
        fitted = fitted || (axis == 0 ? fitter.width : fitter.height);
    });
    // A group asks before its children are visited, so a fitted child's present length may be out
    // of date.
    return fitted ? Wanted(object, axis) : Along(object.Rect().Size(), axis);
}

}  // namespace runtime
