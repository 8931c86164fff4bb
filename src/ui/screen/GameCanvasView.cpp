/*
 * Builds the objects of the game screen and returns a view with references to them. Builder hangs
 * them on two roots: the screen itself, and an object behind the board that carries the stats, the
 * badge and the pile counters. Later steps use what earlier ones stored in the view, so the menu
 * bar has to be built before the wand. Some parts exist in one orientation only, and their
 * references stay empty in the other. Parts shown on demand start inactive, and many texts and
 * positions are filled in later by GameCanvasUIManager.
 */
#include "ui/screen/GameCanvasView.h"

#include "ads/MonetizationManager.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Look.h"
#include "ui/kit/Places.h"

namespace {

using Handler = void (AllElementsForUIFromInspector::*)();

// These heights include the gap below the bar, so that a bar that slides out by its height is gone.
constexpr float MENU_BAR_HEIGHT_PORTRAIT = 168,
                MENU_BAR_HEIGHT_LANDSCAPE = Constants::FULL_LANDSCAPE_MENU_BAR_HEIGHT;
// The gap below the bar's picture. In portrait 168 - 22 = 146 units are left for the picture and
// the buttons.
constexpr float FOOT_PORTRAIT = 22, FOOT_LANDSCAPE = 12;
// The bar's picture is that much narrower than its rectangle at both ends.
constexpr float MENU_BAR_MARGIN = 50;
// The buttons stand 200 units apart when all five are present, so their touch areas leave a gap of
// 10.
constexpr float MENU_BUTTON_WIDTH = 190;
// Icon and label of a menu button share the bar's height: each has a cell and stands in its middle.
constexpr float CELL_OVERLAP = -50;
// The overlap draws the two middles together. With cells of the wanted height, icon and label are
// 55 + 55 - 50 = 60 units apart in portrait. In landscape the language later replaces the overlap.
constexpr float ICON_CELL_PORTRAIT = 110, LABEL_CELL_PORTRAIT = 110;
constexpr float ICON_CELL_LANDSCAPE = 80, LABEL_CELL_LANDSCAPE = 150;
constexpr float MENU_ICON = 56;
// Score, time and moves stand around the middle, clear of the buttons in the corners.
constexpr float SCORE_X = -235, TIME_X = 0, MOVES_X = 235;
// In landscape the stats share one line with the corner buttons. The highest cards begin some 70 units below
// the edge.
constexpr float STATS_LINE_Y = -38, STATS_LINE_HEIGHT = 56;

// The target is looked up at the moment of the tap, so a button holds no pointer to InspectorData,
// only the handler's address within the class.
void Bind(Button& button, Handler handler) {
    button.AddHandler([handler] { ((*Registry().InspectorData).*handler)(); });
}

SpritePtr MenuBarPicture(const std::string& shape) { return kit::WithSideMargins(shape, MENU_BAR_MARGIN); }

// Meant for a single use: Build moves the view out at the end, and the references in it are then
// gone from the builder.
class Builder {
  public:
    Builder(Object& screen, Object& behindBoard, bool isPortrait)
        : _screen(screen), _behindBoard(behindBoard), _isPortrait(isPortrait) {}

    // The order matters in two places. The orientation is set before anything reads it from the
    // view, and AddMenuBar runs before AddWand, which copies references to the bar and its wand
    // button.
    GameCanvasView Build() {
        _view.isLandscape = !_isPortrait;
        _view.RT = _screen;
        AddStats();
        if (_isPortrait) AddBadge();
        AddCounters();
        AddMenuBar();
        AddAutoComplete();
        AddWand();
        AddNotification();
        AddFreecellExplanation();
        AddJourneyBanner();
        // The countdown's icon starts as the timer. Both pictures are kept in the view so that it
        // can be changed to suit a limit on moves or on time.
        _view.moveRestrictionCountdownIconSprite = kit::Icon("move");
        _view.timeRestrictionCountdownIconSprite = kit::Icon("timer");
        return std::move(_view);
    }

  private:
    // --- Behind the board

