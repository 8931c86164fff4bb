// Where cards may go and where a tap sends them, family by family.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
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
     "foundation 0: AH 2H | cell 1: 9H | pile 0: 9C 3H | pile 1: 4S | pile 2: 2C | pile 3: 2D | "
     "pile 4: 2S | pile 5: 2C | pile 6: 2D | pile 7: 2S", "P0", "P1 F0 C0 C2 C3", "F0"},
    {"two empty piles carry four cards onto a pile", CLASSIC_FREECELL,
     "cell 0: 2H | cell 1: 2H | cell 2: 2H | cell 3: 2H | pile 0: TS 9H 8S 7H | pile 1: JH | "
     "pile 2: 2C | pile 3: 2D | pile 4: 2S | pile 5: 2C", "P0.0", "P1", "P1"},
    {"but only two into one of them", CLASSIC_FREECELL,
     "cell 0: 2H | cell 1: 2H | cell 2: 2H | cell 3: 2H | pile 0: TS 9H 8S 7H | pile 1: JH | "
     "pile 2: 2C | pile 3: 2D | pile 4: 2S | pile 5: 2C", "P0.1", "", ""},
    {"two cards do go there", CLASSIC_FREECELL,
     "cell 0: 2H | cell 1: 2H | cell 2: 2H | cell 3: 2H | pile 0: TS 9H 8S 7H | pile 1: JH | "
     "pile 2: 2C | pile 3: 2D | pile 4: 2S | pile 5: 2C", "P0.2", "P6 P7", "P6"},
    {"a pile that is one run goes before the next pile", CLASSIC_FREECELL,
     "pile 0: 2C 5H | pile 1: 2C 6S | pile 2: 7D 6C | pile 3: 2D | pile 4: 2S | pile 5: 2C | "
     "pile 6: 2D | pile 7: 2S", "P0", "P1 P2 C0 C1 C2 C3", "P2"},
    {"a lone card doesn't change its pile for an empty one", CLASSIC_FREECELL,
     "pile 0: 9H | pile 2: 2C | pile 3: 2D | pile 4: 2S | pile 5: 2C | pile 6: 2D | pile 7: 2S", "P0",
     "P1 C0 C1 C2 C3", "C0"},
    {"a card of a cell goes to an empty pile, never to a cell", CLASSIC_FREECELL,
     "cell 0: 9H | pile 0: 2C | pile 2: 2C | pile 3: 2D | pile 4: 2S | pile 5: 2C | pile 6: 2D | pile 7: 2S",
     "C0", "P1 C1 C2 C3", "P1"},
    {"a card of a foundation may end in a cell", CLASSIC_FREECELL,
     "foundation 1: AH | pile 0: 9C | pile 1: 9D | pile 2: 9C | pile 3: 9D | pile 4: 9S | pile 5: 9C | "
     "pile 6: 9D | pile 7: 9S", "F1", "F0 F2 F3 C0 C1 C2 C3", "C0"},
    {"Eight Off builds by suit", EIGHTOFF,
     "pile 0: 2C 5H | pile 1: 6S | pile 2: 6H | pile 3: 6D | pile 4: 2S | pile 5: 2C | pile 6: 2D", "P0",
     "P2 C0 C1 C2 C3 C4 C5 C6 C7", "P2"},
    {"and keeps empty piles for kings", EIGHTOFF,
     "pile 0: 2C KH | pile 1: 6S | pile 2: 6H | pile 3: 6D | pile 4: 2S | pile 5: 2C | pile 6: 2D", "P0",
     "P7 C0 C1 C2 C3 C4 C5 C6 C7", "P7"},

    // Forty Thieves and Josephine.
    {"the next pile lies to the right", FORTY_THIEVES,
     "pile 3: 2C 7H | pile 1: 8H | pile 5: 8H | pile 0: KS | pile 2: KS | pile 4: KS | pile 6: KS | "
     "pile 7: KS | pile 8: KS | pile 9: KS", "P3", "P1 P5", "P5"},
    {"then from the left", FORTY_THIEVES,
     "pile 3: 2C 7H | pile 1: 8H | pile 2: 8H | pile 0: KS | pile 4: KS | pile 5: KS | pile 6: KS | "
     "pile 7: KS | pile 8: KS | pile 9: KS", "P3", "P1 P2", "P1"},
    {"a tap doesn't spend an empty pile on the waste", FORTY_THIEVES,
     "waste: 7H | pile 1: KS | pile 2: KS | pile 3: KS | pile 4: KS | pile 5: KS | pile 6: KS | "
     "pile 7: KS | pile 8: KS | pile 9: KS", "W", "P0", ""},
    {"but on a pile's card", FORTY_THIEVES,
     "pile 4: KC 7H | pile 1: KS | pile 2: KS | pile 3: KS | pile 5: KS | pile 6: KS | pile 7: KS | "
     "pile 8: KS | pile 9: KS", "P4", "P0", "P0"},
    {"a foundation takes from another, not by a tap", FORTY_THIEVES,
     "foundation 0: AH 2H | foundation 1: AH | pile 0: 3H | pile 1: KS | pile 2: KS | pile 3: KS | "
     "pile 4: KS | pile 5: KS | pile 6: KS | pile 7: KS | pile 8: KS | pile 9: KS", "F0", "P0 F1", "P0"},
    {"a run moves to its suit, never to a foundation", JOSEPHINE,
     "foundation 0: AH | pile 0: KC 3H 2H | pile 1: 4H | pile 2: 4D | pile 3: KS | pile 4: KS | "
     "pile 5: KS | pile 6: KS | pile 7: KS | pile 8: KS | pile 9: KS", "P0.1", "P1", "P1"},

    // Yukon, Russian, Alaska.
    {"Yukon moves an unordered group by its lowest card", CLASSIC_YUKON,
     "pile 0: 2C 7H KS 3D | pile 1: 8S | pile 2: 8C | pile 3: 8D | pile 4: 8H | pile 5: 2S", "P0.1", "P1 P2",
     "P1"},
    {"only kings go to empty piles", CLASSIC_YUKON,
     "pile 0: 2C KS 3D | pile 1: 8S | pile 2: 8C | pile 3: 8D | pile 4: 8H | pile 5: 2S", "P0.1", "P6", "P6"},
    {"Russian needs the suit", RUSSIAN_SOLITAIRE,
     "pile 0: 2C 7H KS 3D | pile 1: 8S | pile 2: 8C | pile 3: 8D | pile 4: 8H | pile 5: 2S", "P0.1", "P4",
     "P4"},
    {"Alaska builds both ways and prefers down", ALASKA_SOLITAIRE,
     "pile 0: 2C QH 3S | pile 1: JH | pile 2: KH | pile 3: JS | pile 4: KS | pile 5: 2S", "P0.1", "P1 P2",
     "P2"},
    {"up when there is no other way", ALASKA_SOLITAIRE,
     "pile 0: 2C QH 3S | pile 1: JH | pile 3: JS | pile 4: KS | pile 5: 2S", "P0.1", "P1", "P1"},
    {"a lone king stays", ALASKA_SOLITAIRE, "pile 0: KH | pile 1: JH | pile 3: JS | pile 4: KS | pile 5: 2S",
     "P0", "P2 P6", ""},
    {"a foundation's card never goes to the pile of its foundation's number", ALASKA_SOLITAIRE,
     "foundation 2: AH 2H 3H | pile 2: 4H | pile 0: 9C | pile 1: 9D | pile 3: 9S | pile 4: 9H | "
     "pile 5: 9C | pile 6: 9D", "F2", "P2", ""},
    {"to any other it does", ALASKA_SOLITAIRE,
     "foundation 1: AH 2H 3H | pile 2: 4H | pile 0: 9C | pile 1: 9D | pile 3: 9S | pile 4: 9H | "
     "pile 5: 9C | pile 6: 9D", "F1", "P2", "P2"},

    // Spider and Scorpion. Spider's other piles hold kings.
    {"any suit is legal, the own one with the longest run is best", SPIDER_SUIT4,
     "pile 0: KC 5H | pile 1: 6S | pile 2: 6H | pile 3: KS 7H 6H | pile 4: 6H | pile 5: KS | "
     "pile 6: KS | pile 7: KS | pile 8: KS | pile 9: KS", "P0", "P1 P2 P3 P4", "P3"},
    {"a card in its place doesn't leave for another suit", SPIDER_SUIT4,
     "pile 0: 6H 5H | pile 1: 6S | pile 2: KS | pile 3: KS | pile 4: KS | pile 5: KS | pile 6: KS | "
     "pile 7: KS | pile 8: KS | pile 9: KS", "P0", "P1", ""},
    {"but for an empty pile", SPIDER_SUIT4,
     "pile 0: 6H 5H | pile 1: 6S | pile 3: KS | pile 4: KS | pile 5: KS | pile 6: KS | pile 7: KS | "
     "pile 8: KS | pile 9: KS", "P0", "P1 P2", "P2"},
    {"completing a run goes before the longest one", SPIDER_SUIT4,
     "pile 0: 9C 4..AS | pile 1: K..5S | pile 2: QD K..5S | pile 3: KS | pile 4: KS | pile 5: KS | "
     "pile 6: KS | pile 7: KS | pile 8: KS | pile 9: KS", "P0.1", "P1 P2", "P1"},
    {"Scorpion builds by suit only", SCORPION,
     "pile 0: 2C 7H KS 3D | pile 1: 8S | pile 2: 8H | pile 3: 8D | pile 4: 2H | pile 5: 2S", "P0.1", "P2",
     "P2"},
    {"Easy Scorpion opens piles with any card", EASY_SCORPION,
     "pile 0: 2C 7H KS 3D | pile 1: 8S | pile 2: 9H | pile 3: 8D | pile 4: 2H | pile 5: 2S", "P0.1", "P6",
     "P6"},

    // Golf and TriPeaks.
    {"no card turns the corner in Golf", CLASSIC_GOLF, "foundation 0: KS | pile 0: 4C AH", "P0", "", ""},
    {"it does in Easy Golf", EASY_GOLF, "foundation 0: KS | pile 0: 4C AH", "P0", "F0", "F0"},
    {"the stock always turns a card over", CLASSIC_GOLF, "stock: (9H) | foundation 0: KS | pile 0: 4C", "S",
     "F0", "F0"},
    {"a covered peak stays", EASY_TRIPEAKS, "foundation 0: KS | cell 0: QH | cell 3: 5S", "C0", "", ""},
    {"a free one goes", EASY_TRIPEAKS, "foundation 0: KS | cell 0: QH | cell 5: 5S", "C0", "F0", "F0"},

    // Pyramid.
    {"a king goes alone", CLASSIC_PYRAMID, "waste: KS | cell 27: KH", "C27", "F0", "F0"},
    {"the waste, then cells; covered ones are no mates", CLASSIC_PYRAMID,
     "waste: AS | cell 21: QH | cell 25: AH | cell 26: AD | cell 14: AC | cell 20: AS", "C21", "W C25 C26",
     "C25"},
    {"the pair that frees more wins", CLASSIC_PYRAMID,
     "cell 21: QH | cell 22: 8S | cell 23: AH | cell 24: 9S | cell 26: AD", "C21", "C23 C26", "C26"},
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
    const Board board(CLASSIC_FREECELL,
                      "cell 0: 2H | cell 1: 2H | cell 2: 2H | pile 0: TS 9H 8S | pile 1: JH | pile 2: JD | "
                      "pile 3: 2D | pile 4: 2S | pile 5: 2C | pile 6: 2D | pile 7: 2S");
    EXPECT_EQ(board.Zones("P0.0"), "");
    const auto hidden = board.Game->GetFreecellHiddenDropZones(board.CardAt("P0.0"));
    ASSERT_EQ(hidden.size(), 2U);
    EXPECT_EQ(hidden[0], board.At("P1"));
    EXPECT_EQ(hidden[1], board.At("P2"));
}

}  // namespace
