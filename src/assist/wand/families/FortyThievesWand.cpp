// Forty Thieves and Josephine: any card goes home, any run or undealt card to a pile where it fits.
#include "assist/wand/WandLookAhead.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"

namespace {

class FortyThievesLookAhead : public WandLookAhead {
  public:
    explicit FortyThievesLookAhead(const BaseGameController& game)
        : WandLookAhead(game, 2),
          _movesRuns(game.Rules->MovingCardFromPileRule == MovingCardFromPileRule::ONLY_ORDERED_SET) {}

  private:
    float Score() const override {
        const auto piles =
            std::ranges::count_if(_board.piles, [](const Cards& pile) { return !pile.empty(); });
        return CountBreaks(&WandCard::LeadsBySuit) + 1.5f * piles + _board.stock.size() + _board.waste.size();
    }

    bool Fits(WandCard card, WandCard top) const override {
        return card.rank != WandCard::ACE && top.LeadsBySuit(card);
    }

    void ExploreMoves() override {
        for (Cards& pile : _board.piles) {
            if (pile.empty()) continue;
            const size_t start = WandBoard::StartOfRun(pile, &WandCard::LeadsBySuit);
            ExploreToPiles(pile, _movesRuns ? start : pile.size() - 1);
            ExploreToFoundations(pile, start);
        }
        ExploreStockAndWaste();
    }

    const bool _movesRuns;
};

class FortyThievesWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        Moves moves;
        for (const Pile* pile : _game.Piles) {
            AddFoundationMoves(moves, pile);
            for (const Cards& run : _game.MagicWandFindAllRunsInPile(pile)) {
                const Card* first = run.front();
                if (run.size() == 1 && first->Rank <= Rank::TWO) continue;
                for (const Pile* other : _game.GetPilesDropZonesForCard(first, false, true)) {
                    if (other->NotEmpty() || first->Position > 0)
                        moves.push_back({run, MWMoveType::MOVE_TO_OTHER_PILE, other->Id});
                }
            }
        }
        for (Card* card : StockAndWasteCards()) {
            AddFoundationMove(moves, card);
            if (card->Rank > Rank::TWO) AddPileMoves(moves, {card}, true);
        }
        return moves;
    }

    Search PrepareSearch(const Moves& possibleMoves) const override {
        return WandLookAhead::Prepare(std::make_shared<FortyThievesLookAhead>(_game), possibleMoves, false);
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakeFortyThievesWand(BaseGameController& game) {
    return std::make_unique<FortyThievesWand>(game);
}