    void AddStats() {
        StatsBarUiConnector& stats = _view.elementsBehindBoard;
        stats.RT = _behindBoard;
        Object& all = kit::Filling(_behindBoard, "AllStatsBars");
        // Both anchors lie on the top edge and the pivot is at the top, so the strip spans the
        // full width and hangs down from the edge, by 159 units in portrait and 60 in landscape.
        all.Rect().SetAnchors({0, 1}, {1, 1});
        all.Rect().SetPivot({0.5f, 1});
        all.Rect().SetPosition({});
        all.Rect().SetExtraSize({0, _isPortrait ? 159.0f : 60.0f});
        stats.allStatsBarRT = all;
        // One group over the ordinary stats, the journey stats and the corner buttons, so that a
        // single alpha fades them all together.
        stats.allStatsBarsCanvasGroup = all.Add<Group>();
        Object& bar = kit::Filling(all, "StatsBar");
        stats.statsBarGO = bar;
        if (_isPortrait) {
            AddStat(bar, "Score", SCORE_X, stats.scoreText, stats.scoreLabel);
            AddStat(bar, "Time", TIME_X, stats.timeText, stats.timeLabel);
            AddStat(bar, "Moves", MOVES_X, stats.movesText, stats.movesLabel);
            // Has the same place as the moves, so the two can't be shown at the same time.
            AddStat(bar, "CumulativeScore", MOVES_X, stats.vegasCumulativeScoreText,
                    stats.vegasCumulativeScoreLabel);
        } else {
            // One line above the cards, in the corners.
            stats.timeText = AddStat(bar, "Time", {0, 1}, {195, STATS_LINE_Y}, {200, STATS_LINE_HEIGHT});
            // Time and score share their left edge, 195 - 100 = 265 - 170 = 95, which is clear of
            // the menu button in that corner. They take the same room, so only one of them can be
            // shown at a time. On the right, moves and cumulative score likewise both end 195
            // units from the edge.
            stats.scoreText = AddStat(bar, "Score", {0, 1}, {265, STATS_LINE_Y}, {340, STATS_LINE_HEIGHT});
            stats.movesText = AddStat(bar, "Moves", {1, 1}, {-365, STATS_LINE_Y}, {340, STATS_LINE_HEIGHT});
            stats.vegasCumulativeScoreText =
                AddStat(bar, "CumulativeScore", {1, 1}, {-415, STATS_LINE_Y}, {440, STATS_LINE_HEIGHT});
            for (const Ref<Text>& text : {stats.timeText, stats.scoreText})
                text->SetAlign(HorizontalAlign::LEFT);
            for (const Ref<Text>& text : {stats.movesText, stats.vegasCumulativeScoreText}) {
                text->SetAlign(HorizontalAlign::RIGHT);
                // The time isn't given a size here, since in landscape the language decides it.
                text->SetFontSize(36);
            }
            stats.scoreText->SetFontSize(36);
        }
        AddJourneyStats(all);
        AddCornerButtons(all);
    }

    // The menu stands in one corner; what changes the look of the table stands in the other.
    void AddCornerButtons(Object& all) {
        using Design = AllElementsForUIFromInspector;
        StatsBarUiConnector& stats = _view.elementsBehindBoard;
        // Takes the place as a distance from the corner and mirrors x for the right side, so 50
        // becomes -50 there. Outside keeps the button out of its parent's layout, which matters in
        // the journey bar, where the layout group would otherwise put it in line with the goal.
        const auto add = [](Object& bar, const char* name, const char* icon, bool isRight, Vector2 place) {
            const kit::IconButton made = kit::AddIconButton(bar, name, icon, kit::look::LABEL, 50);
            kit::Outside(*made.object).Rect().SetAnchor({isRight ? 1.0f : 0.0f, 1});
            made.object->Rect().SetPosition({isRight ? -place.x : place.x, place.y});
            return made.button;
        };
        // The second place is 96 units further in, at 146 from the edge.
        const Vector2 corner{50, _isPortrait ? -82 : STATS_LINE_Y}, beside = corner + Vector2{96, 0};
        // Hangs on the common parent and not on one of the two bars, so it stays when the ordinary
        // stats give way to those of a journey.
        stats.menuButton = add(all, "Menu", "menu", _isPortrait, corner);
        // Adds one pair of buttons to the given bar. It is called for both bars, because each bar
        // takes its own pair along when it is switched on or off.
        const auto addLooks = [&](Object& bar, Vector2 themes, Vector2 zoom) {
            Bind(*add(bar, "Themes", "palette", !_isPortrait, themes), &Design::ThemesClicked);
            Bind(*add(bar, "Zoom", "zoom-in", !_isPortrait, zoom), &Design::ZoomClicked);
        };
        addLooks(*stats.statsBarGO, corner, beside);
        // In portrait the goal of a level needs the whole width. Cards may begin 150 units below the edge.
        if (_isPortrait)
            addLooks(*stats.journeyStatsBarGO, {corner.x, -42}, {corner.x, -120});
        else
            addLooks(*stats.journeyStatsBarGO, corner, beside);
    }

