#include "runtime/text/Kerning.h"

#include <bit>

namespace runtime {

namespace {
constexpr unsigned PAIRS = 2, EXTENSION = 9;  // kinds of lookups
constexpr unsigned ADVANCE = 4;               // the bit of a value record that holds the distance
size_t ValueSize(unsigned format) { return static_cast<size_t>(std::popcount(format & 0xFFu)) * 2; }
}  // namespace

Kerning::Kerning(std::vector<uint8_t> table) : table_(std::move(table)) {
    const size_t features = At(6), lookups = At(8);
    if (!features || !lookups) return;
    std::set<unsigned> wanted;
    for (unsigned i = 0; i < At(features); ++i) {
        const size_t record = features + 2 + size_t{i} * 6;
        if (At(record) != ('k' << 8 | 'e') || At(record + 2) != ('r' << 8 | 'n')) continue;
        const size_t feature = features + At(record + 4);
        for (unsigned j = 0; j < At(feature + 2); ++j) wanted.insert(At(feature + 4 + size_t{j} * 2));
    }
    for (const unsigned index : wanted) {
        if (index < At(lookups)) AddLookup(lookups + At(lookups + 2 + size_t{index} * 2));
    }
}

void Kerning::AddLookup(size_t lookup) {
    const unsigned kind = At(lookup);
    std::vector<size_t> subtables;
    for (unsigned i = 0; i < At(lookup + 4); ++i) {
        size_t subtable = lookup + At(lookup + 6 + size_t{i} * 2);
        if (kind == EXTENSION) {
            if (At(subtable + 2) != PAIRS) continue;
            subtable += size_t{At(subtable + 4)} << 16 | At(subtable + 6);
        } else if (kind != PAIRS) {
            return;
        }
        subtables.push_back(subtable);
    }
    lookups_.push_back(std::move(subtables));
}

int Kerning::Between(unsigned left, unsigned right) const {
    if (lookups_.empty()) return 0;
    const uint64_t pair = uint64_t{left} << 32 | right;
    const auto known = known_.find(pair);
    return known != known_.end() ? known->second : known_[pair] = Search(left, right);
}

int Kerning::Search(unsigned left, unsigned right) const {
    int sum = 0;
    for (const auto& subtables : lookups_) {
        for (const size_t subtable : subtables) {
            int distance = 0;
            if (!InSubtable(subtable, left, right, distance)) continue;
            sum += distance;
            break;
        }
    }
    return sum;
}

bool Kerning::InSubtable(size_t subtable, unsigned left, unsigned right, int& distance) const {
    const int covered = Covered(subtable + At(subtable + 2), left);
    if (covered < 0) return false;
    const unsigned first = At(subtable + 4), second = At(subtable + 6);  // formats of the two value records
    const size_t valueSize = ValueSize(first) + ValueSize(second);
    const auto read = [&](size_t value) {
        // The advance comes after the placements.
        if (first & ADVANCE) distance = static_cast<int16_t>(At(value + ValueSize(first & (ADVANCE - 1))));
        return true;
    };
    if (At(subtable) == 1) {
        const size_t pairs = subtable + At(subtable + 10 + static_cast<size_t>(covered) * 2);
        unsigned low = 0, high = At(pairs);
        while (low < high) {
            const unsigned middle = (low + high) / 2;
            const size_t record = pairs + 2 + middle * (2 + valueSize);
            if (At(record) == right) return read(record + 2);
            (At(record) < right ? low : high) = At(record) < right ? middle + 1 : middle;
        }
        return false;
    }
    if (At(subtable) != 2) return false;
    const unsigned firstClass = ClassOf(subtable + At(subtable + 8), left);
    const unsigned secondClass = ClassOf(subtable + At(subtable + 10), right);
    return read(subtable + 16 + (size_t{firstClass} * At(subtable + 14) + secondClass) * valueSize);
}

int Kerning::Covered(size_t coverage, unsigned glyph) const {
    const bool ranges = At(coverage) == 2;
    const size_t size = ranges ? 6 : 2;
    unsigned low = 0, high = At(coverage + 2);
    while (low < high) {
        const unsigned middle = (low + high) / 2;
        const size_t record = coverage + 4 + middle * size;
        const unsigned start = At(record), end = ranges ? At(record + 2) : start;
        if (glyph < start) {
            high = middle;
        } else if (glyph > end) {
            low = middle + 1;
        } else {
            return static_cast<int>(ranges ? At(record + 4) + glyph - start : middle);
        }
    }
    return -1;
}

unsigned Kerning::ClassOf(size_t classes, unsigned glyph) const {
    if (At(classes) == 1) {
        const unsigned start = At(classes + 2);
        return glyph >= start && glyph < start + At(classes + 4) ? At(classes + 6 + size_t{glyph - start} * 2)
                                                                 : 0;
    }
    unsigned low = 0, high = At(classes + 2);
    while (low < high) {
        const unsigned middle = (low + high) / 2;
        const size_t record = classes + 4 + size_t{middle} * 6;
        if (glyph < At(record)) {
            high = middle;
        } else if (glyph > At(record + 2)) {
            low = middle + 1;
        } else {
            return At(record + 4);
        }
    }
    return 0;
}

}  // namespace runtime
