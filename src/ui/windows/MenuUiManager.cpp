#include "ui/windows/MenuUiManager.h"

#include "board/ScreenLayoutType.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/EndGameStatsData.h"
#include "modes/journeys/JourneysManager.h"
#include "rewards/albums/CollectiblesTabToFocus.h"
#include "rewards/albums/SolStoriesManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/kit/Sheet.h"
#include "ui/kit/Tiles.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowReplacement.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr float PORTRAIT_WIDTH = 800, LANDSCAPE_WIDTH = 1240;
constexpr float HEAD = 138, MARGIN = 36, GAP = 20;
// The panel reaches over every edge of the screen but the inner one, even under the system's bars; what is to
// be read or touched stays between them.
constexpr float BEYOND = 600;
constexpr float PANEL_ALPHA = 1;
constexpr Ease SLIDE_IN_EASING = Ease::OUT_CUBIC, SLIDE_OUT_EASING = Ease::IN_CUBIC;
// Sizes and offsets in the language's values are meant for labels of this size.
constexpr float LANGUAGE_LABEL_SIZE = 66;

void AddHead(MenuUiManager::View& view, Object& content) {
    Object& head = kit::Wants(kit::Filling(content, "Header"), {0, HEAD});
    const kit::SheetStyle style;
    kit::Shade(head.Add<Image>(), style.headTop, style.headBottom);
    kit::AddSuits(head);
    view.gamePausedText = kit::AddLabel(head, "GamePaused", 50, kit::look::WHITE);
    view.gamePausedText->Rect().Fill({MARGIN + 8, kit::look::TOUCH + MARGIN, 8, 8});
    kit::AlongReading(view.gamePausedText->GetObject());
    const kit::IconButton close = kit::AddRoundButton(head, "Close", "x");
    close.object->Rect().SetAnchor({1, 0.5f});
    close.object->Rect().SetPosition({-MARGIN - 46, 0});
    kit::AlongReading(*close.object);
    view.close = close.button;
}

// The six main entries are tiles that share the height; the entries about the running game stand below them.
void AddEntries(MenuUiManager::View& view, Object& content, bool isPortrait) {
    namespace hue = kit::hue;
    Object& entries =
        kit::Wants(kit::Column(content, "Entries", GAP, {MARGIN, MARGIN, MARGIN, MARGIN}), {0, 0}, {1, 1});
    Object* row = nullptr;
    const auto tile = [&](const char* name, const char* emblem, kit::Hue color) {
        if (!row || row->ChildCount() == (isPortrait ? 2 : 3))
            row = &kit::Wants(kit::ReadingRow(entries, "Row", GAP), {0, 0}, {1, 1});
        return kit::AddMenuTile(*row, name, emblem, color);
    };
    view.options = tile("Options", "gear", hue::GREEN);
    view.themes = tile("Themes", "artist-palette", hue::PURPLE);
    view.howToPlay = tile("HowToPlay", "light-bulb", hue::BLUE);
    view.statistics = tile("Statistics", "bar-chart", hue::WINE);
    view.achievements = tile("Achievements", "trophy", hue::GREEN);
    view.collectibles = tile("Collectibles", "framed-picture", hue::ORANGE);

    Object& lines = isPortrait ? kit::Column(entries, "Lines", 16, {0, 0, 12, 0})
                               : kit::ReadingRow(entries, "Lines", GAP, {0, 0, 12, 0});
    view.save = kit::AddMenuLine(lines, "Save", "save", hue::GREEN);
    view.load = kit::AddMenuLine(lines, "Load", "folder-open", hue::GREEN);
    view.quitApp = kit::AddMenuLine(lines, "QuitApp", "log-out", hue::GREY);
}

}  // namespace