    // Places a single value without a label. The anchor is a point, so the size is fixed and
    // doesn't follow the parent.
    Ref<Text> AddStat(Object& parent, const char* name, Vector2 anchor, Vector2 position, Vector2 size) {
        Text& text = kit::AddText(parent, name, kit::Role::STATS_VALUE);
        text.Rect().SetAnchor(anchor);
        text.Rect().SetPosition(position);
        text.Rect().SetSize(size);
        return text;
    }

    // A number with its label above.
    void AddStat(Object& parent, const char* name, float x, Ref<Text>& value, Ref<Text>& label) {
        value = AddStat(parent, name, {0.5f, 1}, {x, -101}, {230, 60});
        // A child of the value, so it moves and disappears with it. Its anchors lie on the value's
        // top edge, which is at -101 + 30 = -71, and the label's middle is 9 units above that.
        label = kit::AddText(value->GetObject(), "Label", kit::Role::STATS_LABEL);
        label->Rect().SetAnchors({0, 1}, {1, 1});
        label->Rect().SetPosition({0, 9});
        label->Rect().SetExtraSize({0, 40});
        label->SetUpperCase(true);
        label->SetCharacterSpacing(10);
    }

    // Builds the bar that shows a level's goal and what is left of its limit. Portrait stacks the
    // two, landscape puts them side by side in half the height. The bar starts inactive.
    void AddJourneyStats(Object& all) {
        StatsBarUiConnector& stats = _view.elementsBehindBoard;
        const float height = _isPortrait ? 230.0f : 115.0f;
        Object& bar = kit::Filling(all, "JourneyStatsBar");
        bar.Rect().SetAnchors({0, 1}, {1, 1});
        bar.Rect().SetPivot({0.5f, 1});
        bar.Rect().SetPosition({});
        bar.Rect().SetExtraSize({0, height});
        bar.SetActive(false);
        stats.journeyStatsBarGO = bar;
        stats.journeyStatsBarRT = bar;
        if (_isPortrait) {
            // The negative insets let the gradient reach 200 units above the bar and 30 below it.
            Object& gradient = kit::Filling(bar, "Gradient", {0, 0, -200, -30});
            kit::AddShape(gradient, "fade", kit::look::DARK_GREEN.WithAlpha(0.5f)).SetTakesTaps(false);
            stats.journeyStatsBarGradientGO = gradient;
        }
        // The side margins keep the text clear of the corner buttons: one button on each side in
        // portrait, up to two in landscape.
        const Edges margins = _isPortrait ? Edges{110, 110, 24, 16} : Edges{210, 210, 8, 8};
        LayoutGroup& group =
            bar.Add<LayoutGroup>(_isPortrait ? LayoutGroup::Kind::VERTICAL : LayoutGroup::Kind::HORIZONTAL,
                                 14.0f, margins, _isPortrait ? Align::UPPER_CENTER : Align::MIDDLE_CENTER);
        group.controlsWidth = group.controlsHeight = true;
        // The gradient is a background, so the layout group must not count it as one of the items
        // to be stacked.
        if (stats.journeyStatsBarGradientGO) kit::Outside(*stats.journeyStatsBarGradientGO);
        // Despite the member's name this group is vertical in portrait.
        stats.journeyStatsBarHorizontalLayoutGroup = group;

        Object& objective = kit::Row(bar, "Objective", 18);
        stats.journeyLevelObjectiveHorizontalLayoutGroup = objective.Get<LayoutGroup>();
        stats.journeyLevelObjectiveText = kit::AddText(objective, "Text", kit::Role::NOTICE);
        Image& question = kit::AddIcon(objective, "circle-help", kit::look::LABEL, 44);
        stats.journeyQuestionMark = question;
        // Makes the whole row react to a tap, including the gap between the text and the question
        // mark.
        kit::AddTouchArea(objective);
        stats.journeyObjectiveButton = objective.Add<Button>();

        Object& countdown = kit::Row(bar, "Countdown", 12);
        stats.journeyRestrictionCountdownGO = countdown;
        // Lets LiftJourneyBanner fade in the icon and the value as one.
        stats.journeyRestrictionCountdownCanvasGroup = countdown.Add<Group>();
        stats.journeyRestrictionCountdownHorizontalLayoutGroup = countdown.Get<LayoutGroup>();
        stats.journeyLevelRestrictionCountdownIconImage =
            kit::AddIcon(countdown, "timer", kit::look::GOLD, 44);
        stats.journeyLevelRestrictionCountdownValue = kit::AddText(countdown, "Value", kit::Role::NOTICE);
    }

