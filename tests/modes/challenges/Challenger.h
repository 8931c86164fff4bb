// A player of daily challenges and of the Masters Way.
#pragma once

#include <gtest/gtest.h>

#include <fstream>

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "harness/TestGame.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"

class Challenger : public testing::Test {
  protected:
    using Open = std::vector<WindowType>;
    static constexpr SolitaireType TYPE = SolitaireType::KLONDIKE_1_CARD;

    static int Day(int year, int month, int day) {
        return CorvelCommon::ConvertToJulianDate(DateTime::FromParts(year, month, day));
    }

    // Starts the game and sets a player name, so that no win asks for one.
    void Start() {
        game.Start();
        game.Manager().SetPlayerNameFromOptions("Ann & Bo", false);
        Wait(4);
    }
    void Restart() {
        game.Stop();
        Start();
    }
    void Wait(double seconds) { game.Advance(seconds, TestGame::LONG_FRAME); }
    void Press(const std::string& button, double thenWait = 1) {
        game.Press(button);
        Wait(thenWait);
    }
    // Presses a button that starts a game, and wins that game.
    void Play(const std::string& button) {
        const GameStartupDataPtr before = game.Manager().CurrentGameData;
        Press(button, 4);
        ASSERT_NE(game.Manager().CurrentGameData, before);
        game.CloseWindows();
        game.WinQuickly();
    }
    void SkipToResult() {
        Wait(1);
        Press("TapToSkip", 3);
    }
    void Damage(const char* file) { std::ofstream(game.folder / file) << "no record"; }

    const GameStartupData& Current() const { return *game.Manager().CurrentGameData; }
    EndGameUiData& Result() const { return *game.Screen().EndGameUiData; }
    bool CanPress(const std::string& button) const { return std::ranges::count(game.Buttons(), button) > 0; }

    TestGame game;
};
