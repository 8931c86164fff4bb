/*
 * Builds the widgets of the statistics window and adds the lines shown in its two lists. Build
 * lays out the head, the tabs, the figures, the games board and the line of the game just played,
 * and returns a StatisticsView with references to them. AddFigures and AddGame then turn data into
 * lines, taking pictures and colors from tables indexed by enum values. The headings of the games
 * board need their texts before FitColumns and AddGame run, because both measure them to set the
 * column widths.
 */
#include "endgame/windows/statistics/StatisticsView.h"

#include "core/common/CorvelCommon.h"
#include "core/common/GameFamily.h"
#include "localization/CurrentLocalization.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using namespace kit;
using enum StatisticKind;
using Lines = std::span<const StatisticLine>;

constexpr float GAP = 20;
constexpr float RADIUS = 34;
constexpr float ROW_HEIGHT = 96;
constexpr float GAME_HEIGHT = 108;
constexpr float PLACE_WIDTH = 76;

constexpr Color AMBER = Color::Hex(0xC77F0A), BLUE = Color::Hex(0x1F74B8), PURPLE = Color::Hex(0x7A4BB5);
constexpr Color TEAL = Color::Hex(0x23816F), WINE = Color::Hex(0xA83A52);
constexpr Color SORTED_VALUE = look::GOLD, BOARD_FOOT = Color::Hex(0x0E423C);
constexpr Color WON_COLOR = Color::Hex(0x35A58F), NOT_WON_COLOR = Color::Hex(0xB5495B);

// Tiles use color and bottom as the two ends of their gradient, rows use color alone for the chip
// and its icon, and records use only the picture. That is why some entries of LOOKS leave out one
// or both colors.
struct Look {
    const char* picture;  // an emblem for tiles and records, an icon for rows
    Color color{}, bottom{};
};
struct Medal {
    Color top, bottom, text;
};

// clang-format off
// In the order of StatisticKind.
constexpr Look LOOKS[] = {
    {"money-bag",        Color::Hex(0x2A7FBE), Color::Hex(0x1B5488)},
    {"money-with-wings", Color::Hex(0x5A6F86), Color::Hex(0x3A4A5E)},
    {"joker",            TEAL,                 look::GREEN},
    {"trophy",           TEAL,                 look::GREEN},
    {"fire",             WINE,                 Color::Hex(0x72264A)},
    {"high-voltage",     PURPLE,               Color::Hex(0x52308C)},
    {"star"},
    {"stopwatch"},
    {"footprints"},
    {"star",             AMBER},
    {"timer",            BLUE},
    {"move",             PURPLE},
    {"sigma",            AMBER},
    {"hourglass",        BLUE},
    {"footprints",       PURPLE},
    {"target",           TEAL},
    {"flame",            WINE},
    {"calendar-heart",   AMBER},
    {"calendar-clock",   BLUE},
    {"calendar-check",   PURPLE},
};
// In the order of PlayMode.
constexpr const char* MODE_ICONS[] = {"shuffle", "spade", "calendar-check", "hash", "crown", "book-open", "route"};
constexpr Medal MEDALS[] = {
    {Color::Hex(0xFFF0A8), Color::Hex(0xF0A51F), look::ON_GOLD},
    {Color::Hex(0xFFFFFF), Color::Hex(0x9AABBC), look::TEXT},
    {Color::Hex(0xF6C08F), Color::Hex(0xC27238), Color::Hex(0x4A2408)},
};
// clang-format on

const Look& LookOf(const StatisticLine& line) { return LOOKS[static_cast<size_t>(line.Kind)]; }

// Values run from the left in every language; the Hebrew date and the Arabic share are written for that.
Text& AddValue(Object& parent, const std::string& value, float size, Color color, HorizontalAlign align) {
    Text& text = AddText(parent, "Value", Role::STATS_VALUE);
    text.SetFontSize(size);
    text.SetColor(color);
    text.SetAlign(align);
    // A date may need the letters of the language's font.
    if (std::ranges::any_of(value, [](unsigned char letter) { return letter >= 128; }))
        text.SetFont(CurrentLocalization()->LanguageSetup.PrimaryFont.fontAsset);
    text.SetText(CorvelCommon::CorrectLettersForLowercaseFont(value, false));
    return text;
}