    // Built in portrait only, so code that serves both orientations has to expect empty references
    // to the badge.
    void AddBadge() {
        StatsBarUiConnector& stats = _view.elementsBehindBoard;
        Object& badge = kit::Pinned(_behindBoard, "PlayModeBadge", {0.5f, 0}, {0, 264}, {100, 60});
        badge.Add<LayoutGroup>(LayoutGroup::Kind::HORIZONTAL, 12, Edges{22, 26, 8, 8}, Align::MIDDLE_CENTER);
        LayoutGroup& group = *badge.Get<LayoutGroup>();
        group.controlsWidth = group.controlsHeight = true;
        // The width follows the icon and the text, while the height stays at 60. The width of 100
        // given above is only a start.
        kit::Fitted(badge, true, false);
        stats.playModeBadgeRT = badge;
        stats.playModeBadgeCanvasGroup = badge.Add<Group>();
        stats.playModeBadgeBgImage = kit::AddShape(badge, "plate");
        stats.playModeBadgeBgImage->SetTakesTaps(false);
        stats.playModeBadgeImage = kit::AddIcon(badge, "map", kit::look::WHITE, 36);
        stats.playModeBadgeText = kit::AddText(badge, "Text", kit::Role::MENU_LABEL);
        badge.SetActive(false);
    }

    // Builds the counters for the stock and the waste. Both start hidden in the middle of the
    // board, without a place of their own yet, and are referred to by their lower left corner.
    void AddCounters() {
        const auto add = [&](const char* name, Ref<Object>& rect, Ref<Text>& text) {
            Object& slot = kit::Pinned(_behindBoard, name, {0.5f, 0.5f}, {}, {72, 70});
            slot.Rect().SetPivot({0, 0});
            LayoutGroup& group =
                slot.Add<LayoutGroup>(LayoutGroup::Kind::HORIZONTAL, 0, Edges{}, Align::MIDDLE_CENTER);
            group.controlsWidth = group.controlsHeight = true;
            Object& pill = kit::Row(slot, "Pill", 0, {7, 7, 6, 6});
            // The width is left open but can't fall below the height of 70, so a single digit sits
            // in a pill as wide as it is high and longer numbers stretch it.
            pill.Add<LayoutElement>(Vector2{-1, 70}).minimum = {70, 70};
            kit::AddShape(pill, "plate", kit::look::DARK_GREEN.WithAlpha(0.94f)).SetTakesTaps(false);
            text = kit::AddText(pill, "Text", kit::Role::BADGE);
            text->SetFontSize(48);  // shrinks with the cards
            rect = slot;
            slot.SetActive(false);
        };
        add("StockSize", _view.stockSizeRT, _view.stockSizeText);
        add("WasteSize", _view.wasteSizeRT, _view.wasteSizeText);
    }

    // --- The menu bar

    struct MenuButton {
        // The cell is handed out along with the button, since the wand's round button is put into
        // it in place of an icon.
        Ref<Object> object, iconCell;
        Ref<Text> text;
        Ref<LayoutGroup> group;
    };

