/*
 * Lays out the levels of a journey as a winding path that scrolls upwards, and shows how far the
 * player has come. PlaceOf turns a level's index into a position, and the buttons, the curves
 * between them and the scrolling all rest on it. Build adds the scenery first, then the curves and
 * last the buttons, so that each lies above the one before. After a win it leaves the newest curve
 * unfilled, and WalkTo fills it later while it scrolls to the next level.
 */
#include "modes/windows/journeys/map/JourneyPath.h"

#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "modes/windows/journeys/JourneyPieces.h"
#include "runtime/draw/LateImage.h"
#include "runtime/layout/Easing.h"
#include "runtime/widgets/ScrollView.h"
#include "ui/kit/Places.h"

namespace {

using journey::AddSprite;

constexpr float JOURNEY_PATH_START_HEIGHT_PORTRAIT = 300, JOURNEY_PATH_START_HEIGHT_LANDSCAPE = 50;
constexpr float JOURNEY_SCROLLABLE_AREA_PADDING = 50;
constexpr float JOURNEY_PATH_SEGMENT_FILL_DURATION = 2;

// The path runs in rows of three levels, to the left and to the right in turn. The first row has two.
constexpr int LEVELS_IN_ROW = 3;
constexpr float ROW_HEIGHT = 250, COLUMN_WIDTH = 267;
constexpr float SLOPE = 14;  // a row rises by twice this height from end to end
// How far the middle level is shifted up or down, row by row.
constexpr float WAVES[] = {0, 30, -22, -30, 24};
constexpr float TURN = 170;  // how far a turn is pulled outwards
// The width of the track's stroke. AddPiece writes the same 46 into its drawing, so the two must
// change together.
constexpr float TRACK = 46;
constexpr float BUTTON = 150;
constexpr Vector2 BOTTOM{0.5f, 0};

// Adding 1 leaves the first place of row 0 empty: levels 0 and 1 are in row 0, levels 2 to 4 in
// row 1, levels 5 to 7 in row 2.
int RowOf(int level) { return (level + 1) / LEVELS_IN_ROW; }

// 1 for a row that runs to the right.
float HeadingOf(int row) { return row % 2 == 1 ? 1 : -1; }

// In SVG y grows downwards, so its sign is turned: (133.4, 14) becomes "133 -14 ". The space at
// the end lets points be joined.
std::string Point(Vector2 point) {
    return std::to_string(std::lround(point.x)) + " " + std::to_string(-std::lround(point.y)) + " ";
}

// STROKES refer to the curve as #way.
SpritePtr Draw(const Area& area, const std::string& curve, const std::string& strokes) {
    const std::string width = std::to_string(std::lround(area.width)),
                      height = std::to_string(std::lround(area.height));
    // The path itself draws nothing, having neither fill nor stroke; it shows only where STROKES
    // use it. The view box has the size of the picture, so one unit of the curve is one unit of
    // the sprite.
    return Sprite::FromSvg(R"(<svg xmlns="http://www.w3.org/2000/svg" width=")" + width + R"(" height=")" +
                           height + R"(" viewBox=")" + Point({area.x, area.Top()}) + width + " " + height +
                           R"(" fill="none" stroke-linecap="round"><path id="way" d=")" + curve + "\"/>" +
                           strokes + "</svg>");
}

// Drawing a picture for the first time takes longer than a frame, so pictures that scroll into view are drawn
// in the background.
Image& AddLate(Object& parent, const std::string& name, SpritePtr sprite, Vector2 position, Vector2 anchor) {
    Image& image = kit::Pinned(parent, name, anchor, position, sprite->Size()).Add<LateImage>(sprite);
    // The scenery must not catch taps.
    image.SetTakesTaps(false);
    return image;
}

}  // namespace

