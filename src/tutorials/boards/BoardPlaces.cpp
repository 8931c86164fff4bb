#include "tutorials/boards/BoardPlaces.h"

#include "tutorials/boards/TutorialScreenshot.h"

namespace {

using Shape = BoardScript::Shape;

constexpr float WIDEST_PITCH = 132;
constexpr float CARD_OF_PITCH = 0.89f, CARD_RATIO = 1.4f;
constexpr float ROW_GAP = 24;
constexpr int PEAKS_COLUMNS = 10, GRID_COLUMNS = 6;
// As fractions of a card's width.
constexpr float OPEN_STEP = 0.45f, HIDDEN_STEP = 0.13f, WASTE_STEP = 0.5f, SHAPE_STEP = 0.56f;

int Count(const BoardScript& script, char letter) {
    return static_cast<int>(
        std::ranges::count_if(script.places, [&](const auto& place) { return place.first[0] == letter; }));
}

using Row = std::vector<std::string>;  // places; a gap has no name

std::vector<Row> NamesOfRows(const std::vector<std::string>& rows) {
    std::vector<Row> names;
    std::map<char, int> numbers;
    for (const std::string& letters : rows) {
        Row& row = names.emplace_back();
        for (const char letter : letters) {
            std::string name(letter == '-' ? 0 : 1, static_cast<char>(std::toupper(letter)));
            if (letter == 'f' || letter == 'c') name += std::to_string(numbers[letter]++);
            row.push_back(name);
        }
    }
    return names;
}

}  // namespace

BoardPlaces::BoardPlaces(const BoardScript& script, const std::set<std::string>& used, float headroom) {
    auto upper = NamesOfRows(script.rows), lower = NamesOfRows(script.lowerRows);
    Row& piles = upper.emplace_back();
    for (int i = 0; i < Count(script, 'P'); ++i) piles.push_back("P" + std::to_string(i));
    const bool showsShape =
        script.shape != Shape::NONE &&
        std::ranges::any_of(used, [](const std::string& place) { return place[0] == 'C'; });
    size_t columns = showsShape && script.shape == Shape::PEAKS ? PEAKS_COLUMNS : 1;
    for (auto* rows : {&upper, &lower}) {
        std::erase_if(*rows, [&](const Row& row) {
            return std::ranges::none_of(row, [&](const std::string& place) { return used.contains(place); });
        });
        for (const Row& row : *rows) columns = std::max(columns, row.size());
    }
    _pitch = std::min(WIDEST_PITCH, (TutorialScreenshot::WIDTH - MARGIN) / static_cast<float>(columns));
    _card = Vector2{1, CARD_RATIO} * std::round(_pitch * CARD_OF_PITCH);
    _fansWaste = std::ranges::any_of(script.rows, [](const auto& row) { return row.find('W') != row.npos; });

    const float step = _card.y + ROW_GAP;
    float y = -headroom - MARGIN - _card.y / 2;
    const auto addRow = [&](const Row& row) {
        float lowest = y;
        for (size_t i = 0; i < row.size(); ++i) {
            if (row[i].empty()) continue;
            Add(row[i], static_cast<float>(i) - static_cast<float>(row.size() - 1) / 2, y);
            const auto place = script.places.find(row[i]);
            if (place != script.places.end() && !place->second.empty())
                lowest = std::min(lowest, Of(script, {row[i], place->second.size() - 1}).y);
        }
        y = lowest - step;
    };
    std::ranges::for_each(upper, addRow);
    if (showsShape) y = AddShape(script.shape, Count(script, 'C'), y) - step;
    std::ranges::for_each(lower, addRow);
}

void BoardPlaces::Add(const std::string& place, float column, float y) {
    _names.push_back(place);
    _positions[place] = {column * _pitch, y};
}

float BoardPlaces::AddShape(Shape shape, int cells, float y) {
    using Columns = std::vector<float>;
    const auto centred = [](int count) {
        Columns columns;
        for (int i = 0; i < count; ++i) columns.push_back(static_cast<float>(2 * i - count + 1) / 2);
        return columns;
    };
    const std::vector<Columns> peaks{
        {-3, 0, 3}, {-3.5f, -2.5f, -0.5f, 0.5f, 2.5f, 3.5f}, centred(9), centred(PEAKS_COLUMNS)};
    float last = y;
    for (int row = 0, cell = 0; cell < cells; ++row) {
        const Columns columns = shape == Shape::PEAKS
                                    ? peaks.at(static_cast<size_t>(row))
                                    : centred(shape == Shape::GRID ? GRID_COLUMNS : row + 1);
        for (const float column : columns) Add("C" + std::to_string(cell++), column, y);
        last =
            std::exchange(y, y - (shape == Shape::GRID ? _card.y + _pitch - _card.x : SHAPE_STEP * _card.x));
    }
    return last;
}

Vector2 BoardPlaces::Of(const BoardScript& script, const BoardScript::Spot& spot) const {
    Vector2 position = Of(spot.place);
    if (IsStacked(spot.place)) return position;
    if (spot.place == "W")
        return position + Vector2{static_cast<float>(spot.index % 3) * WASTE_STEP * _card.x, 0};
    for (size_t i = 0; i < spot.index; ++i)
        position.y -= _card.x * (script.At({spot.place, i}).isFaceUp ? OPEN_STEP : HIDDEN_STEP);
    return position;
}

bool BoardPlaces::IsStacked(const std::string& place) const {
    return place[0] != 'P' && !(place == "W" && _fansWaste);
}