Text& AddHeader(Object& parent, const std::string& header, float size, Color color, HorizontalAlign align) {
    Text& text = AddLabel(parent, "Header", size, color, align);
    text.SetWrapping(true);
    WindowTexts::SetText(text, header);
    return text;
}

// Lets the text take the width that its row has left.
void Stretch(const Text& text, float height) { Wants(text.GetObject(), {0, height}, {1, 0}); }

// The share of games won is shown small before the number of wins.
std::string WithSmallShare(std::string value) {
    // If a value is a colored 25% followed by a 5, only the 25% shrinks and the 5 keeps its full
    // size. The closing tag is inserted first; it lies behind the place of the opening one, so
    // that place doesn't shift. A value without a closing color tag comes back unchanged. One that
    // has it needs the opening tag too, since insert throws when find returns npos.
    const size_t end = value.find("</color>");
    if (end == std::string::npos) return value;
    return value.insert(end, "</size>").insert(value.find("<color"), "<size=44%>");
}

void AddTile(Object& row, const StatisticLine& line, float height) {
    const Look& style = LookOf(line);
    Object& tile = Wants(Filling(row, "Tile"), {0, height}, {1, 0});
    Shade(AddRounded(tile, RADIUS, look::WHITE), style.color, style.bottom);
    Object& disc = AlongReading(Pinned(tile, "Disc", {1, 1}, {-70, -68}, {112, 112}));
    AddDisc(disc, look::WHITE.WithAlpha(0.11f));
    AddEmblem(disc, style.picture, 80);
    Text& value = AddValue(tile, WithSmallShare(line.Value), 76, look::WHITE, ReadingStart());
    // The value's box stays 96 high whatever the tile's height: at 192 the insets are 22 and 74,
    // at 184 they are 22 and 66. The header begins just below it, at 120.
    value.Rect().Fill({30, 132, 22, height - 118});
    AlongReading(value.GetObject());
    AddHeader(tile, line.Header, 29, look::WHITE, ReadingStart()).Rect().Fill({30, 24, 120, 6});
}

void AddRecord(Object& row, const StatisticLine& line, bool isPortrait) {
    Object& plate =
        isPortrait ? Column(row, "Record", 4, {14, 14, 18, 12}) : ReadingRow(row, "Record", 22, {28, 28});
    AddPlate(Wants(plate, {0, isPortrait ? 244.0f : 128}, {1, 0}));
    AddEmblem(plate, LookOf(line).picture, 62);
    // The layout follows the order in which children are added. In landscape the header comes
    // between the emblem and the value, in portrait it comes last, so it is added at one of two
    // points.
    if (!isPortrait) Stretch(AddHeader(plate, line.Header, 28, look::QUIET_TEXT, ReadingStart()), 100);
    Wants(AddValue(plate, line.Value, 56, look::TEXT, isPortrait ? HorizontalAlign::CENTER : ReadingEnd())
              .GetObject(),
          {180, 76});
    if (isPortrait) Stretch(AddHeader(plate, line.Header, 26, look::QUIET_TEXT, HorizontalAlign::CENTER), 68);
}

void AddRows(Object& row, Lines lines) {
    Object& plate = Wants(Column(row, "Rows", 0, {0, 0, 4, 4}), {0, -1}, {1, 0});
    AddPlate(plate);
    // An empty span skips the loop, so back() below is only called when there is a line.
    // AddFigures passes one for the second plate when landscape has a single row.
    for (const StatisticLine& line : lines) {
        const Look& style = LookOf(line);
        Object& one = Wants(ReadingRow(plate, "Row", 24, {24, 32}), {0, ROW_HEIGHT}, {1, 0});
        Object& chip = Wants(Filling(one, "Chip"), {62, 62});
        AddRounded(chip, 20, style.color.WithAlpha(0.14f));
        AddIcon(chip, style.picture, style.color, 36);
        Stretch(AddHeader(one, line.Header, 33, look::TEXT, ReadingStart()), ROW_HEIGHT - 12);
        // This relies on the order of StatisticKind: STREAK_DATE and the kinds after it count as
        // dates. They get smaller text in a wider field, 32 in 280 instead of 38 in 220, so a new
        // kind that isn't a date belongs before STREAK_DATE.
        const bool isDate = line.Kind >= STREAK_DATE;
        Wants(AddValue(one, line.Value, isDate ? 32 : 38, look::TEXT, ReadingEnd()).GetObject(),
              {isDate ? 280.0f : 220, 60});
        // The last line is told by its address, not its content, so two equal lines would still
        // have a rule between them. This works only while the loop takes its lines by reference.
        if (&line != &lines.back())
            Outside(Filling(one, "Rule", {32, 32, ROW_HEIGHT - 2, 0})).Add<Image>(look::ROW);
    }
}

