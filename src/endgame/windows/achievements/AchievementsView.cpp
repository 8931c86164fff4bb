/*
 * Builds the look of the achievements window: a sheet with a reset button and a scrolling list,
 * and on request the groups and lines inside it. Build comes first and remembers the orientation,
 * which later decides whether lines stand singly or in pairs. AddGroup returns the column that has
 * to be handed to AddEarnedLine or AddOpenLine. Both get their frame from AddLine and then add
 * their own background, badge and text.
 */
#include "endgame/windows/achievements/AchievementsView.h"

#include "core/EnumName.h"
#include "endgame/achievements/AchievementType.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using namespace kit;

constexpr float GAP = 14;
constexpr float RADIUS = 32;
constexpr float LINE_HEIGHT = 136;
constexpr float BADGE = 130;
// The wedge is as high as the lowest line; AddEnd stretches it when a line grows.
constexpr Vector2 CREST{860, 210}, WEDGE{176, LINE_HEIGHT}, SUITS{280, LINE_HEIGHT};

// The two ends of the gradient on a group's count pill.
struct Metal {
    Color light, dark;
};
// In the order of AchievementDifficulty.
constexpr Metal METALS[] = {
    {Color::Hex(0xF6C08F), Color::Hex(0xCF8046)},  // bronze
    {Color::Hex(0xF2F6FA), Color::Hex(0xA5B4C4)},  // silver
    {Color::Hex(0xFFF0A8), Color::Hex(0xF5B42E)},  // gold
    {Color::Hex(0xEEF0FF), Color::Hex(0xA49FF0)},  // platinum
    {Color::Hex(0xB7F0F2), Color::Hex(0x54B9CC)},  // the Freecell shield
};

// Art("crest") gives "achievements/crest.svg"; names may contain a folder, as in "open/" or
// "wedges/".
std::string Art(const std::string& name) { return "achievements/" + name + ".svg"; }

void AddCrest(const Sheet& sheet) {
    Object& light = Pinned(*sheet.backdrop, "Light", {0.5f, 0}, {0, 120}, {});
    AddRays(light, 1120, Color::Hex(0xFFF3C4, 0.2f));
    AddGlow(light, 520, look::GOLD.WithAlpha(0.35f));
    AddSparkle(light, {-104, 84}, 28);
    AddSparkle(light, {110, 70}, 20);
    AddPicture(Wants(Filling(*sheet.head, "Crest"), {0, 184}), Art("crest"), CREST);
}

// In landscape two lines share a row; an empty half keeps a single line from growing wider.
Object& AddLine(Object& group, const AchievementUiData& entry, bool isPortrait) {
    // In portrait the line goes straight into the group's column.
    Object* place = &group;
    if (!isPortrait) {
        Object* row = group.ChildCount() > 0 ? group.Children().back() : nullptr;
        // Only the second half needs a look, because the first is filled first. For a third line
        // the last row already has both halves taken, so a new row begins.
        if (!row || row->Child(1)->ChildCount() > 0) {
            row = &ReadingRow(group, "Pair", GAP + 6);
            row->Get<LayoutGroup>()->expandsHeight = true;
            for (int half = 0; half < 2; ++half)
                Wants(Column(*row, "Half"), {0, -1}, {1, 0}).Get<LayoutGroup>()->expandsHeight = true;
        }
        // Takes the first half while it is empty, otherwise the second.
        place = row->Child(row->Child(0)->ChildCount() > 0 ? 1 : 0);
    }
    Object& line = Wants(ReadingRow(*place, EnumName(entry.AchievementType), 0, {14, 24}), {0, -1}, {1, 0});
    // A minimum rather than a fixed height, so that a long wrapped text can make the line taller.
    line.Get<LayoutElement>()->minimum.y = LINE_HEIGHT;
    return line;
}

// Adds a picture behind the line's content, at the side where reading begins or at the other.
void AddEnd(Object& line, const std::string& art, Vector2 size, bool isAtStart, float inset) {
    // At the start the picture spans the full height of the line, so its extra height is 0. At the
    // other end it keeps its own height and is centred.
    const float side = isAtStart ? 0 : 1;
    Object& end = Outside(line.CreateChild("End"));
    end.Rect().SetAnchors({side, isAtStart ? 0 : 0.5f}, {side, isAtStart ? 1 : 0.5f});
    end.Rect().SetExtraSize({size.x, isAtStart ? 0 : size.y});
    // Moves the picture's centre inwards from its edge: the wedge sits at 176 / 2 + 0 = 88, the
    // suits at -(280 / 2 + 8) = -148.
    end.Rect().SetPosition({(size.x / 2 + inset) * (1 - 2 * side), 0});
    FlippedForReading(AlongReading(end));
    // Slicing keeps the rounded corners of the stretched start piece in shape at the top and
    // bottom; the other picture is not stretched and needs no borders.
    end.Add<Image>(Sprite::Load(Art(art))).SetSliced({0, 0, isAtStart ? RADIUS : 0, isAtStart ? RADIUS : 0});
}

Text& AddHeader(Object& parent, const std::string& header, float size, Color color) {
    Text& text = AddLabel(parent, "Header", size, color, ReadingStart());
    text.SetWrapping(true);
    WindowTexts::SetText(text, header);
    return text;
}

