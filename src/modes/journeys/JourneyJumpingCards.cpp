#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "ui/hub/UiManager.h"

namespace {

using enum JourneyLevelObjectiveType;

// The face-up cards of the first pile that has at least ten, from the highest rank down.
std::vector<CardUIConnector*> CardsOfStack() {
    constexpr size_t STACK = 10;
    const auto& game = Registry().Game;
    if (!game) return {};
    for (const Pile* pile : game->Piles) {
        std::vector<CardUIConnector*> views;
        for (const Card* card : pile->Cards) {
            if (card->IsFacingFront && card->CardUIConnector) views.push_back(card->CardUIConnector.get());
        }
        if (views.size() < STACK) continue;
        std::stable_sort(views.begin(), views.end(), [](const CardUIConnector* a, const CardUIConnector* b) {
            return a->Card->Rank > b->Card->Rank;
        });
        return views;
    }
    return {};
}

}  // namespace

bool JourneysManager::ShouldMakeCardsJump() const {
    if (!CurrentJourneyLevel) return false;
    switch (CurrentJourneyLevel->Objective.ObjectiveType) {
        case FINISH_GAME:
        case SOLVE_GAME_FROM_MIDDLE:
        case BUILD_STACK_OF_10:
        case FINISH_GAME_KING_NOT_HIGHEST_RANK:
        case FINISH_GAME_ALL_CARD_FACE_FRONT:
            return false;
        default:
            return true;
    }
}

std::vector<CardUIConnector*> JourneysManager::RelevantCards(
    const std::function<bool(const Card&)>& test) const {
    const UiManager* ui = Registry().UIManager.get();
    if (!ui || !CurrentJourneyLevel) return {};
    const JourneyLevelObjective& objective = CurrentJourneyLevel->Objective;
    std::vector<CardUIConnector*> views;
    for (CardUIConnector* view : ui->CardsUIConnectors) {
        const Card& card = *view->Card;
        const auto& suits = objective.RelevantSuits;
        if (card.Rank == objective.RelevantRank && Contains(suits, card.Suit) && test(card))
            views.push_back(view);
    }
    return views;
}

std::vector<CardUIConnector*> JourneysManager::GetCardConnectorsThatShouldJump() const {
    if (!ShouldMakeCardsJump() || !IsDuringGame()) return {};
    return RelevantCards([](const Card& card) { return card.IsFacingFront; });
}

std::vector<CardUIConnector*> JourneysManager::GetCardConnectorsThatShouldStopJumping() const {
    if (!ShouldMakeCardsJump() || !IsDuringGame()) return {};
    return RelevantCards([](const Card& card) { return !card.IsFacingFront; });
}

std::vector<CardUIConnector*> JourneysManager::GetCardConnectorsThatShouldJumpInLevelWon() const {
    if (!CurrentJourneyLevel) return {};
    const JourneyLevelObjectiveType type = CurrentJourneyLevel->Objective.ObjectiveType;
    if (type == BUILD_STACK_OF_10) return CardsOfStack();
    if (!ShouldMakeCardsJump() || type == NO_TYPE) return {};
    return RelevantCards([type](const Card& card) {
        if (!card.Container) return false;
        if (type <= LIFT_2_SPECIFIC_TO_FOUNDATION) return card.ContainerType() == ContainerType::FOUNDATION;
        if (type <= REVEAL_2_SPECIFIC) return card.IsFacingFront && card.IsTopCard();
        return card.IsFacingFront && card.ContainerType() == ContainerType::PILE;
    });
}
