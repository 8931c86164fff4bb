// The whole game without a screen, on a stepped clock and a folder of its own.
#pragma once

#include <gtest/gtest.h>

#include "app/GameScene.h"
#include "core/GameManager.h"
#include "core/Singletons.h"
#include "engine/BaseGameController.h"
#include "files/TemporaryFolder.h"
#include "runtime/base/Log.h"
#include "runtime/device/Device.h"
#include "runtime/time/Clock.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"

class Application : public testing::Test {
  protected:
    Application();
    ~Application() override;

    // Puts a game into a slot before the launch, laid as in support/Board.h.
    void Store(SaveSlotType slot, const std::string& board, SavedGame game = {});
    void Launch();
    // The player's window closes.
    void Quit();
    // What was not on the disk by now is lost.
    void Kill();
    void Suspend() { program->Suspend(); }
    void Resume() { program->Resume(); }

    // In steps of a 60th of a second.
    void Wait(double seconds);
    void LaunchAndDeal();

    static Singletons& Registry() { return *Singletons::Instance(); }
    static GameManager& Manager() { return *Registry().GameManager; }
    static BaseGameController& Game() { return *Registry().Game; }
    static std::string Table();
    static void Request(SolitaireType type, StartGameOrigin origin = StartGameOrigin::ALL_GAMES);
    // A tap on the top card of a pile, as the player makes it.
    static void Tap(int pile);
    bool HasFile(const std::string& name) const;

    TemporaryFolder folder;
    std::shared_ptr<SteppedTime> time = std::make_shared<SteppedTime>();
    std::shared_ptr<TestDevice> device = std::make_shared<TestDevice>();
    BuildSettings build;
    std::string errors;
    std::unique_ptr<Program> program;

  private:
    std::mutex lock_;
};

inline constexpr const char* ONE_TAP_TO_WIN = "F0 A..KH | F1 A..KC | F2 A..KD | F3 A..QS | P0 KS";
inline constexpr const char* WON = "F0 A..KH | F1 A..KC | F2 A..KD | F3 A..KS";
