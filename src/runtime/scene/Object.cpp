#include "runtime/scene/Object.h"

#include <algorithm>

#include "runtime/scene/Hold.h"
#include "runtime/scene/Roles.h"
#include "runtime/scene/Scene.h"

namespace runtime {

Object::Object(Scene& scene, Object* parent, std::string name)
    : scene_(scene), parent_(parent), name_(std::move(name)), rect_(*this) {
    active_ = !parent || parent->active_;
}

Object& Object::CreateChild(std::string name) {
    children_.push_back(std::unique_ptr<Object>(new Object(scene_, this, std::move(name))));
    LayoutChanged();
    return *children_.back();
}

void Object::Attach(std::unique_ptr<Component> component) {
    component->object_ = this;
    component->roles_ = RolesOf(*component);
    roles_ |= component->roles_;
    components_.push_back(std::move(component));
    LayoutChanged();
    scene_.Refresh({components_.back().get()});
}

void Object::Remove(Component& component) {
    if (component.object_ != this || component.removed_) return;
    component.removed_ = true;
    component.MarkGone();
    component.StopAll();
    if (!EndsAnyway()) scene_.removed_.push_back(&component);
    LayoutChanged();
    scene_.Touch();
}

// Copies.

namespace {
class CopiedTwins : public Twins {
  public:
    explicit CopiedTwins(const std::unordered_map<const Referable*, Referable*>& copies) : copies_(copies) {}

  protected:
    Referable* Twin(Referable* original) const override {
        const auto copy = copies_.find(original);
        return copy == copies_.end() ? original : copy->second;
    }

