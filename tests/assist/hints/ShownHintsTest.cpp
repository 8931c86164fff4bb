// What the player sees and hears of hints, in the real game.
#include <gtest/gtest.h>

#include "assist/hints/BaseHintManager.h"
#include "board/movement/Move.h"
#include "core/SolitaireType.h"
#include "endgame/InGameStatistics.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/TestGame.h"
#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"

namespace {

class ShownHints : public testing::Test {
  protected:
    ShownHints() { game.Start(); }

    // Asks for hints; gives the notices in the order in which they come up.
    std::vector<std::string> Ask(SolitaireType type, const std::string& board) {
        game.Load(type, board);
        const std::string before = game.Board();
        game.audio->played.clear();
        const std::vector<std::string> known = game.Texts();
        game.Game().ShowHints();
        std::vector<std::string> notices;
        for (int frame = 0; frame < 600; ++frame) {
            game.Frame();
            for (const std::string& text : game.Texts()) {
                if (std::find(known.begin(), known.end(), text) == known.end() &&
                    std::find(notices.begin(), notices.end(), text) == notices.end())
                    notices.push_back(text);
            }
        }
        EXPECT_EQ(game.Board(), before) << "a hint moved a card";
        EXPECT_FALSE(game.IsMoving());
        return notices;
    }
    int Sounds() const {
        const auto& played = game.audio->played;
        return static_cast<int>(std::count(played.begin(), played.end(), "hintClip"));
    }
    TestGame game;
};

TEST_F(ShownHints, OneAfterTheOther) {
    const auto notices = Ask(SolitaireType::KLONDIKE_1_CARD,
                             "pile 0: (KD) 6H 5S\npile 1: (KS) 7C\npile 2: (3D) AS\npile 3: 9H\nwaste: TC");
    const auto& texts = CurrentLocalization();
    EXPECT_EQ(notices, (std::vector<std::string>{texts->HintNumberText(1, 2), texts->HintNumberText(2, 2)}));
    EXPECT_EQ(Sounds(), 2) << "one for each hint, however many cards it moves";
    EXPECT_EQ(game.Game().InGameStats->Hints, 1);
    const auto& hints = game.Game().HintManager()->LatestHints();
    ASSERT_EQ(hints.size(), 2U);
    EXPECT_EQ(hints[1]->Moves.size(), 2U);
}

TEST_F(ShownHints, ADealGoesToEveryPile) {
    const auto notices = Ask(SolitaireType::SPIDER_SUIT1,
                             "pile 0: 2H 4H\npile 1: 9H\npile 2: 9H\npile 3: 9H\npile 4: 9H\npile 5: 9H\n"
                             "pile 6: 9H\npile 7: 9H\npile 8: 9H\npile 9: 6H\nstock: (2H) (2H) (2H)");
    EXPECT_EQ(notices, std::vector<std::string>{CurrentLocalization()->DealFromStockMultipleCards});
    EXPECT_EQ(game.Game().HintManager()->LatestHints().front()->Moves.size(), 3U);
}

TEST_F(ShownHints, AdviceInWords) {
    const auto& texts = CurrentLocalization();
    EXPECT_EQ(Ask(SolitaireType::KLONDIKE_1_CARD, "pile 0: (KD) 6S\npile 1: (KH) 8S\nwaste: 9D 9C"),
              std::vector<std::string>{texts->NoHints});
    EXPECT_EQ(Ask(SolitaireType::KLONDIKE_1_CARD, "pile 0: (KD) 6S\npile 1: (KH) 8S\nwaste: 5D 9C"),
              std::vector<std::string>{texts->TapTheEmptyStock});
    EXPECT_EQ(Ask(SolitaireType::SPIDER_SUIT1, "pile 0: KH 4H\npile 1: 9H\nstock: (2H)"),
              std::vector<std::string>{texts->MoveCardToEmptyPile});
    EXPECT_EQ(Ask(SolitaireType::MEMORY, "cell 0: (AH)\ncell 1: (AS)"),
              std::vector<std::string>{texts->FlipACard});
}

}  // namespace
