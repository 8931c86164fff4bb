#include "conductor/Application.h"
#include "engine/BaseGameController.h"

TEST_F(Application, DealsAGameSoonAfterTheLaunch) {
    Launch();
    Wait(0.5);
    ASSERT_TRUE(Registry().Game);
    EXPECT_EQ(Game().GameState, SolitaireGameState::DURING_GAME);
    EXPECT_EQ(Game().SolitaireType, SolitaireType::KLONDIKE_1_CARD);
    EXPECT_EQ(errors, "");
}
