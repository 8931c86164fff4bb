/*
 * Builds a window with a scrolling column and fills it from a list of page setups. A derived class
 * calls BuildView first, attaches itself to the window with the resulting View, and calls
 * AddPagesToWindow from its Initialize. Each page goes by its kind to a rule, a heading or a note,
 * and a rule that names a screenshot also gets a board. The boards are gathered in _boards, and
 * PlayBoardsInView tells them, on each frame and on each scroll, whether they are near enough to
 * the visible part.
 */
#include "tutorials/windows/rules/AbstractTutorialUIManager.h"

#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "engine/controllers/BaseGameController.h"
#include "tutorials/boards/BoardDirector.h"
#include "tutorials/boards/TutorialScreenshotUiManager.h"
#include "tutorials/windows/rules/MovableCardsTableView.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using Kind = TutorialPageSetup::Kind;

constexpr float SHEET_MARGINS = 72, PAGE_MARGIN = 24, PAGE_SPACING = 22;
constexpr float TEXT_SIZE = 35, EMBLEM = 84;
constexpr float BESIDE_BOARD = 320;  // in landscape a page is wider by this, for its text
constexpr float LANDSCAPE_BOARD_SCALE = 0.86f;
constexpr float HIGHEST_BOARD_PORTRAIT = 860,
                HIGHEST_BOARD_LANDSCAPE = 660;  // so that all of it is seen at once
constexpr float BEYOND_VIEW = 0.1f;             // how early a board wakes, as a fraction of the view's height

struct NoteStyle {
    Kind kind;
    const char* emblem;
    Color top, bottom, text;
};
// AddNote looks its style up here and uses the result directly, so a kind that reaches it must
// have an entry.
constexpr NoteStyle NOTES[] = {
    {Kind::GOAL, "trophy", Color::Hex(0xFFF0C4), Color::Hex(0xFFE6A3), kit::look::ON_GOLD},
    {Kind::TIP, "light-bulb", Color::Hex(0xE2F3EE), Color::Hex(0xCFE9E1), kit::look::TEXT},
    {Kind::REFUSAL, "thinking-face", Color::Hex(0x1B7062), kit::look::GREEN, kit::look::WHITE},
};

// The rules keep to the standard cards, whose index is readable at any size.
SpritePtr StandardCard(Suit suit, Rank rank, bool isFacingFront) {
    // A card that faces away ignores suit and rank: there is one back for all.
    return Sprite::Load(isFacingFront ? "cards/fronts/19/" + BoardScript::NameOf(suit, rank) + ".svg"
                                      : "cards/backs/300.svg");
}

Text& AddPageText(Object& page, const std::string& text, Color color) {
    Text& field = kit::AddText(page, "Text", kit::Role::BODY);
    kit::Wants(field.GetObject(), {0, -1}, {1, 0});
    field.SetFontSize(TEXT_SIZE);
    field.SetColor(color);
    field.SetMargins({8, 8, 0, 0});
    WindowTexts::SetText(field, text, FontType::TUTORIAL);
    field.SetAlign(kit::ReadingStart(), VerticalAlign::TOP);
    field.SetLineSpacing(CurrentLocalization()->TutorialTextLineSpacing);
    return field;
}

}  // namespace

AbstractTutorialUIManager::View AbstractTutorialUIManager::BuildView(Object& parent, const std::string& name,
                                                                     bool isPortrait) {
    // The sheet's margins and the room for a board come on top of the language's page width, so a
    // language with longer texts can widen the window by itself.
    const float width = CurrentLocalization()->TutorialPageWidthLandscape + SHEET_MARGINS + BESIDE_BOARD;
    const kit::Sheet sheet = kit::AddSheet(parent, name, isPortrait, {.landscapeWidth = width});
    const kit::List pages = kit::AddList(*sheet.body, "Pages", PAGE_SPACING);
    pages.content->Get<LayoutGroup>()->margins.bottom = 8;  // for the last plate's shadow
    // The group covers the whole window, so a derived class can fade everything through it.
    return {sheet, pages, sheet.window->Add<Group>(), isPortrait};
}

AbstractTutorialUIManager::AbstractTutorialUIManager(View view) : _view(std::move(view)) { LetProgramRest(); }

