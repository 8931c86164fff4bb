// Where a card may go, and other questions about the board. Nothing here changes it.
#include "board/views/CardUIConnector.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevel.h"
#include "runtime/input/OverlapBox.h"

namespace {

// Compares only the lowest bit of the suit numbers, so two suits share a colour when both numbers
// are odd or both even. Renumbering Suit must keep that parity, or every rule about colours
// changes with it.
bool HaveSameColor(const AbstractCard* first, const AbstractCard* second) {
    return (static_cast<int>(first->Suit) & 1) == (static_cast<int>(second->Suit) & 1);
}

// Whether every card above this one lies on a card that is one rank higher and FITS.
template <class Fits>
bool IsRunToTheTop(const Card* card, Fits fits) {
    // Position is used as an index into the container's Cards, which run from bottom to top, so
    // the two must agree. For the top card the loop has no pair to look at and the answer is true.
    // Only neighbours are compared, and whether they face front is not looked at.
    const std::vector<Card*>& cards = card->Container->Cards;
    for (size_t i = static_cast<size_t>(card->Position) + 1; i < cards.size(); ++i) {
        if (RankDifference(cards[i - 1]->Rank, cards[i]->Rank) != 1 || !fits(cards[i - 1], cards[i]))
            return false;
    }
    return true;
}

bool HaveSameSuit(const AbstractCard* first, const AbstractCard* second) {
    return first->Suit == second->Suit;
}

// A template because piles and cells are held in vectors of different pointer types.
template <class Kind>
int CountEmpty(const std::vector<Kind*>& containers) {
    return static_cast<int>(std::count_if(containers.begin(), containers.end(),
                                          [](const Kind* container) { return container->IsEmpty(); }));
}

}  // namespace

// --- What may be picked up

bool BaseGameController::IsDraggable(Card* card) {
    // Face-down cards and a finished game are ruled out first, so everything below deals with a
    // face-up card in a running game.
    if (!card->IsFacingFront || GameState == SolitaireGameState::GAME_FINISHED) return false;
    const ContainerType place = card->ContainerType();
    if (place == ContainerType::FOUNDATION) return Rules->AreCardsInFoundationMoveable && card->IsTopCard();
    // In the stock, the waste and the cells only the top card can be taken. In the remaining kinds
    // of container a face-up card passes wherever it lies.
    if (place != ContainerType::PILE) {
        return card->IsTopCard() || (place != ContainerType::STOCK && place != ContainerType::WASTE &&
                                     place != ContainerType::CELL);
    }
    switch (Rules->MovingCardFromPileRule) {
        case MovingCardFromPileRule::ONLY_TOP_CARD:
            return card->IsTopCard();
        case MovingCardFromPileRule::ANY_REVEALED_CARD:
        case MovingCardFromPileRule::NOT_RELEVANT:
            return true;
        // Both rules go on to the check of the run below. The freecell limit plays no part here,
        // because it depends on the target; CanCardGoToPile applies it.
        case MovingCardFromPileRule::ONLY_ORDERED_SET:
        case MovingCardFromPileRule::ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT:
            break;
    }
    // The card moves together with all that lies on it, so those cards must already form a run of
    // the kind this game builds. For the orders not named here the card passes without such a
    // check.
    if (Rules->OrderedSetInPile == OrderedSetInPile::BY_OPPOSITE_COLOR)
        return IsAllCardsOnTopOfCardOrderedByAlternateColors(card);
    if (Rules->OrderedSetInPile == OrderedSetInPile::BY_SUIT) return IsAllCardsOnTopOfCardOrderedBySuit(card);
    return true;
}

bool BaseGameController::IsAllCardsOnTopOfCardOrderedBySuit(const Card* card) const {
    return IsRunToTheTop(card, HaveSameSuit);
}