AbstractUiWindow& MenuUiManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel dimmer = kit::AddDimmer(parent, "InGameMenu");
    const float width = isPortrait ? PORTRAIT_WIDTH : LANDSCAPE_WIDTH;
    View view;
    view.panelCanvasGroup = dimmer.dimmer;
    view.outside = dimmer.dimmer->GetObject().Add<Button>();
    view.outside->SetPressScale(1);

    Object& menu = kit::Filling(*dimmer.window, "Menu");
    menu.Rect().SetAnchors({1, 0}, {1, 1});
    menu.Rect().SetPivot({1, 0.5f});
    menu.Rect().SetWidth(width);
    view.menuRT = menu;
    view.endSlidePosition = {0, 0};
    view.startSlidePosition = {width + 80, 0};
    kit::AddShadow(menu, "panel_shadow").Rect().SetExtraSize({146 + BEYOND, 146 + 2 * BEYOND});
    menu.Child(0)->Rect().SetPosition({BEYOND / 2, 0});
    kit::AddShape(kit::Filling(menu, "Back", {0, -BEYOND, -BEYOND, -BEYOND}), "panel");
    Object& headerBack = kit::Filling(menu, "HeaderBack", {0, -BEYOND, -BEYOND, 0});
    headerBack.Rect().SetAnchors({0, 1}, {1, 1});
    headerBack.Rect().SetEdges({0, -BEYOND, -BEYOND, -HEAD});
    headerBack.Add<Image>(kit::look::GREEN);
    view.headerBackRT = headerBack;

    Object& content = kit::Column(menu, "Content");
    view.dataAreaCanvasGroup = content.Add<Group>();
    AddHead(view, content);
    AddEntries(view, content, isPortrait);
    return dimmer.window->Add<MenuUiManager>(view);
}

void MenuUiManager::Initialize(WindowType) {
    const Singletons& registry = Registry();
    // The green of the header continues under the system's bar; the title and the cross stay clear of it.
    if (!registry.WindowManager->IsWindowOpen(WindowType::JOURNEY_MAP)) {
        CorvelCommon::SetRTOffsetsAccordingToLayoutType(_view.headerBackRT,
                                                        ScreenLayoutType::VERTICALLY_EDGE_TO_EDGE);
    }
    FillEntries();
    Bind(_view.close, [this] { CloseClicked(); });
    Bind(_view.outside, [this] { CloseClicked(); });
    if (registry.UIManager->GameCanvasUiData.OpenInGameMenuWithAnimation) {
        _view.menuRT->Rect().SetPosition(_view.startSlidePosition);
        _slide = Start(SlideMenu(true));
    } else {
        // Turning the screen reopens the menu: it stands in its place at once.
        _view.menuRT->Rect().SetPosition(_view.endSlidePosition);
        registry.GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::MENU_OPEN);
    }
}

void MenuUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    if (static_cast<const MenuUiManager&>(predecessor)._isClosing) CloseSelf();
}

void MenuUiManager::FillEntries() {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetText(_view.gamePausedText, texts.GamePaused);
    Bind(_view.options, texts.Options, [this] { OptionsClicked(); });
    Bind(_view.themes, texts.Themes, [this] { ThemesClicked(); });
    Bind(_view.howToPlay, texts.HowToPlay, [this] { TutorialClicked(); });
    Bind(_view.statistics, texts.Statistics, [this] { StatisticsClicked(); });
    Bind(_view.achievements, texts.Achievements, [this] { AchievementsClicked(); });
    Bind(_view.collectibles, texts.CollectiblesTextForInGameMenu(), [this] { CollectibleStoriesClicked(); });
    Bind(_view.save, texts.Save, [this] { SaveGameRequested(); });
    Bind(_view.load, texts.Load, [this] { LoadGameRequested(); });
    Bind(_view.quitApp, texts.QuitApp, [this] { QuitAppClicked(); });

    for (const auto& text : {_view.gamePausedText, _view.save.text, _view.load.text, _view.quitApp.text})
        text->SetAlign(kit::ReadingStart());
    _view.quitApp.text->SetCharacterSpacing(static_cast<float>(texts.QuitAppCharacterSpacing));
    const float size = texts.MenuSaveLoadButtonsFontSize / LANGUAGE_LABEL_SIZE;
    for (const auto& text : {_view.save.text, _view.load.text, _view.quitApp.text}) {
        text->SetFontSize(text->FontSize() * size);
        kit::KeepLarge(*text);
    }
    _view.collectibles.text->SetAlign(HorizontalAlign::CENTER, texts.MenuCollectiblesButtonAlignment);
}

