// When a journey level is won or lost.
#include "core/Singletons.h"
#include "core/common/Lists.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/klondike/BaseKlondikeGameController.h"
#include "modes/journeys/JourneyLevel.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"

namespace {

// Both have to match: the rank is a single one, the suit any from the list.
bool IsWanted(const Card* card, const JourneyLevelObjective& objective) {
    return card->Rank == objective.RelevantRank && Contains(objective.RelevantSuits, card->Suit);
}

int CountLifted(const BaseGameController& game, const JourneyLevelObjective& objective) {
    int count = 0;
    for (const Foundation* foundation : game.Foundations) {
        // Looks at the whole foundation, so a wanted card still counts after others have covered
        // it.
        for (const Card* card : foundation->Cards) count += IsWanted(card, objective);
    }
    return count;
}

// Only top cards count, so a wanted card that gets covered again drops out of the result.
int CountRevealed(const BaseGameController& game, const JourneyLevelObjective& objective) {
    int count = 0;
    const auto look = [&](const BaseSolitaireObject* container) {
        // A game may have no waste, so the container can be null, and an empty one has no top
        // card.
        const Card* top = container ? container->TopCard() : nullptr;
        count += top && top->IsFacingFront && IsWanted(top, objective);
    };
    for (const Foundation* foundation : game.Foundations) look(foundation);
    for (const Pile* pile : game.Piles) look(pile);
    look(game.Waste);
    return count;
}

// Counts the cards that lie in a pile and came to one from elsewhere, by a move that hasn't been undone.
int CountMovedToPiles(const BaseGameController& game, const JourneyLevelObjective& objective) {
    // A set, so a card that went to a pile, left and came back counts once.
    std::set<const Card*> moved;
    for (const UndoRecord& record : game.UndoManager->UndoRecords) {
        // Moves between piles don't count, and the card has to be in a pile now: one that came
        // from the waste and went on to a foundation is left out. A record may lack a destination,
        // hence the check before it is used.
        if (record.OriginContainer->ContainerType != ContainerType::PILE && record.DestinationContainer &&
            record.DestinationContainer->ContainerType == ContainerType::PILE &&
            record.Card->ContainerType() == ContainerType::PILE && IsWanted(record.Card, objective))
            moved.insert(record.Card);
    }
    return static_cast<int>(moved.size());
}

}  // namespace

bool BaseKlondikeGameController::IsJourneyLevelWon() {
    // After the end of the game the stored result is the answer, whatever the board looks like by
    // then.
    if (GameState == SolitaireGameState::GAME_FINISHED) return _wasJourneyLevelWon;
    const JourneyLevel* level = CurrentJourneyLevel();
    if (!level) return false;
    const JourneyLevelObjective& objective = level->Objective;
    if (IsJourneyLevelWonByFinishing()) {
        int cards = Rules->DeckRules.NumberOfCardsInDeck;
        // Levels with a lower highest rank use fewer cards. A king is rank 12, so 4 * 12 - 48
        // changes nothing; a queen gives 44 - 48 = -4, which leaves 48 of 52 cards.
        if (level->KingNotTheHighestRank) cards += 4 * static_cast<int>(level->HighestRank) - 48;
        return Rules->WinningCondition == WinningCondition::ALL_CARDS_IN_FOUNDATIONS &&
               HowManyCardsInFoundations() == cards;
    }
    using enum JourneyLevelObjectiveType;
    // The goals ask for at least the given number, so going past it still wins. Each case counts
    // from the current board, and taking a move back can undo the progress.
    switch (objective.ObjectiveType) {
        case LIFT_ALL_TO_FOUNDATION:
            // Four, as one pack has a rank once in each suit.
            return CountLifted(*this, objective) >= 4;
        case LIFT_1_TO_FOUNDATION:
        case LIFT_1_SPECIFIC_TO_FOUNDATION:
            return CountLifted(*this, objective) >= 1;
        case LIFT_2_TO_FOUNDATION:
        case LIFT_2_SPECIFIC_TO_FOUNDATION:
            return CountLifted(*this, objective) >= 2;
        case LIFT_3_TO_FOUNDATION:
            return CountLifted(*this, objective) >= 3;
        case REVEAL_1:
        case REVEAL_1_SPECIFIC:
            return CountRevealed(*this, objective) >= 1;
        case REVEAL_2:
        case REVEAL_2_SPECIFIC:
            return CountRevealed(*this, objective) >= 2;
        case REVEAL_3:
            return CountRevealed(*this, objective) >= 3;
        case MOVE_1_TO_PILES:
        case MOVE_1_SPECIFIC_TO_PILES:
            return CountMovedToPiles(*this, objective) >= 1;
        case MOVE_2_TO_PILES:
        case MOVE_2_SPECIFIC_TO_PILES:
            return CountMovedToPiles(*this, objective) >= 2;
        case MOVE_3_TO_PILES:
            return CountMovedToPiles(*this, objective) >= 3;
        case BUILD_STACK_OF_10:
            return std::any_of(Piles.begin(), Piles.end(), [&](const Pile* pile) {
                // The run reaches from its lowest draggable card to the top of the pile: 12 cards
                // with the lowest at Position 2 make a run of 10. An empty pile has no such card
                // and is skipped.
                const Card* lowest = GetBottomDraggableCard(pile);
                return lowest && pile->CardsCount() - lowest->Position >= 10;
            });
        // Other kinds of goals can't be won here.
        default:
            return false;
    }
}

bool BaseKlondikeGameController::IsJourneyLevelLost() {
    const JourneyLevel* level = CurrentJourneyLevel();
    // Winning is checked first, so a goal reached with the very last move is a win although no
    // moves are left.
    if (!level || GameState != SolitaireGameState::DURING_GAME || IsJourneyLevelWon()) return false;
    const JourneyLevelObjective& objective = level->Objective;
    // Sets the reason and returns true in one step, so no loss is reported without one. When the
    // level isn't lost, the old reason stays.
    const auto lose = [&](::JourneyLevelLossReason reason) {
        JourneyLevelLossReason = reason;
        return true;
    };
    // A level without a limit skips the query for what is left. With both limits set, the reason
    // given is the moves.
    if ((objective.RestrictingMoves || objective.RestrictingTime) &&
        Registry().JourneysManager->GetCurrentJourneyLevelLeftTimeOrMoves() < 1)
        return lose(objective.RestrictingMoves ? ::JourneyLevelLossReason::MOVES
                                               : ::JourneyLevelLossReason::TIME);
    // A level is lost when the game is finished without its goal being met.
    if (!IsJourneyLevelWonByFinishing() &&
        HowManyCardsInFoundations() == Rules->DeckRules.NumberOfCardsInDeck)
        return lose(::JourneyLevelLossReason::FINISHED);
    return false;
}
