// Scorpion: the highest hidden card of every pile turns up; without any, a buried run comes to the top of its
// pile.
#include "assist/wand/WandFamily.h"
#include "engine/LiftedByWand.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"
#include "engine/rules/ScoreableAction.h"
#include "runtime/base/Chance.h"

namespace {

constexpr float SECONDS_BETWEEN_TURNS = 0.1f;

class ScorpionWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        Cards hidden;
        for (const Pile* pile : _game.Piles) {
            const auto highest = std::find_if(pile->Cards.rbegin(), pile->Cards.rend(),
                                              [](const Card* card) { return !card->IsFacingFront; });
            if (highest != pile->Cards.rend()) hidden.push_back(*highest);
        }
        if (!hidden.empty()) return {{hidden, MWMoveType::REVEAL_CARD, 0}};

        Moves moves;
        std::vector<Pile*> piles = _game.Piles;
        Chance::Shuffle(piles);
        for (const Pile* pile : piles) {
            const std::vector<Cards> runs = _game.MagicWandFindAllRunsInPile(pile);
            for (size_t i = 1; i < runs.size(); ++i) {
                if (WasLiftedLately(runs[i], pile) || !IsContinuedElsewhere(runs[i].back())) continue;
                moves.push_back({runs[i], MWMoveType::MOVE_TO_OTHER_PILE, pile->Id});
            }
        }
        return moves;
    }

    Vector2 PerformBestMagicWandMoveInternal(const MWMove& bestMove) override {
        if (bestMove.MoveType != MWMoveType::REVEAL_CARD)
            return WandFamily::PerformBestMagicWandMoveInternal(bestMove);
        for (Card* card : bestMove.CardsToMove) Reveal(card, card == bestMove.CardsToMove.front());
        _game.FlushMovement();
        _game.CompleteMove(nullptr, nullptr);
        return PlaceOf(bestMove.CardsToMove.front());
    }

  private:
    bool IsContinuedElsewhere(const Card* last) const {
        for (const Pile* pile : _game.Piles) {
            if (pile == last->Container) continue;
            for (const Card* card : pile->Cards) {
                if (card->Suit == last->Suit &&
                    static_cast<int>(card->Rank) + 1 == static_cast<int>(last->Rank))
                    return true;
            }
        }
        return false;
    }

    void Reveal(Card* card, bool isFirst) {
        card->Flip(true, false);
        _game.RecordMagicWandMove(nullptr, card, isFirst, {.wasFacingFront = false}, ScoreableAction::FLIP);
        _game.AddFlipMove(card, {.delay = isFirst ? MW_FLY_TIME_IN_SECONDS : SECONDS_BETWEEN_TURNS,
                                 .isMagicWandMove = true});
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakeScorpionWand(BaseGameController& game) {
    return std::make_unique<ScorpionWand>(game);
}
