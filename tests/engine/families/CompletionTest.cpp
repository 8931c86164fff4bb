// What a move sets off: runs and pairs leave, covered cards turn up. All of it is done when the call returns,
// and one undo takes it back.
#include <gtest/gtest.h>

#include "core/SolitaireType.h"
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
     "pile 0: (9C) AS | pile 1: (8D) K..2S", "P0", "P1", "foundation 0: A..KS | pile 0: 9C | pile 1: 8D",
     260},
    {"a stock deal that completes two runs", SPIDER_SUIT4,
     "stock: (5C) (5C) (5C) (5C) (5C) (5C) (5C) (5C) (AH) (AS) | pile 0: (9C) K..2S | "
     "pile 1: (9D) K..2H | pile 2: KC | pile 3: KC | pile 4: KC | pile 5: KC | pile 6: KC | pile 7: KC | "
     "pile 8: KC | pile 9: KC",
     "S", "",
     "foundation 0: A..KS | foundation 1: A..KH | pile 0: 9C | pile 1: 9D | pile 2: KC 5C | "
     "pile 3: KC 5C | pile 4: KC 5C | pile 5: KC 5C | pile 6: KC 5C | pile 7: KC 5C | pile 8: KC 5C | "
     "pile 9: KC 5C", 520},
    {"a mixed run stays", SPIDER_SUIT4, "pile 0: AS | pile 1: K..3S 2C", "P0", "P1", "pile 1: K..3S 2C AS",
     0},
    {"a run with its lower part face down stays", SPIDER_SUIT4, "pile 0: AS | pile 1: (KS) Q..2S", "P0", "P1",
     "pile 1: (KS) Q..2S AS", 0},
    {"a suit left behind leaves too", SCORPION,
     "pile 0: (2D) K..AH 5S | pile 1: 6S", "P0", "P1", "foundation 0: A..KH | pile 0: 2D | pile 1: 6S 5S",
     260},
    {"in Spider as well", SPIDER_SUIT4,
     "pile 0: (2D) K..AH 5S | pile 1: 6C", "P0", "P1", "foundation 0: A..KH | pile 0: 2D | pile 1: 6C 5S",
     260},
    {"the waste's card takes its mate", CLASSIC_PYRAMID,
     "waste: 3S QS | cell 20: 4D | cell 26: AD | cell 27: 4C", "W", "C26",
     "waste: 3S | foundation 0: QS AD | cell 20: 4D | cell 27: 4C", 40},
    {"a cell's card takes the waste's", CLASSIC_PYRAMID,
     "waste: 3S QS | cell 20: 4D | cell 26: AD | cell 27: 4C", "C26", "W",
     "waste: 3S | foundation 0: AD QS | cell 20: 4D | cell 27: 4C", 40},
    {"a card dealt onto the waste makes no pair", CLASSIC_PYRAMID,
     "stock: (AD) | waste: QS | cell 27: 4C", "S", "", "waste: QS AD | cell 27: 4C", 0},
    {"hidden peaks turn up once nothing covers them", EASY_HIDDEN_TRIPEAKS,
     "foundation 0: 5S | cell 9: (7H) | cell 10: (8H) | cell 18: 6C | cell 20: 2C", "C18", "F0",
     "foundation 0: 5S 6C | cell 9: 7H | cell 10: (8H) | cell 20: 2C", 20},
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
            board.Game->MoveCardToContainer(board.At(row.to), board.CardAt(row.from));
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
    Board board(EASY_PYRAMID, "stock: (5H) (AD) | waste: QS | cell 26: AD | cell 27: 4C");
    board.Game->MoveCardToContainer(board.At("W"), board.CardAt("C26"));
    board.Game->CardClicked(board.CardAt("S"));
    EXPECT_EQ(board.Text(), "stock: (5H) | waste: AD | foundation 0: AD QS | cell 27: 4C");
}

TEST(Completion, TheLastPairCountsBeforeTheWin) {
    Board board(EASY_PYRAMID, "waste: QS | cell 0: AD");
    board.Tap("C0");
    EXPECT_TRUE(board.IsWon());
    EXPECT_EQ(board.Game->InGameStats->Score, 40);
    EXPECT_EQ(board.Text(), "foundation 0: AD QS");
}

TEST(Completion, TheLastRunWins) {
    Board board(
        SIMPLE_SIMON,
        "foundation 0: A..KH | foundation 1: A..KC | foundation 2: A..KD | pile 0: AS | pile 4: K..2S");
    board.Tap("P0");
    EXPECT_TRUE(board.IsWon());
}

TEST(Completion, AGameOfCellsOrPilesIsWonWhenTheseAreEmpty) {
    Board golf(CLASSIC_GOLF, "stock: (2H) | foundation 0: 5S | pile 3: 6C");
    golf.Tap("P3");
    EXPECT_TRUE(golf.IsWon());
    Board peaks(EASY_HIDDEN_TRIPEAKS, "foundation 0: 5S | cell 0: 6C");
    peaks.Tap("C0");
    EXPECT_TRUE(peaks.IsWon());
}

// --- Memory ------------------------------------------------------------------------------------------------

