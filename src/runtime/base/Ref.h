// Weak references to things that somebody else owns.
#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <typeinfo>

#include "runtime/base/TypeName.h"

namespace runtime {

// A reference was used although its object is gone or was never there.
class MissingObject : public std::runtime_error {
  public:
    explicit MissingObject(const std::string& type) : std::runtime_error("missing object: " + type) {}
};

// Base of everything that a Ref can refer to.
class Referable {
  public:
    Referable() : life_(std::make_shared<Life>()) {}
    Referable(const Referable&) : Referable() {}
    Referable& operator=(const Referable&) { return *this; }
    virtual ~Referable() { life_->gone = life_->deleted = true; }

    // True once the object counts as gone, although its memory may last until the frame ends.
    bool IsGone() const { return life_->gone; }

  protected:
    // From now on every reference reads as empty; code that still holds one may finish what it does.
    void MarkGone() { life_->gone = true; }

  private:
    template <class T>
    friend class Ref;
    struct Life {
        bool gone = false;
        bool deleted = false;
    };
    std::shared_ptr<Life> life_;
};

// Reads as empty as soon as the object is gone. An object that is destroyed at the end of the frame can still
// be reached through -> until then, so that a handler that closed its own window finishes safely.
template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object) {
        if (object) life_ = static_cast<const Referable*>(object)->life_;
    }
    Ref(T& object) : Ref(&object) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other)
        : object_(other.object_), life_(other.life_) {}

    // The object, or null if there is none.
    T* get() const { return life_ && !life_->gone ? object_ : nullptr; }
    explicit operator bool() const { return get() != nullptr; }

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!life_ || life_->deleted) throw MissingObject(ReadableName(typeid(T)));
        return *object_;
    }

    bool operator==(const Ref& other) const { return get() == other.get(); }
    bool operator==(const T* other) const { return get() == other; }
    bool operator==(std::nullptr_t) const { return get() == nullptr; }

  private:
    template <class U>
    friend class Ref;
    T* object_ = nullptr;
    std::shared_ptr<const typename Referable::Life> life_;
};

}  // namespace runtime