  private:
    const std::unordered_map<const Referable*, Referable*>& copies_;
};
}  // namespace

Object& Object::Clone(Object& parent) const {
    Object& copy = parent.CreateChild(name_);
    {
        const Hold hold(scene_.held_);
        CopyMap copies;
        CopyInto(copy, copies);
        std::vector<Component*> components;
        copy.CollectComponents(components);
        const CopiedTwins twins(copies);
        for (Component* component : components) component->Cloned(twins);
    }
    scene_.Refresh(copy);
    scene_.Touch();
    return copy;
}

void Object::CopyInto(Object& copy, CopyMap& copies) const {
    copies[this] = &copy;
    copy.selfActive_ = selfActive_;
    copy.active_ = copy.parent_->active_ && selfActive_;
    copy.rect_.CopyFrom(rect_);
    for (const auto& component : components_) {
        if (component->removed_) continue;
        if (auto twin = component->Copy()) {
            copies[component.get()] = twin.get();
            copy.Attach(std::move(twin));
        }
    }
    // The children are counted first and visited by index, since the copy may be added to the original.
    const size_t present = children_.size();
    for (size_t i = 0; i < present; ++i) {
        const Object& child = *children_[i];
        if (!child.removed_ && &child != &copy) child.CopyInto(copy.CreateChild(child.name_), copies);
    }
}

// The end.

void Object::Destroy() {
    if (removed_ || !parent_) return;
    removed_ = true;
    ++parent_->goneChildren_;
    parent_->LayoutChanged();
    if (active_) scene_.Touch();
    MarkAllGone();
    if (!parent_->EndsAnyway()) scene_.destroyed_.push_back(this);
}

// Whether it or an object above it is destroyed, so that all inside it ends anyway.
bool Object::EndsAnyway() const {
    for (const Object* object = this; object; object = object->parent_) {
        if (object->IsGone()) return true;
    }
    return false;
}

void Object::MarkAllGone() {
    MarkGone();
    for (const auto& component : components_) component->MarkGone();
    for (const auto& component : components_) component->StopAll();
    for (const auto& child : children_) {
        if (!child->removed_) child->MarkAllGone();
    }
}

void Object::DestroyChildren() {
    for (Object* child : Children()) child->Destroy();
}

// Switches.

void Object::SetActive(bool active) {
    if (selfActive_ == active) return;
    selfActive_ = active;
    if (parent_) parent_->LayoutChanged();
    if (active_ == (active && (!parent_ || parent_->active_))) return;
    SpreadActive(!parent_ || parent_->active_);
    scene_.Touch();
    scene_.Refresh(*this);
}

void Object::SpreadActive(bool above) {
    const bool active = above && selfActive_;
    if (active_ == active) return;
    active_ = active;
    for (const auto& child : children_) child->SpreadActive(active);
}

void Object::CollectComponents(std::vector<Component*>& found) const {
    for (const auto& component : components_) found.push_back(component.get());
    for (const auto& child : children_) child->CollectComponents(found);
}

// The tree.

int Object::ChildCount() const { return static_cast<int>(children_.size()) - goneChildren_; }

Object* Object::Child(int index) const {
    if (index < 0 || index >= ChildCount()) return nullptr;
    if (goneChildren_ == 0) return children_[static_cast<size_t>(index)].get();
    for (const auto& child : children_) {
        if (!child->removed_ && index-- == 0) return child.get();
    }
    return nullptr;
}

std::vector<Object*> Object::Children() const {
    std::vector<Object*> children;
    children.reserve(children_.size());
    for (const auto& child : children_) {
        if (!child->removed_) children.push_back(child.get());
    }
    return children;
}

void Object::SetParent(Object& parent, bool keepWorldPlace) {
    if (&parent == parent_ || !parent_ || IsGone()) return;
    if (parent.IsInside(*this)) throw std::invalid_argument(name_ + " can't move into itself");

    const Transform before = rect_.World();
    const Transform above = parent_->rect_.World();
    const Vector2 size = rect_.Size();

    Object& previous = *parent_;
    const auto place = std::find_if(previous.children_.begin(), previous.children_.end(),
                                    [this](const auto& child) { return child.get() == this; });
    parent.children_.push_back(std::move(*place));
    previous.children_.erase(place);
    parent_ = &parent;
    rect_.Forget();

    if (keepWorldPlace) {
        // The transform from the old parent's space to the new one's: a turn, a stretch and perhaps a
        // mirroring.
        const Transform change = parent.rect_.World().Inverse() * above;
        const float height = std::hypot(change.xy, change.yy);
        const float area = change.xx * change.yy - change.xy * change.yx;
        if (area != 0) {
            constexpr float DEGREES = 57.295779513f;
            const Vector3 scale = rect_.Scale(), angles = rect_.Angles();
            rect_.SetScale({scale.x * area / height, scale.y * height, scale.z});
            rect_.SetAngle(angles.z + std::atan2(-change.xy, change.yy) * DEGREES);
        }
        rect_.SetSize(size);
        rect_.SetWorldPosition({before.x, before.y});
    } else if (!(rect_.Size() == size)) {
        rect_.Resized();
    }
    previous.LayoutChanged();
    parent.LayoutChanged();
    scene_.Touch();
    if (active_ != (parent.active_ && selfActive_)) {
        SpreadActive(parent.active_);
        scene_.Refresh(*this);
    }
}

int Object::SiblingIndex() const {
    if (!parent_) return 0;
    int index = 0;
    for (const auto& sibling : parent_->children_) {
        if (sibling.get() == this) break;
        if (!sibling->removed_) ++index;
    }
    return index;
}

void Object::SetSiblingIndex(int index) {
    if (!parent_ || removed_) return;
    auto& siblings = parent_->children_;
    const auto from = std::find_if(siblings.begin(), siblings.end(),
                                   [this](const auto& sibling) { return sibling.get() == this; });
    // The index counts only siblings that are not destroyed, and not the object itself.
    auto to = siblings.begin();
    for (int left = std::max(index, 0); to != siblings.end(); ++to) {
        if (to == from || (*to)->removed_) continue;
        if (left-- == 0) break;
    }
    if (to == from || to == from + 1) return;
    if (from < to) {
        std::rotate(from, from + 1, to);
    } else {
        std::rotate(to, from, from + 1);
    }
    parent_->LayoutChanged();
    if (active_) scene_.Touch();
}

void Object::MoveLast() {
    if (parent_ && parent_->children_.back().get() != this) {
        SetSiblingIndex(static_cast<int>(parent_->children_.size()));
    }
}

bool Object::IsInside(const Object& ancestor) const {
    for (const Object* object = this; object; object = object->parent_) {
        if (object == &ancestor) return true;
    }
    return false;
}

void Object::LayoutChanged() {
    scene_.layoutChanged_ = true;
    for (Object* object = this; object && !object->layoutChanged_; object = object->parent_) {
        object->layoutChanged_ = true;
    }
}

Object* Object::Find(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->removed_) continue;
        if (child->name_ == name) return child.get();
        if (Object* found = child->Find(name)) return found;
    }
    return nullptr;
}

}  // namespace runtime