// Pages are appended in the order of the list and nothing is cleared first, so a second call would
// show them twice.
void AbstractTutorialUIManager::AddPagesToWindow(const std::vector<TutorialPageSetup>& pages) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.sheet.title, texts.LongGameNameText(CurrentType(), true));
    // CloseSelf is virtual: the button runs the derived class's version where there is one.
    Bind(_view.sheet.close, texts.Close, [this] { CloseSelf(); });
    for (const TutorialPageSetup& page : pages) {
        if (page.kind == Kind::RULE || page.kind == Kind::TABLE) {
            AddRule(page);
        } else if (page.kind == Kind::HEADING) {
            Object& heading = kit::Column(*_view.pages.content, "Page", 0, {PAGE_MARGIN, PAGE_MARGIN, 12, 0});
            AddPageText(heading, page.PageText, kit::look::GREEN);
        } else {
            AddNote(page);
        }
    }
    // Scrolling updates the boards at once, without waiting for the next frame.
    _view.pages.scroll->moved = [this](Vector2) { PlayBoardsInView(); };
}

void AbstractTutorialUIManager::AddNote(const TutorialPageSetup& page) {
    // Finds the first style of the page's kind; the emblem, the gradient and the text colour all
    // come from that one entry.
    const NoteStyle& style = *std::ranges::find(NOTES, page.kind, &NoteStyle::kind);
    Object& note = kit::ReadingRow(*_view.pages.content, "Page", 22, {34, PAGE_MARGIN, 28, 28});
    kit::Shade(kit::AddRounded(note, 32, kit::look::WHITE), style.top, style.bottom);
    kit::AddEmblem(note, style.emblem, EMBLEM);
    AddPageText(note, page.PageText, style.text);
}

void AbstractTutorialUIManager::AddRule(const TutorialPageSetup& page) {
    constexpr Edges MARGINS{PAGE_MARGIN, PAGE_MARGIN, PAGE_MARGIN, PAGE_MARGIN};
    Object& content = *_view.pages.content;
    // A rule in landscape sets its text and board side by side. Portrait pages, and the table in
    // both orientations, are stacked.
    Object& plate = _view.isPortrait || page.kind == Kind::TABLE
                        ? kit::Column(content, "Page", 20, MARGINS)
                        : kit::ReadingRow(content, "Page", 40, MARGINS);
    kit::AddPlate(plate);
    // The text of the table's page is its footnote.
    const bool isTable = page.kind == Kind::TABLE;
    // The table goes in before the text so that the footnote ends up below it. Here
    // ScreenshotPrefab only names the table's object and loads no board. The number of cells comes
    // from the running game, so there must be one.
    if (isTable) AddMovableCardsTable(plate, page.ScreenshotPrefab, Registry().Game->Rules->CellsAmount);
    AddPageText(plate, page.PageText, isTable ? kit::look::QUIET_TEXT : kit::look::TEXT);
    // An empty name means a rule told by its text alone.
    if (!isTable && !page.ScreenshotPrefab.empty()) AddBoard(plate, page.ScreenshotPrefab);
}

void AbstractTutorialUIManager::AddBoard(Object& page, const std::string& name) {
    const TutorialScreenshot board = DirectBoard(BoardScript::Load(name));
    // The width is read once, when the page is added: a panel of 1000 would leave 1000 - 72 - 48 =
    // 880. A later change of width does not resize the board.
    const float room = _view.sheet.panel->Rect().Width() - SHEET_MARGINS - 2 * PAGE_MARGIN;
    const float scale =
        std::min(room / TutorialScreenshot::WIDTH, _view.isPortrait ? 1 : LANDSCAPE_BOARD_SCALE);
    // A tall board is shrunk further to stay under the limit. In portrait at scale 1, a board 1100
    // high is cut to 860.
    const float height =
        std::min(board.height * scale, _view.isPortrait ? HIGHEST_BOARD_PORTRAIT : HIGHEST_BOARD_LANDSCAPE);
    Object& area = kit::Wants(kit::Filling(page, name), {TutorialScreenshot::WIDTH * scale, height});
    // The scale passed on is worked out again from the final height, because the limit may have
    // lowered it: 860 / 1100 is about 0.78. The area keeps the width of the earlier scale, so such
    // a board is narrower than its area.
    _boards.emplace_back(
        TutorialScreenshotUiManager::Create(area, board, height / board.height, StandardCard));
}

void AbstractTutorialUIManager::PlayBoardsInView() {
    const Area view = _view.pages.viewport->Rect().WorldArea();
    // With a view from 0 to 1000 the allowance is 100: a board counts as in view while its top is
    // above -100 and its bottom below 1100, so it wakes shortly before it scrolls in.
    const float beyond = view.height * BEYOND_VIEW;
    for (const auto& board : _boards) {
        const Area area = board->Rect().WorldArea();
        board->SetInView(area.Top() > view.y - beyond && area.y < view.Top() + beyond);
    }
}
