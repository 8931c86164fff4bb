// A game on the table, for tests of the screen round it.
#pragma once

#include <gtest/gtest.h>

#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "core/conductor/Timer.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Card.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "runtime/program/Program.h"
#include "runtime/scene/Object.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

class Table : public testing::Test {
  protected:
    Table() { game.Start(); }
    ~Table() override { EXPECT_EQ(game.errors, std::vector<std::string>()); }

    UiManager& Hub() { return game.Screen(); }
    WindowManager& Windows() { return game.Windows(); }
    BaseGameController& Game() { return game.Game(); }
    static bool ClockRuns() { return Registry().Timer->TimerIsRunning; }
    int Turns() { return game.Manager().GameManagerSnapshotData._orientationChanges; }

    // Picks up a card and keeps it in the air.
    void Hold(const Card* card) {
        const auto place = game.PlaceToTouch(card->CardUIConnector->GetObject());
        ASSERT_TRUE(place);
        Input& input = game.Program().GetInput();
        input.PointerDown(1, *place);
        game.Frame();
        for (int i = 1; i <= 4; ++i) {
            input.PointerMoved(1, *place + Vector2{20.0f * static_cast<float>(i), 0});
            game.Frame();
        }
        ASSERT_TRUE(Hub().IsDragInProcess());
    }
    void Release() {
        game.Program().GetInput().PointerUp(1, {5, 5});
        game.Frame();
    }

    TestGame game;
};
