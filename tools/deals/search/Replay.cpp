/*
 * Plays steps in the real game through the same clicks and moves that it offers a player, so the
 * game's own rules check them. A step first taps the stock as often as it says and then carries
 * its cards, if it has any. The caller is told after each tap, card turned or finished move. A
 * refused move throws and leaves the game as it stands at that moment.
 */
#include "search/Replay.h"

#include <stdexcept>

#include "core/GameStartupData.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"

namespace {

void TapStock(BaseGameController& game) {
    if (game.Stock->NotEmpty())
        game.CardClicked(game.Stock->TopCard());
    else
        game.StockClicked();
}

BaseSolitaireObject* Find(const BaseGameController& game, Place place, size_t index) {
    switch (place) {
        case Place::PILE:
            return game.Piles.at(index);
        case Place::CELL:
            return game.Cells.at(index);
        case Place::WASTE:
            return game.Waste;
        default:
            // Null stands for a foundation as the target, and Carry then takes the first one that
            // the game offers.
            return nullptr;
    }
}

// TO is null for whichever foundation takes the card.
void Carry(BaseGameController& game, const BaseSolitaireObject* from, size_t count,
           const BaseSolitaireObject* to) {
    // The lowest card of the run stands for all of it: 3 of 7 cards start at index 4. A count
    // larger than the pile wraps around, and at() throws.
    Card* card = from->Cards.at(from->Cards.size() - count);
    const auto zones = game.GetDropZones(card);
    const auto zone = std::find_if(zones.begin(), zones.end(), [to](const BaseSolitaireObject* container) {
        return to ? container == to : container->ContainerType == ContainerType::FOUNDATION;
    });
    if (!game.IsDraggable(card) || zone == zones.end()) throw std::logic_error("the game refuses a step");
    game.MoveCardToContainer(*zone, card);
}

// Where only top cards may move, a run is carried card by card by way of the free piles.
void CarryOneByOne(BaseGameController& game, const BaseSolitaireObject* from, size_t count,
                   const BaseSolitaireObject* to, std::vector<BaseSolitaireObject*> free) {
    if (count == 1) {
        Carry(game, from, 1, to);
        return;
    }
    // May come after part of the run has already been moved.
    if (free.empty()) throw std::logic_error("no room to move a run");
    const BaseSolitaireObject* aside = free.back();
    free.pop_back();
    // Every free pile doubles what can be moved, so n of them carry 2^n cards. With 4 cards and 2
    // free piles, 2 go aside by way of the other pile, 2 go to the target, and the first 2 follow.
    // The list is passed by value, so each of these moves starts with the same free piles.
    const size_t half = std::min(count - 1, size_t{1} << free.size());
    CarryOneByOne(game, from, half, aside, free);
    CarryOneByOne(game, from, count - half, to, free);
    CarryOneByOne(game, aside, half, to, free);
}

// In Memory: the mate of the one card that lies face up, or else any that lies face down.
Card* NextCardToTurn(const BaseGameController& game) {
    std::vector<Card*> shown, hidden;
    for (const Cell* cell : game.Cells) {
        if (Card* card = cell->TopCard()) (card->IsFacingFront ? shown : hidden).push_back(card);
    }
    // With one card shown only its mate will do; with none or several, the first hidden card is
    // taken.
    const auto next = std::ranges::find_if(
        hidden, [&](const Card* card) { return shown.size() != 1 || card->Rank == shown[0]->Rank; });
    return next == hidden.end() ? nullptr : *next;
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

bool IsWonByLooking(const BaseGameController& game) {
    return game.Rules->MovingCardToFoundationRule == MovingCardToFoundationRule::PAIR_OF_SAME_RANK;
}

bool Replay(BaseGameController& game, const std::vector<Step>& steps,
            const std::function<void()>& afterAction) {
    // Ends when no card is left to turn; other games skip it.
    while (IsWonByLooking(game)) {
        Card* card = NextCardToTurn(game);
        if (!card) break;
        game.CardClicked(card);
        afterAction();
    }
    for (const Step& step : steps) {
        // The game can be over before the steps run out, and what remains is then dropped.
        if (game.GameState != SolitaireGameState::DURING_GAME) break;
        for (int i = 0; i < step.draws; ++i) {
            TapStock(game);
            afterAction();
        }
        // A card that shows on the waste may meet the goal of a journey level.
        if (step.count == 0 || game.GameState != SolitaireGameState::DURING_GAME) continue;
        // Looked up only now, since the taps before may have changed the waste.
        BaseSolitaireObject* from = Find(game, step.from, step.fromIndex);
        BaseSolitaireObject* to = Find(game, step.to, step.toIndex);
        // One card, or a run that the rules let move as a whole, goes in a single move.
        if (step.count == 1 || game.Rules->MovingCardFromPileRule != MovingCardFromPileRule::ONLY_TOP_CARD) {
            Carry(game, from, step.count, to);
            afterAction();
            continue;
        }
        std::vector<BaseSolitaireObject*> free;
        for (Pile* pile : game.Piles) {
            // An empty target can't serve as a place to put cards aside, as the run is built on
            // it.
            if (pile->IsEmpty() && pile != to) free.push_back(pile);
        }
        CarryOneByOne(game, from, step.count, to, std::move(free));
        // Called once for the whole run, not for the single cards carried on the way.
        afterAction();
    }
    return game.GameState == SolitaireGameState::GAME_FINISHED && game.IsGameWon();
}