JourneyPath& JourneyPath::Build(Object& viewport, const JourneyDesign& design, const JourneyMapData& map,
                                bool isPortrait, float barHeight,
                                const std::function<void(int)>& levelClicked) {
    Object& content = viewport.CreateChild("Path");
    JourneyPath& path = content.Add<JourneyPath>();
    // PlaceOf and AddScenery read the number of levels and the start height, so both are set
    // before anything is placed.
    path._levels = map.NumberOfLevels;
    path._startHeight = isPortrait ? JOURNEY_PATH_START_HEIGHT_PORTRAIT : JOURNEY_PATH_START_HEIGHT_LANDSCAPE;
    path._barHeight = barHeight;
    // With 10 levels the last is in row 3, which makes 4 rows. In portrait the content is then 300
    // + 4.5 * 250 + 50 = 1475 high.
    const float rows = static_cast<float>(RowOf(map.NumberOfLevels - 1) + 1);
    content.Rect().SetAnchors({0, 0}, {1, 0});
    content.Rect().SetPivot(BOTTOM);
    content.Rect().SetExtraSize(
        {0, path._startHeight + (rows + 0.5f) * ROW_HEIGHT + JOURNEY_SCROLLABLE_AREA_PADDING});
    auto& scrolling = viewport.Add<ScrollView>(content, viewport, false, true);
    scrolling.SetMovement(ScrollView::Movement::CLAMPED);
    path.AddScenery(design, isPortrait);

    // While progress is to be shown, the path still ends at the level just won. With
    // CurrentLevelIndex 4, reached is 3: pieces 0 to 2 are gold, and piece 3 waits for WalkTo(4).
    const int reached = map.CurrentLevelIndex - (map.ShowProgress() ? 1 : 0);
    // Piece N joins level N to level N + 1, so there is one piece fewer than levels.
    for (int level = 0; level + 1 < map.NumberOfLevels; ++level) {
        path._pieces.push_back(path.AddPiece(level, design));
        path._pieces.back().SetWalked(level < reached ? 1 : 0);
    }
    for (int level = 0; level < map.NumberOfLevels; ++level) {
        Object& object = kit::Pinned(content, "Level" + std::to_string(level + 1), BOTTOM,
                                     path.PlaceOf(level), {BUTTON, BUTTON});
        kit::AddTouchArea(object);
        // Captures its own copy of the callback, since the button outlives the reference passed to
        // Build.
        object.Add<Button>([levelClicked, level] { levelClicked(level); });
        auto& button = object.Add<JourneyLevelButtonUiConnector>(design, map.KeysIndices, level);
        // While progress is to be shown, the level at reached is already completed, so no button
        // is current. The next one stays locked until WalkTo changes it.
        button.Show(level < map.CurrentLevelIndex ? JourneyLevelState::COMPLETED
                    : level == reached            ? JourneyLevelState::CURRENT
                                                  : JourneyLevelState::LOCKED);
        path._buttons.emplace_back(button);
    }
    scrolling.SetLandmark(path.ButtonOf(std::min(reached, map.NumberOfLevels - 1)).GetObject());
    // After the last level, CurrentLevelIndex can lie past the end, so the level is limited to the
    // last one. At the very start the path rests at its lower end.
    content.Rect().SetPosition(map.CurrentLevelIndex < 1
                                   ? Vector2{}
                                   : path.PositionThatShows(std::min(reached, map.NumberOfLevels - 1)));
    return path;
}

Vector2 JourneyPath::PlaceOf(int level) const {
    const int row = RowOf(level);
    const float y = _startHeight + (static_cast<float>(row) + 0.5f) * ROW_HEIGHT;
    // The place in walking order: -1 where the row begins, 0 in the middle, 1 at its end. Level 1
    // ends row 0, which runs to the left, and level 2 begins row 1, which runs to the right, so
    // both get x = -267 and the turn between them goes straight up.
    const auto along = static_cast<float>((level + 1) % LEVELS_IN_ROW - 1);
    // A last level that has a row to itself stands in the middle.
    if (level == _levels - 1 && along < 0) return {0, y + 2 * SLOPE};
    const float wave = along == 0 ? WAVES[static_cast<size_t>(row) % std::size(WAVES)] : 0;
    return {along * HeadingOf(row) * COLUMN_WIDTH, y + along * SLOPE + wave};
}

// Each turn of the path leaves room on the other side of the map. A ledge stands there, or in every third row
// a small picture floats.
void JourneyPath::AddScenery(const JourneyDesign& design, bool isPortrait) {
    Object& scenery = kit::Filling(GetObject(), "Scenery");
    const SpritePtr floor = design.Own("floor");
    Rectangle& ground = AddLate(scenery, "Floor", floor, {0, isPortrait ? 0.0f : -130.0f}, BOTTOM).Rect();
    ground.SetPivot(BOTTOM);
    // Widens the floor to the path's width, keeping its proportions, but never shrinks it.
    ground.SetSize(floor->Size() * std::max(1.0f, Rect().Width() / floor->Size().x));
    for (int row = 1; row <= RowOf(_levels - 1); ++row) {
        // The height of the border between this row and the next, where the path turns.
        const float y = _startHeight + static_cast<float>(row + 1) * ROW_HEIGHT;
        const float free = -HeadingOf(row);
        const Vector2 edge{free > 0 ? 1.0f : 0.0f, 0};
        if (row % 3 != 0) {
            // Counts the ledges without the rows that have a drifter: rows 1, 2, 4 and 5 give 0,
            // 1, 2 and 3. The design must have at least one ledge, or the remainder would divide
            // by zero.
            const int number = (row - 1 - row / 3) % design.Ledges();
            const SpritePtr ledge =
                design.Own("ledge_" + std::to_string(number) + (free > 0 ? "_right" : "_left"));
            // Moves the ledge inwards by half its width, so that its outer side meets the edge of
            // the map.
            AddLate(scenery, "Ledge", ledge, {-free * ledge->Size().x / 2, y}, edge);
        } else {
            const SpritePtr drifter =
                design.Own("drifter_" + std::to_string((row / 3 - 1) % design.Drifters()));
            AddLate(scenery, "Drifter", drifter, {-free * (isPortrait ? 104.0f : 170.0f), y}, edge);
        }
        if (row % 2 == 1)
            AddLate(scenery, "Faint", design.Own("faint"), {row % 4 == 1 ? -130.0f : 120.0f, y}, BOTTOM);
    }
}

