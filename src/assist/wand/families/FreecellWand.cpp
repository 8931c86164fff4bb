// FreeCell: a buried card goes home, or a buried run comes out from under the others, whatever its length.
#include "assist/wand/WandLookAhead.h"
#include "engine/cards/Cell.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"

namespace {

class FreecellLookAhead : public WandLookAhead {
  public:
    explicit FreecellLookAhead(const BaseGameController& game)
        : WandLookAhead(game, 2), _realFoundations(_board.foundations) {
        for (int piles = 0; piles <= std::ssize(_board.piles); ++piles) {
            std::vector<int>& limits = _limits.emplace_back();
            for (int cells = 0; cells <= std::ssize(_board.cells); ++cells)
                limits.push_back(game.FreecellMovingCardsAmountLimit(piles, cells));
        }
    }

  private:
    static size_t CountEmpty(const std::vector<Cards>& containers) {
        return static_cast<size_t>(
            std::ranges::count_if(containers, [](const Cards& cards) { return cards.empty(); }));
    }

    float Score() const override {
        size_t inPiles = 0;
        for (const Cards& pile : _board.piles) inPiles += pile.size();
        const size_t inCells = _board.cells.size() - CountEmpty(_board.cells);
        return 3.0f * inCells + 1.5f * CountBreaks(&WandCard::LeadsByColor) + CountPilesWithoutKing() +
               inPiles;
    }

    int TieBreak() const override { return 0; }

    bool Fits(WandCard card, WandCard top) const override {
        return card.rank != WandCard::ACE && top.LeadsByColor(card);
    }

    // A card on which nothing needs to lie any more isn't worth moving to a pile.
    bool IsNeededInPiles(WandCard card) const {
        return card.rank > WandCard::TWO &&
               std::ranges::count_if(_realFoundations, [card](const Cards& cards) {
                   return !cards.empty() && cards.back().HasOtherColorThan(card) &&
                          cards.back().rank >= card.rank - 1;
               }) != 2;
    }

    bool HasPlaceOnPiles(WandCard card) const {
        return std::ranges::any_of(_board.piles, [card](const Cards& pile) {
            return pile.empty() ? card.rank == WandCard::KING : pile.back().LeadsByColor(card);
        });
    }

    void ExploreMoves() override {
        const size_t emptyPiles = CountEmpty(_board.piles), emptyCells = CountEmpty(_board.cells);
        for (Cards& pile : _board.piles) {
            if (pile.empty()) continue;
            const size_t start = WandBoard::StartOfRun(pile, &WandCard::LeadsByColor);
            for (size_t i = start; i < pile.size(); ++i) {
                if (i > start && !_board.ContinuesAFoundation(pile[i - 1]) && !HasPlaceOnPiles(pile[start]))
                    continue;
                if (!IsNeededInPiles(pile[i])) continue;
                for (Cards& other : _board.piles) {
                    const int length = static_cast<int>(pile.size() - i);
                    if (CanGoToPile(pile, i, other) &&
                        length <= _limits[emptyPiles - other.empty()][emptyCells])
                        Explore(pile, i, other);
                }
            }
            ExploreToFoundations(pile, pile.size() - 1);
        }
        for (Cards& cell : _board.cells) {
            if (cell.empty()) continue;
            ExploreToPiles(cell, 0);
            ExploreToFoundations(cell, 0);
        }
    }

    const std::vector<Cards> _realFoundations;  // as they lie on the table
    // The longest run that may move, by the numbers of empty piles and empty cells.
    std::vector<std::vector<int>> _limits;
};

class FreecellWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        Moves moves;
        for (const Cell* cell : _game.Cells) {
            if (cell->IsEmpty()) continue;
            AddFoundationMove(moves, cell->TopCard());
            AddPileMoves(moves, cell->Cards, false);
        }
        for (const Pile* pile : _game.Piles) {
            for (Card* card : pile->Cards) {
                if (card->IsTopCard() || !_game.IsDraggable(card)) AddFoundationMove(moves, card);
            }
            const std::vector<Cards> runs = _game.MagicWandFindAllRunsInPile(pile);
            for (size_t i = 1; i < runs.size(); ++i) {
                if (WasLiftedLately(runs[i], pile) || BelongsOnFoundation(runs[i].front())) continue;
                if (!AddPileMoves(moves, runs[i], true))
                    moves.push_back({runs[i], MWMoveType::MOVE_TO_SAME_PILE, pile->Id});
            }
        }
        DropTheWayBack(moves);
        return moves;
    }

    Search PrepareSearch(const Moves& possibleMoves) const override {
        return WandLookAhead::Prepare(std::make_shared<FreecellLookAhead>(_game), possibleMoves);
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakeFreecellWand(BaseGameController& game) {
    return std::make_unique<FreecellWand>(game);
}
