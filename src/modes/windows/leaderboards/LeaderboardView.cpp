/*
 * Builds the objects of the leaderboard window and hands them out as a struct of references, with
 * no behaviour of its own. Build lays out the head with title, game name and tabs, then puts the
 * board and the notice into the same body; whoever holds the view decides which of them is active.
 * AddLine is called later, once for each score, and appends a row to the list that Build made.
 * Most texts stay empty here and are set by the caller.
 */
#include "modes/windows/leaderboards/LeaderboardView.h"

#include "localization/letters/StoredForm.h"
#include "modes/leaderboards/LeaderboardReplies.h"
#include "storage/PlayerName.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using kit::look::WHITE;

constexpr float LINE_HEIGHT = 100, LINE_RADIUS = 30;
constexpr Color PLUM = Color::Hex(0x5E2450), WINE = Color::Hex(0x8C3056);

struct Badge {
    Color top, bottom, ink;
};
// Gold, silver, bronze, and all the others.
// clang-format off
constexpr Badge BADGES[] = {
    {Color::Hex(0xFFE27A), Color::Hex(0xF0A21C), kit::look::ON_GOLD},
    {Color::Hex(0xE9EFF5), Color::Hex(0x9DADBD), kit::look::TEXT},
    {Color::Hex(0xF6C08F), Color::Hex(0xC4743A), Color::Hex(0x4A2208)},
    {PLUM,                 WINE,                 WHITE},
};
// clang-format on

// A name is written in its own direction, whatever the language of the game.
void SetName(Text& field, const std::string& storedName) {
    // The stored name is first turned back into what the player typed. Markup is off so that
    // characters in a name are drawn as they are and not read as formatting. FormFromTheRight
    // gives a value only for a name to be written from the right; otherwise the plain name is
    // used.
    const std::string name = PlayerNameAsTyped(storedName);
    const std::optional<std::string> turned = FormFromTheRight(name);
    field.SetMarkup(false);
    field.SetRightToLeft(turned.has_value());
    field.SetText(turned.value_or(name));
}

// A width of 0 means a flexible cell with weight 1, which takes the room that the fixed cells
// leave. A cell with a width gets weight 0 and keeps it.
Object& AddCell(Object& row, const char* name, float width, float height) {
    return kit::Wants(kit::Filling(row, name), {width, height}, {width == 0 ? 1.0f : 0.0f, 0});
}

void AddOwnResult(LeaderboardView& view, Object& column, bool isPortrait) {
    const float height = isPortrait ? 132 : 96;
    Object& row = kit::Wants(kit::ReadingRow(column, "Own result", 20, {30, 30, 0, 0}), {0, height});
    kit::Shade(kit::AddRounded(row, 34, WHITE), Color::Hex(0x46204C), Color::Hex(0x6E2A52));
    view.ownResult = row;
    view.ownEmblem = kit::AddEmblem(row, "star", 68);
    view.ownHeader = kit::AddLabel(AddCell(row, "Header", 0, height), "Text", 40, WHITE, kit::ReadingStart());
    Object& value = AddCell(row, "Value", 220, height);
    Image& glow = kit::AddGlow(value, 260, Color::Hex(0xFFC45C, 0.3f));
    // The glow is wider than its cell, 260 against 220, but its height is held to that of the row.
    glow.Rect().SetHeight(height);
    view.ownGlow = glow.GetObject();
    view.ownValue = kit::AddLabel(value, "Text", 54, kit::look::GOLD);
}

}  // namespace

