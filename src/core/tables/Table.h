// A read-only table that keeps the order in which its rows were written.
#pragma once

#include "runtime/Standard.h"

template <class Key, class Row>
class Table {
  public:
    explicit Table(std::vector<std::pair<Key, Row>> rows) : _rows(std::move(rows)) {}

    // Null when there is no such row.
    const Row* Find(Key key) const {
        for (const auto& [rowKey, row] : _rows) {
            if (rowKey == key) return &row;
        }
        return nullptr;
    }
    const Row& operator[](Key key) const {
        if (const Row* row = Find(key)) return *row;
        throw std::out_of_range("no row for " + std::to_string(static_cast<int>(key)));
    }

    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }
    size_t size() const { return _rows.size(); }

  private:
    std::vector<std::pair<Key, Row>> _rows;
};
