#include "ui/windows/newgame/NewGameUIManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/masters/MastersWayManager.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/SnapshotManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Panels.h"
#include "ui/kit/Places.h"
#include "ui/kit/Tiles.h"
#include "ui/screen/GameCanvasUIManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowReplacement.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

// The entries are placed by their lower edges, measured from the foot of the panel.
constexpr float MASTERS_WAY_Y = 25, STEP = 137;
constexpr float DAILY_CHALLENGE_Y = MASTERS_WAY_Y + STEP;
constexpr float JOURNEY_Y = DAILY_CHALLENGE_Y + STEP;
constexpr float SINGLE_GAME_Y = JOURNEY_Y + STEP;
constexpr float RESTART_Y = 684, NEW_GAME_Y = 811;
// The upper two entries stand closer together, and are less tall, so that the gap stays the same.
constexpr float ENTRY_HEIGHT = 117, TOP_ENTRY_HEIGHT = 107, PADDING = 20;
constexpr float WIDTH = 780, HEIGHT = NEW_GAME_Y + TOP_ENTRY_HEIGHT + PADDING;
// Without the entry for journeys, everything above it moves down.
constexpr float SINGLE_GAME_Y_WITHOUT_JOURNEYS = 299, RESTART_Y_WITHOUT_JOURNEYS = 547,
                NEW_GAME_Y_WITHOUT_JOURNEYS = 674;
// The cross sits on the corner of the highest panel.
constexpr float CLOSE_INSET = 8;
// Laid over gold, this gives the foot of a golden button.
constexpr Color DEEPER_GOLD = Color::Hex(0xF5C961);
// The sizes in the language's values are meant for entries of this size.
constexpr float LANGUAGE_ENTRY_SIZE = 64;

// A panel behind the entries between two heights.
void SetSpan(const Ref<Object>& back, float bottom, float top) {
    back->Rect().SetHeight(top - bottom + 2 * PADDING);
    back->Rect().SetY(bottom - PADDING);
}

}  // namespace

AbstractUiWindow& NewGameUIManager::Build(Object& parent, bool isPortrait) {
    const kit::Panel dimmer = kit::AddDimmer(parent, "NewGame");
    View view;
    view.panelCanvasGroup = dimmer.dimmer;
    view.outside = dimmer.dimmer->GetObject().Add<Button>();
    view.outside->SetPressScale(1);

    Object& area = kit::Pinned(*dimmer.window, "DataArea", {0.5f, 0.5f}, {}, {WIDTH, HEIGHT});
    view.dataAreaRT = area;
    view.dataAreaCanvasGroup = area.Add<Group>();
    view.destinationPosition = {0, isPortrait ? -60.0f : -24.0f};
    view.originPosition = {0, view.destinationPosition.y - 300};
    const float room = parent.Rect().Height() / (HEIGHT + 130);
    if (room > 0 && room < 1) area.Rect().SetScale(room);

    const auto addBack = [](Object& parent) {
        Object& back = kit::Pinned(parent, "Back", {0.5f, 0}, {}, {WIDTH, 100});
        back.Rect().SetPivot({0.5f, 0});
        kit::AddShadow(back, "panel_shadow");
        kit::AddShape(kit::Filling(back, "Panel"), "panel");
        return Ref<Object>(back);
    };
    const auto place = [](const kit::TextButton& entry, float y, float height = ENTRY_HEIGHT) {
        entry.object->Rect().SetAnchor({0.5f, 0});
        entry.object->Rect().SetPivot({0.5f, 0});
        entry.object->Rect().SetPosition({0, y});
        entry.object->Rect().SetSize({WIDTH - 2 * PADDING, height});
        return entry;
    };
    view.lowerBoxBack = addBack(area);
    Object& top = kit::Filling(area, "TopBox");
    view.topBoxGO = top;
    view.topBoxBack = addBack(top);
    view.newGame =
        place(kit::AddMenuLine(top, "NewGame", "circle-plus", kit::hue::GREEN), NEW_GAME_Y, TOP_ENTRY_HEIGHT);
    view.restart =
        place(kit::AddMenuLine(top, "Restart", "rotate-ccw", kit::hue::GREEN), RESTART_Y, TOP_ENTRY_HEIGHT);
    view.singleGame =
        place(kit::AddHuedLine(area, "ClassicGame", "play", kit::hue::GREEN, "joker"), SINGLE_GAME_Y);
    view.journey = place(kit::AddHuedLine(area, "Journey", "route", kit::hue::BLUE, "world-map"), JOURNEY_Y);
    view.dailyChallenge =
        place(kit::AddHuedLine(area, "DailyChallenge", "calendar-check", kit::hue::CORAL, "spiral-calendar"),
              DAILY_CHALLENGE_Y);
    view.mastersWay =
        place(kit::AddHuedLine(area, "MastersWay", "crown", kit::hue::PURPLE, "crown"), MASTERS_WAY_Y);

    const kit::IconButton close = kit::AddIconButton(area, "Close", "x", kit::look::WHITE, 44);
    Object& disc = kit::Pinned(*close.object, "Disc", {0.5f, 0.5f}, {}, {76, 76});
    kit::AddDisc(disc, kit::look::GREEN);
    kit::AddOutline(disc, 38, 5, kit::look::PANEL);
    disc.MoveFirst();
    close.object->Rect().SetAnchor({1, 1});
    close.object->Rect().SetX(-CLOSE_INSET);
    kit::AlongReading(*close.object);
    view.close = close;
    return dimmer.window->Add<NewGameUIManager>(view);
}

