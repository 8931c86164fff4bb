// A part of an object that gives it looks or behaviour.
#pragma once

#include <cstdint>
#include <memory>

#include "runtime/base/Ref.h"
#include "runtime/scene/Routine.h"

namespace runtime {

class Object;
class Rectangle;
class Scene;

// Finds copies while a subtree is cloned.
class Twins {
  public:
    virtual ~Twins() = default;
    // The copy of an object or component of the subtree; anything outside it stays itself.
    template <class T>
    Ref<T> Of(const Ref<T>& original) const {
        return dynamic_cast<T*>(Twin(original.get()));
    }

  protected:
    virtual Referable* Twin(Referable* original) const = 0;
};

class Component : public Referable {
  public:
    Component() = default;
    ~Component() override = default;

    Object& GetObject() const { return *object_; }
    Rectangle& Rect() const;
    Scene& GetScene() const;

    // See Roles.h.
    uint16_t Roles() const { return roles_; }

    // Its own switch, and whether it is at work: switched on, on an object that is active in the scene.
    bool IsOn() const { return on_; }
    void SetOn(bool on);
    bool IsActive() const;

    // To be called when the size that this component wants has changed, even while it is hidden: see
    // Object::LayoutChanged.
    void LayoutChanged();

    // Runs a routine up to its first wait. Refused (an ended handle) while the component is not active.
    // Switching the component off, deactivating or destroying its object ends all its routines for good.
    Running Start(Routine routine);
    void StopAll();

    // Callbacks, served by the scene. Failures that leave one are logged and go no further.
    // Woken is called once, at the first activation; for a component made while the scene is running, inside
    // the creating call.
    virtual void Woken() {}
    // Called once, before the component's first frame, after everything in the scene has woken.
    virtual void Started() {}
    // Called at every change of IsActive().
    virtual void SwitchedOn() {}
    virtual void SwitchedOff() {}
    // Called every frame while active. A component that keeps this default is not asked again.
    virtual void EachFrame();
    virtual void Destroyed() {}

    // A copy for a clone of the object; null when clones go without it. After all copies are made, each
    // exchanges its references for those inside the clone.
    virtual std::unique_ptr<Component> Copy() const { return nullptr; }
    virtual void Cloned(const Twins&) {}

  protected:
    // For per-frame handlers that only react to what happens: a program at rest isn't woken for them.
    void LetProgramRest() { wakesProgram_ = false; }

    // A copy belongs to no object yet.
    Component(const Component& other)
        : Referable(other), on_(other.on_), wakesProgram_(other.wakesProgram_) {}
    Component& operator=(const Component&) = delete;

  private:
    friend class Object;
    friend class Scene;
    friend class Scheduler;
    Object* object_ = nullptr;
    uint16_t roles_ = 0;
    int routines_ = 0;  // running ones
    bool on_ = true;
    bool removed_ = false;  // taken from its object, which goes on
    bool woken_ = false;
    bool started_ = false;
    bool active_ = false;  // SwitchedOn has been called, and SwitchedOff not yet
    bool wantsFrames_ = true;
    bool wakesProgram_ = true;
    bool inFrames_ = false;  // is in the scene's list of per-frame handlers
};

}  // namespace runtime
