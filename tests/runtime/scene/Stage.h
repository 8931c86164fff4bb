// A scene on a stepped clock, with components that write down what happens to them.
#pragma once

#include <gtest/gtest.h>

#include "runtime/base/Log.h"
#include "runtime/program/Tasks.h"
#include "runtime/scene/Scene.h"
#include "runtime/scene/Scheduler.h"
#include "runtime/time/Clock.h"

namespace runtime {

using Lines = std::vector<std::string>;

class Stage : public testing::Test {
  protected:
    Stage() {
        Clock::SetSource(time);
        Log::SetReceiver([this](LogLevel, std::string_view line) { logged.emplace_back(line); });
    }
    ~Stage() override {
        Log::SetReceiver({});
        Clock::SetSource(nullptr);
    }

    void Frames(int count, double seconds = 0.125) {
        for (int i = 0; i < count; ++i) {
            time->Advance(seconds);
            scene.Frame([this] { Run(input); }, [this] { Run(draw); });
        }
    }
    static void Run(std::function<void()>& action) {
        if (const auto once = std::exchange(action, nullptr)) once();
    }

    std::shared_ptr<SteppedTime> time = std::make_shared<SteppedTime>();
    Lines lines, logged;
    std::function<void()> input, draw;  // done once, in the next frame
    Scene scene;
};

class Witness : public Component {
  public:
    Witness(Lines& lines, std::string name) : lines(lines), name(std::move(name)) {}
    void Woken() override { Note("woken"); }
    void Started() override { Note("started"); }
    void SwitchedOn() override { Note("on"); }
    void SwitchedOff() override { Note("off"); }
    void Destroyed() override { Note("destroyed"); }
    std::unique_ptr<Component> Copy() const override { return std::make_unique<Witness>(*this); }
    void Note(const std::string& what) {
        lines.push_back(name + " " + what);
        if (then) then(what);
    }

    Lines& lines;
    std::string name;
    std::function<void(const std::string&)> then;
};

}  // namespace runtime
