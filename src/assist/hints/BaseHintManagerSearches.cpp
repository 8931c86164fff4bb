// What can be advised when no card has a useful move.
#include "assist/hints/BaseHintManager.h"
#include "board/movement/Move.h"
#include "board/views/CardUIConnector.h"
#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/NotificationType.h"

// --- Cards lowered from the foundations, so that a hidden card can turn up ---------------------------------

BaseHintManager::Hint BaseHintManager::FindFirstLoweringFromFoundationMove() {
    // Passing both guards means a Klondike game in which neither the stock nor the waste, even
    // counting a redeal, offers a playable card. Lowering is therefore the last resort.
    if (_game->SolitaireFamily != SolitaireFamily::KLONDIKE) return nullptr;
    if (AreThereAnyMeaningfulHintsInStock(true)) return nullptr;

    // The plans are keyed by card and hold only for the board as it lies now, so those of an
    // earlier call have to go before any card is asked about.
    _plans.clear();
    std::vector<Card*> cards;
    // A pile whose bottom card is face down still hides something. Its lowest draggable card is
    // the one that must get away for a hidden card to turn up, so these cards come ahead of those
    // from the stock.
    for (const Pile* pile : _game->Piles) {
        if (pile->NotEmpty() && !pile->BottomCard()->IsFacingFront)
            cards.push_back(BottomDraggableCard(pile));
    }
    if (_game->Rules->StockCardsAmountToDeal > 1) {
        // High ranks come first, and the stable sort keeps cards of equal rank in the order in
        // which they were collected.
        std::vector<Card*> fromStock = MovableCardsInStockAndWaste(true);
        std::stable_sort(fromStock.begin(), fromStock.end(),
                         [](const Card* first, const Card* second) { return first->Rank > second->Rank; });
        cards.insert(cards.end(), fromStock.begin(), fromStock.end());
    }
    for (const Card* card : cards) {
        if (!card) continue;
        // The first card with a plan wins. Only the first step of that plan becomes a hint, and
        // since the plans are cleared on each call, later steps are worked out again from the new
        // board.
        const LoweringPlan plan = FindLoweringFromFoundationMovesForCard(card);
        if (!plan.FirstCard) continue;
        Hint hint = CreateHintData(plan.FirstCard, plan.FirstDropZone, true);
        _inTheProcessOfLoweringFromFoundation = true;
        return hint;
    }
    return nullptr;
}

// Nothing moves while planning, so each card's plan is worked out once; otherwise a game of two packs could
// take for ever.
BaseHintManager::LoweringPlan BaseHintManager::FindLoweringFromFoundationMovesForCard(
    const Card* cardToCreateSequenceFor) {
    const Card* card = cardToCreateSequenceFor;
    // An empty plan counts as known too, so a card that can't be helped isn't searched for twice.
    if (const auto known = _plans.find(card); known != _plans.end()) return known->second;
    std::vector<Foundation*> foundations = _game->Foundations;
    // The copy is sorted, not the game's own list. Short foundations come first because fewer of
    // their cards have to come down before the wanted rank is reached.
    std::stable_sort(foundations.begin(), foundations.end(),
                     [](const Foundation* first, const Foundation* second) {
                         return first->CardsCount() < second->CardsCount();
                     });
    std::set<Rank> triedRanks;
    LoweringPlan plan;
    for (const Foundation* foundation : foundations) {
        // Only a foundation of the other colour with a top card above this one can supply the card
        // to lie on. For a red five with black tops of eight and eight, the second eight is
        // skipped: it would bring down the same ranks in the same colour. The rank is recorded
        // last in the condition, so foundations that fail the other tests don't use it up.
        const Card* top = foundation->TopCard();
        if (!top || _game->AreCardsWithSameColor(top, card) || top->Rank <= card->Rank ||
            !triedRanks.insert(top->Rank).second)
            continue;
        plan = PlanLoweringFrom(foundation, card);
        if (plan.FirstCard) break;
    }
    _plans[card] = plan;
    return plan;
}

