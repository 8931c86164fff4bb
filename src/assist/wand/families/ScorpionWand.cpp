// Scorpion: the highest hidden card of every pile turns up; if there is none, a buried run comes to the top
// of its pile.
#include "assist/wand/WandFamily.h"
#include "engine/LiftedByWand.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Runs.h"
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

        std::vector<Pile*> piles = _game.Piles;
        Chance::Shuffle(piles);
        Moves moves = Lifts(piles, [this](const Cards& run, const Pile* pile) {
            return !WasLiftedLately(run, pile) && IsContinued(run.back(), false);
        });
        // No lift lets the player join cards of two piles. One that joins cards of its own pile still helps,
        // or else one that prepares such a join.
        if (moves.empty()) moves = Lifts(piles, JoinsCards);
        if (moves.empty())
            moves =
                Lifts(piles, [this](const Cards& run, const Pile*) { return IsContinued(run.back(), true); });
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
    // The moves that bring a buried run to the top of its pile, for each run that PASSES.
    template <class Test>
    Moves Lifts(const std::vector<Pile*>& piles, const Test& passes) const {
        Moves moves;
        for (const Pile* pile : piles) {
            const std::vector<Cards> runs = _game.MagicWandFindAllRunsInPile(pile);
            for (size_t i = 1; i < runs.size(); ++i) {
                if (passes(runs[i], pile))
                    moves.push_back({runs[i], MWMoveType::MOVE_TO_OTHER_PILE, pile->Id});
            }
        }
        DropTheWayBack(moves);
        return moves;
    }

    // Whether the run continues its own pile, or the cards around it fit onto each other.
    static bool JoinsCards(const Cards& run, const Pile* pile) {
        if (LiesInOrder(pile->TopCard(), run.front())) return true;
        const auto first = pile->Cards.begin() + run.front()->Position;
        return first != pile->Cards.begin() && LiesInOrder(first[-1], first[std::ssize(run)]);
    }

    // Whether the card that fits onto this one lies in another pile, or in its own if that counts.
    bool IsContinued(const Card* last, bool countsOwnPile) const {
        return std::ranges::any_of(_game.Piles, [&](const Pile* pile) {
            return (countsOwnPile || pile != last->Container) &&
                   std::ranges::any_of(pile->Cards,
                                       [last](const Card* card) { return LiesInOrder(last, card); });
        });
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
