// Best-first search for a win: the most promising position is played on first, and none twice.
#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>
#include <vector>

#include "search/Step.h"

// Keys seen so far.
class SeenPositions {
  public:
    void Reset(size_t limit) {
        const size_t size = std::bit_ceil(limit * 2);
        if (_keys.size() != size) _keys.assign(size, 0);
        for (const size_t slot : _used) _keys[slot] = 0;
        _used.clear();
    }

    bool Add(uint64_t key) {
        key |= 1;
        size_t slot = (key >> 1) & (_keys.size() - 1);
        while (_keys[slot]) {
            if (_keys[slot] == key) return false;
            slot = (slot + 1) & (_keys.size() - 1);
        }
        _keys[slot] = key;
        _used.push_back(slot);
        return true;
    }

  private:
    std::vector<uint64_t> _keys;
    std::vector<size_t> _used;
};

struct SearchResult {
    bool isWon = false;
    int positions = 0;  // looked at: what the win cost
    int remaining = 0;  // cards that were still to be turned or played when the search came closest
    std::vector<Step> steps;
};

// BOARD knows the rules and offers, for its Position:
//     bool IsWon(position)
//     bool IsLost(position)         true only when no win is left
//     uint64_t Key(position)        equal for positions that are worth the same
//     int Remaining(position)       cards still to be turned or played
//     int Distance(position)        the estimated way to a win
//     void ForEachMove(position, visit(step))
//     void Play(position, step)
template <class Board>
class Search {
  public:
    using Position = typename Board::Position;

    SearchResult Run(const Board& board, const Position& start, int limit) {
        _seen.Reset(static_cast<size_t>(limit) + 1);
        _nodes.clear();
        for (auto& group : _open) group.clear();
        _lowest = _open.size();
        SearchResult result;
        Add(board, start, -1, Step());
        while (Next()) {
            const int parent = _open[_lowest].back();
            _open[_lowest].pop_back();
            const Position position = _nodes[static_cast<size_t>(parent)].position;
            int won = -1;
            board.ForEachMove(position, [&](const Step& step) {
                if (won >= 0 || static_cast<int>(_nodes.size()) >= limit) return;
                Position next = position;
                board.Play(next, step);
                if (Add(board, next, parent, step) && board.IsWon(next))
                    won = static_cast<int>(_nodes.size()) - 1;
            });
            if (won >= 0) {
                result.isWon = true;
                for (int node = won; node > 0; node = _nodes[static_cast<size_t>(node)].parent)
                    result.steps.push_back(_nodes[static_cast<size_t>(node)].step);
                std::reverse(result.steps.begin(), result.steps.end());
                break;
            }
            if (static_cast<int>(_nodes.size()) >= limit) break;
        }
        result.positions = static_cast<int>(_nodes.size());
        if (!result.isWon) {
            result.remaining = 1000;
            for (const Node& node : _nodes)
                result.remaining = std::min(result.remaining, board.Remaining(node.position));
        }
        return result;
    }

  private:
    struct Node {
        Position position;
        int parent;
        Step step;
    };

    bool Add(const Board& board, const Position& position, int parent, const Step& step) {
        if (board.IsLost(position) || !_seen.Add(board.Key(position))) return false;
        const size_t distance =
            std::min(static_cast<size_t>(std::max(board.Distance(position), 0)), _open.size() - 1);
        _open[distance].push_back(static_cast<int>(_nodes.size()));
        _lowest = std::min(_lowest, distance);
        _nodes.push_back({position, parent, step});
        return true;
    }

    bool Next() {
        while (_lowest < _open.size() && _open[_lowest].empty()) ++_lowest;
        return _lowest < _open.size();
    }

    SeenPositions _seen;
    std::vector<Node> _nodes;
    std::vector<std::vector<int>> _open = std::vector<std::vector<int>>(4096);  // by distance
    size_t _lowest = 0;
};
