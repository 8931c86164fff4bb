#include "rewards/windows/themes/ThemesView.h"

#include "core/AppData.h"
#include "endgame/windows/result/RewardProgressBar.h"
#include "rewards/themes/ThemesUiData.h"
#include "rewards/windows/themes/ThemePictures.h"
#include "rewards/windows/themes/ThemesItemUIConnector.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using namespace kit;

constexpr float MARGIN = 36, SPACING = 22;
// The list reaches into the sheet's margins, so that the frame round an item isn't cut off.
constexpr float OVERHANG = 18;
constexpr float FRAME = 8;
constexpr Color NIGHT = Color::Hex(0x1B2A38), FRAME_GOLD = Color::Hex(0xFFC23D);

struct GridDesign {
    ThemesItemType type;
    int portraitColumns, landscapeColumns;
    float portraitShape, landscapeShape;  // height by width
};
constexpr float CARD_SHAPE = theme_pictures::CARD.y / theme_pictures::CARD.x;
// clang-format off
constexpr GridDesign GRIDS[] = {
    {ThemesItemType::BACKGROUND, 4, 4, 1.66f,      0.62f},
    {ThemesItemType::CARD_FRONT, 2, 4, 0.68f,      0.70f},
    {ThemesItemType::CARD_BACK,  4, 7, CARD_SHAPE, CARD_SHAPE},
};
// clang-format on

void AddTabBar(ThemesView& view, Object& parent) {
    const BaseLocalization& texts = *CurrentLocalization();
    std::vector<std::string> names{"Backgrounds", "CardSets", "CardBacks"};
    const std::string labels[] = {texts.Backgrounds, texts.CardSets, texts.CardBacks};
    if (AppData::ApplicationType == ApplicationType::ANDROID_KELMAR) names.pop_back();
    view.tabs = AddTabs(parent, Tabs::Kind::DARK, names);
    for (size_t i = 0; i < names.size(); ++i) {
        const TextButton& tab = view.tabs.buttons[i];
        tab.text->SetFontSize(tab.text->FontSize() * texts.ThemesTabButtonsFontSize /
                              LayoutValues().ThemesTabButtonsFontSize);
        WindowTexts::SetLabel(tab.text, labels[i]);
    }
}

void AddLadderProgress(Object& parent, bool isPortrait, const ThemesUiData& data) {
    const BaseLocalization& texts = *CurrentLocalization();
    Object& line = Wants(ReadingRow(parent, "Progress", 18), {0, 92}, {isPortrait ? 1 : 0.75f, 0});
    line.Get<LayoutGroup>()->align = Align::MIDDLE_CENTER;
    if (data.AllRewardLevelsCompleted) {
        AddEmblem(line, "trophy", 68);
    } else {
        AddSmallLevelBadge(line, data.NextRewardLevel, true, 88);
    }
    const float factor =
        isPortrait ? texts.ThemesLevelLineFontSize / LayoutValues().ThemesLevelLineFontSize : 1;
    Text& text = AddLabel(line, "Text", 35 * factor, look::WHITE);
    text.SetWrapping(true);
    WindowTexts::SetLabel(text, data.AllRewardLevelsCompleted
                                    ? texts.YouveCollectedAllTheRewards
                                    : texts.WinsLeftToLevelUp(data.NumberOfWinsLeftToLevelUp, isPortrait));
}

void AddGrids(ThemesView& view, bool isPortrait) {
    const float width = view.sheet.panel->Rect().Width() - 2 * MARGIN;
    for (const GridDesign& design : GRIDS) {
        Object& object = view.list.content->CreateChild("Grid");
        object.SetActive(false);
        const int columns = isPortrait ? design.portraitColumns : design.landscapeColumns;
        const float cell = std::floor((width + SPACING) / static_cast<float>(columns) - SPACING);
        const Vector2 size{cell,
                           std::round(cell * (isPortrait ? design.portraitShape : design.landscapeShape))};
        AddGrid(object, size, columns, SPACING, {OVERHANG, OVERHANG, SPACING + 6, OVERHANG});
        view.grids[design.type] = {object, size};
    }
}