// A row of the games' table and its heading have the same columns.
Object& AddTableRow(Object& parent, const std::string& name, float height) {
    return Wants(ReadingRow(parent, name, 14, {14, 24}), {0, height}, {1, 0});
}

// A column is as wide as its heading needs at the smallest size.
void AsColumn(const Text& text, const Text& heading, bool isPortrait) {
    const float shrunk = std::min(1.0f, look::SMALLEST_TEXT / heading.FontSize());
    // A heading 200 wide that can shrink to 0.75 of its size asks for 150. In portrait that is
    // above the minimum of 116 and sets the width; in landscape the minimum of 240 wins.
    const float width = std::max(isPortrait ? 116.0f : 240, heading.PreferredSize(-1).x * shrunk);
    Wants(text.GetObject(), {width, 56});
}

void AddPlace(Object& row, const PerformanceLine& line, bool isLatest) {
    Object& place = Wants(Filling(row, "Place"), {PLACE_WIDTH, PLACE_WIDTH});
    Color textColor = look::WHITE;
    if (isLatest) {
        const bool isWon = line.Game.GameEndType == GameEndType::WON;
        AddDisc(Filling(place, "Circle", {6, 6, 6, 6}), isWon ? WON_COLOR : NOT_WON_COLOR);
    } else if (line.Place <= std::ssize(MEDALS)) {
        // Places count from 1, so place 1 takes MEDALS[0] and place 3 takes MEDALS[2]; place 4
        // gets no disc.
        const Medal& medal = MEDALS[line.Place - 1];
        Shade(AddDisc(place, look::WHITE), medal.top, medal.bottom);
        AddOutline(Filling(place, "Ring", {6, 6, 6, 6}), PLACE_WIDTH / 2 - 8, 2, look::WHITE.WithAlpha(0.6f));
        textColor = medal.text;
    }
    // A tie hides only the number. The medal goes by Place, so a tied line still has the medal of
    // its place.
    AddValue(place, line.IsTie ? "--" : std::to_string(line.Place), 32, textColor, HorizontalAlign::CENTER);
}

void AddOutcome(Object& row, GameEndType end, SolitaireType type) {
    const BaseLocalization& texts = *CurrentLocalization();
    if (end == GameEndType::WON) {
        AddIcon(row, "circle-check", Color::Hex(0x7FE0C3), 30);
    } else if (end == GameEndType::RESTARTED || !IsVegas(type)) {
        // Most Vegas games end unsolved, which isn't a failure there.
        Object& mark = Filling(row, "Outcome");
        AddRounded(mark, 16, NOT_WON_COLOR);
        Text& text = AddLabel(mark, "Text", 24, look::WHITE);
        WindowTexts::SetText(text, end == GameEndType::RESTARTED ? texts.Restarted : texts.Unsolved);
        // The label is measured after its text is set, because the width depends on the language;
        // 20 is added as room at the sides.
        Wants(mark, {text.PreferredSize(-1).x + 20, 38});
    }
}

void AddDateAndMode(Object& row, const GamePerformance& game, SolitaireType type) {
    const BaseLocalization& texts = *CurrentLocalization();
    Object& both = Wants(Column(row, "Date and mode", 2), {0, -1}, {1, 0});
    Object& above = Wants(ReadingRow(both, "Date", 10), {0, 42});
    WindowTexts::SetText(AddLabel(above, "Text", 28, look::WHITE, ReadingStart()),
                         texts.PerformanceDate(CorvelCommon::ConvertJulianDateToDateTime(game.Date)));
    AddOutcome(above, game.GameEndType, type);
    Object& below = Wants(ReadingRow(both, "Mode", 8), {0, 34});
    // The cast makes one comparison enough for both ends of the table, as a negative value would
    // turn into a very large one. A mode beyond the table has no icon but still shows its text.
    if (const auto mode = static_cast<size_t>(game.Mode); mode < std::size(MODE_ICONS))
        AddIcon(below, MODE_ICONS[mode], look::LABEL, 26);
    WindowTexts::SetText(AddLabel(below, "Text", 24, look::LABEL, ReadingStart()),
                         texts.GetGameMode(game.Mode));
}

