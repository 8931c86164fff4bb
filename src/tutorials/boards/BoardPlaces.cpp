#include "tutorials/boards/BoardPlaces.h"

#include "tutorials/boards/TutorialScreenshot.h"

namespace {

using Shape = BoardScript::Shape;

constexpr float WIDEST_PITCH = 132;
constexpr float CARD_OF_PITCH = 0.89f, CARD_RATIO = 1.4f;
constexpr float ROW_GAP = 24;
constexpr int PEAKS_COLUMNS = 10, GRID_COLUMNS = 6;
// In widths of a card.
constexpr float OPEN_STEP = 0.45f, HIDDEN_STEP = 0.13f, WASTE_STEP = 0.5f, SHAPE_STEP = 0.56f;

int Count(const BoardScript& script, char letter) {
    return static_cast<int>(
        std::ranges::count_if(script.places, [&](const auto& place) { return place.first[0] == letter; }));
}

// The places of each row; a gap has no name.
std::vector<std::vector<std::string>> NamesOfRows(const BoardScript& script) {
    std::vector<std::vector<std::string>> rows;
    std::map<char, int> numbers;
    for (const std::string& letters : script.rows) {
        auto& row = rows.emplace_back();
        for (const char letter : letters) {
            std::string name(letter == '-' ? 0 : 1, static_cast<char>(std::toupper(letter)));
            if (letter == 'f' || letter == 'c') name += std::to_string(numbers[letter]++);
            row.push_back(name);
        }
    }
    auto& piles = rows.emplace_back();
    for (int i = 0; i < Count(script, 'P'); ++i) piles.push_back("P" + std::to_string(i));
    return rows;
}

}  // namespace

BoardPlaces::BoardPlaces(const BoardScript& script, const std::set<std::string>& used, float headroom) {
    auto rows = NamesOfRows(script);
    std::erase_if(rows, [&](const auto& row) {
        return std::ranges::none_of(row, [&](const std::string& place) { return used.contains(place); });
    });
    const bool showsShape =
        script.shape != Shape::NONE &&
        std::ranges::any_of(used, [](const std::string& place) { return place[0] == 'C'; });
    size_t columns = showsShape && script.shape == Shape::PEAKS ? PEAKS_COLUMNS : 1;
    for (const auto& row : rows) columns = std::max(columns, row.size());
    _pitch = std::min(WIDEST_PITCH, (TutorialScreenshot::WIDTH - MARGIN) / static_cast<float>(columns));
    _card = Vector2{1, CARD_RATIO} * std::round(_pitch * CARD_OF_PITCH);
    _fansWaste = std::ranges::any_of(script.rows, [](const auto& row) { return row.find('W') != row.npos; });

    const float first = -headroom - MARGIN - _card.y / 2;
    float y = first;
    for (const auto& row : rows) {
        for (size_t i = 0; i < row.size(); ++i) {
            if (!row[i].empty())
                Add(row[i], static_cast<float>(i) - static_cast<float>(row.size() - 1) / 2, y);
        }
        y -= _card.y + ROW_GAP;
    }
    // The tip of a pyramid has room between the foundation and the waste.
    if (showsShape) AddShape(script.shape, Count(script, 'C'), script.shape == Shape::PYRAMID ? first : y);
}

void BoardPlaces::Add(const std::string& place, float column, float y) {
    _names.push_back(place);
    _positions[place] = {column * _pitch, y};
}

void BoardPlaces::AddShape(Shape shape, int cells, float y) {
    using Columns = std::vector<float>;
    const auto centred = [](int count) {
        Columns columns;
        for (int i = 0; i < count; ++i) columns.push_back(static_cast<float>(2 * i - count + 1) / 2);
        return columns;
    };
    const std::vector<Columns> peaks{
        {-3, 0, 3}, {-3.5f, -2.5f, -0.5f, 0.5f, 2.5f, 3.5f}, centred(9), centred(PEAKS_COLUMNS)};
    for (int row = 0, cell = 0; cell < cells; ++row) {
        const Columns columns = shape == Shape::PEAKS
                                    ? peaks.at(static_cast<size_t>(row))
                                    : centred(shape == Shape::GRID ? GRID_COLUMNS : row + 1);
        for (const float column : columns) Add("C" + std::to_string(cell++), column, y);
        y -= shape == Shape::GRID ? _card.y + _pitch - _card.x : SHAPE_STEP * _card.x;
    }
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