    // Builds one button of the bar with its icon above its label. The x is only a starting place,
    // as SetMenuBarButtonsPoistions moves the buttons according to the hand and the wand.
    MenuButton AddMenuButton(Object& bar, const char* name, const char* icon, float x, Handler handler) {
        Object& object = kit::Filling(bar, name);
        // Fixed in width but stretched in height, so the button follows when the compact mode
        // changes the height of the bar.
        object.Rect().SetAnchors({0.5f, 0}, {0.5f, 1});
        object.Rect().SetExtraSize({MENU_BUTTON_WIDTH, 0});
        object.Rect().SetPosition({x, 0});
        kit::AddTouchArea(object);
        Bind(object.Add<Button>(), handler);
        LayoutGroup& group =
            object.Add<LayoutGroup>(LayoutGroup::Kind::VERTICAL, CELL_OVERLAP, Edges{}, Align::UPPER_CENTER);
        group.controlsWidth = group.controlsHeight = group.expandsWidth = true;
        Object& cell = kit::Wants(kit::Filling(object, "IconCell"),
                                  {0, _isPortrait ? ICON_CELL_PORTRAIT : ICON_CELL_LANDSCAPE});
        // The wand passes no icon and gets an empty cell.
        if (icon) kit::AddIcon(cell, icon, kit::look::WHITE, MENU_ICON);
        Text& text = kit::AddText(object, "Text", kit::Role::MENU_LABEL);
        kit::Wants(text.GetObject(), {0, _isPortrait ? LABEL_CELL_PORTRAIT : LABEL_CELL_LANDSCAPE});
        // ToggleCompactMenu hides the labels through this list, so each button made here loses its
        // label in the compact bar.
        _view.menuBar.menuButtonsTextsGO.emplace_back(text.GetObject());
        return {object, cell, text, group};
    }

    // Builds the bar as two nested objects. The container is raised above a banner and the bar
    // slides up and down inside it, so neither movement disturbs the other. Both have their pivot
    // at the bottom, which the calculation of the hidden position relies on.
    void AddMenuBar() {
        MenuBarUiConnector& menu = _view.menuBar;
        const float height = _isPortrait ? MENU_BAR_HEIGHT_PORTRAIT : MENU_BAR_HEIGHT_LANDSCAPE;
        Object& container = kit::Pinned(_screen, "MenuBarContainer", {0.5f, 0}, {}, {1070, height});
        container.Rect().SetPivot({0.5f, 0});
        container.Rect().SetPosition({});
        Object& bar = kit::Pinned(container, "MenuBar", {0.5f, 0}, {}, {1070, height});
        bar.Rect().SetPivot({0.5f, 0});
        bar.Rect().SetPosition({});
        menu.menuBarContainerRT = container;
        menu.menuBarRT = bar;
        menu.menuBarCanvasGroup = bar.Add<Group>();

        Object& content =
            kit::Filling(bar, "Content", {0, 0, 0, _isPortrait ? FOOT_PORTRAIT : FOOT_LANDSCAPE});
        _view.fullMenuBarBgSprite = MenuBarPicture("bar");
        _view.compactMenuBarBgSprite = MenuBarPicture("bar_compact");
        Object& back = kit::Filling(content, "Background");
        // Anchored to the middle line, so that SetMenuBarLength can shorten the picture evenly on
        // both sides while its height still follows the bar.
        back.Rect().SetAnchors({0.5f, 0}, {0.5f, 1});
        back.Rect().SetExtraSize({1070, 0});
        Image& picture = back.Add<Image>(_view.fullMenuBarBgSprite);
        Edges borders = kit::FindShape("bar").borders;
        // The picture carries an empty margin of 50 on each side. The borders have to grow by as
        // much, or the rounded ends would fall into the part that is stretched.
        borders.left += MENU_BAR_MARGIN;
        borders.right += MENU_BAR_MARGIN;
        picture.SetSliced(borders);
        menu.menuBarBgImage = picture;

        using Design = AllElementsForUIFromInspector;
        // Spreads the parts of a finished button over the members of the menu that belong to it.
        const auto take = [](const MenuButton& made, Ref<Object>& object, Ref<Text>& text,
                             Ref<LayoutGroup>& group) {
            object = made.object;
            text = made.text;
            group = made.group;
        };
        // The starting order is that of a right-handed player with the wand: -400, -200, 0, 200
        // and 400.
        take(AddMenuButton(content, "Games", "layout-grid", -400, &Design::MoreGamesClicked),
             menu.gamesTransform, menu.gamesText, menu.gamesButtonLayoutGroup);
        take(AddMenuButton(content, "New", "circle-plus", -200, &Design::PlayClicked), menu.playTransform,
             menu.playText, menu.newButtonLayoutGroup);
        take(AddMenuButton(content, "Hint", "lightbulb", 200, &Design::HintClicked), menu.hintTransform,
             menu.hintText, menu.hintButtonLayoutGroup);
        take(AddMenuButton(content, "Undo", "undo-2", 400, &Design::UndoClicked), menu.undoTransform,
             menu.undoText, menu.undoButtonLayoutGroup);
        const MenuButton magic =
            AddMenuButton(content, "Magic", nullptr, 0, &Design::MenuBarMagicWandClicked);
        take(magic, menu.magicTransform, menu.magicText, menu.magicButtonLayoutGroup);
        // The circle sits above the middle of its cell, by 15 units in portrait and 6 in
        // landscape, and is set to 108 across in landscape.
        menu.magicWandButtonUiConnector =
            AddWandButton(*magic.object, *magic.iconCell, {0, _isPortrait ? 15.0f : 6.0f},
                          _isPortrait ? kit::look::ROUND_BUTTON : 108.0f);
    }

