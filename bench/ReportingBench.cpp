// What reporting adds to the first move of a game, with a short and with a full queue.
#include <benchmark/benchmark.h>

#include "FrameWatch.h"
#include "core/conductor/GameManager.h"
#include "harness/TestGame.h"
#include "telemetry/Reporting.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"

namespace {

// The server is away, so from the twentieth event on each report also starts an upload. The 501st report cuts
// the queue back as well.
void ReportGameStart(benchmark::State& state) {
    TestGame game;
    game.Start();
    game.Advance(1);
    ::Player()._cachedIsWendleActive = true;
    WendleEventManager& events = *::Registry().WendleEventManager;
    for (auto _ : state) {
        events.ClearAllEvents();
        for (int i = 1; i < state.range(0); ++i) events.SendGameStartedEvent();
        game.Advance(0.1);
        game.MoveCalendar(11);
        const Cost start = Cost::Now();
        events.SendGameStartedEvent();
        ::Registry().ThraskManager->IncrementDailyPlays();
        state.SetIterationTime((Cost::Now() - start).processor / 1000);
        game.Advance(0.1);
    }
}
BENCHMARK(ReportGameStart)
    ->Arg(1)
    ->Arg(20)
    ->Arg(500)
    ->Arg(501)
    ->Iterations(20)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

// Five seconds after each start, and at the first start of a day, the daily records are written to the disk
// together with all other preferences. Here both queues are full.
void StoreDailyRecords(benchmark::State& state) {
    TestGame game;
    game.Start();
    game.Advance(1);
    ThraskManager& days = *::Registry().ThraskManager;
    for (int i = 0; i < 30; ++i) days.CreateNewDailyEvent(false);
    for (int i = 0; i < 480; ++i) ::Registry().WendleEventManager->SendGameStartedEvent();
    for (auto _ : state) {
        days.IncrementDailyDeals();
        days.SaveThraskEventsList();
    }
}
BENCHMARK(StoreDailyRecords)->Iterations(20)->Unit(benchmark::kMicrosecond);

}  // namespace
