// Something to press. The press is felt: it shrinks a little while it is held.
#pragma once

#include <functional>
#include <vector>

#include "runtime/input/Pointer.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Button : public Component, public ClickHandler, public PressHandler {
  public:
    Button() = default;
    explicit Button(std::function<void()> handler) { AddHandler(std::move(handler)); }

    // Handlers run in order; one that fails is logged and the others still run. All may be removed during a
    // click.
    void AddHandler(std::function<void()> handler) { handlers_.push_back(std::move(handler)); }
    void RemoveHandlers() { handlers_.clear(); }
    std::function<void()> down, up;

    void SetInteractable(bool interactable);
    bool IsInteractable() const { return interactable_; }
    // How far a press shrinks it; 1: not at all.
    void SetPressScale(float scale) { pressScale_ = scale; }
    // When false, a double click counts as one: for what a second click would undo.
    void SetTakesDoubleClicks(bool takes) { takesDoubleClicks_ = takes; }
    // Does what a click does.
    void Click();

    void Clicked(const Pointer& pointer) override;
    void PointerDown(const Pointer& pointer) override;
    void PointerUp(const Pointer& pointer) override;
    void SwitchedOff() override;

  private:
    void Shrink(bool shrinks);
    Routine ScaleTo(Vector3 scale);

    std::vector<std::function<void()>> handlers_;
    bool interactable_ = true;
    bool takesDoubleClicks_ = true;
    float pressScale_ = 0.96f;
    bool pressed_ = false;
    bool scaling_ = false;  // the button has set its own scale: shownScale_ now, restScale_ afterwards
    Vector3 restScale_, shownScale_;
    Running routine_;
};

}  // namespace runtime