bool BaseGameController::IsAllCardsOnTopOfCardOrderedByAlternateColors(const Card* card) const {
    return IsRunToTheTop(card,
                         [](const Card* below, const Card* above) { return !HaveSameColor(below, above); });
}

std::vector<Card*> BaseGameController::GetCardsToMove(const Card* card) const {
    return card->Container->GetCardsUntilTop(card);
}

// --- Where a card may go

BaseGameController::Containers BaseGameController::GetFreecellHiddenDropZones(Card*) { return {}; }

std::vector<Foundation*> BaseGameController::GetFoundationsDropZonesForCard(
    const Card* card, bool shouldRestrictToTopCardOnly) const {
    // A foundation takes its own suit upwards: with a four on top, the five of that suit gives a
    // difference of 1. An empty one takes any ace, so an ace gets every empty foundation as a
    // zone.
    std::vector<Foundation*> zones;
    // A foundation move concerns a single card, so a caller can ask that a card with others on it
    // gets no zones at all.
    if (shouldRestrictToTopCardOnly && !card->IsTopCard()) return zones;
    for (Foundation* foundation : Foundations) {
        const Card* top = foundation->TopCard();
        if (top ? top->Suit == card->Suit && RankDifference(card->Rank, top->Rank) == 1
                : card->Rank == Rank::ACE)
            zones.push_back(foundation);
    }
    return zones;
}

std::vector<Pile*> BaseGameController::GetPilesDropZonesForCard(const Card* card,
                                                                bool shouldConsiderFreecellLimits,
                                                                bool isMagicWand) const {
    std::vector<Pile*> zones;
    // Zones keep the order of Piles, and later choices that take the first match depend on it.
    for (Pile* pile : Piles) {
        if (CanCardGoToPile(pile, card, shouldConsiderFreecellLimits, isMagicWand)) zones.push_back(pile);
    }
    return zones;
}

bool BaseGameController::CanCardGoToPile(const Pile* pile, const Card* card,
                                         bool shouldConsiderFreecellLimits, bool isMagicWandMove) const {
    // A card's own pile is no target for an ordinary move, but the magic wand may ask about it.
    if (pile == card->Container && !isMagicWandMove) return false;
    const Card* top = pile->TopCard();
    if (top) {
        if (!CanMoveCardOverAnotherInNonEmptyPile(top, card)) return false;
    } else {
        const auto rule = Rules->MovingCardToEmptyPileRule;
        // KINGS_ONLY compares with _highestRank and not with the king, so the rule also works in a
        // game where another rank is the highest.
        if (rule == MovingCardToEmptyPileRule::NOTHING ||
            (rule == MovingCardToEmptyPileRule::KINGS_ONLY && card->Rank != _highestRank))
            return false;
    }
    // The limit on the number of cards matters only when the caller asks for it and the game has
    // that rule. Otherwise the order of the cards has settled the answer.
    if (!shouldConsiderFreecellLimits ||
        Rules->MovingCardFromPileRule != MovingCardFromPileRule::ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT)
        return true;
    // Counts the card and all above it: in a pile of 7, a card at position 4 brings 3 cards along.
    const int cardsToMove = card->Container->CardsCount() - card->Position;
    // An empty target can't also serve as a place to park cards, so it is taken off the count.
    // With 2 empty piles and 1 empty cell, 4 cards can go to an empty pile, but 8 onto an occupied
    // one.
    return FreecellMovingCardsAmountLimit(CountEmpty(Piles) - (top ? 0 : 1), CountEmpty(Cells)) >=
           cardsToMove;
}

