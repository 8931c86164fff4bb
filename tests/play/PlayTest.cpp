// Every game type as a person plays it, upright and on its side: deal, move by finger, take everything back,
// win, go on to the next game.
#include <gtest/gtest.h>

#include <random>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"
#include "play/Endings.h"
#include "play/Soundness.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr int MOVES = 8;

class Play : public testing::TestWithParam<SolitaireType> {
  protected:
    // Gathers every legal pair of card and zone, then picks one by chance or taps the stock.
    // Whatever is chosen has to change the board.
    void MoveSomething(TestGame& game) {
        BaseGameController& board = game.Game();
        std::vector<std::pair<Card*, BaseSolitaireObject*>> moves;
        for (Card* card : board.GetAllDraggableCards()) {
            for (BaseSolitaireObject* zone : board.GetDropZones(card)) moves.emplace_back(card, zone);
        }
        const bool hasStock = board.Stock && board.Stock->NotEmpty();
        // With neither a move nor a stock card there is nothing to try, and the step passes
        // without a check.
        if (moves.empty() && !hasStock) return;
        const std::string before = game.Board();
        // The stock is taken when no card can move, otherwise about one time in four. Testing for
        // no moves first also keeps the modulo below from dividing by zero.
        if (moves.empty() || (hasStock && _random() % 4 == 0)) {
            SCOPED_TRACE("stock");
            game.Tap(board.Stock);
            EXPECT_NE(game.Board(), before);
        } else {
            const auto [card, zone] = moves[_random() % moves.size()];
            // A tap leaves the choice to the game, which may find no move worth making.
            const bool isTap =
                _random() % 2 && board.ChooseDropZoneForAutoMove(false, card, board.GetDropZones(card));
            // The trace is written before the move, while the card's container is still the one it
            // comes from.
            SCOPED_TRACE((isTap ? "tap " : "drag ") + WriteCard(*card) + " from " +
                         WriteContainer(*card->Container) + " to " + WriteContainer(*zone));
            if (isTap)
                game.Tap(card);
            else
                game.Drag(card, zone);
            EXPECT_TRUE(game.Board() != before) << before;
        }
        game.Settle();
    }

    void UndoEverything(TestGame& game) {
        // The limit, 80 for 8 moves, leaves room for moves that record several steps and ends the
        // loop if undoing doesn't empty the list. The caller's comparison with the deal then shows
        // the failure.
        for (int left = 10 * MOVES; !game.Game().UndoManager->UndoRecords.empty() && left > 0; --left) {
            game.Press("Undo");
            game.Settle();
        }
    }

    void Win(TestGame& game, const Ending& ending) {
        const BaseGameController& board = game.Game();
        for (const Ending::Move& move : ending.moves) {
            // The game may finish by itself before the list is through, and the remaining moves
            // then have no meaning.
            if (board.GameState != SolitaireGameState::DURING_GAME) break;
            // The game may have played it automatically.
            if (move.card.empty()) {
                game.Tap(board.Stock);
            } else if (Card* card = game.CardNamed(move.card);
                       card->Container != game.ContainerNamed(move.container)) {
                game.Drag(card, game.ContainerNamed(move.container));
            }
            game.Settle();
        }
        // An ending without moves is the one where pairs are cleared by tapping, so the rest of
        // this method plays it.
        if (!ending.moves.empty()) return;
        // The cards are collected before the first tap, because taps move cards out of the
        // containers that the loop walks through.
        std::vector<Card*> left;
        for (const BaseSolitaireObject* place : ContainersInOrder(board)) {
            if (place->ContainerType != ContainerType::FOUNDATION)
                left.insert(left.end(), place->Cards.begin(), place->Cards.end());
        }
        for (const Card* card : left) {
            game.Tap(card);
            game.Settle();
        }
    }

    // Seeded by the game type, so a failing test repeats the same choices. Landscape goes on where
    // portrait left off and so makes different moves.
    std::mt19937 _random{static_cast<unsigned>(GetParam())};
};

TEST_P(Play, FromTheDealToTheNextGame) {
    // This has to precede the TestGame, since the ending is played on the model alone and no
    // program may be running meanwhile.
    const Ending ending = EndingOf(GetParam());
    TestGame game;
    game.Start();
    for (const bool isPortrait : {true, false}) {
        SCOPED_TRACE(isPortrait ? "portrait" : "landscape");
        if (!isPortrait) {
            game.Resize(1905, 1074);
            game.Advance(1);
        }
        game.Deal(GetParam(), 7);
        // Kept as the state to which undoing must return.
        const std::string deal = game.Board();
        // Both checks give an empty string when they find nothing, so the joined text is empty
        // only if board and picture are both sound.
        EXPECT_EQ(FaultOfBoard(game.Game()) + FaultOfPicture(game.Game()), "");
        for (int i = 0; i < MOVES && !HasFailure(); ++i) {
            MoveSomething(game);
            EXPECT_EQ(FaultOfBoard(game.Game()) + FaultOfPicture(game.Game()), "") << game.Board();
        }
        UndoEverything(game);
        EXPECT_EQ(game.Board(), deal);

        // The second half starts from the prepared ending, so a win takes a few moves instead of a
        // whole game.
        game.Load(GetParam(), ending.board);
        EXPECT_EQ(game.Board(), ending.board);
        Win(game, ending);
        EXPECT_EQ(game.Game().GameState, SolitaireGameState::GAME_FINISHED) << game.Board();
        EXPECT_TRUE(game.Windows().IsWindowOpen(WindowType::END_GAME));
        game.Press("New Game");
        game.Settle();
        EXPECT_EQ(game.Game().GameState, SolitaireGameState::DURING_GAME);
        EXPECT_EQ(game.Game().SolitaireType, GetParam());
        // After a failure in portrait, landscape would start from a doubtful state and add
        // misleading errors.
        if (HasFailure()) break;
    }
    for (const std::string& error : game.errors) ADD_FAILURE() << error;
}

INSTANTIATE_TEST_SUITE_P(Games, Play, testing::ValuesIn(EnumMembers<SolitaireType>()),
                         [](const auto& info) { return EnumName(info.param); });

}  // namespace
