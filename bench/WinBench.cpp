// The frames after a win in the default window: 104 cards gather and fly, then the result comes in.
#include <benchmark/benchmark.h>

#include <chrono>

#include "DrawnGame.h"
#include "endgame/EndGameAnimationName.h"
#include "endgame/EndGameUiData.h"
#include "ui/hub/UiManager.h"

namespace {

// Milliseconds on the clock, since new art is drawn by several threads at once.
void Measure(benchmark::State& state, TestGame& game, const std::string& phase, double seconds) {
    std::vector<double> frames;
    for (double passed = 0; passed < seconds; passed += TestGame::FRAME) {
        const auto start = std::chrono::steady_clock::now();
        game.Frame();
        frames.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::ranges::sort(frames);
    state.counters[phase + " median"] = frames[frames.size() / 2];
    state.counters[phase + " slowest"] = frames.back();
}

void FramesOfAWin(benchmark::State& state) {
    DrawnGame game(537, 952);
    game.Start();
    for (auto _ : state) {
        game.WinGames(SolitaireType::KLONDIKE_1_CARD);
        EndGameUiData& data = *game.Screen().EndGameUiData;
        data.Figure = EndGameAnimationName::HEART;  // it has the largest cards
        data.LevelsEndGameUiData = nullptr;
        game.StepUntil([&] { return data.AnimManager != nullptr; }, 1);
        Measure(state, game, "gathering", 1.2);
        Measure(state, game, "flight", 3.5);
        Measure(state, game, "vanishing", 0.6);
        Measure(state, game, "result", 1);
    }
}
BENCHMARK(FramesOfAWin)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
