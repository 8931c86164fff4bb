/*
 * Deals Scorpion and decides when it may finish itself. The look-ahead works on the copied piles
 * of the Spider base class, but takes cards from any depth of a pile, as the game's own moves do.
 * Subclasses change the deal through DealPiles and the use of empty piles through
 * SimulationCanOpenPile.
 */
#include "engine/controllers/spider/BaseScorpionGameController.h"

#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/Dealing.h"
#include "engine/controllers/DropZones.h"

namespace {

constexpr int CardsPerPile = 7;
constexpr int HiddenCards = 3;
// One step is at most one move of the look-ahead, so the offer comes only when the end is near.
constexpr int StepsOfSimulation = 5;

}  // namespace

void BaseScorpionGameController::DealCards() {
    DealPiles(4);
    AddCardsToTop(Stock, _deck->DrawAllCards());
}

void BaseScorpionGameController::DealPiles(int pilesWithHiddenCards) {
    for (Pile* pile : Piles) {
        // With an argument of 4, the pile with Id 3 gets 3 hidden and 4 open cards, and the pile
        // with Id 4 gets 7 open ones.
        const int hidden = pile->Id < pilesWithHiddenCards ? HiddenCards : 0;
        AddCardsToTop(pile, DrawCards(*_deck, hidden, CardsPerPile - hidden));
    }
}

BaseGameController::Containers BaseScorpionGameController::GetDropZones(Card* card) {
    Containers zones;
    DropZones::Append(zones, GetPilesDropZonesForCard(card, false, false));
    return zones;
}

// No offer is made while a complete suit still lies in a pile, because CompleteMove sends such a
// suit away by itself.
bool BaseScorpionGameController::ShouldShowAutoComplete() {
    return IsAutoCompletePossible() && std::none_of(Piles.begin(), Piles.end(), [this](const Pile* pile) {
               return IsFullSuitInPile(pile);
           });
}

bool BaseScorpionGameController::IsAutoCompletePossible() { return CanPlayItself(StepsOfSimulation); }

void BaseScorpionGameController::RunAutoComplete() {
    BaseGameController::RunAutoComplete(AutoCompleteKind::SCORPION);
}

bool BaseScorpionGameController::SimulationAutocomplete(int numberOfMovesAllowed) const {
    std::vector<SimulatedPile> piles = CopyPiles();
    // Moves the card that continues a pile onto that pile, wherever it lies.
    const auto joinRun = [&piles] {
        for (SimulatedPile& to : piles) {
            if (to.empty()) continue;
            const Card* last = to.back();
            for (SimulatedPile& from : piles) {
                // A card can't be moved onto the pile that it already lies in.
                if (&from == &to) continue;
                // Searches the whole pile, not just its top run. If one pile ends in the nine of
                // spades and the eight lies under two cards elsewhere, all three cards move.
                const auto next = std::find_if(from.begin(), from.end(),
                                               [last](const Card* card) { return LiesInOrder(last, card); });
                if (next == from.end()) continue;
                SimulationMove(from, static_cast<size_t>(next - from.begin()), to);
                return true;
            }
        }
        return false;
    };
    const auto openEmptyPile = [this, &piles] {
        const auto empty =
            std::find_if(piles.begin(), piles.end(), [](const SimulatedPile& pile) { return pile.empty(); });
        if (empty == piles.end()) return;
        for (SimulatedPile& from : piles) {
            // Starts at 1, because moving a whole pile into an empty one would only swap the two.
            for (size_t position = 1; position < from.size(); ++position) {
                if (!SimulationCanOpenPile(from, position)) continue;
                SimulationMove(from, position, *empty);
                return;
            }
        }
    };
    for (int step = 0; step < numberOfMovesAllowed; ++step) {
        for (SimulatedPile& pile : piles) {
            if (!pile.empty()) SimulationRemoveFullRun(pile);
        }
        // Joining comes first; an empty pile is used up only in a step where no card continues a
        // pile.
        if (joinRun()) continue;
        openEmptyPile();
        if (SimulationIsEmpty(piles)) break;
    }
    return SimulationIsEmpty(piles);
}

// Here only a king may open a pile.
bool BaseScorpionGameController::SimulationCanOpenPile(const SimulatedPile& pile, size_t position) const {
    return pile[position]->Rank == Rank::KING;
}