Object& AddFocusFrame(Object& parent) {
    Object& frame = Outside(Filling(parent, "In use"));
    AddOutline(frame, ThemesItemUIConnector::RADIUS + FRAME, FRAME, FRAME_GOLD)
        .Rect()
        .Fill({-FRAME, -FRAME, -FRAME, -FRAME});
    Object& tick = Pinned(frame, "Tick", {1, 1}, {-14, -14}, {60, 60});
    AddDisc(tick, FRAME_GOLD).SetTakesTaps(false);
    AddIcon(tick, "check", look::ON_GOLD, 38);
    frame.SetActive(false);
    return frame;
}

void AddDarkModeSwitch(ThemesView& view, bool isPortrait) {
    constexpr float MOON = 52;
    Object& place =
        Wants(Filling(*view.sheet.foot, "Dark mode"), {isPortrait ? 490.0f : 560, isPortrait ? 118.0f : 96});
    place.MoveFirst();
    view.darkMode = AddSwitchLine(place, "DarkMode");
    view.darkMode.object->Get<Image>()->SetColor(NIGHT);
    view.darkMode.text->SetColor(look::WHITE);
    view.darkMode.text->SetFontSize(35);
    view.darkMode.text->Rect().Fill({30 + MOON + 18, 152, 6, 6});
    AlongReading(view.darkMode.text->GetObject());
    AddEmblem(AlongReading(Pinned(*view.darkMode.object, "Moon", {0, 0.5f}, {30 + MOON / 2, 0}, {})),
              "crescent-moon", MOON);
    WindowTexts::SetLabel(view.darkMode.text, CurrentLocalization()->DarkMode);
    view.darkMode.text->SetAlign(ReadingStart());  // beside its moon
}

void AddDarkModeOverlay(ThemesView& view, Object& area, float gap) {
    Object& overlay = Filling(area, "DarkModeOverlay", {-MARGIN, -MARGIN, -gap, 0});
    overlay.Add<Image>(NIGHT.WithAlpha(0.92f));
    view.darkModeOverlay = overlay.Add<Group>();
    view.darkModeOverlayButton = overlay.Add<Button>();
    view.darkModeOverlayButton->SetPressScale(1);
    Object& sky = Pinned(overlay, "Sky", {0.5f, 0.5f}, {0, 70}, {});
    AddGlow(sky, 560, look::GOLD.WithAlpha(0.22f));
    AddEmblem(sky, "crescent-moon", 230);
    AddSparkle(sky, {-170, 90}, 54);
    AddSparkle(sky, {180, 130}, 36);
    AddSparkle(sky, {200, -70}, 44);
    Object& words = Pinned(overlay, "Words", {0.5f, 0.5f}, {0, -140}, {800, 100});
    WindowTexts::SetLabel(AddLabel(words, "Text", 60, look::WHITE), CurrentLocalization()->DarkMode);
}

}  // namespace

ThemesView ThemesView::Build(Object& parent, bool isPortrait, const ThemesUiData& data) {
    ThemesView view;
    view.sheet = AddSheet(parent, "Themes", isPortrait);
    Object& head = isPortrait ? *view.sheet.head : ReadingRow(*view.sheet.head, "Tabs and progress", 30);
    AddTabBar(view, head);
    AddLadderProgress(head, isPortrait, data);

    const float gap = isPortrait ? 24 : 18;  // between the head and the body
    Object& area = Wants(Filling(*view.sheet.body, "Items"), {0, 0}, {1, 1});
    view.list = AddList(area, "List", 0);
    view.list.viewport->Rect().Fill({-OVERHANG, -OVERHANG, -gap, 0});
    view.listGroup = view.list.viewport->Add<Group>();
    AddGrids(view, isPortrait);
    view.focusFrame = AddFocusFrame(area);
    AddDarkModeOverlay(view, area, gap);
    AddDarkModeSwitch(view, isPortrait);
    return view;
}

void AddSmallLevelBadge(Object& row, int level, bool isGolden, float size) {
    Object& place = Wants(row.CreateChild("Badge"), {size, size});
    place.Get<LayoutElement>()->minimum = {size, size};
    Rectangle& badge = RewardProgressBar::AddLevelBadge(place, level, isGolden).Rect();
    badge.SetScale(size / badge.Width());
}
