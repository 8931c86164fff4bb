// A read-only table that keeps the order in which its rows were written.
#pragma once

#include "runtime/Standard.h"

template <class Key, class Row>
class Table {
  public:
    explicit Table(std::vector<std::pair<Key, Row>> rows) : rows_(std::move(rows)) {}

    // Null when there is no such row.
    const Row* Find(Key key) const {
        for (const auto& [rowKey, row] : rows_) {
            if (rowKey == key) return &row;
        }
        return nullptr;
    }
    const Row& operator[](Key key) const {
        if (const Row* row = Find(key)) return *row;
        throw std::out_of_range("no row for " + std::to_string(static_cast<int>(key)));
    }

    auto begin() const { return rows_.begin(); }
    auto end() const { return rows_.end(); }
    size_t size() const { return rows_.size(); }

  private:
    std::vector<std::pair<Key, Row>> rows_;
};
