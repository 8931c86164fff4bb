/*
 * Makes one step of an automatic game and reports what happened, so that the caller can decide how
 * to go on. PlayAutoCompleteStep picks the moves by kind; the helpers try them in a fixed order
 * and return after the first that succeeds. Nothing is remembered here between calls, so each step
 * searches the table anew.
 */
#include "engine/AutoCompleteSteps.h"

#include "core/SolitaireType.h"
#include "engine/cards/Cell.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"

namespace {

template <class Kind>
bool MoveATopCardToFoundation(BaseGameController& game, const std::vector<Kind*>& containers) {
    // any_of stops at the first container whose card is accepted, so the containers after it
    // aren't tried in this step.
    return std::any_of(containers.begin(), containers.end(), [&](const Kind* container) {
        return container->NotEmpty() && game.AttemptToMoveCardToFoundation(container->TopCard());
    });
}

AutoCompleteStep PlayKlondikeStep(BaseGameController& game) {
    if (MoveATopCardToFoundation(game, game.Piles)) return AutoCompleteStep::CARD_MOVED;
    const bool hasWaste = game.Waste && game.Waste->NotEmpty();
    const bool hasStock = game.Stock && game.Stock->NotEmpty();
    if (hasWaste && game.AttemptToMoveCardToFoundation(game.Waste->TopCard()))
        return AutoCompleteStep::CARD_MOVED;
    if (hasStock) {
        game.DealFromStockToWaste();
        return AutoCompleteStep::STOCK_DEALT;
    }
    // NOTHING needs both the stock and the waste to be empty. While the waste holds cards that
    // don't fit, the steps go on between turning and dealing.
    if (!hasWaste) return AutoCompleteStep::NOTHING;
    game.StockClicked();
    return AutoCompleteStep::STOCK_TURNED;
}

// Joins runs of one suit, then opens buried ones.
bool PlaySpiderStep(BaseGameController& game) {
    for (const Pile* pile : game.Piles) {
        Card* card = game.GetBottomDraggableCard(pile);
        if (card && game.AttemptToMoveCardToSameSuitPile(card)) return true;
    }
    for (const Pile* pile : game.Piles) {
        Card* card = game.GetBottomDraggableCard(pile);
        // Moving a whole pile to an empty one would open nothing, so a run that includes the
        // bottom card is skipped.
        if (card && card != pile->BottomCard() && game.AttemptToMoveCardToEmptyPile(card)) return true;
    }
    return false;
}

bool IsWorthOpening(const BaseGameController& game, const Pile* pile, size_t position) {
    const Card* card = pile->Cards[position];
    if (position == 0) return false;
    if (game.Rules->MovingCardToEmptyPileRule == MovingCardToEmptyPileRule::KINGS_ONLY)
        return card->Rank == Rank::KING;
    // Cards that already follow each other stay together; a pile is split only where the order
    // breaks.
    return !LiesInOrder(pile->Cards[position - 1], card);
}

bool PlayScorpionStep(BaseGameController& game) {
    for (const Pile* pile : game.Piles) {
        // The top card is the target here, and cards at any depth of the other piles are tried on
        // it.
        const Card* top = pile->TopCard();
        if (!top) continue;
        for (const Pile* other : game.Piles) {
            if (other == pile) continue;
            for (Card* card : other->Cards) {
                if (LiesInOrder(top, card) && game.AttemptToMoveCardToSameSuitPile(card)) return true;
            }
        }
    }
    for (const Pile* pile : game.Piles) {
        for (size_t position = 1; position < pile->Cards.size(); ++position) {
            if (IsWorthOpening(game, pile, position) &&
                game.AttemptToMoveCardToEmptyPile(pile->Cards[position]))
                return true;
        }
    }
    return false;
}

}  // namespace

AutoCompleteStep PlayAutoCompleteStep(BaseGameController& game, AutoCompleteKind kind) {
    bool hasMoved = false;
    switch (kind) {
        case AutoCompleteKind::KLONDIKE:
            return PlayKlondikeStep(game);
        case AutoCompleteKind::GENERAL:
            // The second call runs only when no cell could give a card, so cells are emptied
            // before piles.
            hasMoved =
                MoveATopCardToFoundation(game, game.Cells) || MoveATopCardToFoundation(game, game.Piles);
            break;
        case AutoCompleteKind::SPIDER:
            hasMoved = PlaySpiderStep(game);
            break;
        case AutoCompleteKind::SCORPION:
            hasMoved = PlayScorpionStep(game);
            break;
    }
    return hasMoved ? AutoCompleteStep::CARD_MOVED : AutoCompleteStep::NOTHING;
}
