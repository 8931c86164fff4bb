// A value on a line, moved in whole steps or freely. Reports every change, even one made by code.
#pragma once

#include <functional>

#include "runtime/input/Pointer.h"
#include "runtime/scene/Component.h"

namespace runtime {

class Slider : public Component, public ClickHandler, public DragHandler {
  public:
    Slider(float lowest, float highest, bool wholeSteps)
        : lowest_(lowest), highest_(highest), whole_(wholeSteps) {}
    std::function<void(float)> changed;
    // Shows the state; called at every change and once when woken.
    std::function<void(float)> show;
    void Set(float value);
    float Get() const { return value_; }
    float Fraction() const { return highest_ > lowest_ ? (value_ - lowest_) / (highest_ - lowest_) : 0; }

    void Woken() override;
    void Clicked(const Pointer& pointer) override;
    void DragBegan(const Pointer& pointer) override;
    void Dragged(const Pointer& pointer) override;
    void DragEnded(const Pointer& pointer) override;

  private:
    void Follow(const Pointer& pointer);
    float lowest_, highest_;
    bool whole_;
    float value_ = 0;
};

}  // namespace runtime
