// Fixed boards and journey levels.
#include <gtest/gtest.h>

#include "core/GameStartupData.h"
#include "core/Singletons.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"
#include "support/Board.h"

namespace {

using enum SolitaireType;
using enum JourneyLevelObjectiveType;

std::shared_ptr<BaseGameController> Deal(PlayMode mode, int chapter = -1) {
    auto game = BaseGameController::Create(KLONDIKE_1_CARD);
    GameStartupData data;
    data.PlayMode = mode;
    data.SeedNumber = 1;
    data.OnboardingChapterNumber = chapter;
    game->New(data);
    return game;
}

TEST(Klondike, FirstStepsCanBeFinished) {
    const std::pair<int, std::string> boards[] = {
        {1, "P0 5s AS | P1 6s 2S | P2 7s 3S | P3 4h 4S | P4 5h AH | P5 7h 2H | P6 6h 3H"},
        {2, "P0 5H | P1 6H | P2 2H | P3 5S | P4 as 3H | P5 7h 6s 4S | P6 7s ah 2s 4H 3S"},
        {3, "S ah 8s 2h 8h 4h 6s | P0 7H | P1 5S | P2 5H | P3 7S | P4 2s 4S | P5 3h as 3S | P6 6H"},
        {4,
         "S jc 8c 9c 3c | P1 4c 2D | P2 ad qc KD | P3 qd td 9D | P4 2c ac kc JD | P5 6c 5c 8d 7d 6D | "
         "P6 tc 7c 5d 4d 3D"},
    };
    for (const auto& [chapter, board] : boards) {
        const auto game = Deal(PlayMode::ONBOARDING, chapter);
        EXPECT_EQ(BoardText(*game), board);
        EXPECT_FALSE(game->IsGameWon());
        EXPECT_FALSE(game->IsAutoCompletePossible());
    }
}

// --- Journeys
// ------------------------------------------------------------------------------------------------------------

class Journey : public testing::Test {
  protected:
    Journey() {
        Singletons::Instance()->JourneysManager = &journeys;
        journeys.CurrentJourneyLevel = level;
        level->Objective.ObjectiveType = FINISH_GAME;
    }
    ~Journey() override { Singletons::Instance()->Game.reset(); }

    JourneysManager journeys;
    std::shared_ptr<JourneyLevel> level = std::make_shared<JourneyLevel>();
};

TEST_F(Journey, DealsWhatTheTextSays) {
    level->IsFromHash = true;
    // Stock 9H; waste 2H 3H; a pile of the hidden 5H and 6H, an empty one, one of KS; hearts from the ace, no
    // clubs.
    level->HashString = "x08wx01x02p02x04a050001a51f.h53  c52";
    EXPECT_EQ(BoardText(*Deal(PlayMode::JOURNEY)), "W 2H 3H | S 9h | F0 AH | P0 5h 6H | P2 KS");

    const std::string ordinary = BoardText(*Deal(PlayMode::RANDOM));
    for (const char* text : {"x", "x08", "x08w", "x08wp", "x08wp02a0", "x08wx08pf", "x99wpf", "xw wpf",
                             "wp00000000000000000f", "wpf.h", "wpf.h99 ", "x00wpf.h53 ", "wpf.h53 h53 "}) {
        level->HashString = text;
        EXPECT_EQ(BoardText(*Deal(PlayMode::JOURNEY)), ordinary) << text;
    }
}

TEST_F(Journey, ALowerHighestRankTakesTheKingsPlace) {
    level->KingNotTheHighestRank = true;
    level->HighestRank = Rank::QUEEN;
    const auto game = Deal(PlayMode::JOURNEY);
    EXPECT_TRUE(game->Piles[0]->IsEmpty());
    EXPECT_EQ(game->Piles[6]->CardsCount(), 6);
    EXPECT_EQ(game->Stock->CardsCount(), 27);
    for (const Card* card : game->Stock->Cards)
        EXPECT_EQ(game->CanCardGoToPile(game->Piles[0], card, true, false), card->Rank == Rank::QUEEN);
}

TEST_F(Journey, GoalsAreMetOnTheBoard) {
    struct Case {
        JourneyLevelObjectiveType goal;
        const char* board;
        bool isMet;
    };
    // Wanted: fives of hearts and clubs.
    const Case cases[] = {
        {LIFT_1_TO_FOUNDATION, "F0 A..5H", true},
        {LIFT_1_TO_FOUNDATION, "F0 A..5S", false},
        {LIFT_2_TO_FOUNDATION, "F0 A..5H | F1 A..6C", true},
        {LIFT_2_TO_FOUNDATION, "F0 A..5H | F1 A..4C", false},
        {REVEAL_1, "P0 6S 5H", true},
        {REVEAL_1, "P0 6S 5H 4S", false},
        {REVEAL_2, "W 5H | P0 5C", true},
        {BUILD_STACK_OF_10, "P0 2c KH QS JH TS 9H 8S 7H 6S 5H 4S", true},
        {BUILD_STACK_OF_10, "P0 2c KH QS JH TS 9H 8S 7H 6S 5H", false},
        {FINISH_GAME, "F0 A..KH | F1 A..KC | F2 A..KD | F3 A..KS", true},
        {FINISH_GAME, "F0 A..KH | F1 A..KC | F2 A..KD | F3 A..QS", false},
        {NO_TYPE, "F0 A..KH | F1 A..KC | F2 A..KD | F3 A..KS", false},
    };
    level->Objective.RelevantRank = Rank::FIVE;
    level->Objective.RelevantSuits = {Suit::HEART, Suit::CLUB};
    for (const Case& row : cases) {
        SCOPED_TRACE(row.board);
        level->Objective.ObjectiveType = row.goal;
        Board board(KLONDIKE_1_CARD, row.board, PlayMode::JOURNEY);
        EXPECT_EQ(board.Game->IsGameWon(), row.isMet);
    }
    // Without the goal the end of the game is a loss.
    Board finished(KLONDIKE_1_CARD, "F0 A..KH | F1 A..KC | F2 A..KD | F3 A..KS", PlayMode::JOURNEY);
    EXPECT_TRUE(finished.Game->IsJourneyLevelLost());
    EXPECT_EQ(finished.Game->JourneyLevelLossReason, JourneyLevelLossReason::FINISHED);
}

TEST_F(Journey, CardsMovedToPilesCountOnceAndWhileTheyLieThere) {
    level->Objective = {MOVE_2_TO_PILES, Rank::FIVE, {Suit::HEART, Suit::CLUB}};
    Board board(KLONDIKE_1_CARD, "W 5C 5H | P0 6S | P1 6H | P2 6C", PlayMode::JOURNEY);
    board.Move("W", "P0");
    board.Move("P0", "P2");
    EXPECT_FALSE(board.IsWon());
    board.Undo();
    board.Undo();
    board.Move("W", "P2");
    board.Move("W", "P1");
    EXPECT_TRUE(board.IsWon());
    EXPECT_TRUE(board.Game->IsJourneyLevelWon());
}

}  // namespace
