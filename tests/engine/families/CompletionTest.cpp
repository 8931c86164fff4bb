// What a move brings about by itself: runs and pairs leave, covered cards turn up. All of it is done when the
// call returns, and one undo takes it back.
#include <gtest/gtest.h>

#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "support/Board.h"

namespace {

using enum SolitaireType;

struct Case {
    const char* what;
    SolitaireType type;
    const char* before;
    const char* from;  // without a destination: a tap
    const char* to;
    const char* after;
    int score;
};

// clang-format off
const Case Cases[] = {
    {"a run leaves and uncovers a card, so does the move", SPIDER_SUIT4,
     "P0 9c AS | P1 8d K..2S", "P0", "P1", "F0 A..KS | P0 9C | P1 8D", 260},
    {"a stock deal that completes two runs", SPIDER_SUIT4,
     "S 5c 5c 5c 5c 5c 5c 5c 5c ah as | P0 9c K..2S | P1 9d K..2H | P2 KC | P3 KC | P4 KC | P5 KC | P6 KC | P7 KC | P8 KC | P9 KC",
     "S", "",
     "F0 A..KS | F1 A..KH | P0 9C | P1 9D | P2 KC 5C | P3 KC 5C | P4 KC 5C | P5 KC 5C | P6 KC 5C | P7 KC 5C | P8 KC 5C | P9 KC 5C", 520},
    {"a mixed run stays", SPIDER_SUIT4, "P0 AS | P1 K..3S 2C", "P0", "P1", "P1 K..3S 2C AS", 0},
    {"a run with its lower part face down stays", SPIDER_SUIT4, "P0 AS | P1 ks Q..2S", "P0", "P1", "P1 ks Q..2S AS", 0},
    {"a suit left behind leaves too", SCORPION,
     "P0 2d K..AH 5S | P1 6S", "P0", "P1", "F0 A..KH | P0 2D | P1 6S 5S", 260},
    {"the waste's card takes its mate", CLASSIC_PYRAMID,
     "W 3S QS | C20 4D | C26 AD | C27 4C", "W", "C26", "W 3S | F0 QS AD | C20 4D | C27 4C", 40},
    {"a cell's card takes the waste's", CLASSIC_PYRAMID,
     "W 3S QS | C20 4D | C26 AD | C27 4C", "C26", "W", "W 3S | F0 AD QS | C20 4D | C27 4C", 40},
    {"a card dealt onto the waste makes no pair", CLASSIC_PYRAMID,
     "W QS | S ad | C27 4C", "S", "", "W QS AD | C27 4C", 0},
    {"hidden peaks turn up once nothing covers them", EASY_HIDDEN_TRIPEAKS,
     "F0 5S | C9 7h | C10 8h | C18 6C | C20 2C", "C18", "F0", "F0 5S 6C | C9 7H | C10 8h | C20 2C", 20},
};
// clang-format on

// Writes runs out, so that boards can be compared.
std::string Spelled(SolitaireType type, const std::string& text) { return Board(type, text).Text(); }

TEST(Completion, HappensWithinTheMoveAndIsUndoneWithIt) {
    for (const Case& row : Cases) {
        SCOPED_TRACE(row.what);
        const std::string before = Spelled(row.type, row.before);
        const std::string after = Spelled(row.type, row.after);
        Board board(row.type, row.before);
        const int scoreBefore = board.Game->InGameStats->Score;
        if (*row.to) {
            board.Game->MoveCardToContainer(board.At(row.to), board.CardAt(row.from), true, false);
        } else {
            board.Game->CardClicked(board.CardAt(row.from));
        }
        EXPECT_EQ(board.Text(), after);
        EXPECT_EQ(board.Game->InGameStats->Score - scoreBefore, row.score);
        EXPECT_EQ(board.Game->InGameStats->Moves, 1);
        board.Undo();
        EXPECT_EQ(board.Text(), before);
        EXPECT_TRUE(board.Game->UndoManager->UndoRecords.empty());
    }
}

TEST(Completion, NothingComesBetweenAPair) {
    Board board(EASY_PYRAMID, "W QS | S 5h ad | C26 AD | C27 4C");
    board.Game->MoveCardToContainer(board.At("W"), board.CardAt("C26"), true, false);
    board.Game->CardClicked(board.CardAt("S"));
    EXPECT_EQ(board.Text(), "W AD | S 5h | F0 AD QS | C27 4C");
}

TEST(Completion, TheLastPairCountsBeforeTheWin) {
    Board board(EASY_PYRAMID, "W QS | C0 AD");
    board.Tap("C0");
    EXPECT_TRUE(board.IsWon());
    EXPECT_EQ(board.Game->InGameStats->Score, 40);
    EXPECT_EQ(board.Text(), "F0 AD QS");
}

TEST(Completion, TheLastRunWins) {
    Board board(SIMPLE_SIMON, "F0 A..KH | F1 A..KC | F2 A..KD | P0 AS | P4 K..2S");
    board.Tap("P0");
    EXPECT_TRUE(board.IsWon());
}

TEST(Completion, AGameOfCellsOrPilesIsWonWhenTheseAreEmpty) {
    Board golf(CLASSIC_GOLF, "S 2h | F0 5S | P3 6C");
    golf.Tap("P3");
    EXPECT_TRUE(golf.IsWon());
    Board peaks(EASY_HIDDEN_TRIPEAKS, "F0 5S | C0 6C");
    peaks.Tap("C0");
    EXPECT_TRUE(peaks.IsWon());
}

// --- Memory ------------------------------------------------------------------------------------------------

TEST(Memory, PairsLeaveOthersTurnBackAtTheThirdTap) {
    Board board(EASY_MEMORY, "C0 5h | C1 6h | C2 5s | C3 6s");
    board.Tap("C0");
    EXPECT_EQ(board.Text(), "C0 5H | C1 6h | C2 5s | C3 6s");
    board.Tap("C0");  // face up: nothing happens
    EXPECT_EQ(board.Game->InGameStats->Moves, 0);
    board.Tap("C1");
    EXPECT_EQ(board.Text(), "C0 5H | C1 6H | C2 5s | C3 6s");
    EXPECT_EQ(board.Game->InGameStats->Moves, 1);
    board.Tap("C2");
    EXPECT_EQ(board.Text(), "C0 5h | C1 6h | C2 5S | C3 6s");
    board.Tap("C0");
    EXPECT_EQ(board.Text(), "F0 5S 5H | C1 6h | C3 6s");
    board.Tap("F0");
    board.Tap("C3");
    board.Tap("C1");
    EXPECT_TRUE(board.IsWon());
    EXPECT_EQ(board.Game->InGameStats->Moves, 1);
    EXPECT_EQ(board.Game->InGameStats->Score, 80);
}

// --- Autocomplete ------------------------------------------------------------------------------------------

struct Offer {
    const char* what;
    SolitaireType type;
    const char* board;
    bool isPossible;
};

// clang-format off
const Offer Offers[] = {
    {"runs that fit onto each other", SPIDER_SUIT4, "P0 K..8H | P1 7..AH | P2 K..6S | P3 5..AS", true},
    {"a card in the stock", SPIDER_SUIT4, "S 2c | P0 K..8H | P1 7..AH | P2 K..6S | P3 5..AS", false},
    {"a hidden card", SPIDER_SUIT4, "P0 K..8H | P1 7..AH | P2 kS Q..6S | P3 5..AS | P4 2c 3C", false},
    {"a run that only an empty pile sets free", SPIDER_SUIT4, "P0 K..8H 5..AS | P1 K..6S 7..AH", true},
    {"the small ones need whole runs", SIMPLE_SIMON, "P0 K..8H | P1 7..AH", true},
    {"and no break", SIMPLE_SIMON, "P0 K..8H 5..AS | P1 7..AH", false},
    {"Scorpion looks five joins ahead", SCORPION, "P0 K..TH | P1 9..8H | P2 7..6H | P3 5..4H | P4 3..2H | P5 AH", true},
    {"not six", SCORPION, "P0 K..JH | P1 T..9H | P2 8..7H | P3 6..5H | P4 4..3H | P5 2H | P6 AH", false},
    {"a buried king opens a pile", SCORPION, "P0 Q..AH KH", true},
    {"no other card does", SCORPION, "P0 K..8H 5..AH 7..6H", false},
    {"but in Easy Scorpion", EASY_SCORPION, "P0 K..8H 5..AH 7..6H", true},
    {"Easthaven wants an empty stock", EASTHAVEN, "S 2c | P0 9C 9H 5S", false},
    {"and falling ranks only", EASTHAVEN, "P0 9C 9H 5S", true},
    {"Double Klondike with three cards wants an empty waste", DOUBLE_KLONDIKE_3_CARDS, "W 2C | P0 9C 9H 5S", false},
    {"with one card it doesn't", DOUBLE_KLONDIKE_1_CARD, "W 2C | P0 9C 9H 5S", true},
};
// clang-format on

TEST(Autocomplete, IsOfferedWhenItCanFinish) {
    for (const Offer& row : Offers) {
        SCOPED_TRACE(std::string(row.what) + ": " + row.board);
        const Board board(row.type, row.board);
        const std::string before = board.Text();
        EXPECT_EQ(board.Game->IsAutoCompletePossible(), row.isPossible);
        EXPECT_EQ(board.Text(), before);
    }
}

TEST(Autocomplete, WaitsForASuitThatIsAboutToLeave) {
    const Board board(SCORPION, "P0 K..AH | P1 K..2S | P2 AS");
    EXPECT_TRUE(board.Game->IsAutoCompletePossible());
    EXPECT_FALSE(board.Game->ShouldShowAutoComplete());
}

TEST(Autocomplete, PlaysEachFamilyToItsEnd) {
    const std::pair<SolitaireType, const char*> boards[] = {
        {SPIDER_SUIT2,
         "F0 A..KH | F1 A..KH | F2 A..KH | F3 A..KH | F4 A..KS | F5 A..KS | P0 K..8H 5..AS | P1 K..6S 7..AH"},
        {SIMPLE_SIMON, "F0 A..KH | F1 A..KC | P0 K..8S | P1 7..AS | P2 K..2D | P9 AD"},
        {SCORPION, "F0 A..KC | F1 A..KD | F2 A..KS | P0 Q..AH KH"},
        {EASY_SCORPION, "F0 A..KC | F1 A..KD | F2 A..KS | P0 6..AH K..7H"},
        {CLASSIC_FREECELL, "F0 A..KC | F1 A..KD | F2 A..KS | F3 A..5H | C2 6H | P0 K..JH | P3 T..7H"},
        {EASTHAVEN, "F0 A..KC | F1 A..KD | F2 A..KS | F3 A..5H | P0 K..JH | P3 T..6H"},
        {KLONDIKE_1_CARD, "F0 A..KC | F1 A..KD | F2 A..KS | F3 A..5H | P0 K..JH | W 7H | S 6h 8h th 9h"},
    };
    for (const auto& [type, text] : boards) {
        SCOPED_TRACE(text);
        Board board(type, text);
        ASSERT_TRUE(board.Game->IsAutoCompletePossible());
        board.Game->StartAutoComplete();
        board.Game->FinishPending();
        EXPECT_TRUE(board.IsWon()) << board.Text();
    }
}

}  // namespace
