// What the hints remember: which of them the player followed, and that cards are on their way down.
#include <gtest/gtest.h>

#include "core/SolitaireType.h"
#include "endgame/InGameStatistics.h"
#include "support/Board.h"
#include "support/Hints.h"

namespace {

std::string Moves(const Board& board) { return HintsText(*board.Game, false); }

// A card that a hint has moved isn't sent straight back.
TEST(FollowedHints, SpiderDoesNotTurnBack) {
    const std::string text =
        "pile 0: 2C 6C 5S | pile 1: 3C 6D | pile 2: 5H | pile 3: 2D KC | pile 4: 2D KC | "
        "pile 5: 2D KC | pile 6: 2D KC | pile 7: 2D KC | pile 8: 2D KC | pile 9: 2D KC";
    Board alone(SolitaireType::SPIDER_SUIT4, text);
    EXPECT_EQ(Moves(alone), "5H P2>P1\n5S P0>P1");
    alone.Move("P0", "P1");
    EXPECT_EQ(Moves(alone), "5H P2>P0\n5S P1>P0");

    Board board(SolitaireType::SPIDER_SUIT4, text);
    board.Game->ShowHints();
    board.Move("P0", "P1");
    EXPECT_EQ(Moves(board), "5H P2>P0");
    // An undo takes the memory back by one move.
    board.Game->ShowHints();
    board.Move("P2", "P0");
    board.Undo();
    EXPECT_EQ(Moves(board), "5H P2>P0");
    board.Undo();
    EXPECT_EQ(Moves(board), "5H P2>P1\n5S P0>P1");
}

TEST(FollowedHints, FreecellDoesNotTurnBack) {
    const std::string text =
        "pile 0: 2C 9S 8H 7S | pile 1: QC 8D | pile 2: KS TD | pile 3: QH 3H | pile 4: QD 3D | "
        "pile 5: KC KD | pile 6: JD KH | pile 7: JH 9C";
    const std::string back = "7S P1>P0";
    Board alone(SolitaireType::CLASSIC_FREECELL, text);
    alone.Move("P0", "P1");
    EXPECT_NE(Moves(alone).find(back), std::string::npos) << Moves(alone);

    Board board(SolitaireType::CLASSIC_FREECELL, text);
    board.Game->ShowHints();
    board.Move("P0", "P1");
    EXPECT_EQ(Moves(board).find(back), std::string::npos) << Moves(board);
}

// After a card has left its cell, the cards that can follow it come first.
TEST(FollowedHints, FreecellBuildsOnTheCardFromTheCell) {
    const std::string text =
        "cell 0: 9H | pile 0: 2S TS | pile 1: 3D 8C | pile 2: QC | pile 3: KD | pile 4: 2D KS | "
        "pile 5: 2D KS | pile 6: 2D KS | pile 7: 2D KS";
    Board alone(SolitaireType::CLASSIC_FREECELL, text);
    alone.Move("C0", "P0");
    EXPECT_EQ(Moves(alone), "QC P2>P3\n8C P1>P0");

    Board board(SolitaireType::CLASSIC_FREECELL, text);
    board.Game->ShowHints();
    board.Move("C0", "P0");
    EXPECT_EQ(Moves(board), "8C P1>P0\nQC P2>P3");
}

// The hints lower card after card until the waiting one can move, and send none of them home again.
TEST(FollowedHints, KlondikeFinishesLowering) {
    Board board(SolitaireType::KLONDIKE_1_CARD,
                "foundation 0: AS..9S | foundation 1: AH..KH | pile 0: (KD) 6D | pile 1: 8D | "
                "pile 2: 9D | pile 3: TD | pile 4: KS | pile 5: KC | pile 6: KD");
    EXPECT_EQ(HintsText(*board.Game), "9S F0>P3");
    board.Move("F0", "P3");
    EXPECT_EQ(HintsText(*board.Game), "8S F0>P2 LOWERING_FROM_FOUNDATION_PROCESS");
    board.Move("F0", "P2");
    EXPECT_EQ(Moves(board), "7S F0>P1");
    board.Move("F0", "P1");
    EXPECT_EQ(Moves(board), "6D P0>P1");
}

// A player who turns back isn't told that no move is left while a card can go home.
TEST(FollowedHints, KlondikeForgetsAnAbandonedLowering) {
    Board board(SolitaireType::KLONDIKE_1_CARD,
                "foundation 0: AS..9S | foundation 1: AH..KH | foundation 2: AC..QC | pile 0: (KD) 6D | "
                "pile 1: 8D | pile 2: 9D | pile 3: TD KC | pile 4: KS | pile 5: (JD) 2D | pile 6: KD");
    EXPECT_EQ(Moves(board), "KC P3>F2");
    board.Move("P3", "F2");
    EXPECT_EQ(Moves(board), "9S F0>P3");
    board.Undo();
    EXPECT_EQ(Moves(board), "KC P3>F2");
}

TEST(HintRequests, Counted) {
    const struct {
        const char* what;
        SolitaireType type;
        const char* board;
        SolitaireGameState state;
        int counted;
    } cases[] = {
        {"with a hint", SolitaireType::KLONDIKE_1_CARD, "pile 0: AS", SolitaireGameState::DURING_GAME, 1},
        {"without one", SolitaireType::KLONDIKE_1_CARD, "pile 0: 2S", SolitaireGameState::DURING_GAME, 1},
        {"no card to move", SolitaireType::KLONDIKE_1_CARD, "stock: (2S)", SolitaireGameState::DURING_GAME,
         1},
        {"autocomplete runs", SolitaireType::KLONDIKE_1_CARD, "pile 0: AS", SolitaireGameState::AUTO_COMPLETE,
         0},
        {"game over", SolitaireType::KLONDIKE_1_CARD, "pile 0: AS", SolitaireGameState::GAME_FINISHED, 0},
        {"memory", SolitaireType::MEMORY, "cell 0: AS", SolitaireGameState::DURING_GAME, 0},
    };
    for (const auto& row : cases) {
        Board board(row.type, row.board);
        board.Game->GameState = row.state;
        board.Game->ShowHints();
        EXPECT_EQ(board.Game->InGameStats->Hints, row.counted) << row.what;
    }
}

}  // namespace