bool BaseGameController::CanMoveCardOverAnotherInNonEmptyPile(const AbstractCard* topPileCard,
                                                              const AbstractCard* newCard) const {
    // The difference is 1 when the new card is one rank lower than the pile's top card, and -1
    // when it is one rank higher. Only the order that builds both ways accepts -1.
    const int difference = RankDifference(topPileCard->Rank, newCard->Rank);
    switch (Rules->OrderedSetInPile) {
        case OrderedSetInPile::BY_SUIT:
            return LiesInOrder(topPileCard, newCard);
        case OrderedSetInPile::BY_OPPOSITE_COLOR:
            return difference == 1 && !HaveSameColor(topPileCard, newCard);
        case OrderedSetInPile::BY_SUIT_AND_RANK_HIGHER_OR_LOWER:
            return (difference == 1 || difference == -1) && HaveSameSuit(topPileCard, newCard);
        // A game without an order in its piles never lets a card go onto another one there.
        case OrderedSetInPile::NOT_RELEVANT:
            break;
    }
    return false;
}

int BaseGameController::FreecellMovingCardsAmountLimit(int numEmptyPiles, int numEmptyCells) const {
    // The result is (cells + 1) * 2^piles. Each empty cell holds one card besides the one being
    // moved, and each empty pile doubles what can be shifted in stages: 3 cells and 2 piles give 4
    // * 4 = 16.
    return static_cast<int>(std::ldexp(numEmptyCells + 1, numEmptyPiles));
}

// --- Which of those places is chosen

BaseSolitaireObject* BaseGameController::ChooseDropZoneAfterDrag(
    Card* draggedCard, const TouchedDropZones& possibleDropzonesAfterDrag) {
    if (possibleDropzonesAfterDrag.empty()) return nullptr;
    const CardUIConnector* view = draggedCard->CardUIConnector.get();
    // Without a view or a collider each distance counts as 0. The loops below then swap nothing,
    // and the zones stay in the order they came in.
    const OverlapBox* dragged = view ? view->collider2DComponent.get() : nullptr;
    std::vector<std::pair<float, BaseSolitaireObject*>> zones;
    for (const auto& [box, container] : possibleDropzonesAfterDrag)
        zones.emplace_back(dragged && box ? OverlapBox::Distance(*dragged, *box) : 0, container);
    // Don't replace this with a library sort: this one swaps equally distant zones on the way, and the choice
    // among them depends on exactly that order.
    for (size_t i = 0; i + 1 < zones.size(); ++i) {
        // With distances A 5, B 5, C 3, the first pass swaps A with C and leaves C, B, A. A stable
        // sort would give C, A, B and so could pick another zone.
        for (size_t j = i + 1; j < zones.size(); ++j) {
            if (zones[i].first > zones[j].first) std::swap(zones[i], zones[j]);
        }
    }
    Containers nearestFirst;
    for (const auto& zone : zones) nearestFirst.push_back(zone.second);
    // The game's own preference goes first and sees the zones from nearest to farthest, so where
    // it takes the first match, the nearest wins.
    BaseSolitaireObject* chosen = ChooseDropZoneForAutoMove(false, draggedCard, nearestFirst);
    // A drop over at least one possible zone always ends in one: when the game has no preference,
    // the nearest is taken. The list can't be empty here because of the check at the top.
    return chosen ? chosen : nearestFirst.front();
}

BaseSolitaireObject* BaseGameController::ChooseDropZoneForAutoMoveInPiles(
    const Card* card, const Containers& allDropZones) const {
    Containers empty, notEmpty;
    BaseSolitaireObject* first = nullptr;
    for (BaseSolitaireObject* zone : allDropZones) {
        // Callers may pass a mixed list; zones that are not piles are passed over.
        if (zone->ContainerType != ContainerType::PILE) continue;
        if (!first) first = zone;
        (zone->IsEmpty() ? empty : notEmpty).push_back(zone);
    }
    if (!first) return nullptr;
    const ContainerType place = card->ContainerType();
    // A card from these places has no pile of its own to count from, so it takes the first
    // occupied pile in the list, and an empty one only if there is no other.
    if (place == ContainerType::WASTE || place == ContainerType::CELL || place == ContainerType::FOUNDATION)
        return notEmpty.empty() ? first : notEmpty.front();
    // For the remaining cards the search starts after their own pile, and occupied piles are tried
    // before empty ones.
    if (auto* next = GetNextPileDropZoneForAutoMove(card->ContainerId(), notEmpty)) return next;
    // A whole pile gains nothing from changing its place.
    return card->Position == 0 ? nullptr : GetNextPileDropZoneForAutoMove(card->ContainerId(), empty);
}

