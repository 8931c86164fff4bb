// On or off. Reports every change, even one made by code.
#pragma once

#include <functional>

#include "runtime/input/Pointer.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Toggle : public Component, public ClickHandler {
  public:
    explicit Toggle(bool on = false) : isOn_(on) {}
    std::function<void(bool)> changed;
    void Set(bool on);
    // Changes the state without telling the handler.
    void SetQuietly(bool on);
    bool Get() const { return isOn_; }
    void SetInteractable(bool interactable) { interactable_ = interactable; }
    bool IsInteractable() const { return interactable_; }
    // Shows the state; called at every change and once when woken.
    std::function<void(bool)> show;

    void Woken() override;
    void Clicked(const Pointer& pointer) override;

  private:
    bool isOn_;
    bool interactable_ = true;
};

}  // namespace runtime
