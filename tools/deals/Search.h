// Best-first search for a win: the most promising position is played on first, and none twice.
#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>
#include <vector>

#include "Step.h"

// Keys seen so far.
class SeenPositions {
  public:
    void Reset(size_t limit) {
        const size_t size = std::bit_ceil(limit * 2);
        if (keys_.size() != size) keys_.assign(size, 0);
        for (const size_t slot : used_) keys_[slot] = 0;
        used_.clear();
    }

    bool Add(uint64_t key) {
        key |= 1;
        size_t slot = (key >> 1) & (keys_.size() - 1);
        while (keys_[slot]) {
            if (keys_[slot] == key) return false;
            slot = (slot + 1) & (keys_.size() - 1);
        }
        keys_[slot] = key;
        used_.push_back(slot);
        return true;
    }

  private:
    std::vector<uint64_t> keys_;
    std::vector<size_t> used_;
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
        seen_.Reset(static_cast<size_t>(limit) + 1);
        nodes_.clear();
        for (auto& group : open_) group.clear();
        lowest_ = open_.size();
        SearchResult result;
        Add(board, start, -1, Step());
        while (Next()) {
            const int parent = open_[lowest_].back();
            open_[lowest_].pop_back();
            const Position position = nodes_[static_cast<size_t>(parent)].position;
            int won = -1;
            board.ForEachMove(position, [&](const Step& step) {
                if (won >= 0 || static_cast<int>(nodes_.size()) >= limit) return;
                Position next = position;
                board.Play(next, step);
                if (Add(board, next, parent, step) && board.IsWon(next))
                    won = static_cast<int>(nodes_.size()) - 1;
            });
            if (won >= 0) {
                result.isWon = true;
                for (int node = won; node > 0; node = nodes_[static_cast<size_t>(node)].parent)
                    result.steps.push_back(nodes_[static_cast<size_t>(node)].step);
                std::reverse(result.steps.begin(), result.steps.end());
                break;
            }
            if (static_cast<int>(nodes_.size()) >= limit) break;
        }
        result.positions = static_cast<int>(nodes_.size());
        if (!result.isWon) {
            result.remaining = 1000;
            for (const Node& node : nodes_)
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
        if (board.IsLost(position) || !seen_.Add(board.Key(position))) return false;
        const size_t distance =
            std::min(static_cast<size_t>(std::max(board.Distance(position), 0)), open_.size() - 1);
        open_[distance].push_back(static_cast<int>(nodes_.size()));
        lowest_ = std::min(lowest_, distance);
        nodes_.push_back({position, parent, step});
        return true;
    }

    bool Next() {
        while (lowest_ < open_.size() && open_[lowest_].empty()) ++lowest_;
        return lowest_ < open_.size();
    }

    SeenPositions seen_;
    std::vector<Node> nodes_;
    std::vector<std::vector<int>> open_ = std::vector<std::vector<int>>(4096);  // by distance
    size_t lowest_ = 0;
};
