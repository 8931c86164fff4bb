// Spider, Spiderette and Simple Simon: a whole suit is gathered from wherever it lies. Of all ways to choose
// its cards, it plays the one that leaves the most moves.
#include <atomic>
#include <bit>

#include "assist/wand/WandBoard.h"
#include "assist/wand/WandFamily.h"
#include "board/movement/MovementManager.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Suit.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/program/Tasks.h"
#include "runtime/time/Clock.h"

namespace {

constexpr size_t SUIT_LENGTH = 13;
constexpr size_t MOST_CANDIDATES = 100'000;  // with one suit there can be millions
constexpr size_t CANDIDATES_OF_A_THREAD = 1'000;
constexpr int DEPTH = 3;

using SuitCards = std::array<uint8_t, SUIT_LENGTH>;  // the ids of a suit's cards

// Counts the moves of a pruned tree. It sees a pile as a chain of runs, so that a move changes two small
// records and no list.
class MoveCounter {
  public:
    explicit MoveCounter(std::vector<WandBoard::Cards> piles) : _piles(std::move(piles)) {
        if (_piles.size() > MOST_PILES) throw std::length_error("too many piles for the wand");
        for (const WandBoard::Cards& pile : _piles) _covered.resize(_covered.size() + pile.size());
    }

    int MagicMoveScore(const SuitCards& taken) {
        std::array<bool, 256> isTaken{};
        for (const uint8_t id : taken) isTaken[id] = true;
        Tops tops{};
        Run* unused = _covered.data();
        for (size_t i = 0; i < _piles.size(); ++i) {
            Run& top = tops[i];
            bool isOpen = false;  // nothing continues a face-down card
            for (const WandCard card : _piles[i]) {
                if (isTaken[card.id]) continue;
                if (isOpen && top.Leads(card.suit, card.rank)) {
                    top.lowest = card.rank;
                } else {
                    *unused = top;
                    top = {unused++, card.suit, card.rank, card.rank};
                }
                isOpen = card.isFacingFront;
            }
        }
        return Count(tops, {}, 0);
    }

  private:
    static constexpr size_t MOST_PILES = 10;

    // Every chain ends in an empty run, which stands for the table.
    struct Run {
        bool IsEmpty() const { return !below; }
        bool IsWholePile() const { return below->IsEmpty(); }
        bool Leads(int nextSuit, int nextRank) const { return suit == nextSuit && lowest == nextRank + 1; }

        const Run* below;
        uint8_t suit, highest, lowest;
    };
    using Tops = std::array<Run, MOST_PILES>;

    // The move that led to a position is not taken back at once.
    struct LastMove {
        int suit = -1, rank = -1, origin = -1;
    };

    // Sets of piles and of ranks are kept as bit masks.
    int Count(Tops tops, LastMove last, int depth) const {
        std::array<uint16_t, SUIT_LENGTH + 1> pilesEndingIn{};
        unsigned emptyPiles = 0, endings = 0;
        for (size_t i = 0; i < _piles.size(); ++i) {
            Run& top = tops[i];
            if (top.highest - top.lowest == WandCard::KING) top = *top.below;  // a complete suit leaves
            if (top.IsEmpty()) {
                emptyPiles |= 1u << i;
            } else {
                pilesEndingIn[top.lowest] |= 1u << i;
                endings |= 1u << top.lowest;
            }
        }
        int sum = 0;
        for (size_t origin = 0; origin < _piles.size(); ++origin) {
            const Run& run = tops[origin];
            if (run.IsEmpty()) continue;
            const auto countOf = [&](int rank, unsigned piles) {
                piles &= ~(1u << origin);
                if (run.suit == last.suit && rank == last.rank) piles &= ~(1u << last.origin);
                if (piles) sum += CountOfCard(tops, origin, rank, piles, depth);
            };
            countOf(run.highest, pilesEndingIn[run.highest + 1] | (run.IsWholePile() ? 0 : emptyPiles));
            const unsigned otherRanks = (1u << run.highest) - (1u << run.lowest);
            for (unsigned ranks = otherRanks & endings >> 1; ranks; ranks &= ranks - 1) {
                const int rank = std::countr_zero(ranks);
                countOf(rank, pilesEndingIn[rank + 1]);
            }
        }
        return sum;
    }

    // PILES are empty or end one rank above the card; not all of them are worth a move.
    int CountOfCard(Tops& tops, size_t origin, int rank, unsigned piles, int depth) const {
        const Run run = tops[origin];
        const Run left = rank == run.highest
                             ? *run.below
                             : Run{run.below, run.suit, run.highest, static_cast<uint8_t>(rank + 1)};
        int sum = 0, longestJoined = run.highest;
        bool wasMoved = false, usedEmptyPile = false;
        for (; piles; piles &= piles - 1) {
            Run& destination = tops[static_cast<size_t>(std::countr_zero(piles))];
            const Run other = destination;
            const bool joins = !other.IsEmpty() && other.suit == run.suit;
            if (other.IsEmpty()) {
                if (std::exchange(usedEmptyPile, true)) continue;
            } else {
                // A card leaves its own suit only for a longer run of it.
                if (joins ? other.highest <= longestJoined : wasMoved || left.Leads(run.suit, rank)) continue;
                if (joins) longestJoined = other.highest;
                wasMoved = true;
            }
            ++sum;
            if (depth + 1 == DEPTH) continue;
            tops[origin] = left;
            destination = joins ? Run{other.below, run.suit, other.highest, run.lowest}
                                : Run{&other, run.suit, static_cast<uint8_t>(rank), run.lowest};
            sum += Count(tops, {run.suit, rank, static_cast<int>(origin)}, depth + 1);
            destination = other;
            tops[origin] = run;
        }
        return sum;
    }

