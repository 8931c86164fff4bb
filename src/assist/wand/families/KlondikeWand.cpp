// Klondike and Vegas: one card comes out of a place from which the player may not take it.
#include "assist/wand/WandLookAhead.h"
#include "core/SolitaireType.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"

namespace {

class KlondikeLookAhead : public WandLookAhead {
  public:
    explicit KlondikeLookAhead(const BaseGameController& game)
        : WandLookAhead(game, game.Rules->DeckRules.PacksAmount > 1 ? 1 : 2),
          _paysForUndealtCards(_board.dealSize > 1 || game.SolitaireFamily == SolitaireFamily::VEGAS) {}

  private:
    float Score() const override {
        const size_t undealt = _paysForUndealtCards ? _board.stock.size() + _board.waste.size() : 0;
        return 3.0f * CountFaceDown() + CountPilesWithoutKing() + 0.25f * CountOutOfReach() + 0.5f * undealt;
    }

    // The cards of stock and waste that dealing doesn't bring to the top of the waste.
    int CountOutOfReach() const {
        const int stock = static_cast<int>(_board.stock.size()),
                  all = stock + static_cast<int>(_board.waste.size());
        if (_board.dealSize == 1) return std::max(0, all - stock - 1);
        const int dealt = static_cast<int>(_board.dealSize);
        const auto isDealtLast = [dealt](int index, int count) {
            return index == 0 || (count - index) % dealt == 0;
        };
        int stuck = 0;
        // Walks through the stock from its bottom, then through the waste from its top.
        for (int i = 0; i < all; ++i) {
            const bool isReachedNow = i < stock ? isDealtLast(i, stock) : i == stock;
            stuck += !isReachedNow && !(_board.hasRedeal && isDealtLast(i, all));
        }
        return stuck;
    }

    bool Fits(WandCard card, WandCard top) const override {
        return card.rank != WandCard::ACE && top.LeadsByColor(card);
    }

    void ExploreMoves() override {
        for (Cards& pile : _board.piles) {
            if (pile.empty()) continue;
            size_t start = pile.size() - 1;
            while (start > 0 && pile[start - 1].isFacingFront) --start;
            for (size_t i = start; i < pile.size(); ++i) {
                // A part of a run moves only to free a card for its foundation.
                if (i == start || _board.ContinuesAFoundation(pile[i - 1])) ExploreToPiles(pile, i);
            }
            ExploreToFoundations(pile, pile.size() - 1);
        }
        ExploreStockAndWaste();
    }

    const bool _paysForUndealtCards;
};

class KlondikeWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        Moves moves;
        for (const Pile* pile : _game.Piles) {
            for (Card* card : pile->Cards) {
                if (!_game.IsDraggable(card)) {
                    AddMovesOf(moves, card);
                } else if (card->IsTopCard()) {
                    AddFoundationMove(moves, card);
                }
            }
        }
        for (Card* card : StockAndWasteCards()) AddMovesOf(moves, card);
        return moves;
    }

    Search PrepareSearch(const Moves& possibleMoves) const override {
        return WandLookAhead::Prepare(std::make_shared<KlondikeLookAhead>(_game), possibleMoves);
    }

  private:
    void AddMovesOf(Moves& moves, Card* card) const {
        if (!BelongsOnFoundation(card) && !AddPileMoves(moves, {card}, true) && card->Rank != Rank::KING) {
            for (const Pile* pile : _game.Piles) {
                if (pile->IsEmpty()) moves.push_back({{card}, MWMoveType::MOVE_TO_OTHER_PILE, pile->Id});
            }
        }
        AddFoundationMove(moves, card);
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakeKlondikeWand(BaseGameController& game) {
    return std::make_unique<KlondikeWand>(game);
}
