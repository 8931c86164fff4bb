// A simulated player. They play what looks best by what they can see, and misjudge every move a little. When
// nothing better is in sight, they go back to the most promising move that they have passed up.
#pragma once

#include <queue>

#include "search/Mix.h"
#include "search/Search.h"

// BOARD offers what Search asks for, and
//     int Looks(before, step, after)   the distance of AFTER, as far as it can be told before the step
//     IS_PLAYED_OUT                    whether a game is so short that it is played to its end in any case
template <class Board>
class Player {
  public:
    using Position = typename Board::Position;

    // The moves that they need for a win, with those that they take back. Beyond MOST they have given up.
    int MovesToWin(const Board& board, int noise, int most, uint64_t chance) {
        _seen.Reset(static_cast<size_t>(most) + 2);
        _seen.Add(board.Key(board.Start()));
        _played.assign(1, board.Start());
        _passedUp = {};
        while (!board.IsWon(_played.back())) {
            if (std::ssize(_played) > most) return most + 1;
            const Position position = _played.back();
            Choices ahead;
            board.ForEachMove(position, [&](const Step& step) {
                Position next = position;
                board.Play(next, step);
                const int error = static_cast<int>(Mix(++chance, 0x5EED) % 1024) * noise / 1024;
                const int looks = board.Looks(position, step, next) + error;
                (Board::IS_PLAYED_OUT ? ahead : _passedUp).push({looks, _played.size() - 1, step});
            });
            const bool goesOn = PlayBest(board, ahead);
            for (; !ahead.empty(); ahead.pop()) _passedUp.push(ahead.top());
            if (!goesOn && !PlayBest(board, _passedUp)) return most + 1;
        }
        return static_cast<int>(std::ssize(_played)) - 1;
    }

  private:
    struct Choice {
        int looks;
        size_t from;  // among the played positions
        Step step;
        // The one that looks best is the greatest, and of equals the latest.
        bool operator<(const Choice& other) const {
            return looks != other.looks ? looks > other.looks : from < other.from;
        }
    };
    using Choices = std::priority_queue<Choice>;

    // False when every move leads to where they have been, or can't lead to a win.
    bool PlayBest(const Board& board, Choices& choices) {
        while (!choices.empty()) {
            const Choice choice = choices.top();
            choices.pop();
            Position next = _played[choice.from];
            board.Play(next, choice.step);
            if (board.IsLost(next) || !_seen.Add(board.Key(next))) continue;
            _played.push_back(next);
            return true;
        }
        return false;
    }

    SeenPositions _seen;
    std::vector<Position> _played;
    Choices _passedUp;
};