    // --- The magic wand

    Ref<MWButtonUiConnector> AddWandButton(Object& button, Object& parent, Vector2 position, float size) {
        // Serves both the wand in the bar and the standalone one. The button needs its Button
        // component before this is called, because it is fetched here and not added. The circle
        // goes into the parent, which in the bar is the icon's cell and for the standalone wand
        // the button itself.
        auto& made = button.Add<MWButtonUiConnector>();
        Object& circle = kit::Pinned(parent, "Circle", {0.5f, 0.5f}, position, {size, size});
        kit::AddShape(circle, "round_button");
        made.rectTransform = button;
        made.button = button.Get<Button>();
        made.buttonCanvasGroup = button.Add<Group>();
        // Reaches 30 units beyond the circle on every side. It is always active, and its alpha of
        // 0 is what hides it at first.
        Object& highlight = kit::Filling(circle, "Highlight", {-30, -30, -30, -30});
        kit::AddShape(highlight, "glow", kit::look::GOLD).SetTakesTaps(false);
        highlight.MoveFirst();
        made.yellowBg = highlight.Add<Group>();
        made.yellowBg->SetAlpha(0);
        made.iconRT = kit::AddIcon(circle, "wand-sparkles", kit::look::ON_GOLD, size * 0.56f).GetObject();
        // The offsets grow with the circle. At a size of 108 the counter's middle lies about 40
        // units to the right of the centre and 41 above it.
        Object& badge = kit::Pinned(circle, "Counter", {0.5f, 0.5f}, {size * 0.37f, size * 0.38f}, {42, 42});
        kit::AddShape(badge, "badge").SetTakesTaps(false);
        made.counterRT = badge;
        made.counterText = kit::AddText(badge, "Text", kit::Role::BADGE);
        // New wands take an advertisement, if there are any, or just a tap.
        Object& more =
            kit::AddIcon(badge, MonetizationManager::IsSetUp() ? "video" : "plus", kit::look::WHITE, 26)
                .GetObject();
        made.counterAdIconGo = more;
        // The icon has the same place as the number in the badge, so it starts hidden and the
        // number is what shows. Which picture it has is decided once, when the screen is built.
        more.SetActive(false);
        return made;
    }

    // Builds the standalone wand and the message for when no move can be found, and gives the
    // wand's manager its references to the menu bar.
    void AddWand() {
        MWUiManager& wand = _screen.Add<MWUiManager>();
        _view.mwUiManager = wand;
        wand.stage = MWStage::Build(_screen);
        Object& button = kit::Pinned(_screen, "StandaloneMagicWand", {0.5f, 0}, {}, {124, 124});
        // The Button is added here because AddWandButton expects to find it.
        Bind(button.Add<Button>(), &AllElementsForUIFromInspector::StandaloneMagicWandClicked);
        wand.magicWandStandaloneButtonUiConnector =
            AddWandButton(button, button, {}, kit::look::ROUND_BUTTON);
        // Copies of what AddMenuBar stored in the view. Run before that step, these would be
        // empty.
        wand.magicWandMenuBarButtonUiConnector = _view.menuBar.magicWandButtonUiConnector;
        wand.menuBarBgImage = _view.menuBar.menuBarBgImage;
        wand.menuBarRT = _view.menuBar.menuBarRT;
        wand.isLandscape = !_isPortrait;
        button.SetActive(false);

        Object& message = kit::Pinned(_screen, "NoAvailableMagicWandMoves", {0.5f, 0}, {}, {860, 100});
        message.Rect().SetPivot({0.5f, 0});
        wand.noAvailableMWMovesMessageRT = message;
        wand.noAvailableMWMovesMessageCanvasGroup = message.Add<Group>();
        kit::AddShape(message, "notice").SetTakesTaps(false);
        wand.noAvailableMWMovesMessageText = kit::AddText(message, "Text", kit::Role::NOTICE);
        wand.noAvailableMWMovesMessageText->Rect().Fill({40, 40, 8, 8});
        message.SetActive(false);
    }

