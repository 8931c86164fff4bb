// What the hints remember: which of them the player followed, and that cards are on their way down.
#include <gtest/gtest.h>

#include "endgame/InGameStatistics.h"
#include "support/Board.h"
#include "support/Hints.h"

namespace {

std::string Moves(const Board& board) { return HintsText(*board.Game, false); }

// A card that a hint has moved isn't sent straight back.
TEST(FollowedHints, SpiderDoesNotTurnBack) {
    const std::string text =
        "P0 2C 6C 5S | P1 3C 6D | P2 5H | P3 2D KC | P4 2D KC | P5 2D KC | P6 2D KC | P7 2D KC | P8 2D KC | "
        "P9 2D KC";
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
        "P0 2C 9S 8H 7S | P1 QC 8D | P2 KS TD | P3 QH 3H | P4 QD 3D | P5 KC KD | P6 JD KH | P7 JH 9C";
    const std::string back = "7S P1>P0";
    Board alone(SolitaireType::CLASSIC_FREECELL, text);
    alone.Move("P0", "P1");
    EXPECT_NE(Moves(alone).find(back), std::string::npos) << Moves(alone);

    Board board(SolitaireType::CLASSIC_FREECELL, text);
    board.Game->ShowHints();
    board.Move("P0", "P1");
    EXPECT_EQ(Moves(board).find(back), std::string::npos) << Moves(board);
}

// After a card left its cell, the cards that can follow it are first.
TEST(FollowedHints, FreecellBuildsOnTheCardFromTheCell) {
    const std::string text =
        "C0 9H | P0 2S TS | P1 3D 8C | P2 QC | P3 KD | P4 2D KS | P5 2D KS | P6 2D KS | P7 2D KS";
    Board alone(SolitaireType::CLASSIC_FREECELL, text);
    alone.Move("C0", "P0");
    EXPECT_EQ(Moves(alone), "QC P2>P3\n8C P1>P0");

    Board board(SolitaireType::CLASSIC_FREECELL, text);
    board.Game->ShowHints();
    board.Move("C0", "P0");
    EXPECT_EQ(Moves(board), "8C P1>P0\nQC P2>P3");
}

// Step by step down to the card that waits, without sending the lowered ones home again.
TEST(FollowedHints, KlondikeFinishesLowering) {
    Board board(SolitaireType::KLONDIKE_1_CARD,
                "F0 AS..9S | F1 AH..KH | P0 kd 6D | P1 8D | P2 9D | P3 TD | P4 KS | P5 KC | P6 KD");
    EXPECT_EQ(HintsText(*board.Game), "9S F0>P3");
    board.Move("F0", "P3");
    EXPECT_EQ(HintsText(*board.Game), "8S F0>P2 LOWERING_FROM_FOUNDATION_PROCESS");
    board.Move("F0", "P2");
    EXPECT_EQ(Moves(board), "7S F0>P1");
    board.Move("F0", "P1");
    EXPECT_EQ(Moves(board), "6D P0>P1");
}

// Whoever turns back isn't told that no move is left while a card can go home.
TEST(FollowedHints, KlondikeForgetsAnAbandonedLowering) {
    Board board(
        SolitaireType::KLONDIKE_1_CARD,
        "F0 AS..9S | F1 AH..KH | F2 AC..QC | P0 kd 6D | P1 8D | P2 9D | P3 TD KC | P4 KS | P5 jd 2D | P6 KD");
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
        {"with a hint", SolitaireType::KLONDIKE_1_CARD, "P0 AS", SolitaireGameState::DURING_GAME, 1},
        {"without one", SolitaireType::KLONDIKE_1_CARD, "P0 2S", SolitaireGameState::DURING_GAME, 1},
        {"no card to move", SolitaireType::KLONDIKE_1_CARD, "S 2s", SolitaireGameState::DURING_GAME, 1},
        {"autocomplete runs", SolitaireType::KLONDIKE_1_CARD, "P0 AS", SolitaireGameState::AUTO_COMPLETE, 0},
        {"game over", SolitaireType::KLONDIKE_1_CARD, "P0 AS", SolitaireGameState::GAME_FINISHED, 0},
        {"memory", SolitaireType::MEMORY, "C0 AS", SolitaireGameState::DURING_GAME, 0},
    };
    for (const auto& row : cases) {
        Board board(row.type, row.board);
        board.Game->GameState = row.state;
        board.Game->ShowHints();
        EXPECT_EQ(board.Game->InGameStats->Hints, row.counted) << row.what;
    }
}

}  // namespace
