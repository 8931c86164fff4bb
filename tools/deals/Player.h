// A simulated player. They take the move that looks best by what they can see, misjudge it a little, and when
// stuck go back to the most promising move that they have passed up, as long as their patience lasts.
#pragma once

#include <queue>

#include "search/Mix.h"
#include "search/Search.h"

struct Temper {
    int noise = 0;  // how far off their judgement of a move may be, in the units of the board's distance
    int takeBacks = 0;
    uint64_t chance = 0;
};

// BOARD offers what Search asks for, and
//     int Looks(before, step, after)   the distance of AFTER, as far as it can be told before the step
template <class Board>
class Player {
  public:
    using Position = typename Board::Position;

    // How many cards were still to be turned or played when they came closest: 0 for a win.
    int Play(const Board& board, Temper temper) {
        _seen.Reset(MOST_MOVES + 1);
        _played.assign(1, board.Start());
        _passedUp = {};
        _seen.Add(board.Key(board.Start()));
        int closest = board.Remaining(board.Start());
        for (int idle = 0, best = closest; std::ssize(_played) < MOST_MOVES;) {
            const int remaining = board.Remaining(_played.back());
            if (board.IsWon(_played.back())) return 0;
            closest = std::min(closest, remaining);
            idle = remaining < best ? 0 : idle + 1;
            best = std::min(best, remaining);
            if (idle <= MOST_IDLE_MOVES && PlayOn(board, temper)) continue;
            if (temper.takeBacks-- == 0 || !TakeBack(board)) break;
            best = board.Remaining(_played.back()) + 1;
        }
        return closest;
    }

  private:
    static constexpr int MOST_MOVES = 2000;
    static constexpr int MOST_IDLE_MOVES = 24;  // in a row, that neither turn a card nor put one away

    struct Choice {
        int looks;
        size_t from;  // among the played positions
        Step step;
        // The one that looks best is the greatest, and of equals the latest.
        bool operator<(const Choice& other) const {
            return looks != other.looks ? looks > other.looks : from < other.from;
        }
    };

    // False when the move leads to where they have been.
    bool Make(const Board& board, const Choice& choice) {
        Position next = _played[choice.from];
        board.Play(next, choice.step);
        if (!_seen.Add(board.Key(next))) return false;
        _played.push_back(next);
        return true;
    }

    bool PlayOn(const Board& board, Temper& temper) {
        const Position& position = _played.back();
        _choices.clear();
        board.ForEachMove(position, [&](const Step& step) {
            Position next = position;
            board.Play(next, step);
            const auto error = Mix(++temper.chance, 0x5EED) % static_cast<uint64_t>(temper.noise + 1);
            _choices.push_back(
                {board.Looks(position, step, next) + static_cast<int>(error), _played.size() - 1, step});
        });
        while (!_choices.empty()) {
            std::iter_swap(std::max_element(_choices.begin(), _choices.end()), _choices.end() - 1);
            const Choice choice = _choices.back();
            _choices.pop_back();
            if (!Make(board, choice)) continue;
            if (temper.takeBacks > 0) {
                for (const Choice& other : _choices) _passedUp.push(other);
            }
            return true;
        }
        return false;
    }

    bool TakeBack(const Board& board) {
        while (!_passedUp.empty()) {
            const Choice choice = _passedUp.top();
            _passedUp.pop();
            if (Make(board, choice)) return true;
        }
        return false;
    }

    SeenPositions _seen;
    std::vector<Position> _played;
    std::vector<Choice> _choices;
    std::priority_queue<Choice> _passedUp;
};
