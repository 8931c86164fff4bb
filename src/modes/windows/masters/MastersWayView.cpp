#include "modes/windows/masters/MastersWayView.h"

#include "modes/masters/MastersWayLevelData.h"
#include "modes/windows/masters/MastersWayChallengeUiConnector.h"
#include "ui/device/AspectRatioType.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/showpieces/Stage.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"

namespace {

using kit::look::WHITE;

constexpr Vector2 MIDDLE{0.5f, 0.5f}, TOP{0.5f, 1}, BOTTOM{0.5f, 0};
constexpr Vector2 RANK_HALF{906, 590}, CHALLENGES_HALF{906, 630};
constexpr float PORTRAIT = 452, CARD_PITCH = 230, PAGE_WIDTH = 978;
constexpr Color PURPLE = Color::Hex(0x41226F), LIGHT_PURPLE = Color::Hex(0x52298C);

void AddPortrait(MastersWayView& view, Object& half, float scale, bool hasLaurels) {
    Object& place = kit::Pinned(half, "Rank", BOTTOM, {0, 102 + PORTRAIT * scale / 2}, {PORTRAIT, PORTRAIT});
    kit::AddRays(place, 970, Color::Hex(0xF0DCFF, 0.2f));
    kit::AddGlow(place, 790, Color::Hex(0xFFD98A, 0.35f));
    if (hasLaurels) kit::AddPicture(place, "masters/laurels.svg", Vector2{720, 552} * scale);
    view.rank = kit::AddPicture(place, "masters/jack.svg", Vector2{PORTRAIT, PORTRAIT} * scale);
    kit::AddSparkle(place, {-387, 214}, 40);
    kit::AddSparkle(place, {393, 164}, 32);
    kit::AddSparkle(place, {423, 234}, 18);
}

MastersWayView::PageButton AddPageButton(Object& line, const std::string& name, const char* icon, float x) {
    MastersWayView::PageButton made{kit::AddRoundButton(line, name, icon), {}};
    made.button.object->Rect().SetX(kit::AlongReading(x));
    made.button.object->Rect().SetScale(1.1f);
    if (x < 0) return made;
    Object& lock = kit::Pinned(*made.button.object, name + "Lock", MIDDLE, {32, -36}, {46, 46});
    kit::AddDisc(lock, kit::look::GOLD);
    kit::AddIcon(lock, "lock", kit::look::ON_GOLD, 28);
    made.lock = lock.Add<Button>();
    return made;
}

void AddLevelLine(MastersWayView& view, Object& half) {
    Object& line = kit::Pinned(half, "Level line", BOTTOM, {0, 62}, {RANK_HALF.x, 124});
    Object& plate = kit::Pinned(line, "Level", MIDDLE, {}, {390, 124});
    kit::AddShadow(plate);
    kit::AddRounded(kit::Filling(plate, "Plate"), 40, kit::look::PANEL);
    view.levelName = kit::AddLabel(kit::Filling(plate, "Name", {20, 20, 6, 6}), "Text", 66, PURPLE);
    view.backTen = AddPageButton(line, "BackTen", "chevrons-left", -403);
    view.back = AddPageButton(line, "PreviousLevel", "chevron-left", -279);
    view.forward = AddPageButton(line, "NextLevel", "chevron-right", 279);
    view.forwardTen = AddPageButton(line, "ForwardTen", "chevrons-right", 403);
    Object& highlight = kit::Pinned(*view.forward.button.object, "Highlight", MIDDLE, {}, {94, 94});
    kit::AddGlow(highlight, 200, kit::look::GOLD.WithAlpha(0.6f));
    kit::Shade(kit::AddDisc(kit::Filling(highlight, "Disc"), WHITE), kit::look::GOLD, Color::Hex(0xF5A623));
    kit::AddIcon(highlight, "chevron-right", kit::look::ON_GOLD, 48);
    view.nextLevelHighlight = highlight.Add<Group>();
    view.nextLevelHighlight->SetAlpha(0);
    view.nextLevelHighlight->SetTakesTaps(false);
}

void AddDifficulty(MastersWayView& view, Object& half) {
    view.winRate = kit::AddLabel(kit::Pinned(half, "Win rate", TOP, {0, -44}, {CHALLENGES_HALF.x, 84}),
                                 "Text", 34, Color::Hex(0xE9DCFA));
    view.winRate->SetWrapping(true);
    Object& scale = kit::FlippedForReading(
        kit::Pinned(half, "Difficulty", TOP, {0, -102}, {MastersWayView::SCALE_LENGTH, 18}));
    kit::AddPicture(scale, "masters/scale.svg", scale.Rect().Size());
    view.difficultyMarker = kit::Pinned(scale, "Marker", {0, 0}, {0, -20}, {40, 32});
    kit::AddPicture(*view.difficultyMarker, "masters/marker.svg", {40, 32});
}

void AddCards(MastersWayView& view, Object& half, bool isPortrait) {
    Object& viewport = kit::Pinned(half, "Cards", TOP, {0, -336}, {isPortrait ? PAGE_WIDTH : 950, 470});
    viewport.Add<Mask>();
    view.slidingArea = kit::Filling(viewport, "Sliding area");
    view.page = kit::Pinned(*view.slidingArea, "Page", MIDDLE, {}, {PAGE_WIDTH, 470});
    for (int id = 0; id < MastersWayLevelData::CHALLENGES; ++id) {
        auto& card = MastersWayChallengeUiConnector::Build(*view.page, id, false);
        card.Rect().SetX(kit::AlongReading((static_cast<float>(id) - 1.5f) * CARD_PITCH));
        view.challenges.emplace_back(card);
    }
}

// An icon followed by a line of text, on a plate as wide as both.
Text& AddMark(Object& place, const char* icon, Color ground, float textSize) {
    Object& mark = kit::Wants(kit::ReadingRow(place, "Mark", 14, {28, 34, 6, 6}), {-1, 84});
    kit::AddRounded(mark, 38, ground);
    kit::AddIcon(mark, icon, WHITE, 42);
    Text& text = kit::AddLabel(mark, "Text", textSize, WHITE);
    text.SetWrapping(true);
    return text;
}

void AddMarks(MastersWayView& view, Object& half) {
    Object& line = kit::Pinned(half, "Marks", TOP, {0, -568}, {CHALLENGES_HALF.x, 96});
    view.completedMark = kit::Row(line, "Completed");
    view.completedText = AddMark(*view.completedMark, "badge-check", Color::Hex(0x1B8A68), 35);
    Object& locked = kit::Row(line, "Locked");
    view.lockedText = AddMark(locked, "lock", Color::Hex(0x140A2B, 0.6f), 28);
    view.lockedExplanation = locked.Add<Group>();
    locked.SetActive(false);
}

}  // namespace