Routine MenuUiManager::SlideMenu(bool slideIn) {
    const EasingFunction easing = Easing(slideIn ? SLIDE_IN_EASING : SLIDE_OUT_EASING);
    const float duration = slideIn ? kit::look::SLIDE_IN : kit::look::SLIDE_OUT;
    const Vector2 origin = _view.menuRT->Rect().Position();
    const Vector2 destination = slideIn ? _view.endSlidePosition : _view.startSlidePosition;
    // A slide out starts from however dark the slide in had got.
    const float dimmed = slideIn ? 0 : _view.panelCanvasGroup->Alpha();
    const float dimmedAfter = slideIn ? PANEL_ALPHA : 0, shown = slideIn ? 0 : 1;
    for (const Span span(duration); !span.IsOver();) {
        const float t = span.Progress();
        _view.menuRT->Rect().SetPosition(
            {easing(origin.x, destination.x, t), easing(origin.y, destination.y, t)});
        _view.panelCanvasGroup->SetAlpha(Lerp(dimmed, dimmedAfter, t));
        _view.dataAreaCanvasGroup->SetAlpha(Lerp(shown, 1 - shown, t));
        co_await NextFrame();
    }
    _view.menuRT->Rect().SetPosition(destination);
    _view.panelCanvasGroup->SetAlpha(dimmedAfter);
    _view.dataAreaCanvasGroup->SetAlpha(1 - shown);
    if (!slideIn) CloseSelf();
}

void MenuUiManager::CloseClicked() {
    if (_isClosing) return;
    _isClosing = true;
    _slide.Stop();
    _slide = Start(SlideMenu(false));
}

void MenuUiManager::CloseSelf() {
    AbstractUiWindow::CloseSelf();
    Registry().UIManager->InGameMenuClosed();
}

void MenuUiManager::Leave(const std::function<void()>& action) {
    const WindowReplacement replacement;
    CloseSelf();
    action();
}

void MenuUiManager::OptionsClicked() {
    Leave([] { Registry().InspectorData->OptionsClicked(); });
}

void MenuUiManager::ThemesClicked() {
    Leave([] { Registry().UIManager->DisplayThemes(ThemesItemType::BACKGROUND); });
}

void MenuUiManager::TutorialClicked() {
    // UiManager runs this routine, since the menu is gone before it ends.
    Leave([] {
        const auto& ui = Registry().UIManager;
        ui->Start(ui->DisplayTutorial(false));
    });
}

void MenuUiManager::StatisticsClicked() {
    Leave([] {
        Registry().GameManager->DisplayPlayerStatistics(WindowType::NEW_GAME,
                                                        PlayerPerformanceType::ALL_TIME_STATS, 0, 0, 0);
    });
}

void MenuUiManager::AchievementsClicked() {
    Leave([] { Registry().InspectorData->AchievementsClicked(); });
}

void MenuUiManager::CollectibleStoriesClicked() {
    Leave([] {
        const Singletons& registry = Registry();
        const auto& journeys = registry.JourneysManager;
        const bool showsJourneys =
            registry.UIManager->ShouldShowJourneyComponents() &&
            (journeys->IsThereACurrentJourney() || journeys->IsThereANextJourneyAvailable() ||
             registry.SolStoriesCardsManager->AreAllAlbumsCompleted());
        registry.UIManager->DisplayCollectibles(showsJourneys ? CollectiblesTabToFocus::JOURNEY
                                                              : CollectiblesTabToFocus::SOL_STORIES);
    });
}

void MenuUiManager::SaveGameRequested() {
    Leave([] { Registry().GameManager->UserRequestedToSaveGame(); });
}

void MenuUiManager::LoadGameRequested() {
    Leave([] { Registry().GameManager->UserRequestedToLoadGame(); });
}

void MenuUiManager::QuitAppClicked() {
    Leave([] { Registry().WindowManager->OpenWindow(WindowType::SHOULD_QUIT_APP, false); });
}
