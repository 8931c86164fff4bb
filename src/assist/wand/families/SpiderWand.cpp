// Spider, Spiderette and Simple Simon: a whole suit is gathered from wherever it lies. Of all ways to choose
// its cards, the one is played that leaves the most moves.
#include <bitset>

#include "assist/wand/WandBoard.h"
#include "assist/wand/WandFamily.h"
#include "board/movement/MovementManager.h"
#include "core/Singletons.h"
#include "engine/cards/Pile.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/time/Clock.h"

namespace {

constexpr size_t SUIT_LENGTH = 13;
constexpr size_t MOST_CANDIDATES = 100'000;  // with one suit there can be millions
constexpr int DEPTH = 3;

using SuitCards = std::bitset<128>;  // by id

// Counts the moves of a pruned tree.
class MoveCounter {
  public:
    using Cards = WandBoard::Cards;

    int MagicMoveScore(const std::vector<Cards>& piles, const SuitCards& taken) {
        _piles.resize(piles.size());
        for (size_t i = 0; i < piles.size(); ++i) {
            _piles[i].clear();
            std::ranges::copy_if(piles[i], std::back_inserter(_piles[i]),
                                 [&](WandCard card) { return !taken[card.id]; });
            if (!_piles[i].empty()) _piles[i].back().isFacingFront = true;
        }
        return Count({}, 0, 0);
    }

  private:
    // The move that led to a position is not taken back at once.
    struct LastMove {
        int suit = -1, rank = -1;
        const Cards* origin = nullptr;
    };

    static size_t Start(const Cards& pile) { return WandBoard::StartOfRun(pile, &WandCard::LeadsBySuit); }

    // The piles before FIRSTUNCHECKED hold no complete run.
    int Count(LastMove last, int depth, size_t firstUnchecked) {
        int sum = 0;
        for (size_t i = firstUnchecked; i < _piles.size(); ++i) {
            Cards& pile = _piles[i];
            if (pile.size() < SUIT_LENGTH || pile.size() - Start(pile) != SUIT_LENGTH) continue;
            WandBoard::Try(pile, Start(pile), _home, false, [&] { sum = Count(last, depth, i + 1); });
            return sum;
        }
        for (Cards& origin : _piles) {
            if (origin.empty()) continue;
            const size_t start = Start(origin);
            for (size_t index = start; index < origin.size(); ++index)
                sum += CountOfCard(origin, start, index, last, depth);
        }
        return sum;
    }

    int CountOfCard(Cards& origin, size_t start, size_t index, LastMove last, int depth) {
        const WandCard card = origin[index], head = origin[start];
        int sum = 0, longestJoined = card.rank;
        bool wasMoved = false, usedLoneCardOfSuit = false, usedEmptyPile = false;
        for (Cards& pile : _piles) {
            if (&pile == &origin ||
                (&pile == last.origin && card.suit == last.suit && card.rank == last.rank))
                continue;
            if (pile.empty()) {
                if (index != start || index == 0 || std::exchange(usedEmptyPile, true)) continue;
            } else {
                const WandCard top = pile.back();
                const bool isOwnSuit = top.suit == card.suit;
                if (!top.IsOneAbove(card) || (!isOwnSuit && wasMoved)) continue;
                const WandCard otherHead = pile[Start(pile)];
                if (isOwnSuit && otherHead.rank <= longestJoined) continue;
                if (index > 0) {
                    if (isOwnSuit && head.rank >= otherHead.rank) continue;
                    if (!isOwnSuit && origin[index - 1].LeadsBySuit(card)) continue;
                }
                if (pile.size() == 1 && isOwnSuit && std::exchange(usedLoneCardOfSuit, true)) continue;
                if (isOwnSuit) longestJoined = otherHead.rank;
                wasMoved = true;
            }
            ++sum;
            if (depth + 1 == DEPTH) continue;
            WandBoard::Try(origin, index, pile, false, [&] {
                sum += Count({card.suit, card.rank, &origin}, depth + 1, 0);
            });
        }
        return sum;
    }

    std::vector<Cards> _piles;
    Cards _home;
};

class SpiderWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    Moves GetPossibleMagicWandMoves() override {
        Moves moves;
        for (const Suit suit : {Suit::HEART, Suit::CLUB, Suit::DIAMOND, Suit::SPADE}) {
            std::vector<Cards> choices;
            for (int rank = WandCard::KING; rank >= WandCard::ACE; --rank)
                choices.push_back(ChoicesFor(suit, static_cast<Rank>(rank)));
            if (std::ranges::none_of(choices, &Cards::empty)) AddCombinations(moves, choices);
        }
        return moves;
    }

    Search PrepareSearch(const Moves& possibleMoves) const override {
        std::vector<SuitCards> candidates(possibleMoves.size());
        for (size_t i = 0; i < candidates.size(); ++i) {
            for (const Card* card : possibleMoves[i].CardsToMove)
                candidates[i].set(static_cast<size_t>(card->Id));
        }
        return
            [piles = WandBoard(_game).piles, candidates = std::move(candidates)](int maxTimeInMilliseconds) {
                const int64_t start = Clock::Milliseconds();
                MoveCounter counter;
                size_t best = 0;
                int bestScore = -1;
                for (size_t i = 0;
                     i < candidates.size() && Clock::Milliseconds() - start < maxTimeInMilliseconds; ++i) {
                    const int score = counter.MagicMoveScore(piles, candidates[i]);
                    if (score > bestScore) std::tie(best, bestScore) = std::pair(i, score);
                }
                return best;
            };
    }

    Vector2 PerformBestMagicWandMoveInternal(const MWMove& bestMove) override {
        const Card* king = bestMove.CardsToMove.front();
        const Vector2 place = PlaceOf(king);
        BaseSolitaireObject* destination = king->Container;
        for (Card* card : bestMove.CardsToMove) Lift({card}, destination, card == king, true);
        if (_game.Screen()) Singletons::Instance()->MovementManager->UpdateDestinationPositionOfNextMoves();
        _game.FlushMovement();
        _game.CompleteMove(destination, destination);
        // Where cards came out from between others, a second suit may have closed up.
        for (Pile* pile : _game.Piles) _game.CompleteMove(destination, pile);
        return place;
    }

  private:
    // Every copy that can be dragged; without one the first face-up copy, or else the first.
    Cards ChoicesFor(Suit suit, Rank rank) const {
        Cards found, draggable;
        for (const Pile* pile : _game.Piles) {
            for (Card* card : pile->Cards) {
                if (card->Suit == suit && card->Rank == rank)
                    (_game.IsDraggable(card) ? draggable : found).push_back(card);
            }
        }
        if (!draggable.empty() || found.empty()) return draggable;
        const auto faceUp = std::ranges::find_if(found, &Card::IsFacingFront);
        return {faceUp == found.end() ? found.front() : *faceUp};
    }

    // Counts through them like through the digits of a number, the king's choice being the lowest.
    static void AddCombinations(Moves& moves, const std::vector<Cards>& choices) {
        for (size_t number = 0; moves.size() < MOST_CANDIDATES; ++number) {
            Cards suit;
            suit.reserve(SUIT_LENGTH);
            size_t rest = number;
            for (const Cards& copies : choices) {
                suit.push_back(copies[rest % copies.size()]);
                rest /= copies.size();
            }
            if (rest > 0) return;
            moves.push_back({std::move(suit), MWMoveType::MOVE_TO_FOUNDATION, 0});
        }
    }
};

}  // namespace

std::unique_ptr<WandFamily> MakeSpiderWand(BaseGameController& game) {
    return std::make_unique<SpiderWand>(game);
}