void AddHead(StatisticsView& view) {
    view.options = AddHeadButton(view.sheet, "Statistics options", "settings", Side::END);
    Object& line = view.isPortrait ? *view.sheet.head : ReadingRow(*view.sheet.head, "Choices", 28);
    view.chooser = GamesDropdownListUIConnector::Build(line, view.isPortrait ? 1100 : 720);
    view.gameName = AddLabel(line, "Game name", 38, look::GOLD);
    Wants(view.gameName->GetObject(), {640, 56});
    // The order matches ToggleCategoryType in StatisticsUIManager, which runs from GENERAL_STATS
    // over HIGHSCORES to LATEST_GAMES.
    view.tabs = AddTabs(line, Tabs::Kind::DARK, {"General", "High Scores", "Last 50"});
}

void AddGamesBoard(StatisticsView& view) {
    Object& board = Wants(Column(*view.sheet.body, "Games", 0, {12, 12, 6, 14}), {0, 0}, {1, 1});
    Shade(AddRounded(board, RADIUS, look::WHITE), look::GREEN, BOARD_FOOT);
    view.gamesBoard = board;
    Object& heading = AddTableRow(board, "Columns", 66);
    view.placeColumn = AddLabel(heading, "Place", 26, look::LABEL);
    Wants(view.placeColumn->GetObject(), {PLACE_WIDTH, 56});
    view.dateColumn = AddLabel(heading, "Date", 26, look::LABEL, ReadingStart());
    Stretch(*view.dateColumn, 56);
    // AddGame adds its values in this same order of time, moves and score, and the two must agree
    // for the values to stand under their headings. The loop goes over pointers so that it can
    // assign the members of the view.
    for (Ref<Text>* column : {&view.timeColumn, &view.movesColumn, &view.scoreColumn})
        *column = AddLabel(heading, "Column", 26, look::LABEL, ReadingEnd());
    view.gamesList = AddList(board, "List of games", 6, BOARD_FOOT);
    view.games = view.gamesList.content->Add<Group>();
}

void AddPlayerLine(StatisticsView& view) {
    Object& line =
        Row(view.isPortrait ? *view.sheet.body : *view.sheet.foot, "Game just played", 18, {30, 30});
    Wants(line, {0, ROW_HEIGHT}, {1, 0});
    if (!view.isPortrait) line.MoveFirst();
    Shade(AddRounded(line, RADIUS, look::WHITE), Color::Hex(0xFFF1C9), Color::Hex(0xFFE29A));
    view.playerLine = line;
    view.playerIcon = AddIcon(line, "star", look::ON_GOLD, 44);
    view.playerHeader = AddLabel(line, "Header", 35, look::ON_GOLD);
    view.playerValue = AddValue(line, "", 44, look::ON_GOLD, HorizontalAlign::CENTER);
}

}  // namespace

StatisticsView StatisticsView::Build(Object& parent, bool isPortrait) {
    StatisticsView view;
    view.isPortrait = isPortrait;
    view.sheet = AddSheet(parent, "Statistics", isPortrait);
    AddHead(view);
    Object& body = *view.sheet.body;
    view.periodTabs = AddTabs(body, Tabs::Kind::LIGHT, {"All-Time", "This Week", "Today"},
                              {"infinity", "calendar-range", "sun"});
    view.bestTabs = AddTabs(body, Tabs::Kind::LIGHT, {"Best score", "Best time", "Best moves"},
                            {"star", "timer", "move"});

    view.figuresList = AddList(body, "List of figures", 12);
    // The heading is part of the list's content, but it stands outside the Figures column, so the
    // lines that AddFigures adds come below it.
    view.heading = AddLabel(*view.figuresList.content, "Heading", 26, look::QUIET_TEXT, ReadingStart());
    view.heading->SetUpperCase(true);
    view.heading->SetMargins({8, 8, 0, 0});
    Wants(view.heading->GetObject(), {0, 40});
    view.figures = Column(*view.figuresList.content, "Figures", GAP, {2, 2, 0, 8}).Add<Group>();

    AddGamesBoard(view);
    AddPlayerLine(view);
    return view;
}

