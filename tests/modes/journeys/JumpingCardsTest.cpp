// The cards that a level's goal asks for jump, whatever else happens to them.
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "engine/cards/Pile.h"
#include "modes/journeys/Traveller.h"

namespace {

using JumpingCards = Traveller;

TEST_F(JumpingCards, ComeBackToTheirPlacesAfterAShake) {
    OpenJourney();
    Play();
    std::vector<Card*> stuck;
    for (const Pile* pile : game.Game().Piles) {
        if (game.Game().GetDropZones(pile->TopCard()).empty()) stuck.push_back(pile->TopCard());
    }
    ASSERT_GE(stuck.size(), 2u);
    const CardUIConnector& wanted = *stuck[1]->CardUIConnector;
    const Vector2 home = wanted.Rect().Position();
    JourneyLevelObjective& goal = Journeys().CurrentJourneyLevel->Objective;
    goal.ObjectiveType = JourneyLevelObjectiveType::LIFT_ALL_TO_FOUNDATION;
    goal.RelevantRank = stuck[1]->Rank;

    // The first shake ends, and lets the cards jump, in the middle of the second.
    game.Tap(stuck[0]);
    game.Advance(0.2);
    game.Tap(stuck[1]);
    game.Advance(2);
    EXPECT_TRUE(wanted.IsJourneyJumping);
    Registry().MovementManager->StopAllJourneyRelevantCardsJumping();
    EXPECT_NEAR((wanted.Rect().Position() - home).Length(), 0, 0.01);
}

}  // namespace
