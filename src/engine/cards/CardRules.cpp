// Questions about cards, for code without a controller: colours, lists, and what lies on what in a pyramid.
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Suit.h"
#include "engine/controllers/BaseGameController.h"

// Only the lowest bit counts, as red suits are even and black ones odd: HEART 0 and SPADE 3 give 0
// and 1, so they are opposite; CLUB 1 and SPADE 3 both give 1.
bool CorvelCommon::AreSuitsOfOppositeColor(Suit suit1, Suit suit2) {
    return (static_cast<int>(suit1) & 1) != (static_cast<int>(suit2) & 1);
}

std::vector<Suit> CorvelCommon::GetOppositeColorSuits(Suit suit) {
    return static_cast<int>(suit) & 1 ? std::vector{Suit::HEART, Suit::DIAMOND}
                                      : std::vector{Suit::CLUB, Suit::SPADE};
}

bool CorvelCommon::AreTwoCardsListsIdentical(const std::vector<Card*>& firstCardsList,
                                             const std::vector<Card*>& secondCardsList) {
    // Passing both ends makes lists of different length unequal, even when one begins like the
    // other. Ids and facing don't count.
    return std::equal(firstCardsList.begin(), firstCardsList.end(), secondCardsList.begin(),
                      secondCardsList.end(), [](const Card* first, const Card* second) {
                          return first->Rank == second->Rank && first->Suit == second->Suit;
                      });
}

// Holds only while Position is the card's index in its container; the bottom card, at 0, has
// nothing below it.
Card* CorvelCommon::PreviousCardInContainer(const Card* card) {
    return card->Position > 0 ? card->Container->Cards[static_cast<size_t>(card->Position) - 1] : nullptr;
}

// --- Pyramids

namespace {

// The game on the table when its layout is a pyramid.
BaseGameController* PyramidGame() {
    const Singletons* registry = Singletons::Instance();
    BaseGameController* game = registry ? registry->Game.get() : nullptr;
    return game && game->Rules && game->Rules->PyramidStructure ? game : nullptr;
}

// The cells under the card's cell, then those under the drop zone; one under both comes twice.
std::vector<int> CellsUnderTheMove(const BaseGameController& game, const Card* card,
                                   const BaseSolitaireObject* dropZone) {
    std::vector<int> cells;
    for (const BaseSolitaireObject* place :
         {static_cast<const BaseSolitaireObject*>(card->Container), dropZone}) {
        // Only cells cover other cells. A missing drop zone, or a card without a container, adds
        // nothing.
        if (!place || place->ContainerType != ContainerType::CELL) continue;
        const std::vector<int> below = game.Rules->PyramidStructure->OverlappedCells(place->Id);
        cells.insert(cells.end(), below.begin(), below.end());
    }
    return cells;
}

}  // namespace

// Needs rules with a pyramid and a card that lies in a cell. A cell that nothing overlaps gives
// false, since any_of over an empty list is false.
bool CorvelCommon::IsCardOverlappedInPyramid(const std::vector<Cell*>& cells, const BaseGameRules& rules,
                                             const Card* card) {
    const std::vector<int>& above = rules.PyramidStructure->OverlappingCells(card->Container->Id);
    return std::any_of(above.begin(), above.end(),
                       [&](int cell) { return cells[static_cast<size_t>(cell)]->NotEmpty(); });
}

bool CorvelCommon::WillCellBeUnblockedAfterTheMove(int cellId) {
    const BaseGameController* game = PyramidGame();
    if (!game) return false;
    const std::vector<int>& above = game->Rules->PyramidStructure->OverlappingCells(cellId);
    const auto covered = std::count_if(above.begin(), above.end(), [&](int cell) {
        return game->Cells[static_cast<size_t>(cell)]->NotEmpty();
    });
    // The question is asked before the move, so one filled cell above may be the one the move
    // empties. One filled cell gives true, two give false.
    return covered < 2;
}

// The second number is how many covered cells were looked at, freed or not: {1, 2} means one of
// two comes free. A cell under both places counts twice in it.
std::pair<int, int> CorvelCommon::NumberOfCellsAndCardsMoveCanFreeInPyramid(
    const Card* card, const BaseSolitaireObject* dropZone) {
    const BaseGameController* game = PyramidGame();
    if (!game) return {0, 0};
    const std::vector<int> cells = CellsUnderTheMove(*game, card, dropZone);
    const auto freed = std::count_if(cells.begin(), cells.end(), WillCellBeUnblockedAfterTheMove);
    return {static_cast<int>(freed), static_cast<int>(cells.size())};
}

// Keeps the order of CellsUnderTheMove. An entry is null where the freed cell holds no card,
// because TopCard is null there.
std::vector<Card*> CorvelCommon::CardsTheMoveCanFreeInPyramid(const Card* card,
                                                              const BaseSolitaireObject* dropZone) {
    std::vector<Card*> freed;
    const BaseGameController* game = PyramidGame();
    if (!game) return freed;
    for (const int cell : CellsUnderTheMove(*game, card, dropZone)) {
        if (WillCellBeUnblockedAfterTheMove(cell))
            freed.push_back(game->Cells[static_cast<size_t>(cell)]->TopCard());
    }
    return freed;
}
