// Yukon, Russian Solitaire and Alaska: a run or a face-down card comes out of the middle of its pile.
#include "assist/wand/WandLookAhead.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"

namespace {

class YukonLookAhead : public WandLookAhead {
  public:
    explicit YukonLookAhead(const BaseGameController& game)
        : WandLookAhead(game, 2),
          _leads(game.Rules->OrderedSetInPile == OrderedSetInPile::BY_OPPOSITE_COLOR
                     ? &WandCard::LeadsByColor
                     : &WandCard::LeadsBySuit),
          _buildsUpToo(game.Rules->OrderedSetInPile == OrderedSetInPile::BY_SUIT_AND_RANK_HIGHER_OR_LOWER) {}

  private:
    float Score() const override { return static_cast<float>(CountBreaks(_leads) + CountFaceDown()); }

    bool Fits(WandCard card, WandCard top) const override {
        return (top.*_leads)(card) || (_buildsUpToo && card.LeadsBySuit(top));
    }

    void ExploreMoves() override {
        for (Cards& pile : _board.piles) {
            for (size_t i = 0; i < pile.size(); ++i) {
                if (pile[i].isFacingFront) ExploreToPiles(pile, i);
            }
            if (!pile.empty()) ExploreToFoundations(pile, pile.size() - 1);
        }
    }

    bool (WandCard::*_leads)(WandCard) const;
    const bool _buildsUpToo;
};

class YukonWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        Moves moves;
        for (const Pile* pile : _game.Piles) {
            AddFoundationMoves(moves, pile);
            const std::vector<Cards> runs = _game.MagicWandFindAllRunsInPile(pile);
            if (runs.size() < 2) continue;
            for (const Cards& run : runs) {
                if (WasLiftedLately(run, pile)) continue;
                AddPileMoves(moves, run, false);
                if (&run != &runs.front()) moves.push_back({run, MWMoveType::MOVE_TO_OTHER_PILE, pile->Id});
            }
        }
        DropTheWayBack(moves);
        return moves;
    }

    Search PrepareSearch(const Moves& possibleMoves) const override {
        return WandLookAhead::Prepare(std::make_shared<YukonLookAhead>(_game), possibleMoves);
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakeYukonWand(BaseGameController& game) {
    return std::make_unique<YukonWand>(game);
}
