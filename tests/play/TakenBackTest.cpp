// Moves taken back: piles open up and close again, and every card comes to lie where a freshly laid board has
// it.
#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "play/Soundness.h"

namespace {

class TakenBack : public testing::Test {
  protected:
    void DealAndUseWands(SolitaireType type, int number, int wands) {
        _game.Start();
        _game.Resize(1905, 1074);
        _game.Advance(1);
        _game.Deal(type, number);
        _game.Manager().GameManagerData._mwMenuBarNumberAvailable = wands;
        for (int i = 0; i < wands; ++i) _game.Wand();
    }
    std::string FaultAtRest() {
        _game.Settle();
        _game.Advance(1);
        return FaultOfBoard(_game.Game()) + FaultOfPicture(_game.Game());
    }
    TestGame _game;
};

TEST_F(TakenBack, WandsLeaveNoCardAwayFromItsPlace) {
    DealAndUseWands(SolitaireType::KLONDIKE_1_CARD, 12, 10);
    for (int undo = 0; undo < 10; ++undo) {
        _game.Game().PerformUndo();
        EXPECT_EQ(FaultAtRest(), "") << "after undo " << undo + 1;
    }
}

TEST_F(TakenBack, ATapWhileAPileStillClosesUpHoldsNoCardThere) {
    for (const double wait : {0.0, 0.05, 0.1, 0.2}) {
        if (_game.IsRunning()) _game.Stop();
        DealAndUseWands(SolitaireType::SCORPION, 7, 1);
        _game.Game().PerformUndo();
        _game.Advance(wait);
        _game.Tap(_game.CardNamed("5C"));
        EXPECT_EQ(FaultAtRest(), "") << "tapped after " << wait;
    }
}

// An undo that breaks off must neither lose cards nor disturb the next one.
TEST_F(TakenBack, NoCardIsLostWhenTheScreenFails) {
    _game.Start();
    _game.Deal(SolitaireType::SPIDER_SUIT4, 3);
    const std::string deal = _game.Board();
    _game.Tap(_game.ContainerNamed("stock"));
    _game.Settle();
    auto& registry = Registry();
    const auto movement = std::exchange(registry.MovementManager, nullptr);
    EXPECT_THROW(_game.Game().PerformUndo(), runtime::MissingObject);
    registry.MovementManager = movement;
    EXPECT_EQ(FaultOfBoard(_game.Game()), "");
    _game.Game().PerformUndo();
    EXPECT_EQ(_game.Board(), deal);
}

}  // namespace
