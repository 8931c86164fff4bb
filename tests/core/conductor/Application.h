// The harness's game with two additions for these tests: games stored before the launch, and a process that
// dies.
#pragma once

#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"

class Application : public testing::Test {
  protected:
    // Stores a game for a launch to find; the board is written as in harness/BoardText.h.
    void Store(SaveSlotType slot, const std::string& board, SavedGame saved = {});
    void Launch() { game.Launch(); }
    // Launches the game and runs it until the first game lies on the table.
    void LaunchAndDeal();
    static bool IsDealt();
    void Quit() {
        game.Stop();
        Singletons::BeginNewRun();
    }
    // Kills the program: whatever isn't on the disk yet is lost.
    void Kill();
    void Wait(double seconds) { game.Advance(seconds); }

    static BaseGameController& Game() { return *Registry().Game; }
    static std::string Table();
    static void Request(SolitaireType type);
    // Taps the top card of a pile, as the player would.
    static void Tap(int pile);
    bool HasFile(const std::string& name) const;
    std::string Errors() const;

    TestGame game;
};

inline constexpr const char* ONE_TAP_TO_WIN =
    "foundation 0: A..KH | foundation 1: A..KC | foundation 2: A..KD | foundation 3: A..QS | pile 0: KS";
inline constexpr const char* WON =
    "foundation 0: A..KH | foundation 1: A..KC | foundation 2: A..KD | foundation 3: A..KS";
