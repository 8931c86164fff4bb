/*
 * Deals a real game and plays the steps of a search on it, to prove that the game itself accepts
 * them and counts them as a win. Each step first taps the stock as often as it says and then moves
 * its cards, if it has any.
 */
#include "Replay.h"

#include <stdexcept>

#include "core/GameStartupData.h"
#include "engine/BaseGameController.h"
#include "engine/Cell.h"
#include "engine/Foundation.h"
#include "engine/Pile.h"
#include "engine/Stock.h"
#include "engine/Waste.h"

namespace {

void TapStock(BaseGameController& game) {
    if (game.Stock->NotEmpty())
        game.CardClicked(game.Stock->TopCard());
    else
        game.StockClicked();
}

// Other places give null, so a step that moves cards must take them from a pile, a cell or the
// waste.
BaseSolitaireObject* Find(const BaseGameController& game, Place place, size_t index) {
    switch (place) {
        case Place::PILE:
            return game.Piles.at(index);
        case Place::CELL:
            return game.Cells.at(index);
        case Place::WASTE:
            return game.Waste;
        default:
            return nullptr;
    }
}

}  // namespace

std::shared_ptr<BaseGameController> Deal(SolitaireType type, int number) {
    auto game = BaseGameController::Create(type);
    GameStartupData data;
    data.SolitaireType = type;
    data.SeedNumber = number;
    game->New(data);
    return game;
}

bool Replay(BaseGameController& game, const std::vector<Step>& steps) {
    for (const Step& step : steps) {
        // The game may be over before the last step, and the remaining steps are then left out.
        if (game.GameState != SolitaireGameState::DURING_GAME) break;
        for (int i = 0; i < step.draws; ++i) TapStock(game);
        if (step.count == 0) continue;
        const BaseSolitaireObject* from = Find(game, step.from, step.fromIndex);
        // The lowest of the cards to move: with 7 cards and a count of 3, the one at index 4.
        Card* card = from->Cards.at(from->Cards.size() - step.count);
        const auto zones = game.GetDropZones(card);
        // Any foundation that takes the card will do, whatever index the step gives. Other places
        // must match exactly.
        const auto zone = std::find_if(zones.begin(), zones.end(), [&](const BaseSolitaireObject* container) {
            return step.to == Place::FOUNDATION ? container->ContainerType == ContainerType::FOUNDATION
                                                : container == Find(game, step.to, step.toIndex);
        });
        if (!game.IsDraggable(card) || zone == zones.end()) throw std::logic_error("the game refuses a step");
        game.MoveCardToContainer(*zone, card, true, false);
    }
    return game.GameState == SolitaireGameState::GAME_FINISHED && game.IsGameWon();
}

// Clicks the cards by rank, so that equal ranks follow one another. They are collected before the
// first click, and every cell must hold a card, since the sorting reads its rank.
bool WinByLooking(BaseGameController& game) {
    std::vector<Card*> cards;
    for (const Cell* cell : game.Cells) cards.push_back(cell->TopCard());
    std::stable_sort(cards.begin(), cards.end(),
                     [](const Card* first, const Card* second) { return first->Rank < second->Rank; });
    for (Card* card : cards) game.CardClicked(card);
    return game.GameState == SolitaireGameState::GAME_FINISHED;
}