    // --- Autocomplete and messages

    void AddAutoComplete() {
        // These heights repeat the resting values in GameCanvasUIManagerMenuBar.cpp, 610 for
        // portrait and 300 for the full landscape bar, so a change there belongs here too.
        Object& area =
            kit::Pinned(_screen, "AutoComplete", {0.5f, 0}, {0, _isPortrait ? 610.0f : 300.0f}, {500, 118});
        _view.autoCompleteAreaRT = area;
        // Both buttons lie in the middle of the same area and call the same handler, so switching
        // the area shows or hides whichever of them is active.
        const auto add = [&](const char* name, Vector2 size, Ref<Object>& rect, Ref<Text>& text) {
            const kit::TextButton button = kit::AddButton(area, name, kit::ButtonKind::GOLDEN);
            button.object->Rect().SetAnchor({0.5f, 0.5f});
            button.object->Rect().SetSize(size);
            button.object->Rect().SetPosition({});
            Bind(*button.button, &AllElementsForUIFromInspector::AutoCompleteClicked);
            kit::AddShadow(*button.object).SetActive(false);
            rect = button.object;
            text = button.text;
        };
        add("Default", {440, 118}, _view.autoCompleteDefaultButtonRT, _view.autoCompleteDefaultButtonText);
        if (!_isPortrait) {
            // For landscape games that move cards to the foundation by themselves.
            // GameCanvasUIManager::AutoCompleteButton chooses between this one and the default,
            // which is the one active at first.
            add("Small", {172, 156}, _view.autoCompleteButtonLandscapeSpiderRT,
                _view.autoCompleteButtonLandscapeSpiderText);
            _view.autoCompleteButtonLandscapeSpiderText->Rect().Fill({8, 8, 12, 12});
            _view.autoCompleteButtonLandscapeSpiderText->SetFontSize(30);
            _view.autoCompleteButtonLandscapeSpiderRT->SetActive(false);
        }
        area.SetActive(false);
    }

    // Builds the short message inside a parent without any size, which marks the normal height.
    // FitNotification moves the message relative to that parent, so 0 means no banner and no
    // speech to avoid.
    void AddNotification() {
        // The message itself is raised above a banner, so its place is a parent of its own.
        Object& place = kit::Pinned(_screen, "NotificationPlace", {0.5f, 0},
                                    {0, _isPortrait ? GameCanvasView::MESSAGE_HEIGHT : 345}, {0, 0});
        Object& notice = kit::Column(place, "Notification", 0, {46, 46, 20, 20});
        notice.Rect().SetAnchor({0.5f, 0});
        notice.Rect().SetPivot({0.5f, 0});
        notice.Rect().SetPosition({});
        notice.Rect().SetSize({860, 92});
        // The height follows the text, so a message that reaches the largest width can grow
        // upwards from its lower edge.
        kit::Fitted(notice, false, true);
        _view.notificationRT = notice;
        _view.notificationBgImage = kit::AddShape(notice, "notice");
        _view.notificationBgImage->SetTakesTaps(false);
        _view.notificationText = kit::AddText(notice, "Text", kit::Role::NOTICE);
        notice.SetActive(false);
    }

