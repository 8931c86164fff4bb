// A frame in which every card of a large game is flying, drawn without a graphics processor.
#include <benchmark/benchmark.h>

#include "DrawnGame.h"
#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

namespace {

class FlyingCards {
  public:
    FlyingCards() {
        _game.Start();
        _game.Deal(SolitaireType::SPIDER_SUIT4, 1);
        // A longer minimum gives more timed frames between two launches.
        Movement().portraitMovementSettings.minimumDurationOfMovementAnimation = 4;
    }

    // Sends every card to some pile, a different one in each round.
    void Launch() {
        const auto& piles = _game.Game().Piles;
        // Each round starts one pile further on. With ten piles, say, the first card goes from
        // pile 4 to pile 9 in round one, and from pile 5 to pile 0 in round two.
        size_t next = ++_round;
        for (CardUIConnector* view : _game.Screen().CardsUIConnectors) {
            next += 3;
            // The origin comes from the counter, not from where the card lies. It differs from the
            // target unless the number of piles divides 5.
            BaseSolitaireObjectUIConnector* from = piles[next % piles.size()]->UIConnector();
            BaseSolitaireObjectUIConnector* to = piles[(next + 5) % piles.size()]->UIConnector();
            const auto move =
                std::make_shared<Move>(MoveType::CHANGE_CONTAINER, view, from, to, Flight{.isUndo = true});
            Movement().AddMove(move);
        }
        // The moves are flushed together once the last is added, and the frame after that belongs
        // to the launch, not to the measurement.
        Movement().FlushMovement();
        _game.Frame();
    }
    bool AreFlying() const { return Movement().IsMovementInProgress; }
    void Frame() { _game.Frame(); }

  private:
    static MovementManager& Movement() { return *Registry().MovementManager; }

    DrawnGame _game{1074, 1905};
    size_t _round = 0;
};

void FrameOf104FlyingCards(benchmark::State& state) {
    FlyingCards cards;
    for (auto _ : state) {
        // True in the first iteration too, so the loop needs no separate launch before it.
        if (!cards.AreFlying()) {
            state.PauseTiming();
            cards.Launch();
            state.ResumeTiming();
        }
        cards.Frame();
    }
}
BENCHMARK(FrameOf104FlyingCards)->Unit(benchmark::kMillisecond);

}  // namespace