JourneyPath::Piece JourneyPath::AddPiece(int level, const JourneyDesign& design) {
    const Vector2 from = PlaceOf(level), way = PlaceOf(level + 1) - from;
    const float heading = HeadingOf(RowOf(level));
    const bool isTurn = RowOf(level + 1) != RowOf(level);
    // The points are relative to the first level. Within a row the control points lie halfway
    // along, level with the two ends, which gives a soft S. At a turn both are pulled 170 units
    // outwards, which gives a bend.
    const Vector2 first = isTurn ? Vector2{heading * TURN, SLOPE} : Vector2{way.x / 2, 0};
    const Vector2 second = isTurn ? Vector2{heading * TURN, way.y - SLOPE} : Vector2{way.x / 2, way.y};
    const std::string curve = "M0 0C" + Point(first) + Point(second) + Point(way);
    // A Bezier curve stays within the hull of its points, so the control points' x bounds a turn's
    // bulge. Half a track's width is then added on each side, or the stroke would be cut off.
    const auto [left, right] = std::minmax({0.0f, way.x, first.x});
    const auto [low, high] = std::minmax({0.0f, way.y});
    const Area area{left - TRACK / 2, low - TRACK / 2, right - left + TRACK, high - low + TRACK};

    const auto add = [&](const char* name, const std::string& strokes) -> Image& {
        return AddSprite(GetObject(), name, Draw(area, curve, strokes), from + area.Middle(), BOTTOM);
    };
    add("Track", R"(<use href="#way" stroke="#fff" stroke-width="46" opacity=".38"/>)")
        .SetColor(design.DarkColor());
    // Dashes of length 0 with round caps are drawn as dots, here 11 wide and 28 apart.
    add("Dots", R"(<use href="#way" stroke="#fff" stroke-width="11" stroke-dasharray="0 28" opacity=".75"/>)")
        .SetColor(design.PaleColor());
    // The gold grows the way the player walks: upwards at a turn, otherwise along the row's
    // heading.
    return {add("Walked", R"(<use href="#way" stroke="#FFD35C" stroke-width="22"/>)"),
            isTurn        ? Image::Fill::FROM_BOTTOM
            : heading > 0 ? Image::Fill::FROM_LEFT
                          : Image::Fill::FROM_RIGHT};
}

void JourneyPath::Piece::SetWalked(float part) const {
    gold->GetObject().SetActive(part > 0);
    gold->SetFill(direction, part);
}

Vector2 JourneyPath::PositionThatShows(int level) const {
    const float visible = GetObject().Parent()->Rect().Height();
    // Puts the level in the middle of the part above the bar. With 1500 visible, a bar of 190 and
    // a level at 1189, this is 655 + 190 - 1189 = -344.
    const float wanted = (visible - _barHeight) / 2 + _barHeight - PlaceOf(level).y;
    // Keeps both ends of the path from leaving the viewport. If the content is 1725 high, -344 is
    // limited to 1500 - 1725 = -225. Content lower than the viewport stays at 0.
    return {0, std::min(std::max(wanted, visible - Rect().Height()), 0.0f)};
}

Routine JourneyPath::WalkTo(int level) {
    // Runs on the button itself, beside the scrolling. Level 0 has no piece leading to it, so
    // nothing is filled then.
    ButtonOf(level).Start(ButtonOf(level).MakeButtonBecomeCurrent());
    if (level > 0) co_await ScrollAndFill(level);
}

Routine JourneyPath::ScrollAndFill(int level) {
    // The piece that leads to LEVEL, so LEVEL must be at least 1.
    const Piece piece = _pieces[static_cast<size_t>(level - 1)];
    const Vector2 from = Rect().Position(), to = PositionThatShows(level);
    for (const Span span(JOURNEY_PATH_SEGMENT_FILL_DURATION); !span.IsOver();) {
        const float t = span.Progress();
        Rect().SetPosition(CorvelCommon::SmootherStep(from, to, t));
        piece.SetWalked(SmoothStep(t));
        co_await NextFrame();
    }
    // The loop can end before a frame has drawn the full progress, so the end values are set once
    // more.
    Rect().SetPosition(to);
    piece.SetWalked(1);
}