// Walks down from the top of the foundation and needs a place for each card on the way, up to the
// one that is a rank above the given card. For a red five under a black seven, the seven and then
// the six must find places, and the plan is complete at the six. Places are judged on the board as
// it is.
BaseHintManager::LoweringPlan BaseHintManager::PlanLoweringFrom(const Foundation* foundation,
                                                                const Card* card) {
    LoweringPlan plan;
    for (auto lowered = foundation->Cards.rbegin(); lowered != foundation->Cards.rend(); ++lowered) {
        const auto takesIt = [&](const Pile* pile) {
            return pile->IsEmpty() ? (*lowered)->Rank == _game->HighestRank()
                                   : _game->CanMoveCardOverAnotherInNonEmptyPile(pile->TopCard(), *lowered);
        };
        const auto pile = std::find_if(_game->Piles.begin(), _game->Piles.end(), takesIt);
        // A card without a pile of its own asks in turn for a card to lie on. That nested search
        // is always for a higher rank than the card it serves, which is what ends the recursion.
        const LoweringPlan step = pile != _game->Piles.end()
                                      ? LoweringPlan{*lowered, *pile, *pile}
                                      : FindLoweringFromFoundationMovesForCard(*lowered);
        // The cards further down can't be reached past one that has no place, so the whole
        // foundation is given up.
        if (!step.FirstCard) return {};
        // The first step found is the one to play now, and it may belong to another foundation
        // when a nested plan was needed.
        if (!plan.FirstCard) plan = step;
        plan.LastDropZone = step.LastDropZone;
        if (RankDifference((*lowered)->Rank, card->Rank) == 1) return plan;
    }
    return {};
}

// --- General advice ----------------------------------------------------------------------------------------

std::optional<GeneralHintData> BaseHintManager::FindGeneralHints() {
    // Advice is tried in order: an empty pile, an empty cell, then the stock. A hint for dealing
    // goes into _cardsHints instead of the result, so an empty result doesn't mean that nothing
    // was found.
    const SolitaireFamily family = _game->SolitaireFamily;
    Stock* stock = _game->Stock;
    const bool isStockLeft = stock && stock->NotEmpty();
    if (_game->IsAnyPileEmpty() &&
        _game->Rules->MovingCardToEmptyPileRule == MovingCardToEmptyPileRule::ANY_SEQUENCE) {
        bool isUseful = true;
        if (family == SolitaireFamily::SPIDER || family == SolitaireFamily::SCORPION) {
            // With every pile revealed and in order, an empty pile has nothing left to sort out,
            // and dealing is suggested while the stock lasts.
            isUseful = !_game->AreAllPilesRevealedAndOrdered();
            if (!isUseful && isStockLeft) ShowDealFromStockHint();
        } else if (_isEasthaven) {
            isUseful = IsEmptyPileUsefulInEasthaven();
        }
        if (isUseful) return GeneralHintData(NotificationType::MOVE_CARDS_TO_EMPTY_PILE);
    }
    if (_game->IsAnyCellEmpty()) return GeneralHintData(NotificationType::MOVE_CARDS_TO_EMPTY_CELL);
    if (!stock) return {};

    // With three redeals allowed and three used this is 0, and only cards that come up without a
    // redeal count below.
    const int redealsLeft = _game->NumberOfAllowedRestocks() - _game->InGameStats->StockRedeals;
    if (isStockLeft) {
        if (AreThereAnyMeaningfulHintsInStock(redealsLeft > 0)) ShowDealFromStockHint();
        return {};
    }
    // The stock is empty here, so dealing goes on only if a redeal remains, the waste has cards to
    // turn over and one of them would be playable.
    if (redealsLeft < 1 || !_game->Waste || _game->Waste->IsEmpty() ||
        !AreThereAnyMeaningfulHintsInStock(true))
        return {};
    return GeneralHintData(NotificationType::DEAL_FROM_STOCK);
}

// An empty pile helps if another pile can't be moved as a whole, hides a card or, once the stock
// is gone, holds a card that a foundation would take. Empty piles themselves don't count.
bool BaseHintManager::IsEmptyPileUsefulInEasthaven() {
    const bool isStockEmpty = !_game->Stock || _game->Stock->IsEmpty();
    return std::any_of(_game->Piles.begin(), _game->Piles.end(), [&](const Pile* pile) {
        if (pile->IsEmpty()) return false;
        return !_game->IsDraggable(pile->BottomCard()) ||
               std::any_of(pile->Cards.begin(), pile->Cards.end(), [&](const Card* card) {
                   return !card->IsFacingFront || (isStockEmpty && IsAcceptedByFoundation(card));
               });
    });
}

