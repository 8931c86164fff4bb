// Where cards may go and where a tap sends them, family by family.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "support/Board.h"

namespace {

using enum SolitaireType;

struct Case {
    const char* what;
    SolitaireType type;
    const char* board;
    const char* card;
    const char* zones;
    const char* choice;
};

// clang-format off
const Case Cases[] = {
    // FreeCell. The other piles hold twos, so that they neither accept nor count as empty.
    {"piles, then the foundation, then cells; the foundation wins", CLASSIC_FREECELL,
     "P0 9C 3H | P1 4S | P2 2C | P3 2D | P4 2S | P5 2C | P6 2D | P7 2S | F0 AH 2H | C1 9H", "P0", "P1 F0 C0 C2 C3", "F0"},
    {"two empty piles carry four cards onto a pile", CLASSIC_FREECELL,
     "P0 TS 9H 8S 7H | P1 JH | P2 2C | P3 2D | P4 2S | P5 2C | C0 2H | C1 2H | C2 2H | C3 2H", "P0.0", "P1", "P1"},
    {"but only two into one of them", CLASSIC_FREECELL,
     "P0 TS 9H 8S 7H | P1 JH | P2 2C | P3 2D | P4 2S | P5 2C | C0 2H | C1 2H | C2 2H | C3 2H", "P0.1", "", ""},
    {"two cards do go there", CLASSIC_FREECELL,
     "P0 TS 9H 8S 7H | P1 JH | P2 2C | P3 2D | P4 2S | P5 2C | C0 2H | C1 2H | C2 2H | C3 2H", "P0.2", "P6 P7", "P6"},
    {"a pile that is one run goes before the next pile", CLASSIC_FREECELL,
     "P0 2C 5H | P1 2C 6S | P2 7D 6C | P3 2D | P4 2S | P5 2C | P6 2D | P7 2S", "P0", "P1 P2 C0 C1 C2 C3", "P2"},
    {"a lone card doesn't change its pile for an empty one", CLASSIC_FREECELL,
     "P0 9H | P2 2C | P3 2D | P4 2S | P5 2C | P6 2D | P7 2S", "P0", "P1 C0 C1 C2 C3", "C0"},
    {"a card of a cell goes to an empty pile, never to a cell", CLASSIC_FREECELL,
     "C0 9H | P0 2C | P2 2C | P3 2D | P4 2S | P5 2C | P6 2D | P7 2S", "C0", "P1 C1 C2 C3", "P1"},
    {"a card of a foundation may end in a cell", CLASSIC_FREECELL,
     "F1 AH | P0 9C | P1 9D | P2 9C | P3 9D | P4 9S | P5 9C | P6 9D | P7 9S", "F1", "F0 F2 F3 C0 C1 C2 C3", "C0"},
    {"Eight Off builds by suit", EIGHTOFF,
     "P0 2C 5H | P1 6S | P2 6H | P3 6D | P4 2S | P5 2C | P6 2D", "P0", "P2 C0 C1 C2 C3 C4 C5 C6 C7", "P2"},
    {"and keeps empty piles for kings", EIGHTOFF,
     "P0 2C KH | P1 6S | P2 6H | P3 6D | P4 2S | P5 2C | P6 2D", "P0", "P7 C0 C1 C2 C3 C4 C5 C6 C7", "P7"},

    // Forty Thieves and Josephine.
    {"the next pile lies to the right", FORTY_THIEVES,
     "P3 2C 7H | P1 8H | P5 8H | P0 KS | P2 KS | P4 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P3", "P1 P5", "P5"},
    {"then from the left", FORTY_THIEVES,
     "P3 2C 7H | P1 8H | P2 8H | P0 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P3", "P1 P2", "P1"},
    {"a tap doesn't spend an empty pile on the waste", FORTY_THIEVES,
     "W 7H | P1 KS | P2 KS | P3 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "W", "P0", ""},
    {"but on a pile's card", FORTY_THIEVES,
     "P4 KC 7H | P1 KS | P2 KS | P3 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P4", "P0", "P0"},
    {"a foundation takes from another, not by a tap", FORTY_THIEVES,
     "F0 AH 2H | F1 AH | P0 3H | P1 KS | P2 KS | P3 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "F0", "P0 F1", "P0"},
    {"a run moves to its suit, never to a foundation", JOSEPHINE,
     "P0 KC 3H 2H | P1 4H | P2 4D | F0 AH | P3 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P0.1", "P1", "P1"},

    // Yukon, Russian, Alaska.
    {"Yukon moves an unordered group by its lowest card", CLASSIC_YUKON,
     "P0 2C 7H KS 3D | P1 8S | P2 8C | P3 8D | P4 8H | P5 2S", "P0.1", "P1 P2", "P1"},
    {"only kings go to empty piles", CLASSIC_YUKON,
     "P0 2C KS 3D | P1 8S | P2 8C | P3 8D | P4 8H | P5 2S", "P0.1", "P6", "P6"},
    {"Russian needs the suit", RUSSIAN_SOLITAIRE,
     "P0 2C 7H KS 3D | P1 8S | P2 8C | P3 8D | P4 8H | P5 2S", "P0.1", "P4", "P4"},
    {"Alaska builds both ways and prefers down", ALASKA_SOLITAIRE,
     "P0 2C QH 3S | P1 JH | P2 KH | P3 JS | P4 KS | P5 2S", "P0.1", "P1 P2", "P2"},
    {"up when there is no other way", ALASKA_SOLITAIRE,
     "P0 2C QH 3S | P1 JH | P3 JS | P4 KS | P5 2S", "P0.1", "P1", "P1"},
    {"a lone king stays", ALASKA_SOLITAIRE, "P0 KH | P1 JH | P3 JS | P4 KS | P5 2S", "P0", "P2 P6", ""},
    {"a foundation's card never goes to the pile of its foundation's number", ALASKA_SOLITAIRE,
     "F2 AH 2H 3H | P2 4H | P0 9C | P1 9D | P3 9S | P4 9H | P5 9C | P6 9D", "F2", "P2", ""},
    {"to any other it does", ALASKA_SOLITAIRE,
     "F1 AH 2H 3H | P2 4H | P0 9C | P1 9D | P3 9S | P4 9H | P5 9C | P6 9D", "F1", "P2", "P2"},

    // Spider and Scorpion. Spider's other piles hold kings.
    {"any suit is legal, the own one with the longest run is best", SPIDER_SUIT4,
     "P0 KC 5H | P1 6S | P2 6H | P3 KS 7H 6H | P4 6H | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P0", "P1 P2 P3 P4", "P3"},
    {"a card in its place doesn't leave for another suit", SPIDER_SUIT4,
     "P0 6H 5H | P1 6S | P2 KS | P3 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P0", "P1", ""},
    {"but for an empty pile", SPIDER_SUIT4,
     "P0 6H 5H | P1 6S | P3 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P0", "P1 P2", "P2"},
    {"completing a run goes before the longest one", SPIDER_SUIT4,
     "P0 9C 4..AS | P1 K..5S | P2 QD K..5S | P3 KS | P4 KS | P5 KS | P6 KS | P7 KS | P8 KS | P9 KS", "P0.1", "P1 P2", "P1"},
    {"Scorpion builds by suit only", SCORPION,
     "P0 2C 7H KS 3D | P1 8S | P2 8H | P3 8D | P4 2H | P5 2S", "P0.1", "P2", "P2"},
    {"Easy Scorpion opens piles with any card", EASY_SCORPION,
     "P0 2C 7H KS 3D | P1 8S | P2 9H | P3 8D | P4 2H | P5 2S", "P0.1", "P6", "P6"},

    // Golf and TriPeaks.
    {"no card turns the corner in Golf", CLASSIC_GOLF, "P0 4C AH | F0 KS", "P0", "", ""},
    {"it does in Easy Golf", EASY_GOLF, "P0 4C AH | F0 KS", "P0", "F0", "F0"},
    {"the stock always turns a card over", CLASSIC_GOLF, "P0 4C | S 9h | F0 KS", "S", "F0", "F0"},
    {"a covered peak stays", EASY_TRIPEAKS, "C0 QH | C3 5S | F0 KS", "C0", "", ""},
    {"a free one goes", EASY_TRIPEAKS, "C0 QH | C5 5S | F0 KS", "C0", "F0", "F0"},

    // Pyramid.
    {"a king goes alone", CLASSIC_PYRAMID, "C27 KH | W KS", "C27", "F0", "F0"},
    {"the waste, then cells; covered ones are no mates", CLASSIC_PYRAMID,
     "C21 QH | C25 AH | C26 AD | C14 AC | C20 AS | W AS", "C21", "W C25 C26", "C25"},
    {"the pair that frees more wins", CLASSIC_PYRAMID,
     "C21 QH | C22 8S | C23 AH | C24 9S | C26 AD", "C21", "C23 C26", "C26"},
};
// clang-format on

TEST(DropZones, EveryFamilyKnowsItsOwn) {
    for (const Case& row : Cases) {
        SCOPED_TRACE(std::string(row.what) + ": " + row.board);
        const Board board(row.type, row.board);
        EXPECT_EQ(board.Zones(row.card), row.zones);
        EXPECT_EQ(board.Choice(row.card), row.choice);
    }
}

// The explanation of the limit needs the piles that only the limit forbids.
TEST(DropZones, HiddenOnesIgnoreTheLimit) {
    const Board board(
        CLASSIC_FREECELL,
        "P0 TS 9H 8S | P1 JH | P2 JD | P3 2D | P4 2S | P5 2C | P6 2D | P7 2S | C0 2H | C1 2H | C2 2H");
    EXPECT_EQ(board.Zones("P0.0"), "");
    const auto hidden = board.Game->GetFreecellHiddenDropZones(board.CardAt("P0.0"));
    ASSERT_EQ(hidden.size(), 2U);
    EXPECT_EQ(hidden[0], board.At("P1"));
    EXPECT_EQ(hidden[1], board.At("P2"));
}

}  // namespace
