/*
 * Runs Spider and supplies the shared parts of its relatives: choosing a target, sending away
 * complete suits and judging whether the game can finish itself. After a move CompleteMove looks
 * through the piles and hands each complete suit to MoveStreakToFoundation, which records, moves
 * and animates it. The autocomplete check first tests cheap conditions on the real board, then
 * plays on lists of card pointers, so the real piles don't change. Subclasses replace the deal,
 * the look-ahead or the condition for the offer.
 */
#include "engine/controllers/spider/BaseSpiderGameController.h"

#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "core/PlayMode.h"
#include "core/Singletons.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/AutoCompleteOffer.h"
#include "engine/controllers/Dealing.h"
#include "engine/controllers/DropZones.h"
#include "engine/rules/ScoreableAction.h"
#include "runtime/base/Chance.h"
#include "ui/hub/UiManager.h"

namespace {

// King to ace of one suit.
constexpr int CardsInRun = 13;
constexpr int PassesOfSimulation = 50;
// With more breaks than this the look-ahead isn't even tried.
constexpr int MostBreaksForAutocomplete = 15;

}  // namespace

void BaseSpiderGameController::DealCards() {
    // Piles with an Id below 4 get 5 hidden cards and an open one, the others 4 and one. With ten
    // piles that makes 4 * 6 + 6 * 5 = 54 cards.
    for (Pile* pile : Piles) AddCardsToTop(pile, DrawCards(*_deck, pile->Id < 4 ? 5 : 4, 1));
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

BaseGameController::Containers BaseSpiderGameController::GetDropZones(Card* card) {
    Containers zones;
    for (Pile* pile : Piles) {
        if (pile == card->Container) continue;
        // The top card must be exactly one rank higher, whatever its suit: a nine of hearts may go
        // on a ten of clubs. An empty pile takes any card.
        if (pile->IsEmpty() || RankDifference(pile->TopCard()->Rank, card->Rank) == 1) zones.push_back(pile);
    }
    return zones;
}

// Narrows the zones step by step: first a zone where the move completes a run, then those of the
// same suit with the longest ordered run. What remains is settled by
// ChooseDropZoneForAutoMoveInPiles.
BaseSolitaireObject* BaseSpiderGameController::ChooseDropZoneForAutoMove(bool, Card* card,
                                                                         const Containers& dropZones) {
    const auto isOfSuit = [card](const BaseSolitaireObject* zone) {
        return zone->NotEmpty() && zone->TopCard()->Suit == card->Suit;
    };
    Containers zones = dropZones;
    // Position counts from zero at the bottom of the container, so only a card above 0 has one
    // below it.
    if (card->Position > 0) {
        const Card* below = card->Container->Cards[static_cast<size_t>(card->Position) - 1];
        if (below->IsFacingFront && LiesInOrder(below, card)) {
            // A card that is well placed only moves to an equally good place, or to an empty pile.
            zones =
                DropZones::Where(zones, [&](const auto* zone) { return zone->IsEmpty() || isOfSuit(zone); });
        }
    }
    if (zones.empty()) return nullptr;
    if (auto* zone = IsThereSingleMoveThatWillCompleteStreak(card, zones)) return zone;

    Containers ofSuit = DropZones::Where(zones, isOfSuit);
    if (ofSuit.empty()) return ChooseDropZoneForAutoMoveInPiles(card, zones);
    int longest = 0;
    for (const auto* zone : ofSuit) longest = std::max(longest, zone->NumberOfRevealedCardsOrderedBySuit());
    return ChooseDropZoneForAutoMoveInPiles(card, DropZones::Where(ofSuit, [longest](const auto* zone) {
                                                return zone->NumberOfRevealedCardsOrderedBySuit() == longest;
                                            }));
}

BaseSolitaireObject* BaseSpiderGameController::IsThereSingleMoveThatWillCompleteStreak(
    const Card* card, const Containers& dropZones) {
    // A run can only be completed from above if the moving cards end in an ace.
    if (card->Container->TopCard()->Rank != Rank::ACE) return nullptr;
    // The card itself and all that lie on it: in a pile of 20, the card at position 15 moves 5
    // cards.
    const int moving = card->Container->CardsCount() - card->Position;
    for (BaseSolitaireObject* zone : dropZones) {
        const Card* lowest = GetBottomDraggableCard(zone);
        if (lowest && lowest->Rank == Rank::KING && lowest->Suit == card->Suit &&
            zone->CardsCount() - lowest->Position + moving == CardsInRun) {
            return zone;
        }
    }
    return nullptr;
}

// --- Complete runs leave -----------------------------------------------------------------------------------

bool BaseSpiderGameController::IsFullSuitInPile(const Pile* pile) const {
    return pile->CardsCount() >= CardsInRun && pile->TopCard()->Rank == Rank::ACE &&
           pile->NumberOfRevealedCardsOrderedBySuit() >= CardsInRun;
}

bool BaseSpiderGameController::ExistsFullStreakToGoToFoundation(BaseSolitaireObject* destination) {
    // The type is tested first, since the cast is valid for piles only.
    return destination->ContainerType == ContainerType::PILE &&
           IsFullSuitInPile(static_cast<const Pile*>(destination));
}

// A move can also uncover a complete suit on the pile that it left, so every pile counts.
void BaseSpiderGameController::CompleteMove(BaseSolitaireObject*, BaseSolitaireObject*) {
    if (GameState == SolitaireGameState::GAME_FINISHED) return;
    bool wasSent = false;
    for (Pile* pile : Piles) {
        // A loop, because a second complete suit may lie right under the first. The test for an
        // empty foundation also keeps MoveStreakToFoundation from getting a null one.
        while (IsFullSuitInPile(pile) && GetEmptyFoundation()) {
            MoveStreakToFoundation(pile);
            wasSent = true;
        }
    }
    // One check after all suits have left, not one for each.
    if (wasSent) CheckIfGameWonOrLost();
}

// The caller makes sure that a complete suit lies on top and that a foundation is empty; neither
// is tested here.
void BaseSpiderGameController::MoveStreakToFoundation(Pile* originPile) {
    Foundation* foundation = GetEmptyFoundation();
    // Read before the cards are removed, as the animation needs the place where the top card lay.
    const int topPosition = originPile->CardsCount() - 1;
    std::vector<Card*> run;
    for (int left = CardsInRun - 1; left >= 0; --left) {
        // Goes from the ace down to the king, and records each card while it still lies on the
        // pile.
        RecordMove(foundation, originPile->TopCard(), false, ScoreableAction::FULL_SUIT_TO_FOUNDATION);
        run.push_back(originPile->RemoveCardFromTop());
    }
    InGameStats->RecordMultipleCardsGoingToFoundation(ScoreableAction::FULL_SUIT_TO_FOUNDATION, false);

    const auto [path, gap] = GetRandomMovementTypeAndDelays();
    const Singletons* registry = Singletons::Instance();
    const MovementManager* movement = registry ? registry->MovementManager.get() : nullptr;
    // During a drag the run leaves without the short delay.
    const float delay = movement && movement->IsDragInProcess ? 0.0F : 0.07F;
    AddCardsToTop(foundation, run,
                  {.hasSound = true,
                   .delay = delay,
                   .gaps = {gap},
                   .path = path,
                   .isFollowUp = true,
                   .originPosition = topPosition});

    // Only after the run is gone can the card beneath it be turned. Its flip is recorded after the
    // moves, so that undoing in reverse order hides it before the run returns.
    if (Card* uncovered = originPile->RevealTopCard()) {
        UndoManager->RecordFlipUndo(uncovered, false);
        AddFlipMoveIfTHereWasFlipToFront(uncovered, false);
    }
    FlushMovement();
    if (auto* ui = _uiManager.get()) ui->UpdateAfterMoveCompleted(false);
}

// Null when each foundation already holds cards.
Foundation* BaseSpiderGameController::GetEmptyFoundation() const {
    const auto found = std::find_if(Foundations.begin(), Foundations.end(),
                                    [](const Foundation* foundation) { return foundation->IsEmpty(); });
    return found == Foundations.end() ? nullptr : *found;
}

std::pair<CardsMovementType, float> BaseSpiderGameController::GetRandomMovementTypeAndDelays() const {
    // Either path is taken about half the time; only the arc has a gap between cards.
    if (Chance::Fraction() < 0.5F) return {CardsMovementType::SCATTERED_STREAK, 0.0F};
    return {CardsMovementType::UPWARDS_ARC, 0.01F};
}

void BaseSpiderGameController::ShowNonDraggableAnimation(Card* card) {
    if (card->ContainerType() != ContainerType::FOUNDATION)
        BaseGameController::ShowNonDraggableAnimation(card);
}

// --- Autocomplete ------------------------------------------------------------------------------------------

bool BaseSpiderGameController::IsAutoCompletePossible() { return CanPlayItself(PassesOfSimulation); }

bool BaseSpiderGameController::CanPlayItself(int numberOfMovesAllowed) const {
    // The simulation is the costly part and comes last, so it is skipped when one of the other
    // tests fails.
    return IsAlmostOrdered(MostBreaksForAutocomplete) && IsOfferAutocompleteOptionTurnedOn(SolitaireType) &&
           SimulationAutocomplete(numberOfMovesAllowed);
}

bool BaseSpiderGameController::IsAlmostOrdered(int breaksAllowed) const {
    // Some games have no stock at all, which counts as an empty one.
    return GameState == SolitaireGameState::DURING_GAME && (!Stock || Stock->IsEmpty()) &&
           PlayMode() != PlayMode::ONBOARDING && Rules->IsAutoCompleteAllowed && AreAllCardsRevealed() &&
           NumberOfRankAndSuitBreaks() <= breaksAllowed;
}

void BaseSpiderGameController::RunAutoComplete() {
    BaseGameController::RunAutoComplete(AutoCompleteKind::SPIDER);
}

bool BaseSpiderGameController::AreAllCardsRevealed() const {
    return std::all_of(Piles.begin(), Piles.end(), [](const Pile* pile) {
        return std::all_of(pile->Cards.begin(), pile->Cards.end(),
                           [](const Card* card) { return card->IsFacingFront; });
    });
}

int BaseSpiderGameController::NumberOfRankAndSuitBreaks() const {
    int breaks = 0;
    for (const Pile* pile : Piles) {
        // Starts at the second card, so the bottom card of a pile is never a break. King and queen
        // of spades followed by nine and eight of hearts give one break.
        for (size_t i = 1; i < pile->Cards.size(); ++i) {
            if (!LiesInOrder(pile->Cards[i - 1], pile->Cards[i])) ++breaks;
        }
    }
    return breaks;
}

// Each pass makes at most one move: a run onto the next higher card of its suit, or else a run
// into an empty pile to uncover what lies below it. Running out of passes with cards left means
// no.
bool BaseSpiderGameController::SimulationAutocomplete(int numberOfMovesAllowed) const {
    std::vector<SimulatedPile> piles = CopyPiles();
    const auto moveRun = [&piles] {
        for (SimulatedPile& from : piles) {
            // A complete run may already lie here, uncovered by an earlier move; it is taken off
            // and the search goes on with the next pile.
            if (from.empty() || SimulationRemoveFullRun(from)) continue;
            const size_t start = SimulationBottomDraggableCard(from);
            for (SimulatedPile& to : piles) {
                if (&to == &from || to.empty() || !LiesInOrder(to.back(), from[start])) continue;
                SimulationMove(from, start, to);
                return true;
            }
        }
        return false;
    };
    const auto openEmptyPile = [&piles] {
        const auto empty =
            std::find_if(piles.begin(), piles.end(), [](const SimulatedPile& pile) { return pile.empty(); });
        if (empty == piles.end()) return;
        for (SimulatedPile& from : piles) {
            const size_t start = from.empty() ? 0 : SimulationBottomDraggableCard(from);
            // A start of 0 means that the pile is empty or one single run, and moving that would
            // uncover nothing.
            if (start == 0) continue;
            SimulationMove(from, start, *empty);
            return;
        }
    };
    for (int pass = 0; pass < numberOfMovesAllowed && !SimulationIsEmpty(piles); ++pass) {
        if (!moveRun()) openEmptyPile();
    }
    return SimulationIsEmpty(piles);
}

// Copies the order of the cards, not the cards; the lists point to the real ones as const.
std::vector<BaseSpiderGameController::SimulatedPile> BaseSpiderGameController::CopyPiles() const {
    std::vector<SimulatedPile> piles;
    for (const Pile* pile : Piles) piles.emplace_back(pile->Cards.begin(), pile->Cards.end());
    return piles;
}

// The pile must not be empty, or the subtraction wraps around. For king of spades, nine and eight
// of hearts the answer is 1.
size_t BaseSpiderGameController::SimulationBottomDraggableCard(const SimulatedPile& cards) {
    size_t start = cards.size() - 1;
    while (start > 0 && LiesInOrder(cards[start - 1], cards[start])) --start;
    return start;
}

// The two piles must differ, as inserting into the same list would invalidate the iterators. Only
// the receiving pile is checked for a complete run.
void BaseSpiderGameController::SimulationMove(SimulatedPile& from, size_t start, SimulatedPile& to) {
    const auto first = from.begin() + static_cast<std::ptrdiff_t>(start);
    to.insert(to.end(), first, from.end());
    from.erase(first, from.end());
    SimulationRemoveFullRun(to);
}

bool BaseSpiderGameController::SimulationRemoveFullRun(SimulatedPile& cards) {
    const size_t start = SimulationBottomDraggableCard(cards);
    // In a list of 15 cards whose run starts at 2, 15 - 2 = 13 cards leave and 2 stay.
    if (cards.size() - start != CardsInRun) return false;
    cards.resize(start);
    return true;
}

bool BaseSpiderGameController::SimulationIsEmpty(const std::vector<SimulatedPile>& piles) {
    return std::all_of(piles.begin(), piles.end(), [](const SimulatedPile& pile) { return pile.empty(); });
}