// --- The stock ---------------------------------------------------------------------------------------------

bool BaseHintManager::AreThereAnyMeaningfulHintsInStock(bool canRedealStock) const {
    // Outside Klondike the stock is taken to be worth dealing without looking at its cards.
    if (!_isKlondike) return true;
    const std::vector<Card*> cards = MovableCardsInStockAndWaste(canRedealStock);
    return std::any_of(cards.begin(), cards.end(), [this](const Card* card) {
        return IsAcceptedByFoundation(card) || !_game->GetPilesDropZonesForCard(card, true, false).empty();
    });
}

// The cards that can get to the top of the waste.
std::vector<Card*> BaseHintManager::MovableCardsInStockAndWaste(bool canRedealStock) const {
    // A named empty list lets the references below bind without a copy in games that have no stock
    // or no waste.
    static const std::vector<Card*> NONE;
    const std::vector<Card*>& stock = _game->Stock ? _game->Stock->Cards : NONE;
    const std::vector<Card*>& waste = _game->Waste ? _game->Waste->Cards : NONE;
    std::vector<Card*> movable;
    // A stock that is dealt in threes shows every third card from the top, and the last one.
    const size_t dealt = static_cast<size_t>(_game->Rules->StockCardsAmountToDeal);
    // The top of the stock is at the back. With eight cards dealt in threes, indices 5 and 2 come
    // up, and index 0 ends the short last deal. Dealt singly, every card qualifies. The amount is
    // a divisor, so it must be at least 1.
    const auto addDealt = [&movable, dealt](const std::vector<Card*>& cards) {
        for (size_t i = 0; i < cards.size(); ++i) {
            if ((i == 0 || (cards.size() - i) % dealt == 0) && !Contains(movable, cards[i]))
                movable.push_back(cards[i]);
        }
    };
    addDealt(stock);
    if (!waste.empty()) movable.push_back(waste.back());
    if (!canRedealStock) return movable;
    // Rebuilds the stock as it would be after a redeal, with the oldest waste card dealt first. A
    // stock of A, B and a waste of C, D with D on top give A, B, D, C. Cards already played from
    // the waste shift the groups, so other cards can come up than in the first pass.
    std::vector<Card*> afterRedeal = stock;
    afterRedeal.insert(afterRedeal.end(), waste.rbegin(), waste.rend());
    addDealt(afterRedeal);
    return movable;
}

// Needs a stock with cards, which the callers check, because the top card is used without a null
// test.
void BaseHintManager::ShowDealFromStockHint() {
    std::vector<BaseSolitaireObject*> destinations;
    switch (_game->Rules->StockDealDestination) {
        case StockDealDestination::WASTE:
            destinations.push_back(_game->Waste);
            break;
        case StockDealDestination::PILES:
            // Only the first piles receive a card, so the number must not exceed the count of
            // piles.
            destinations.assign(_game->Piles.begin(),
                                _game->Piles.begin() + _game->GetNumberOfCardsToDealFromStockToPiles());
            break;
        case StockDealDestination::FOUNDATION:
            destinations.push_back(_game->Foundations.front());
            break;
        // Leaves the hints found so far untouched.
        case StockDealDestination::NOT_RELEVANT:
            return;
    }
    Card* card = _game->Stock->TopCard();
    std::vector<std::shared_ptr<Move>> moves;
    // Without a user interface there is nothing to animate, but the hint itself is still made,
    // with an empty list of moves.
    if (_uiManager) {
        for (const BaseSolitaireObject* destination : destinations) {
            moves.push_back(std::make_shared<Move>(card->CardUIConnector.get(), _game->Stock->UIConnector(),
                                                   destination->UIConnector(), destination->CardsCount()));
        }
    }
    // Replaces all the hints collected before, so dealing becomes the only one. When several piles
    // are dealt to, the first stands as the drop zone.
    _cardsHints = {std::make_shared<HintData>(card, std::move(moves), destinations.front(), Tags())};
}
