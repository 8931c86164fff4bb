#include "core/conductor/Timer.h"

#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "endgame/InGameStatistics.h"
#include "runtime/scene/Scene.h"
#include "runtime/time/Clock.h"
#include "support/Board.h"

namespace {

TEST(Timer, CountsWhileThePlayerPlays) {
    const auto time = std::make_shared<SteppedTime>();
    Clock::SetSource(time);
    {
        Scene scene;
        const auto pass = [&](double seconds) {
            for (double left = seconds; left > 0; left -= 0.25) {
                time->Advance(0.25);
                scene.Frame([] {}, [] {});
            }
        };
        auto& timer = scene.Root().CreateChild("timer").Add<Timer>();
        Registry().Timer = &timer;
        Board board(SolitaireType::KLONDIKE_1_CARD, "pile 0: 8C | pile 1: 9H");
        const InGameStatistics& counters = *board.Game->InGameStats;
        pass(3);
        EXPECT_EQ(counters.PreciseTimer, 0);
        EXPECT_FALSE(counters.WasGamePlayed);
        board.Game->MoveWasAttempted();
        EXPECT_TRUE(counters.WasGamePlayed);
        pass(2.5);
        EXPECT_FLOAT_EQ(counters.PreciseTimer, 2.5);
        EXPECT_EQ(counters.Timer, 2) << "halves go to the even neighbour";
        pass(1);
        EXPECT_EQ(counters.Timer, 4);

        board.Game->PauseGame();
        pass(10);
        board.Game->ResumeGame();
        pass(1);
        EXPECT_FLOAT_EQ(counters.PreciseTimer, 4.5);

        board.Game->PauseGame();
        board.Game->GameLost();
        board.Game->ResumeGame();
        EXPECT_FALSE(timer.TimerIsRunning);

        timer.StartTimer(Timer::MAXIMUM_TIMER_VALUE_IN_SECONDS);
        pass(1);
        EXPECT_FLOAT_EQ(counters.PreciseTimer, 4.5) << "three hours are the end";
    }
    Clock::SetSource(nullptr);
}

}  // namespace