void NewGameUIManager::SwitchedOn() {
    _darkModeChanged =
        OptionsManager::darkModeChangedEvent.Subscribe([this](bool isOn) { SetDarkModeElements(isOn); });
}

void NewGameUIManager::Initialize(WindowType) {
    FillEntries();
    ArrangeEntries();
    Bind(_view.close, [this] { BackClicked(); });
    Bind(_view.outside, [this] { BackClicked(); });
    const Singletons& registry = Registry();
    SetDarkModeElements(registry.OptionsManager->DarkMode);
    // Turning the screen shows the bars and reopens this window: hide them again.
    registry.GameCanvasUIManager->ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::NEW_GAME_POPUP_OPEN);
    if (IsRebuilt()) {
        _view.dataAreaRT->Rect().SetPosition(_view.destinationPosition);
    } else {
        Start(SlideIn());
    }
}

void NewGameUIManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    if (static_cast<const NewGameUIManager&>(predecessor)._isClosing) CloseSelf();
}

void NewGameUIManager::FillEntries() {
    const BaseLocalization& texts = *CurrentLocalization();
    Bind(_view.newGame, texts.NewGame, [this] { StartNewGameClicked(); });
    Bind(_view.restart, texts.Restart, [this] { RestartClicked(); });
    Bind(_view.singleGame, texts.ClassicGame, [this] { StartSingleGameClicked(); });
    Bind(_view.journey, texts.Journey, [this] { JourneyButtonClicked(); });
    Bind(_view.dailyChallenge, texts.DailyChallenge, [this] { DailyChallengeClicked(); });
    Bind(_view.mastersWay, texts.MastersWay, [this] { MastersWayClicked(); });
    for (Text* text : _view.dataAreaRT->GetAllBelow<Text>()) {
        text->SetFontSize(text->FontSize() * texts.NewGameMenuButtonsFontSize / LANGUAGE_ENTRY_SIZE);
        kit::KeepLarge(*text);
        text->SetAlign(kit::ReadingStart());
    }
    _view.newGame.text->SetAlign(kit::ReadingStart(), VerticalAlign::CAP_LINE);
}

void NewGameUIManager::ArrangeEntries() {
    const Singletons& registry = Registry();
    const BaseLocalization& texts = *CurrentLocalization();
    const auto& current = registry.GameManager->CurrentGameData;
    const PlayMode mode = current ? current->PlayMode : PlayMode::RANDOM;
    bool hasNewGame = true;
    const bool hasTopBox = registry.UIManager->GameCanvasUiData.NewGameOpenSource == NewGameOpenSource::GAME;
    if (!hasTopBox) {
        _view.topBoxGO->SetActive(false);
    } else if (mode == PlayMode::DAILY_CHALLENGE || mode == PlayMode::MASTERS_WAY) {
        hasNewGame = false;
        _view.newGame.object->SetActive(false);
    } else if (mode == PlayMode::JOURNEY) {
        Text& text = *_view.newGame.text;
        CorvelCommon::ChangeText(text, texts.BackToTheMapNewGameButton());
        text.SetAlign(text.Horizontal(), texts.NewGameMenuBackToMapButtonVerticalAlignment);
        _view.newGame.icon->SetSprite(kit::Icon("route"));
        Bind(_view.newGame.button, [this] { JourneyButtonClicked(); });
    }
    float singleY = SINGLE_GAME_Y, restartY = RESTART_Y, newY = NEW_GAME_Y;
    if (!registry.UIManager->ShouldShowJourneyComponents()) {
        _view.journey.object->SetActive(false);
        singleY = SINGLE_GAME_Y_WITHOUT_JOURNEYS;
        restartY = RESTART_Y_WITHOUT_JOURNEYS;
        newY = NEW_GAME_Y_WITHOUT_JOURNEYS;
        _view.singleGame.object->Rect().SetY(singleY);
        _view.restart.object->Rect().SetY(restartY);
        _view.newGame.object->Rect().SetY(newY);
    }
    const float lowerTop = singleY + ENTRY_HEIGHT,
                upperTop = (hasNewGame ? newY : restartY) + TOP_ENTRY_HEIGHT;
    SetSpan(_view.lowerBoxBack, MASTERS_WAY_Y, lowerTop);
    SetSpan(_view.topBoxBack, restartY, upperTop);
    _view.close.object->Rect().SetY((hasTopBox ? upperTop : lowerTop) + PADDING - CLOSE_INSET - HEIGHT);
}

