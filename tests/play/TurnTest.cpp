// The screen is turned at every moment of a move: cards always come to lie where the new layout wants them.
#include <gtest/gtest.h>

#include "core/SolitaireType.h"
#include "engine/controllers/BaseGameController.h"
#include "play/Soundness.h"

namespace {

constexpr int FRAMES = 45;

class Turn : public testing::Test {
  protected:
    void Begin() {
        _game.Load(SolitaireType::CLASSIC_FREECELL, "pile 0: KD 3S\npile 1: 9H\npile 2: QC\npile 3: 6D\n");
    }
    void TurnScreen() {
        const Vector2 size = _game.Program().ScreenSize();
        _game.Resize(static_cast<int>(size.y), static_cast<int>(size.x));
    }
    void Check() {
        _game.Settle();
        _game.Advance(1);
        EXPECT_EQ(FaultOfPicture(_game.Game()), "");
    }
    TestGame _game;
};

TEST_F(Turn, WhileACardFlies) {
    _game.Start();
    for (int frames = 0; frames < FRAMES; ++frames) {
        SCOPED_TRACE("turned " + std::to_string(frames) + " frames after the tap");
        Begin();
        _game.Tap(_game.CardNamed("3S"));
        _game.Advance(frames * TestGame::FRAME);
        TurnScreen();
        Check();
    }
}

TEST_F(Turn, JustBeforeAMove) {
    _game.Start();
    for (const bool isDrag : {false, true}) {
        for (int frames = 0; frames < FRAMES; ++frames) {
            SCOPED_TRACE((isDrag ? "dragged " : "tapped ") + std::to_string(frames) +
                         " frames after the turn");
            Begin();
            TurnScreen();
            _game.Advance(frames * TestGame::FRAME);
            // Until the table is laid out again, the card may lie beyond the edge.
            const Card* card = _game.CardNamed("3S");
            if (!_game.CanTouch(card)) continue;
            if (isDrag)
                _game.Drag(card, _game.ContainerNamed("cell 3"));
            else
                _game.Tap(card);
            Check();
        }
    }
}

TEST_F(Turn, WhileACardShakes) {
    _game.Start();
    _game.Load(
        SolitaireType::CLASSIC_FREECELL,
        "cell 0: 5S\ncell 1: 7S\ncell 2: 9S\ncell 3: JS\npile 0: KS\npile 1: QS\npile 2: TS\npile 3: 8S\n"
        "pile 4: 6S\npile 5: KC\npile 6: QC\npile 7: TC\n");
    for (int frames = 0; frames < FRAMES; frames += 2) {
        SCOPED_TRACE("tapped " + std::to_string(frames) + " frames after the turn");
        TurnScreen();
        _game.Advance(frames * TestGame::FRAME);
        if (_game.CanTouch(_game.CardNamed("5S"))) _game.Tap(_game.CardNamed("5S"));
        Check();
    }
}

}  // namespace
