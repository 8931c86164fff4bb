// A named node of the scene: a rectangle, components, children drawn in their order.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "runtime/layout/Rectangle.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Scene;

class Object final : public Referable {
  public:
    // Made by Scene, CreateChild and Clone; owned by its parent.
    Object& CreateChild(std::string name);
    // Copies the subtree with its present state as the last child of PARENT, with local values kept.
    Object& Clone(Object& parent) const;
    // The object is gone at once for every search and reference, and really ends at the end of the frame.
    void Destroy();
    void DestroyChildren();

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    Scene& GetScene() const { return scene_; }
    Rectangle& Rect() { return rect_; }
    const Rectangle& Rect() const { return rect_; }

    // Its own switch, and whether it and all above it are switched on.
    bool IsSelfActive() const { return selfActive_; }
    bool IsActive() const { return active_; }
    void SetActive(bool active);

    // The tree. Destroyed children are left out; from inside a destroyed object its own parts are still
    // found, so that a handler that closed its window finishes safely.
    Object* Parent() const { return parent_; }
    int ChildCount() const;
    Object* Child(int index) const;
    std::vector<Object*> Children() const;
    // Moves it under another parent, keeping its place on the screen or its local values.
    void SetParent(Object& parent, bool keepWorldPlace = true);
    // The place among its siblings is the order of drawing: later ones lie on top.
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void MoveFirst() { SetSiblingIndex(0); }
    void MoveLast();
    bool IsInside(const Object& ancestor) const;

    // Components.
    template <class T, class... Args>
    T& Add(Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        T& added = *component;
        Attach(std::move(component));
        return added;
    }
    template <class T>
    T* Get() const {
        for (const auto& component : components_) {
            if (component->removed_) continue;
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        }
        return nullptr;
    }
    // The nearest component of that type on this object or above it.
    template <class T>
    T* GetAbove() const {
        for (const Object* object = this; object; object = object->parent_) {
            if (T* found = object->Get<T>()) return found;
        }
        return nullptr;
    }
    // The first component of that type on this object or below it, in order of drawing, and all of them.
    template <class T>
    T* GetBelow(bool inactiveToo = true) const {
        if (!inactiveToo && !active_) return nullptr;
        if (T* found = Get<T>()) return found;
        for (const auto& child : children_) {
            if (child->removed_) continue;
            if (T* found = child->GetBelow<T>(inactiveToo)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllBelow(bool inactiveToo = true) const {
        std::vector<T*> found;
        CollectBelow(found, inactiveToo);
        return found;
    }
    void Remove(Component& component);
    const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }
    // The roles of all components that this object has ever had; see Roles.h.
    uint16_t Roles() const { return roles_; }

    // To be called when the content or the wanted size has changed: the groups and fitters round this object
    // are laid out again in this frame. Changes of sizes, children and switches are reported automatically.
    void LayoutChanged();

    // A descendant by name: first match in order of drawing, itself not counted.
    Object* Find(std::string_view name) const;

  private:
    friend class Scene;
    friend class Rectangle;
    friend class LayoutPass;
    friend class Picture;
    Object(Scene& scene, Object* parent, std::string name);
    void Attach(std::unique_ptr<Component> component);
    void SpreadActive(bool above);
    void MarkAllGone();
    bool EndsAnyway() const;
    void CollectComponents(std::vector<Component*>& found) const;
    using CopyMap = std::unordered_map<const Referable*, Referable*>;
    void CopyInto(Object& copy, CopyMap& copies) const;
    template <class T>
    void CollectBelow(std::vector<T*>& found, bool inactiveToo) const {
        if (!inactiveToo && !active_) return;
        for (const auto& component : components_) {
            if (component->removed_) continue;
            if (T* match = dynamic_cast<T*>(component.get())) found.push_back(match);
        }
        for (const auto& child : children_) {
            if (!child->removed_) child->CollectBelow(found, inactiveToo);
        }
    }

    Scene& scene_;
    Object* parent_;
    std::string name_;
    Rectangle rect_;
    bool selfActive_ = true;
    bool active_ = false;
    bool removed_ = false;  // destroyed itself, not only with something above it
    bool layoutChanged_ = true;
    uint16_t roles_ = 0;
    int goneChildren_ = 0;
    std::vector<std::unique_ptr<Component>> components_;
    std::vector<std::unique_ptr<Object>> children_;
};

}  // namespace runtime