// The lines must be sorted by kind and include at least one kind from AVERAGE_SCORE on: the loop
// over tiles and records stops at that line and doesn't test for the end of the vector. What it
// leaves is shown as rows.
void StatisticsView::AddFigures(const std::vector<StatisticLine>& lines) const {
    Ref<Object> row;
    const auto beginRow = [&] {
        row = ReadingRow(figures->GetObject(), "Line", GAP);
        // Two plates of rows can differ in height; aligning them to the top keeps their first rows
        // level.
        row->Get<LayoutGroup>()->align = Align::UPPER_CENTER;
    };
    auto line = lines.begin();
    for (; line->Kind < AVERAGE_SCORE; ++line) {
        const StatisticKind kind = line->Kind;
        // New lines begin at fixed kinds and not after a count, and in portrait CURRENT_STREAK
        // starts one more. The test of row covers a list whose first kind is none of these.
        if (!row || kind == PLAYED || kind == HIGHEST_SCORE || (isPortrait && kind == CURRENT_STREAK))
            beginRow();
        if (kind < HIGHEST_SCORE)
            AddTile(*row, *line, isPortrait ? 192 : 184);
        else
            AddRecord(*row, *line, isPortrait);
    }
    const Lines rows(line, lines.end());
    // Landscape splits the rows over two plates, and an odd count gives the first plate the extra
    // one: 11 rows become 6 and 5. Portrait puts them all into the first.
    const size_t inFirstColumn = isPortrait ? rows.size() : (rows.size() + 1) / 2;
    beginRow();
    AddRows(*row, rows.first(inFirstColumn));
    if (!isPortrait) AddRows(*row, rows.subspan(inFirstColumn));
}

Ref<Image> StatisticsView::AddGame(const PerformanceLine& line, const StatisticsUiData& shown) const {
    using enum PlayerPerformanceType;
    const BaseLocalization& texts = *CurrentLocalization();
    Object& row = AddTableRow(*gamesList.content, "Game row", GAME_HEIGHT);
    AddRounded(row, 24, look::WHITE.WithAlpha(line.IsGameJustPlayed ? 0.18f : 0.06f));
    AddPlace(row, line, shown.PerformanceType == LATEST_GAMES);
    AddDateAndMode(row, line.Game, shown.DisplayedSolitaireType);
    const auto addColumn = [&](const std::string& value, PlayerPerformanceType sortedIn,
                               const Text& heading) {
        const Color color = shown.PerformanceType == sortedIn ? SORTED_VALUE : look::WHITE;
        Text& field = AddValue(row, "", isPortrait ? 33 : 38, color, ReadingEnd());
        WindowTexts::SetText(field, value);  // these numbers come ready for the language's direction
        AsColumn(field, heading, isPortrait);
    };
    addColumn(texts.PerformanceTimeFormat(line.Game.Time), BEST_TIME, *timeColumn);
    addColumn(texts.PerformanceNumberFormat(line.Game.Moves), BEST_MOVES, *movesColumn);
    addColumn(texts.PerformanceNumberFormat(line.Game.Score), BEST_SCORE, *scoreColumn);
    if (!line.IsGameJustPlayed) return {};
    Image& highlight = AddOutline(row, 24, 5, look::GOLD);
    highlight.GetObject().SetName("Just played");
    return highlight;
}

void StatisticsView::FitColumns() const {
    // Each heading is measured against itself, by the rule that AddGame uses for the values, so
    // both get the same width. The place has a fixed width and the date takes what is left.
    for (const Ref<Text>& heading : {timeColumn, movesColumn, scoreColumn})
        AsColumn(*heading, *heading, isPortrait);
}

void StatisticsView::MarkColumn(PlayerPerformanceType type) const {
    using enum PlayerPerformanceType;
    // All three colors are set on every call, so the mark of an earlier sorting goes away, and a
    // type such as LATEST_GAMES leaves no column marked.
    timeColumn->SetColor(type == BEST_TIME ? look::GOLD : look::LABEL);
    movesColumn->SetColor(type == BEST_MOVES ? look::GOLD : look::LABEL);
    scoreColumn->SetColor(type == BEST_SCORE ? look::GOLD : look::LABEL);
}