// Shows a bar and the numbers beside it. At zero games there is only the empty track.
void AddProgress(Object& parent, const AchievementUiData& entry) {
    const int done = entry.GamesCompleted, needed = entry.TotalNumberOfGamesNeeded;
    Object& row = ReadingRow(parent, "Progress", 16);
    Object& track = Wants(Filling(row, "Track"), {0, 20}, {1, 0});
    AddRounded(track, 8, look::ROW);
    if (done > 0) {
        // Even the smallest bar must have room for its round ends.
        const float share = std::clamp(static_cast<float>(done) / static_cast<float>(needed), 0.07f, 1.0f);
        Object& bar = Filling(track, "Bar");
        // The bar's far end is anchored at its share of the track: 50 of 200 games end it at 0.25,
        // while 1 of 100 is raised from 0.01 to 0.07 and anything above the goal stops at 1.
        bar.Rect().SetAnchors({0, 0}, {share, 1});
        bar.Rect().SetEdges({});
        // Lets the bar grow from the side where reading begins.
        AlongReading(bar);
        Shade(AddRounded(bar, 8, look::WHITE), Color::Hex(0x35A58F), Color::Hex(0x1F7A6B));
    }
    Text& count = AddLabel(row, "Count", 27, look::QUIET_TEXT, ReadingEnd());
    count.SetText(CurrentLocalization()->AchievementLeftToUnlockText(done, needed));
    // The text's markup is dropped: its size tag for millions is meant to shrink the text, but would enlarge
    // it in this small field. There is room for large numbers side by side.
    std::string numbers = count.VisibleText();
    // The text may come in two lines, but this field is only one row beside the track.
    std::erase(numbers, '\n');
    count.SetText(numbers);
}

}  // namespace

AchievementsView AchievementsView::Build(Object& parent, bool isPortrait) {
    AchievementsView view;
    // Kept for AddLine, which runs after Build and needs it to choose between single and paired
    // lines.
    view.isPortrait = isPortrait;
    view.sheet = AddSheet(parent, "Achievements", isPortrait, {.hasSuits = !isPortrait});
    view.reset = AddHeadButton(view.sheet, "Reset achievements", "rotate-ccw", Side::END);
    // The crest is for portrait; landscape gets the suits on the sheet instead.
    if (isPortrait) AddCrest(view.sheet);
    view.list = AddList(*view.sheet.body, "List", GAP);
    return view;
}

// Puts the heading and the lines into the list as two separate children. The returned column must
// hold nothing but lines, because in landscape AddLine takes its last child for a row with two
// halves.
Object& AchievementsView::AddGroup(AchievementDifficulty difficulty, const std::string& title,
                                   const std::string& count) const {
    Object& heading = Wants(ReadingRow(*list.content, "Heading", 20, {8, 2}), {0, 58});
    // The title takes the width that the pill leaves, which itself stays at 132.
    Wants(AddHeader(heading, title, 40, look::TEXT).GetObject(), {0, 58}, {1, 0});
    Object& pill = Wants(Filling(heading, "Count"), {132, 54});
    const Metal& metal = METALS[static_cast<size_t>(difficulty)];
    Shade(AddRounded(pill, 25, look::WHITE), metal.light, metal.dark);
    WindowTexts::SetText(AddLabel(pill, "Text", 30, look::ON_GOLD), count);
    return Column(*list.content, "Lines", GAP, {2, 2, 0, GAP});
}

void AchievementsView::AddEarnedLine(Object& group, const AchievementUiData& entry,
                                     AchievementDifficulty difficulty) const {
    Object& line = AddLine(group, entry, isPortrait);
    AddRounded(line, RADIUS, look::WHITE);
    // Turned by 180 degrees for right-to-left reading, so that the gradient still begins where the
    // text does.
    line.Add<Tint>().SetLinear(Color::Hex(0x1B6B5E), Color::Hex(0x12483F), ReadsFromLeft() ? 0 : 180);
    // Both end pictures are added before the badge and the header, which keeps them behind these.
    AddEnd(line, "wedges/" + EnumName(difficulty), WEDGE, true, 0);
    AddEnd(line, "suits", SUITS, false, 8);
    AddPicture(line, Art(EnumName(entry.AchievementType)), {BADGE, BADGE});
    Wants(line.CreateChild("Gap"), {52, 0});
    Wants(AddHeader(line, entry.Header, 37, look::WHITE).GetObject(), {0, LINE_HEIGHT - 24}, {1, 0});
}

kit::TextButton AchievementsView::AddOpenLine(Object& group, const AchievementUiData& entry) const {
    Object& line = AddLine(group, entry, isPortrait);
    AddPlate(line, RADIUS);
    AddPicture(line, Art("open/" + EnumName(entry.AchievementType)), {BADGE, BADGE});
    Object& middle = Wants(Column(line, "Goal", 6, {22, 22, 16, 14}), {0, -1}, {1, 0});
    // Without extra info the header stands alone; otherwise the language decides how the two are
    // joined.
    AddHeader(middle,
              entry.Info.empty() ? entry.Header
                                 : CurrentLocalization()->AchievementTextWithInfo(entry.Header, entry.Info),
              32, look::TEXT);
    AddProgress(middle, entry);
    const TextButton play = AddButton(line, "Play", ButtonKind::WHITE);
    Wants(*play.object, {168, 88});
    play.text->SetFontSize(33);
    play.text->SetWrapping(false);
    play.text->Rect().Fill({12, 12, 8, 8});
    return play;
}