MastersWayView MastersWayView::Build(Object& parent, bool isPortrait, AspectRatioType aspectRatio) {
    MastersWayView view;
    view.sheet = kit::AddSheet(
        parent, "MastersWay", isPortrait,
        {PURPLE, LIGHT_PURPLE, LIGHT_PURPLE, Color::Hex(0x26144A), false, kit::ButtonKind::ON_TABLE});
    view.help = kit::AddHeadButton(view.sheet, "Help", "circle-help", kit::Side::END);
    view.chooser = GamesDropdownListUIConnector::Build(*view.sheet.head, isPortrait ? 1100 : 700);

    // Where the screen has height to spare but no width, the portrait grows in place of its laurels.
    const bool isTall = aspectRatio == (isPortrait ? AspectRatioType::NARROW : AspectRatioType::WIDE);
    const float scale = isTall ? 1.4f : aspectRatio == AspectRatioType::NARROW ? 1.15f : 1;
    const kit::Stage stage =
        kit::AddStage(view.sheet, isPortrait, RANK_HALF + Vector2{0, PORTRAIT * (scale - 1)}, CHALLENGES_HALF,
                      isPortrait ? 20 : 70);
    AddPortrait(view, *stage.first, scale, !isTall);
    AddLevelLine(view, *stage.first);
    AddDifficulty(view, *stage.second);
    AddCards(view, *stage.second, isPortrait);
    AddMarks(view, *stage.second);
    return view;
}
