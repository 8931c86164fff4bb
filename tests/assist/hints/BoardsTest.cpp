// The hints for the boards written down in boards.txt.
#include <gtest/gtest.h>

#include <fstream>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "harness/SourceTree.h"
#include "support/Board.h"
#include "support/Hints.h"

namespace {

TEST(Hints, OfWrittenBoards) {
    std::ifstream file(SourceTree() / "tests/assist/hints/boards.txt");
    int boards = 0;
    for (std::string line; std::getline(file, line);) {
        if (!line.starts_with("@ ")) continue;
        SCOPED_TRACE(line);
        std::string type, board, expected;
        ASSERT_TRUE(file >> type && std::getline(file, board));
        for (std::string hint; std::getline(file, hint) && !hint.empty();)
            expected += (expected.empty() ? "" : "\n") + hint.substr(2);
        EXPECT_EQ(HintsText(*Board(EnumValue<SolitaireType>(type).value(), board).Game), expected) << board;
        ++boards;
    }
    EXPECT_GT(boards, 0);
}

}  // namespace