BaseSolitaireObject* BaseGameController::GetNextPileDropZoneForAutoMove(
    int cardPileId, const Containers& pileDropZones) const {
    // Goes round in a circle, given zones in rising order of Id. With zones 1, 4 and 6, a card
    // from pile 4 goes to 6 and one from pile 6 goes to 1, so repeated moves visit the piles in
    // turn. The card's own pile is never returned.
    for (BaseSolitaireObject* pile : pileDropZones) {
        if (pile->Id > cardPileId) return pile;
    }
    for (BaseSolitaireObject* pile : pileDropZones) {
        if (pile->Id < cardPileId) return pile;
    }
    return nullptr;
}

// --- Questions about the board

BaseSolitaireObject* BaseGameController::GetCardContainerObject(ContainerType containerType,
                                                                int containerId) const {
    // Searches by Id and not by index, and gives null when no container has that Id.
    const auto find = [&](const auto& containers) -> BaseSolitaireObject* {
        for (auto* container : containers) {
            if (container->Id == containerId) return container;
        }
        return nullptr;
    };
    // The stock and the waste are single, so containerId is ignored for them.
    switch (containerType) {
        case ContainerType::STOCK:
            return Stock;
        case ContainerType::WASTE:
            return Waste;
        case ContainerType::PILE:
            return find(Piles);
        case ContainerType::FOUNDATION:
            return find(Foundations);
        case ContainerType::CELL:
            return find(Cells);
        default:
            return nullptr;
    }
}

int BaseGameController::HowManyCardsInFoundations() const {
    int count = 0;
    for (const Foundation* foundation : Foundations) count += foundation->CardsCount();
    return count;
}

bool BaseGameController::AreCardsWithSameColor(const AbstractCard* firstCard,
                                               const AbstractCard* secondCard) const {
    return HaveSameColor(firstCard, secondCard);
}

bool BaseGameController::IsAnyPileEmpty() const { return CountEmpty(Piles) > 0; }

bool BaseGameController::IsAnyCellEmpty() const {
    // In a pyramid-shaped layout the answer is false whatever the cells hold.
    return !Rules->IsPyramidShapedLayout && CountEmpty(Cells) > 0;
}

std::vector<Card*> BaseGameController::GetAllDraggableCards() {
    std::vector<Card*> draggable;
    const auto add = [&](const BaseSolitaireObject* container) {
        // A game may have no stock, and then Stock is null.
        if (!container) return;
        for (Card* card : container->Cards) {
            if (IsDraggable(card)) draggable.push_back(card);
        }
    };
    add(Stock);
    // The list of containers is in the wanted order, except that it has the waste before the stock.
    for (const BaseSolitaireObject* container : _allContainers) {
        // The stock was added above; without this test its cards would be listed twice.
        if (container != Stock) add(container);
    }
    return draggable;
}

Card* BaseGameController::GetBottomDraggableCard(const BaseSolitaireObject* container) {
    // Cards run from bottom to top, so the first hit is the lowest card that can be picked up,
    // which brings the most cards along.
    for (Card* card : container->Cards) {
        if (IsDraggable(card)) return card;
    }
    return nullptr;
}

bool BaseGameController::AreAllCardsInContainerDraggable(const BaseSolitaireObject* container) {
    // Only the bottom card is asked. Where piles are built by suit or opposite colour and need
    // ordered sets, IsDraggable checks the run from it up to the top. An empty container counts as
    // draggable and has no bottom card to ask.
    return container->IsEmpty() || IsDraggable(container->BottomCard());
}