    void AddFreecellExplanation() {
        Object& box = kit::Pinned(_screen, "FreecellExplanation", {0.5f, 0}, {}, {950, 160});
        // With the pivot at the bottom, the y set by PlaceFreecellExplanation is the lower edge of
        // the box.
        box.Rect().SetPivot({0.5f, 0});
        _view.freecellExplanationRT = box;
        _view.freecellExplanationCanvasGroup = box.Add<Group>();
        kit::AddShape(box, "notice");
        const auto add = [&](const char* name, float width, Ref<Object>& rect, Ref<Text>& text) {
            text = kit::AddText(box, name, kit::Role::NOTICE);
            rect = text->GetObject();
            // Anchor and pivot are both at the left middle, so the positions that come from the
            // language are measured from the left edge of the box.
            rect->Rect().SetAnchor({0, 0.5f});
            rect->Rect().SetPivot({0, 0.5f});
            rect->Rect().SetSize({width, 130});
        };
        add("Text", 560, _view.freecellExplanationTextRT, _view.freecellExplanationText);
        // Has no place of its own yet. ChangeLanguage sets it from the language, as it does for
        // the text beside it.
        Object& button = kit::Pinned(box, "ReadMore", {0, 0.5f}, {}, {250, 96});
        button.Rect().SetPivot({0, 0.5f});
        kit::AddShape(button, "button_table");
        Bind(button.Add<Button>(), &AllElementsForUIFromInspector::FreecellExplanationReadMoreClicked);
        _view.freecellExplanationButtonRT = button;
        _view.freecellExplanationButtonText = kit::AddText(button, "Text", kit::Role::NOTICE);
        _view.freecellExplanationButtonText->Rect().Fill({22, 22, 6, 6});
        box.SetActive(false);
    }

    // Builds the banner with a screen-wide panel behind it. The panel is the button, so a tap
    // anywhere counts and not only one on the banner. The handler isn't bound here; the view only
    // hands out the button.
    void AddJourneyBanner() {
        Object& container = kit::Filling(_screen, "JourneyBanner");
        _view.journeyBannerContainerGO = container;
        _view.journeyBannerContainerCanvasGroup = container.Add<Group>();
        Object& panel = kit::Filling(container, "TransparentPanel");
        kit::AddTouchArea(panel);
        _view.journeyBannerButton = panel.Add<Button>();
        // A scale of 1 means that the panel doesn't shrink when pressed.
        _view.journeyBannerButton->SetPressScale(1);
        _view.journeyBannerTransparentPanelGO = panel;

        Object& banner = kit::Column(container, "Banner", 22, {56, 56, 44, 50});
        banner.Rect().SetAnchor({0.5f, 0.5f});
        banner.Rect().SetPosition({});
        // The width is fixed and the height follows the three texts, so a long objective makes the
        // banner taller.
        banner.Rect().SetWidth(860);
        kit::Fitted(banner, false, true);
        // The banner is dark, since objectives are written in bright colours.
        kit::AddShape(kit::Outside(kit::Filling(banner, "Back")), "notice").SetTakesTaps(false);
        kit::AddShadow(banner, "panel_shadow");
        _view.journeyBannerRT = banner;
        // Kept in the view because a lift moves the banner away, and RunJourneyBanner needs the
        // place to put it back.
        _view.journeyBannerPosition = {0, _isPortrait ? 160.0f : 60.0f};
        _view.journeyBannerCurrentLevelText = kit::AddText(banner, "CurrentLevel", kit::Role::QUIET);
        _view.journeyBannerTitle = kit::AddText(banner, "Title", kit::Role::HEADLINE);
        _view.journeyBannerObjectiveText = kit::AddText(banner, "Objective", kit::Role::BODY);
        // The colours are set after the texts are made, replacing those of their roles, because
        // this background is dark.
        _view.journeyBannerCurrentLevelText->SetColor(kit::look::LABEL);
        _view.journeyBannerTitle->SetColor(kit::look::WHITE);
        _view.journeyBannerObjectiveText->SetColor(kit::look::WHITE);
        container.SetActive(false);
    }

    // Both roots are only referred to and must outlive the builder. The finished view holds
    // references to the objects built under them.
    Object& _screen;
    Object& _behindBoard;
    const bool _isPortrait;
    GameCanvasView _view;
};

}  // namespace

// The builder is a temporary that lasts for this one statement. The view is moved out of it, so
// nothing in the result points back to it.
GameCanvasView GameCanvasView::Build(Object& screen, Object& behindBoard, bool isPortrait) {
    return Builder(screen, behindBoard, isPortrait).Build();
}