    std::vector<WandBoard::Cards> _piles;
    std::vector<Run> _covered;  // the runs below the top ones
};

// The ways to gather a suit are numbered, not listed: a list of all of them would hold up several frames.
class Combinations {
  public:
    using Copies = std::array<std::vector<Card*>, SUIT_LENGTH>;  // of each rank, from the king down

    void AddSuit(const Copies& copies) {
        size_t count = 1;
        for (const auto& ofRank : copies) count = std::min(count * ofRank.size(), MOST_CANDIDATES - _count);
        if (count == 0) return;
        Choices& suit = _suits.emplace_back();
        suit.count = count;
        _count += count;
        for (size_t i = 0; i < SUIT_LENGTH; ++i) {
            for (Card* card : copies[i]) suit.copies[i].emplace_back(card, static_cast<uint8_t>(card->Id));
        }
    }

    size_t Count() const { return _count; }

    // Touches no card of the game, so a worker thread may call it.
    SuitCards Ids(size_t number) const {
        SuitCards ids{};
        Visit(number, [&](size_t place, Copy copy) { ids[place] = copy.second; });
        return ids;
    }

    MWMove Move(size_t number) const {
        MWMove move{{}, MWMoveType::MOVE_TO_FOUNDATION, 0};
        Visit(number, [&](size_t, Copy copy) { move.CardsToMove.push_back(copy.first); });
        return move;
    }

  private:
    using Copy = std::pair<Card*, uint8_t>;  // with its id
    struct Choices {
        std::array<std::vector<Copy>, SUIT_LENGTH> copies;
        size_t count = 0;
    };

    // The choices are the digits of the number, the king's being the lowest.
    template <class Take>
    void Visit(size_t number, const Take& take) const {
        auto suit = _suits.begin();
        for (; number >= suit->count; ++suit) number -= suit->count;
        for (size_t place = 0; place < SUIT_LENGTH; ++place) {
            const std::vector<Copy>& copies = suit->copies[place];
            take(place, copies[number % copies.size()]);
            number /= copies.size();
        }
    }

    std::vector<Choices> _suits;
    size_t _count = 0;
};

class SpiderWand : public WandFamily {
  public:
    using WandFamily::WandFamily;

    // Lists only the first combination, which stands for all of them; the search numbers the others.
    Moves GetPossibleMagicWandMoves() override {
        _combinations = {};
        for (const Suit suit : {Suit::HEART, Suit::CLUB, Suit::DIAMOND, Suit::SPADE}) {
            Combinations::Copies copies;
            for (size_t i = 0; i < SUIT_LENGTH; ++i)
                copies[i] = ChoicesFor(suit, static_cast<Rank>(WandCard::KING - i));
            _combinations.AddSuit(copies);
        }
        if (_combinations.Count() == 0) return {};
        return {_combinations.Move(0)};
    }

    Search PrepareSearch(const Moves&) const override {
        return [piles = WandBoard(_game).piles, combinations = _combinations](int maxTimeInMilliseconds) {
            const int64_t start = Clock::Milliseconds();
            std::atomic<size_t> next = 0;
            // Returns the best score and its combination; of equal ones the earliest.
            const auto examine = [&] {
                MoveCounter counter(piles);
                std::pair<int, size_t> best{-1, 0};
                for (size_t i = next++;
                     i < combinations.Count() && Clock::Milliseconds() - start < maxTimeInMilliseconds;
                     i = next++) {
                    const int score = counter.MagicMoveScore(combinations.Ids(i));
                    if (score > best.first) best = {score, i};
                }
                return best;
            };
            // Many combinations are shared out among the cores, leaving one core free to draw the frames.
            const size_t threads =
                std::min(combinations.Count() / CANDIDATES_OF_A_THREAD, Workers::Cores() - 1);
            std::vector<std::pair<int, size_t>> answers(std::max<size_t>(1, threads));
            Workers::Share(answers.size(), [&](size_t thread) { answers[thread] = examine(); });
            auto best = answers.front();
            for (const auto& found : answers) {
                if (found.first > best.first || (found.first == best.first && found.second < best.second))
                    best = found;
            }
            return best.second;
        };
    }

    MWMove ChosenMove(const Moves&, size_t answer) const override { return _combinations.Move(answer); }

    Vector2 PerformBestMagicWandMoveInternal(const MWMove& bestMove) override {
        const Card* king = bestMove.CardsToMove.front();
        const Vector2 place = PlaceOf(king);
        BaseSolitaireObject* destination = king->Container;
        for (Card* card : bestMove.CardsToMove) Lift({card}, destination, card == king, true);
        _game.FlushMovement();
        _game.CompleteMove(destination, destination);
        return place;
    }

  private:
    // Every copy that can be dragged; if there is none, the first face-up copy, or else the first.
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

    Combinations _combinations;
};

}  // namespace

std::unique_ptr<WandFamily> MakeSpiderWand(BaseGameController& game) {
    return std::make_unique<SpiderWand>(game);
}