void NewGameUIManager::SetDarkModeElements(bool isDarkModeOn) {
    const bool isJourney = IsJourneyPlayed();
    const auto& design = *Registry().InspectorData;
    const kit::TextButton& highlighted = isJourney ? _view.restart : _view.newGame;
    highlighted.background->SetColor(isDarkModeOn ? design.buttonsHighlightColorDarkMode
                                                  : design.buttonsHighlightColorDayMode);
    kit::Shade(*highlighted.background, kit::look::WHITE, DEEPER_GOLD);
    highlighted.text->SetColor(kit::look::ON_GOLD);
}

Routine NewGameUIManager::SlideIn() {
    constexpr float DURATION = kit::look::SLIDE_IN;
    _view.panelCanvasGroup->SetAlpha(0);
    _view.dataAreaCanvasGroup->SetAlpha(0);
    Start(CorvelCommon::FadeCanvasGroup(_view.panelCanvasGroup, DURATION, 0, 1, 0));
    Start(CorvelCommon::FadeCanvasGroup(_view.dataAreaCanvasGroup, DURATION / 2, 0, 1, DURATION / 2));
    co_await CorvelCommon::MoveRTWithEasing(_view.dataAreaRT, _view.originPosition,
                                            _view.destinationPosition - _view.originPosition, DURATION,
                                            Easing(Ease::OUT_CIRCULAR));
}

Routine NewGameUIManager::CloseWithFade() {
    constexpr float DURATION = kit::look::SLIDE_OUT;
    Start(CorvelCommon::MoveRTWithEasing(_view.dataAreaRT, _view.destinationPosition,
                                         _view.originPosition - _view.destinationPosition, DURATION,
                                         Easing(Ease::IN_CUBIC)));
    for (const Ref<Group>& group : {_view.dataAreaCanvasGroup, _view.panelCanvasGroup}) {
        Start(CorvelCommon::FadeCanvasGroup(group, DURATION, group->Alpha(), 0, 0));
    }
    co_await Seconds(DURATION);
    CloseSelf();
}

void NewGameUIManager::BackClicked() {
    if (!std::exchange(_isClosing, true)) Start(CloseWithFade());
}

void NewGameUIManager::CloseSelf() {
    AbstractUiWindow::CloseSelf();
    Registry().UIManager->NewGameMenuClosed();
}

void NewGameUIManager::StartNewGameClicked() {
    const Singletons& registry = Registry();
    if (!registry.Game) return;
    registry.SnapshotManager->RecordGameStartedFromNewGameMenu();
    registry.GameManager->StartGameRequested(
        GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, registry.Game->SolitaireType));
}

void NewGameUIManager::StartSingleGameClicked() {
    BackClicked();
    const Singletons& registry = Registry();
    if (!registry.Game) return;
    registry.SnapshotManager->RecordGameStartedFromNewGameMenu();
    const WindowManager& windows = *registry.WindowManager;
    const StartGameOrigin origin =
        windows.IsWindowOpen(WindowType::NEW_GAME_IN_JOURNEYS) ? StartGameOrigin::JOURNEY_MAP_NEW_MENU_NEW
        : windows.IsWindowOpen(WindowType::END_GAME)           ? StartGameOrigin::END_GAME_NEW_MENU_NEW
                                                               : StartGameOrigin::NEW_MENU_NEW;
    registry.GameManager->StartGameRequested(
        GameStartupData::SetNewGame(origin, registry.Game->SolitaireType));
}

void NewGameUIManager::RestartClicked() {
    BackClicked();
    const Singletons& registry = Registry();
    // A game that is still to be dealt has no beginning to go back to.
    if (!registry.Game || registry.Game->GameState < SolitaireGameState::DURING_GAME) return;
    const StartGameOrigin origin = registry.WindowManager->IsWindowOpen(WindowType::END_GAME)
                                       ? StartGameOrigin::END_GAME_NEW_MENU_RESTART
                                       : StartGameOrigin::NEW_MENU_RESTART;
    registry.GameManager->StartGameRequested(GameStartupData::SetSavedGame(origin, SaveSlotType::RESTART));
}

void NewGameUIManager::ReplaceWith(WindowType windowType, const std::function<void()>& open) {
    const WindowReplacement replacement;
    CloseSelf();
    WindowManager& windows = *Registry().WindowManager;
    // If the mode's own window led here, it may still be fading away. Only the map stays below its menu.
    if (_windowType == WindowType::NEW_GAME) windows.CloseWindow(windowType, false, false);
    if (!windows.IsWindowOpen(windowType)) open();
}

void NewGameUIManager::JourneyButtonClicked() {
    ReplaceWith(WindowType::JOURNEY_MAP, [] { Registry().InspectorData->JourneyButtonClicked(); });
}

void NewGameUIManager::DailyChallengeClicked() {
    ReplaceWith(WindowType::DAILY_CHALLENGE, [] {
        const Singletons& registry = Registry();
        registry.DailyChallengeManager->DisplayDailyChallenges(
            std::nullopt, registry.GameManager->CurrentGameData->SolitaireType);
    });
}

void NewGameUIManager::MastersWayClicked() {
    ReplaceWith(WindowType::MASTERS_WAY, [] {
        const Singletons& registry = Registry();
        registry.MastersWayManager->DisplayMastersWayScreen(
            registry.GameManager->CurrentGameData->SolitaireType, false);
    });
}