TEST(Memory, PairsLeaveOthersTurnBackAtTheThirdTap) {
    Board board(EASY_MEMORY, "cell 0: (5H) | cell 1: (6H) | cell 2: (5S) | cell 3: (6S)");
    board.Tap("C0");
    EXPECT_EQ(board.Text(), "cell 0: 5H | cell 1: (6H) | cell 2: (5S) | cell 3: (6S)");
    board.Tap("C0");  // face up: nothing happens
    EXPECT_EQ(board.Game->InGameStats->Moves, 0);
    board.Tap("C1");
    EXPECT_EQ(board.Text(), "cell 0: 5H | cell 1: 6H | cell 2: (5S) | cell 3: (6S)");
    EXPECT_EQ(board.Game->InGameStats->Moves, 1);
    board.Tap("C2");
    EXPECT_EQ(board.Text(), "cell 0: (5H) | cell 1: (6H) | cell 2: 5S | cell 3: (6S)");
    board.Tap("C0");
    EXPECT_EQ(board.Text(), "foundation 0: 5S 5H | cell 1: (6H) | cell 3: (6S)");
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
    {"runs that fit onto each other", SPIDER_SUIT4,
     "pile 0: K..8H | pile 1: 7..AH | pile 2: K..6S | pile 3: 5..AS", true},
    {"a card in the stock", SPIDER_SUIT4,
     "stock: (2C) | pile 0: K..8H | pile 1: 7..AH | pile 2: K..6S | pile 3: 5..AS", false},
    {"a hidden card", SPIDER_SUIT4,
     "pile 0: K..8H | pile 1: 7..AH | pile 2: KS Q..6S | pile 3: 5..AS | pile 4: (2C) 3C", false},
    {"a run that only an empty pile sets free", SPIDER_SUIT4, "pile 0: K..8H 5..AS | pile 1: K..6S 7..AH",
     true},
    {"the small ones need whole runs", SIMPLE_SIMON, "pile 0: K..8H | pile 1: 7..AH", true},
    {"and no break", SIMPLE_SIMON, "pile 0: K..8H 5..AS | pile 1: 7..AH", false},
    {"Scorpion looks five joins ahead", SCORPION,
     "pile 0: K..TH | pile 1: 9..8H | pile 2: 7..6H | pile 3: 5..4H | pile 4: 3..2H | pile 5: AH", true},
    {"not six", SCORPION,
     "pile 0: K..JH | pile 1: T..9H | pile 2: 8..7H | pile 3: 6..5H | pile 4: 4..3H | pile 5: 2H | "
     "pile 6: AH", false},
    {"a buried king opens a pile", SCORPION, "pile 0: Q..AH KH", true},
    {"no other card does", SCORPION, "pile 0: K..8H 5..AH 7..6H", false},
    {"but in Easy Scorpion", EASY_SCORPION, "pile 0: K..8H 5..AH 7..6H", true},
    {"Easthaven wants an empty stock", EASTHAVEN, "stock: (2C) | pile 0: 9C 9H 5S", false},
    {"and falling ranks only", EASTHAVEN, "pile 0: 9C 9H 5S", true},
    {"Double Klondike with three cards wants an empty waste", DOUBLE_KLONDIKE_3_CARDS,
     "waste: 2C | pile 0: 9C 9H 5S", false},
    {"with one card it doesn't", DOUBLE_KLONDIKE_1_CARD, "waste: 2C | pile 0: 9C 9H 5S", true},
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
    const Board board(SCORPION, "pile 0: K..AH | pile 1: K..2S | pile 2: AS");
    EXPECT_TRUE(board.Game->IsAutoCompletePossible());
    EXPECT_FALSE(board.Game->ShouldShowAutoComplete());
}

TEST(Autocomplete, PlaysEachFamilyToItsEnd) {
    const std::pair<SolitaireType, const char*> boards[] = {
        {SPIDER_SUIT2,
         "foundation 0: A..KH | foundation 1: A..KH | foundation 2: A..KH | foundation 3: A..KH | "
         "foundation 4: A..KS | foundation 5: A..KS | pile 0: K..8H 5..AS | pile 1: K..6S 7..AH"},
        {SIMPLE_SIMON,
         "foundation 0: A..KH | foundation 1: A..KC | pile 0: K..8S | pile 1: 7..AS | "
         "pile 2: K..2D | pile 9: AD"},
        {SCORPION, "foundation 0: A..KC | foundation 1: A..KD | foundation 2: A..KS | pile 0: Q..AH KH"},
        {EASY_SCORPION,
         "foundation 0: A..KC | foundation 1: A..KD | foundation 2: A..KS | pile 0: 6..AH K..7H"},
        {CLASSIC_FREECELL,
         "foundation 0: A..KC | foundation 1: A..KD | foundation 2: A..KS | foundation 3: A..5H | "
         "cell 2: 6H | pile 0: K..JH | pile 3: T..7H"},
        {EASTHAVEN,
         "foundation 0: A..KC | foundation 1: A..KD | foundation 2: A..KS | foundation 3: A..5H | "
         "pile 0: K..JH | pile 3: T..6H"},
        {KLONDIKE_1_CARD,
         "stock: (6H) (8H) (TH) (9H) | waste: 7H | foundation 0: A..KC | foundation 1: A..KD | "
         "foundation 2: A..KS | foundation 3: A..5H | pile 0: K..JH"},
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
