// A player of journeys, who presses what is on the screen.
#pragma once

#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneysManager.h"
#include "services/analytics/ScriptedAnalytics.h"
#include "services/attribution/ScriptedAttribution.h"
#include "ui/windowing/WindowManager.h"

class Traveller : public testing::Test {
  protected:
    static constexpr int HOUR = 3600, WEEK = 7 * 24 * HOUR;

    Traveller();
    void TearDown() override { EXPECT_EQ(game.errors, std::vector<std::string>()); }

    static JourneysManager& Journeys() { return *Registry().JourneysManager; }
    static const JourneyLevel& Level() { return *Journeys().CurrentJourneyLevel; }
    GameManagerSnapshotData& Usage() const { return game.Manager().GameManagerSnapshotData; }
    bool IsOnTop(WindowType window) const { return game.Windows().GetTopWindow() == window; }
    int TimesReported(const std::string& event) const;

    void Wait(double seconds) { game.Advance(seconds, TestGame::LONG_FRAME); }
    // Presses the button as soon as it is there.
    void Press(const std::string& button);
    void Restart();
    // Presses the journey button and clicks through the tutorial.
    void OpenJourney();
    // Waits until the cards lie still and nothing covers them.
    void AwaitLevel();
    // Starts a level from the map. LEVEL counts from 1; 0 is the next one.
    void Play(int level = 0);
    // Wins, and waits until the window of the journeys has followed the end-of-game screen.
    void Win();
    // Uses up the level's moves or time.
    void Lose();

    ScriptedAnalytics analytics;
    ScriptedAttribution attribution;
    TestGame game;
};
