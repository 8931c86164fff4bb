/*
 * Builds the calendar window and lays out its days. Build makes the sheet first, then the head
 * with the sunrise, month line and game chooser, and last the stage with the day cells and cups,
 * filling the view's references on the way. The cells are made once for the longest month and have
 * no useful place until Arrange is called with the number of weeks to show.
 */
#include "modes/windows/daily/DailyChallengeView.h"

#include "modes/windows/daily/DailyChallengeCupUiConnector.h"
#include "modes/windows/daily/DailyChallengeUiConnector.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/showpieces/Stage.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"

namespace {

// With rows 110 apart, a calendar 550 high holds five weeks at full size and one 660 high holds
// six.
constexpr Vector2 CALENDAR{906, 550}, TALL_CALENDAR{906, 660}, CUPS{906, 524}, DAY_PITCH{130, 110};
constexpr Vector2 HILLS{1910, 200};  // as wide as the sheet in a square window

void AddSunrise(Object& backdrop, bool isPortrait) {
    Object& sun =
        kit::Pinned(backdrop, "Sun", {1, 0}, isPortrait ? Vector2{-92, 166} : Vector2{-300, 150}, {144, 144});
    sun.Rect().SetScale(isPortrait ? 1 : 0.8f);
    kit::AddGlow(sun, 520, Color::Hex(0xFFD98A, 0.8f));
    kit::AddDisc(kit::Filling(sun, "Disc"), Color::Hex(0xFFEDB8));
    // In landscape the hills are flatter, so that the title stands clear of them.
    const Vector2 hills{HILLS.x, isPortrait ? HILLS.y : 160};
    // The centre is half the height up, less 1, so the lower edge of the hills lies 1 below that
    // of the backdrop and no gap shows between them.
    kit::Pinned(backdrop, "Hills", {0.5f, 0}, {0, hills.y / 2 - 1}, hills)
        .Add<Image>(Sprite::Load("daily/hills.svg"));
    const float spread = isPortrait ? 1 : 1.5f, top = isPortrait ? 130 : 70;
    kit::AddSparkle(backdrop, {-287 * spread, top}, 20).SetAlpha(0.6f);
    kit::AddSparkle(backdrop, {isPortrait ? 363.0f : 330, top - 10}, 28).SetAlpha(0.7f);
    kit::AddSparkle(backdrop, {-377 * spread, isPortrait ? 24.0f : 44}, 16).SetAlpha(0.5f);
}

void AddMonthLine(DailyChallengeView& view, Object& parent) {
    Object& line = kit::Wants(kit::Row(parent, "Month line"), {0, 92}, {1, 0});
    view.previousMonth = kit::AddRoundButton(line, "PreviousMonth", "chevron-left");
    // The date asks for no width of its own but takes the share that the two buttons leave, so a
    // long month name does not push them about.
    Object& date = kit::Wants(kit::Filling(line, "Date"), {0, 88}, {1, 0});
    view.dateGroup = date.Add<Group>();
    view.month = kit::AddLabel(date, "Month", 52, kit::look::WHITE);
    view.nextMonth = kit::AddRoundButton(line, "NextMonth", "chevron-right");
    for (const auto* button : {&view.previousMonth, &view.nextMonth}) {
        kit::Wants(*button->object, {kit::look::TOUCH, 92});
        // A Group of its own lets each button be faded apart from the date.
        button->object->Add<Group>();
    }
}

void FillHead(DailyChallengeView& view, bool isPortrait) {
    Object& head = *view.sheet.head;
    AddSunrise(*view.sheet.backdrop, isPortrait);
    view.home = kit::AddHeadButton(view.sheet, "Home", "house", kit::Side::START);
    if (isPortrait) {
        view.chooser = GamesDropdownListUIConnector::Build(head, 1100);
        kit::Gap(head, 50);
        AddMonthLine(view, head);
    } else {
        kit::Gap(head, 22);
        Object& row = kit::Row(head, "Month and game", 40);
        AddMonthLine(view, row);
        // The month line and the game both ask for width 0 and a share of 1, so they split the row
        // evenly.
        view.chooser =
            GamesDropdownListUIConnector::Build(kit::Wants(kit::Row(row, "Game"), {0, 92}, {1, 0}), 700);
    }
    view.chooser->GetObject().GetBelow<Image>()->SetColor(isPortrait ? Color::Hex(0x3A1238, 0.42f)
                                                                     : kit::look::WHITE.WithAlpha(0.14f));
    head.Get<LayoutGroup>()->margins.bottom = 10;
}

}  // namespace

DailyChallengeView DailyChallengeView::Build(Object& parent, bool isPortrait) {
    DailyChallengeView view;
    view.sheet = kit::AddSheet(
        parent, "DailyChallenges", isPortrait,
        {.headTop = Color::Hex(0x5A2659), .headBottom = Color::Hex(0xFF8A50), .hasSuits = false});
    view.windowGroup = view.sheet.window->Add<Group>();
    FillHead(view, isPortrait);

    const kit::Stage stage = kit::AddStage(view.sheet, isPortrait, isPortrait ? CALENDAR : TALL_CALENDAR,
                                           CUPS, isPortrait ? 18 : 44);
    view.sheet.body->Parent()->Add<Mask>();  // the months slide out of the sheet
    view.challengesArea = stage.object;
    // A month of 31 days that begins in the last column needs 6 + 31 = 37 cells, so six weeks, 42
    // cells, are enough for every month.
    for (int cell = 0; cell < WEEK * MOST_WEEKS; ++cell)
        view.days.emplace_back(DailyChallengeUiConnector::Build(*stage.first));
    kit::Shade(kit::AddRounded(*stage.second, 38, kit::look::WHITE), Color::Hex(0x46204C),
               Color::Hex(0x6E2A52));
    Object& cups = kit::Filling(*stage.second, "Cups");
    view.cupsGroup = cups.Add<Group>();
    // A cup's place in the list is its challenge id, so the list can be indexed by id.
    for (int id = 0; id < CHALLENGES_A_DAY; ++id)
        view.cups.emplace_back(DailyChallengeCupUiConnector::Build(cups, id));
    return view;
}

void DailyChallengeView::Arrange(int weeks) const {
    // The height is read from the calendar itself, so its layout must be settled before this call.
    // There must also be at least one day, which Build sees to.
    const float height = days.front()->GetObject().Parent()->Rect().Height();
    // The days shrink only when the rows do not fit. At a height of 550, five weeks give a scale
    // of 1, and six give 550 / 110 / 6 = 0.83, with rows about 92 apart.
    const float scale = std::min(1.0f, height / DAY_PITCH.y / static_cast<float>(weeks));
    for (int cell = 0; const auto& day : days) {
        // Columns run from -3 to 3 around the middle, and their distance is not scaled, so the
        // calendar keeps its width when the days shrink.
        const float column = kit::AlongReading(static_cast<float>(cell % WEEK - WEEK / 2));
        // Rows are centred too: five weeks run from 2 at the top to -2. Cells beyond the given
        // weeks go on below that and are not hidden here.
        const float row = static_cast<float>(weeks - 1) / 2 - static_cast<float>(cell / WEEK);
        day->Rect().SetPosition({column * DAY_PITCH.x, row * DAY_PITCH.y * scale});
        day->Rect().SetScale(scale);
        ++cell;
    }
}
