#include "runtime/scene/Routine.h"

#include "runtime/scene/Stage.h"

namespace runtime {
namespace {

class Actor : public Component {};

Routine Say(Lines& lines, std::string name, int frames) {
    for (int i = 0; i < frames; ++i) {
        lines.push_back(name + std::to_string(i));
        co_await NextFrame();
    }
    lines.push_back(name + " end");
}

Routine After(Lines& lines, Wait wait) {
    co_await wait;
    lines.push_back("after");
}

Routine Outer(Lines& lines, Routine inner) {
    co_await std::move(inner);
    lines.push_back("outer");
}

Routine Follow(Lines& lines, Running other) {
    co_await other;
    lines.push_back("followed");
}

Routine Do(std::function<void()> action, Wait wait, std::function<void()> then) {
    action();
    co_await wait;
    then();
}

}  // namespace

class RoutineTest : public Stage {
  protected:
    Object& object = scene.Root().CreateChild("actor");
    Actor& actor = object.Add<Actor>();
};

TEST_F(RoutineTest, RunsAtOnceToItsFirstWaitThenInTheOrderOfStarting) {
    const Running first = actor.Start(Say(lines, "a", 2));
    EXPECT_EQ(lines, (Lines{"a0"}));
    input = [&] { actor.Start(Say(lines, "b", 1)); };
    Frames(1);
    EXPECT_EQ(lines, (Lines{"a0", "b0", "a1"}));
    Frames(1);
    EXPECT_EQ(lines, (Lines{"a0", "b0", "a1", "a end", "b end"}));
    EXPECT_FALSE(first.IsRunning());
}

TEST_F(RoutineTest, TimedWaitsEndOnTheFirstFrameAtOrAfterTheirMoment) {
    struct Case {
        Wait wait;
        int frames;
    };
    const Case cases[] = {{Seconds(0), 1},  {Seconds(0.125), 1},    {Seconds(0.126), 2}, {Seconds(0.375), 3},
                          {Seconds(-1), 1}, {RealSeconds(0.25), 2}, {NextFrame(), 1},    {EndOfFrame(), 1}};
    for (const Case& one : cases) {
        lines.clear();
        actor.Start(After(lines, one.wait));
        Frames(one.frames - 1);
        EXPECT_TRUE(lines.empty()) << one.wait.seconds;
        Frames(1);
        EXPECT_EQ(lines.size(), 1u) << one.wait.seconds;
    }
    // Thirty frames of a sixtieth are half a second.
    lines.clear();
    actor.Start(After(lines, Seconds(0.5)));
    Frames(30, 1.0 / 60);
    EXPECT_EQ(lines.size(), 1u);
}

TEST_F(RoutineTest, TheEndOfAFrameComesAfterDrawing) {
    actor.Start(Do([] {}, EndOfFrame(), [&] { lines.push_back("end"); }));
    draw = [&] { lines.push_back("drawn"); };
    Frames(1);
    EXPECT_EQ(lines, (Lines{"drawn", "end"}));
}

TEST_F(RoutineTest, ConditionsAreTestedAtOnce) {
    bool holds = true;
    actor.Start(After(lines, Until([&] { return holds; })));
    EXPECT_EQ(lines.size(), 1u);
    holds = false;
    actor.Start(After(lines, Until([&] { return holds; })));
    Frames(2);
    EXPECT_EQ(lines.size(), 1u);
    holds = true;
    Frames(1);
    EXPECT_EQ(lines.size(), 2u);
}

TEST_F(RoutineTest, AWaitingRoutineGoesOnInTheFrameInWhichTheOtherEnds) {
    actor.Start(Outer(lines, Say(lines, "inner", 1)));
    actor.Start(Say(lines, "late", 1));
    lines.clear();
    Frames(1);
    EXPECT_EQ(lines, (Lines{"inner end", "outer", "late end"}));
}

TEST_F(RoutineTest, ARoutineThatEndsAtOnceCostsNoFrame) {
    actor.Start(Outer(lines, Say(lines, "inner", 0)));
    EXPECT_EQ(lines, (Lines{"inner end", "outer"}));
}

TEST_F(RoutineTest, StoppingWakesWhoWaitsAndStopsWhatIsAwaited) {
    Running inner = actor.Start(Say(lines, "x", 9));
    actor.Start(Follow(lines, inner));
    // The awaited routine is stopped from inside a later one, when the waiting routine has already had its
    // turn.
    actor.Start(Do([] {}, NextFrame(), [&] { inner.Stop(); }));
    lines.clear();
    Frames(1);
    EXPECT_EQ(lines, (Lines{"x1", "followed"}));
    inner.Stop();

    Running started = actor.Start(Say(lines, "merely started", 9));
    Running outer = actor.Start(Outer(lines, Say(lines, "awaited", 9)));
    lines.clear();
    outer.Stop();
    Frames(1);
    EXPECT_EQ(lines, (Lines{"merely started1"}));
    EXPECT_TRUE(started.IsRunning());
}

TEST_F(RoutineTest, TheOwnersEndEndsItsRoutinesForGood) {
    const std::function<void()> ends[] = {[&] { actor.SetOn(false); }, [&] { object.SetActive(false); },
                                          [&] { object.Destroy(); }};
    for (const auto& end : ends) {
        actor.Start(Outer(lines, Say(lines, "x", 9)));
        lines.clear();
        end();
        actor.SetOn(true);
        object.SetActive(true);
        Frames(2);
        EXPECT_TRUE(lines.empty());
    }
}

TEST_F(RoutineTest, StartingOnAnInactiveOwnerIsRefused) {
    actor.SetOn(false);
    EXPECT_FALSE(actor.Start(Say(lines, "x", 1)).IsRunning());
    EXPECT_TRUE(lines.empty());
    EXPECT_TRUE(logged.empty());
}

TEST_F(RoutineTest, ARoutineMayEndItsOwnOwnerAndFinishItsStep) {
    actor.Start(Do([] {}, NextFrame(),
                   [&] {
                       object.Destroy();
                       actor.StopAll();
                       lines.push_back("finished");
                   }));
    actor.Start(Say(lines, "other", 5));
    lines.clear();
    Frames(2);
    EXPECT_EQ(lines, (Lines{"finished"}));
}

Routine StopThenAwait(Component& actor, Lines& lines) {
    actor.StopAll();
    co_await Say(lines, "too late", 1);
}

TEST_F(RoutineTest, WhoStoppedItselfBeginsNothingMore) {
    EXPECT_FALSE(actor.Start(StopThenAwait(actor, lines)).IsRunning());
    Frames(2);
    EXPECT_TRUE(lines.empty());
}

TEST_F(RoutineTest, StoppingAllFromInsideLeavesWhatStartsAfterwards) {
    actor.Start(Say(lines, "old", 5));
    actor.Start(Do([] {}, NextFrame(),
                   [&] {
                       actor.StopAll();
                       actor.Start(Say(lines, "new", 1));
                   }));
    lines.clear();
    Frames(2);
    EXPECT_EQ(lines, (Lines{"old1", "new0", "new end"}));
}

TEST_F(RoutineTest, AFailureEndsThatRoutineOnlyAndIsLogged) {
    const Running bad =
        actor.Start(Outer(lines, Do([] {}, NextFrame(), [] { throw std::runtime_error("broken"); })));
    actor.Start(After(lines, Until([] {
                          if (Clock::FrameNumber() > 0) throw std::logic_error("bad");
                          return false;
                      })));
    actor.Start(Say(lines, "good", 1));
    lines.clear();
    Frames(1);
    EXPECT_EQ(lines, (Lines{"outer", "good end"}));
    EXPECT_EQ(logged, (Lines{"Actor::routine: broken", "Actor::condition: bad"}));
}

// Notes when its routine's variables are destroyed.
struct Guard {
    Lines& lines;
    ~Guard() { lines.push_back("released"); }
};
Routine Hold(Lines& lines) {
    const Guard guard{lines};
    co_await Seconds(9);
    lines.push_back("never");
}

TEST_F(RoutineTest, AStoppedRoutineReleasesWhatItHolds) {
    Running running = actor.Start(Hold(lines));
    running.Stop();
    EXPECT_EQ(lines, (Lines{"released"}));
    {
        Scene other;
        running = other.Root().CreateChild("x").Add<Actor>().Start(Hold(lines));
    }
    EXPECT_EQ(lines.size(), 2u);
    EXPECT_FALSE(running.IsRunning());
    running.Stop();
}

TEST_F(RoutineTest, TheSceneKnowsWhenItIsNeeded) {
    Frames(2);
    EXPECT_GT(scene.NextDue(), 1e9);
    actor.Start(After(lines, SecondsAwake(7)));
    EXPECT_NEAR(scene.NextDue(), Clock::Now() + 7, 1e-3);
    EXPECT_GT(scene.NextDue(true), 1e9);
    actor.Start(After(lines, Seconds(5)));
    EXPECT_NEAR(scene.NextDue(), Clock::Now() + 5, 1e-3);
    actor.Start(After(lines, NextFrame()));
    EXPECT_EQ(scene.NextDue(), Clock::Now());
    EXPECT_NEAR(scene.NextTimed(), Clock::Now() + 5, 1e-3);
}

TEST_F(RoutineTest, WorkersDeliverInTheNextFrame) {
    const auto sum = Workers::Begin<int>([] { return 42; });
    const auto failed = Workers::Begin<int>([]() -> int { throw std::runtime_error("no"); });
    actor.Start(After(lines, Workers::Finished(failed)));
    Workers::WaitForAll();
    EXPECT_FALSE(sum->done);
    EXPECT_TRUE(lines.empty());
    Frames(1);
    EXPECT_EQ(sum->result, 42);
    EXPECT_THROW(std::rethrow_exception(failed->failure), std::runtime_error);
    EXPECT_EQ(lines, (Lines{"after"}));
}

TEST_F(RoutineTest, WhatAQueuedActionEnqueuesWaitsForTheNextFrame) {
    MainThread::Enqueue([&] {
        lines.push_back("first");
        MainThread::Enqueue([&] { lines.push_back("second"); });
    });
    Frames(1);
    EXPECT_EQ(lines, (Lines{"first"}));
    Frames(1);
    EXPECT_EQ(lines, (Lines{"first", "second"}));
}

}  // namespace runtime