LeaderboardView LeaderboardView::Build(Object& parent, bool isPortrait) {
    LeaderboardView view;
    view.sheet = kit::AddSheet(
        parent, "Leaderboard", isPortrait,
        {.headTop = Color::Hex(0x5A2659), .headBottom = Color::Hex(0xA83E5A), .landscapeWidth = 1300});
    // In landscape the title and the game's name share a line. The title's dash is on its right in every
    // language, and so is the name.
    Object& name = isPortrait ? kit::Wants(kit::Filling(*view.sheet.head, "Game"), {0, 48})
                              : kit::Row(*view.sheet.titleLine, "Game", 14);
    if (!isPortrait) {
        name.Get<LayoutGroup>()->reversed = false;
        // The title moves into the row before the name's label is added, so it comes first and the
        // name follows on its right.
        view.sheet.title->GetObject().SetParent(name, false);
    }
    view.gameName = kit::AddLabel(name, "Name", isPortrait ? 35 : 50, Color::Hex(0xFFD9C2));
    // These names stand in the order in which the window's code indexes the buttons.
    view.tabs = kit::AddTabs(*view.sheet.head, kit::Tabs::Kind::DARK, {"Score", "Time", "Moves"});
    view.tabsGroup = view.tabs.object->Add<Group>();

    // Board and notice both ask for all the free room of the body, so only one of them should be
    // active at a time.
    Object& board = kit::Wants(kit::Column(*view.sheet.body, "Board", 18), {0, 0}, {1, 1});
    view.board = board.Add<Group>();
    view.list = kit::AddList(board, "Lines", 12);
    AddOwnResult(view, board, isPortrait);

    view.notice = kit::Wants(
        kit::Column(*view.sheet.body, "Notice", 36, {60, 60, 0, 0}, Align::MIDDLE_CENTER), {0, 0}, {1, 1});
    view.noticeEmblem = kit::AddEmblem(*view.notice, "hourglass-not-done", 200);
    view.noticeText = kit::AddText(*view.notice, "Text", kit::Role::BODY);
    return view;
}

Group& LeaderboardView::AddLine(const HighscoreLine& line) const {
    Object& row = kit::Wants(kit::ReadingRow(*list.content, "Line", 20, {16, 30, 0, 0}), {0, LINE_HEIGHT});
    kit::AddRounded(row, LINE_RADIUS, WHITE);
    // The highlight is kept out of the row's layout and covers the whole row. It is added before
    // the cells, so they are drawn over it.
    Object& highlight = kit::Outside(kit::Filling(row, "Highlight"));
    kit::AddRounded(highlight, LINE_RADIUS, Color::Hex(0xFFE08A));
    highlight.SetActive(line.isOwn);

    // Places 1 to 3 pick their own badge and all later ones share the fourth: place 7 is clamped
    // to 4 and gives index 3. A place below 1 would count as 1.
    const Badge& badge = BADGES[std::clamp(line.place, 1, 4) - 1];
    Object& place = AddCell(row, "Place", 74, 74);
    kit::Shade(kit::AddDisc(place, WHITE), badge.top, badge.bottom);
    kit::AddLabel(place, "Text", 33, badge.ink).SetText(line.placeText);

    // The fixed cells take 74, 68 and 170, and the name gets the rest. The mask cuts off a name
    // that is too long for it.
    Object& name = AddCell(row, "Name", 0, LINE_HEIGHT);
    name.Add<Mask>();
    SetName(
        kit::AddLabel(name, "Text", 38, kit::look::TEXT, kit::ReadingStart()),
        line.isOwn ? line.name : CurrentLocalization()->IfNameIsDefaultConvertItToTheAppLanguage(line.name));
    Object& rank = AddCell(row, "Rank", 68, 68);
    kit::AddPicture(rank, "endgame/level_silver.svg", {68, 68});
    kit::AddLabel(rank, "Text", 27, kit::look::TEXT).SetText(std::to_string(line.rank));
    kit::AddLabel(AddCell(row, "Value", 170, LINE_HEIGHT), "Text", 42, PLUM, kit::ReadingEnd())
        .SetText(line.value);
    // The group sits on the highlight alone, so fading it makes the colour blink and leaves the
    // texts of the line steady.
    return highlight.Add<Group>();
}
