/*
 * Plays the automatic end of a game one step at a time and sets the pause that follows each step.
 * PlayStep notes the time, tries the moves for its kind of game until one succeeds, and then picks
 * the pause. General and Klondike games send top cards to the foundations, while Spider and
 * Scorpion games join runs on the piles.
 */
#include "engine/AutoComplete.h"

#include "core/SolitaireType.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Cell.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"

namespace {

// Seconds
constexpr float LONGEST_PAUSE = 0.11f, SHORTEST_PAUSE = 0.04f;
constexpr float FLIGHT = 0.15f, FLIGHT_WITH_RUN = 0.8f;  // a run that it completes leaves the table

template <class Kind>
bool MoveATopCardToFoundation(BaseGameController& game, const std::vector<Kind*>& containers) {
    return std::any_of(containers.begin(), containers.end(), [&](const Kind* container) {
        return container->NotEmpty() && game.AttemptToMoveCardToFoundation(container->TopCard());
    });
}

// Returns false after dealing from the stock, which takes no time.
bool PlayKlondikeStep(BaseGameController& game) {
    if (MoveATopCardToFoundation(game, game.Piles)) return true;
    const bool hasWaste = game.Waste && game.Waste->NotEmpty();
    if (hasWaste && game.AttemptToMoveCardToFoundation(game.Waste->TopCard())) return true;
    if (game.Stock && game.Stock->NotEmpty()) {
        game.DealFromStockToWaste();
        return false;
    }
    if (hasWaste) game.StockClicked();  // refills it
    return true;
}

// Joins runs of one suit, then opens buried ones.
void PlaySpiderStep(BaseGameController& game) {
    for (const Pile* pile : game.Piles) {
        Card* card = game.GetBottomDraggableCard(pile);
        if (card && game.AttemptToMoveCardToSameSuitPile(card)) return;
    }
    for (const Pile* pile : game.Piles) {
        Card* card = game.GetBottomDraggableCard(pile);
        // A run that starts at the bottom card stays, since moving it would only empty one pile to
        // fill another.
        if (card && card != pile->BottomCard() && game.AttemptToMoveCardToEmptyPile(card)) return;
    }
}

bool IsWorthOpening(const BaseGameController& game, const Pile* pile, size_t position) {
    const Card* card = pile->Cards[position];
    // The bottom card has nothing beneath it to open, and position - 1 below would wrap around at
    // 0.
    if (position == 0) return false;
    if (game.Rules->MovingCardToEmptyPileRule == MovingCardToEmptyPileRule::KINGS_ONLY)
        return card->Rank == Rank::KING;
    return !LiesInOrder(pile->Cards[position - 1], card);
}

void PlayScorpionStep(BaseGameController& game) {
    for (const Pile* pile : game.Piles) {
        const Card* top = pile->TopCard();
        if (!top) continue;
        for (const Pile* other : game.Piles) {
            if (other == pile) continue;
            for (Card* card : other->Cards) {
                // A move can change the cards that this loop runs over, so the method returns at
                // once after one.
                if (LiesInOrder(top, card) && game.AttemptToMoveCardToSameSuitPile(card)) return;
            }
        }
    }
    for (const Pile* pile : game.Piles) {
        for (size_t position = 1; position < pile->Cards.size(); ++position) {
            if (IsWorthOpening(game, pile, position) &&
                game.AttemptToMoveCardToEmptyPile(pile->Cards[position]))
                return;
        }
    }
}

}  // namespace

AutoComplete::AutoComplete(AutoCompleteKind kind)
    : _kind(kind), _pause(LONGEST_PAUSE), _pauseAfterMove(LONGEST_PAUSE) {}

bool AutoComplete::WaitsForCards() const {
    return _kind == AutoCompleteKind::SPIDER || _kind == AutoCompleteKind::SCORPION;
}

void AutoComplete::PlayStep(BaseGameController& game) {
    // Counted before the step, so that the end of PlayStep can tell whether a run has left the
    // table.
    const int finished = game.HowManyCardsInFoundations();
    _lastStep = game.InGameStats->PreciseTimer;
    switch (_kind) {
        case AutoCompleteKind::SPIDER:
            PlaySpiderStep(game);
            break;
        case AutoCompleteKind::SCORPION:
            PlayScorpionStep(game);
            break;
        case AutoCompleteKind::GENERAL:
            if (!MoveATopCardToFoundation(game, game.Cells)) MoveATopCardToFoundation(game, game.Piles);
            // From 0.11 down by 0.003 a step, the pause reaches its floor of 0.04 at the 24th
            // step.
            _pause = std::max(_pause - 0.003f, SHORTEST_PAUSE);
            break;
        case AutoCompleteKind::KLONDIKE:
            if (PlayKlondikeStep(game)) {
                // _pauseAfterMove keeps the pace through deals, which set _pause to 0. After 10
                // shortenings it is 0.085, and the first move after a deal brings 0.0825 instead
                // of starting again from 0.11.
                _pause = _pauseAfterMove = std::max(_pauseAfterMove - 0.0025f, SHORTEST_PAUSE);
            } else {
                _pause = 0;
            }
    }
    if (WaitsForCards()) _pause = game.HowManyCardsInFoundations() > finished ? FLIGHT_WITH_RUN : FLIGHT;
}