int BaseGameController::GetNumberOfCardsToDealFromStockToPiles() const {
    // The last deal may be short: with 3 cards left and 7 piles, the answer is 3.
    return Stock ? std::min(Stock->CardsCount(), static_cast<int>(Piles.size())) : 0;
}

int BaseGameController::HowManyCardsOfHighestRankAreInPilesBottomOrFoundations() const {
    int count = 0;
    for (const Pile* pile : Piles) {
        const Card* bottom = pile->BottomCard();
        // The bool adds 0 or 1, and the null test in front covers an empty pile. A card of the
        // highest rank counts only at the very bottom and face up.
        count += bottom && bottom->Rank == _highestRank && bottom->IsFacingFront;
    }
    for (const Foundation* foundation : Foundations) {
        const Card* top = foundation->TopCard();
        count += top && top->Rank == _highestRank;
    }
    return count;
}

bool BaseGameController::AreAllPilesRevealedAndOrdered() const {
    for (const Pile* pile : Piles) {
        // Starts at 1 because each step looks at a pair; an empty pile has none and passes.
        for (size_t i = 1; i < pile->Cards.size(); ++i) {
            const Card* below = pile->Cards[i - 1];
            const Card* above = pile->Cards[i];
            if (!below->IsFacingFront || !above->IsFacingFront || !LiesInOrder(below, above)) return false;
        }
    }
    return true;
}

std::vector<std::vector<Card*>> BaseGameController::MagicWandFindAllRunsInPile(const Pile* pile) const {
    const auto joins = [&](const Card* below, const Card* above) {
        // A face-down card lets nothing above it join, so the run ends just over it.
        if (!below->IsFacingFront || RankDifference(below->Rank, above->Rank) != 1) return false;
        switch (Rules->OrderedSetInPile) {
            case OrderedSetInPile::BY_SUIT:
            case OrderedSetInPile::BY_SUIT_AND_RANK_HIGHER_OR_LOWER:
                return HaveSameSuit(below, above);
            case OrderedSetInPile::BY_OPPOSITE_COLOR:
                return !HaveSameColor(below, above);
            // With no order in the piles the ranks alone decide.
            case OrderedSetInPile::NOT_RELEVANT:
                break;
        }
        return true;
    };
    std::vector<std::vector<Card*>> runs;
    const auto& cards = pile->Cards;
    // Cuts the pile from the top down, so the topmost run comes first, while the cards inside a
    // run stay bottom to top. By opposite colour, a face-up 9 of spades, 8 of hearts, 4 of clubs,
    // 3 of diamonds gives 4-3, then 9-8.
    for (size_t end = cards.size(); end > 0;) {
        size_t begin = end - 1;
        while (begin > 0 && joins(cards[begin - 1], cards[begin])) --begin;
        runs.emplace_back(cards.begin() + static_cast<std::ptrdiff_t>(begin),
                          cards.begin() + static_cast<std::ptrdiff_t>(end));
        // The next run ends where this one began. Each run has at least one card, so the loop
        // moves on and every card lands in exactly one run.
        end = begin;
    }
    return runs;
}

bool BaseGameController::IsJourneyLevelWonByFinishing() const {
    const JourneyLevel* level = CurrentJourneyLevel();
    if (!level) return false;
    // Finishing the game meets these four objectives by itself. For another objective, or outside
    // a journey level, the answer is false.
    switch (level->Objective.ObjectiveType) {
        case JourneyLevelObjectiveType::FINISH_GAME:
        case JourneyLevelObjectiveType::SOLVE_GAME_FROM_MIDDLE:
        case JourneyLevelObjectiveType::FINISH_GAME_KING_NOT_HIGHEST_RANK:
        case JourneyLevelObjectiveType::FINISH_GAME_ALL_CARD_FACE_FRONT:
            return true;
        default:
            return false;
    }
}
