// Games that play themselves to the end.
#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameHelper.h"
#include "runtime/scene/Scene.h"
#include "runtime/time/Clock.h"
#include "support/Board.h"

namespace {

using enum SolitaireType;

TEST(AutoComplete, IsOfferedWhenNothingCanGoWrong) {
    struct Case {
        SolitaireType type;
        const char* board;
        bool isOffered;
    };
    const Case cases[] = {
        {KLONDIKE_1_CARD, "stock: (2C) (3C) | waste: 4C | pile 0: 9H 9C 5D", true},
        {KLONDIKE_3_CARDS, "stock: (2C) (3C) | pile 0: 9H 9C 5D", false},
        {KLONDIKE_3_CARDS, "pile 0: 9H 9C 5D", true},
        {KLONDIKE_1_CARD, "pile 0: 5H 9C", false},
        {KLONDIKE_1_CARD, "pile 0: (9H) 5C", false},
        {FORTY_THIEVES, "waste: 4C | pile 0: 9H 5C", false},
        {FORTY_THIEVES, "pile 0: 9H 5C", true},
        {CLASSIC_FREECELL, "cell 0: 2H | pile 0: 9H 5C", true},
        {CLASSIC_GOLF, "pile 0: 9H 5C", false},
    };
    for (const Case& row : cases)
        EXPECT_EQ(Board(row.type, row.board).Game->ShouldShowAutoComplete(), row.isOffered) << row.board;
}

TEST(AutoComplete, PlaysToTheEndWithoutAScreen) {
    const std::pair<SolitaireType, const char*> cases[] = {
        {KLONDIKE_1_CARD,
         "stock: (3C) (2D) (4C) | waste: AD 2C | foundation 0: A..KH | foundation 1: AC | "
         "foundation 3: A..KS | pile 0: K..5C | pile 3: K..3D"},
        {CLASSIC_FREECELL,
         "foundation 0: A..KH | foundation 1: AC | foundation 3: A..KS | cell 0: AD | "
         "cell 3: 2C | pile 0: K..3C | pile 3: K..2D"},
        {SIMPLE_SIMON,
         "foundation 0: A..KH | foundation 1: A..KC | pile 0: K..8D | pile 1: 7..AD | "
         "pile 5: K..2S | pile 6: AS"},
        {SCORPION,
         "foundation 0: A..KH | foundation 1: A..KC | pile 0: K..8D | pile 1: 7..AD | "
         "pile 5: K..2S | pile 6: AS"},
    };
    for (const auto& [type, text] : cases) {
        SCOPED_TRACE(text);
        Board board(type, text);
        ASSERT_TRUE(board.Game->ShouldShowAutoComplete());
        board.Game->StartAutoComplete();
        board.Game->FinishPending();
        EXPECT_TRUE(board.IsWon()) << board.Text();
    }
}

TEST(AutoComplete, QuickensItsPaceAndStops) {
    const auto time = std::make_shared<SteppedTime>();
    Clock::SetSource(time);
    {
        Scene scene;
        auto& helper = scene.Root().CreateChild("helper").Add<GameHelper>();
        Registry().GameHelper = &helper;
        Board board(CLASSIC_FREECELL,
                    "foundation 0: A..KH | foundation 1: A..KC | foundation 2: A..KD | pile 0: K..AS");
        board.Game->StartAutoComplete();
        std::vector<int> moments;  // of each move, in milliseconds
        int cards = board.Game->HowManyCardsInFoundations();
        for (int millisecond = 1; millisecond < 400; ++millisecond) {
            time->Advance(0.001);
            scene.Frame([] {}, [] {});
            if (std::exchange(cards, board.Game->HowManyCardsInFoundations()) < cards)
                moments.push_back(millisecond);
        }
        ASSERT_EQ(moments.size(), 3u);
        EXPECT_NEAR(moments[0], 110, 1);
        EXPECT_NEAR(moments[1] - moments[0], 107, 1);
        EXPECT_NEAR(moments[2] - moments[1], 104, 1);

        helper.StopAutoComplete();
        time->Advance(5);
        for (int i = 0; i < 10; ++i) scene.Frame([] {}, [] {});
        EXPECT_EQ(board.Game->HowManyCardsInFoundations(), cards);
    }
    Clock::SetSource(nullptr);
}

}  // namespace
