// The whole game without a screen, on a stepped clock and a folder of its own.
#pragma once

#include <gtest/gtest.h>

#include "app/GameScene.h"
#include "core/GameManager.h"
#include "core/Singletons.h"
#include "files/TemporaryFolder.h"
#include "runtime/base/Log.h"
#include "runtime/device/Device.h"
#include "runtime/files/FileQueue.h"
#include "runtime/files/Preferences.h"
#include "runtime/time/Clock.h"

class Application : public testing::Test {
  protected:
    Application() {
        Clock::SetSource(time);
        Device::SetCurrent(device);
        Log::SetReceiver([this](LogLevel level, std::string_view line) {
            const std::lock_guard guard(lock);
            (level == LogLevel::INFORMATION ? log : errors) += std::string(line) + "\n";
        });
    }
    ~Application() override {
        Kill();
        Log::SetReceiver({});
        Device::SetCurrent(nullptr);
        Clock::SetSource(nullptr);
    }

    void Launch() {
        Preferences::Reload();
        program = std::make_unique<Program>(OpenNoWindow(1074, 1905, false));
        GameScene::Build(*program, build);
    }
    // The program ends as the player ends it.
    void Quit() { program.reset(); }
    void Kill() { program.reset(); }

    // Steps of a 60th of a second.
    void Wait(double seconds) {
        for (double passed = 0; passed < seconds; passed += 1.0 / 60) {
            time->Advance(1.0 / 60);
            program->Frame();
        }
    }

    Singletons& Registry() { return *Singletons::Instance(); }
    GameManager& Manager() { return *Registry().GameManager; }
    BaseGameController& Game() { return *Registry().Game; }

    TemporaryFolder folder;
    std::shared_ptr<SteppedTime> time = std::make_shared<SteppedTime>();
    std::shared_ptr<TestDevice> device = std::make_shared<TestDevice>();
    BuildSettings build;
    std::mutex lock;
    std::string log, errors;
    std::unique_ptr<Program> program;
};
