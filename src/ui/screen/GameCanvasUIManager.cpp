#include "ui/screen/GameCanvasUIManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/MainBGUiConnector.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr float SHOWING_SECONDS = 0.1f, HIDING_SECONDS = 0.3f;
constexpr float DARK_MODE_ALPHA = 0.86f;

void ExplainJourneyObjective() {
    const Singletons& registry = Registry();
    const bool isPlayed = registry.Game && registry.Game->GameState == SolitaireGameState::DURING_GAME;
    if (isPlayed && !registry.UIManager->IsDragInProcess()) registry.UIManager->ShowJourneyLevelExplanation();
}

}  // namespace

AbstractUiWindow& GameCanvasUIManager::Build(Object& parent, bool isPortrait) {
    const std::string name = isPortrait ? "GameScreenPortrait" : "GameScreenLandscape";
    AllElementsForUIFromInspector& design = *Registry().InspectorData;
    Object& screen = parent.CreateChild(name);
    screen.Rect().Fill();
    Object& behindBoard = design.behindBoardRT->CreateChild(name);
    behindBoard.Rect().Fill();
    behindBoard.SetActive(false);
    auto& script = screen.Add<GameCanvasUIManager>(GameCanvasView::Build(screen, behindBoard, isPortrait));
    if (auto* table = design.backgroundRT->Get<MainBGUiConnector>()) {
        (isPortrait ? table->portraitBottomMenuRT : table->landscapeBottomMenuRT) = script.menuBar.menuBarRT;
    }
    return script;
}

GameCanvasUIManager::GameCanvasUIManager(GameCanvasView view) : GameCanvasView(std::move(view)) {
    elementsBehindBoard.menuButton->AddHandler([] { Registry().UIManager->DisplayInGameMenu(); });
    elementsBehindBoard.journeyObjectiveButton->AddHandler(ExplainJourneyObjective);
    journeyBannerButton->AddHandler([this] { LiftJourneyBannerFromClick(); });
}

void GameCanvasUIManager::SwitchedOn() {
    elementsBehindBoard.RT->SetActive(true);
    const auto listen = [this](auto& event, auto operation) {
        _optionEvents.push_back(
            event.Subscribe([this, operation](auto value) { (this->*operation)(value); }));
    };
    using Screen = GameCanvasUIManager;
    listen(OptionsManager::BackgroundChangedEvent, &Screen::SetStatsBarTextsMaterial);
    listen(OptionsManager::DisplayTimeChangedEvent, &Screen::ShowTime);
    listen(OptionsManager::DisplayScoreChangedEvent, &Screen::ShowScore);
    listen(OptionsManager::DisplayMovesChangedEvent, &Screen::ShowMoves);
    listen(OptionsManager::darkModeChangedEvent, &Screen::SetDarkModeElements);
    listen(OptionsManager::LockBottomMenuChangedEvent,
           &Screen::SetBottomMenuPositionAfterLockMenuOptionChange);
    listen(OptionsManager::MagicWandChangedEvent,
           &Screen::AdjustRelevantComponentsAfterMagicWandOptionChange);
}

void GameCanvasUIManager::SwitchedOff() {
    if (elementsBehindBoard.RT) elementsBehindBoard.RT->SetActive(false);
    _optionEvents.clear();
    // Only the visible screen is told to remove its messages, so this one removes its own when it is hidden.
    if (notificationRT) HideNotification();
    _isFreecellExplanationCurrentlyShown = false;
    if (freecellExplanationRT) freecellExplanationRT->SetActive(false);
}

void GameCanvasUIManager::Initialize(WindowType) {
    Singletons& registry = Registry();
    registry.GameCanvasUIManager = this;
    const GameManager& manager = *registry.GameManager;
    const OptionsManager& options = *registry.OptionsManager;
    const UiManager& ui = *registry.UIManager;
    FollowSafeArea();
    ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::SHOW_GAME_BOARD);
    Start(SetUpMenuBar());
    Start(mwUiManager->ShowOrHideStandaloneMWButtonAsNeeded(false));
    GameChanged();
    SetMenuBarButtonsPoistions();
    StopAutoCompleteAppearing();
    autoCompleteDefaultButtonRT->Rect().SetScale(1);
    if (isLandscape) autoCompleteButtonLandscapeSpiderRT->Rect().SetScale(1);
    ShowAutoComplete(registry.Game && registry.Game->ShouldShowAutoComplete(), false);
    // The board may be new, so whether the button hides its stock is decided again.
    ShowStockUnderAutoCompleteButton();

    const bool isJourney = IsJourneyPlayed();
    ShowTime(!isJourney && options.IsToShowTime && !(isLandscape && manager.OnboardingActive()));
    ShowScore(!isJourney && options.IsToShowScore);
    ShowMoves(!isJourney && options.IsToShowMoves);
    RefreshTimeMovesAndScore();
    ShowStatsBarOfPlayMode();
    SetSolitaireTypeSpecificElements();
    if (IsPortrait())
        elementsBehindBoard.allStatsBarRT->Rect().SetPosition({0, -ui.GetTopOffsetForAdBanner()});
    notificationRT->Rect().SetScale(CorvelCommon::IsTablet() ? 0.8f : 1.0f);
    SetMenuBarBgOpacity();
    SetPlayModeBadgePosition();
    SetDarkModeElements(options.DarkMode);

    journeyBannerContainerGO->SetActive(false);
    _journeyBanner.Stop();
    StopJourneyBannerLifting();
    _journeyBannerLift.Stop();
    if (ui.ShouldShowJourneyBanner()) ShowJourneyBanner();
    // A new layout may show the same screen again.
    _menuBarWatcher.Stop();
    if (IsPortrait()) _menuBarWatcher = Start(WatchMenuBarPosition());
}

void GameCanvasUIManager::FollowSafeArea() {
    const Singletons& registry = Registry();
    const Rectangle& safe = registry.InspectorData->safeAreaRT->Rect();
    for (Object* part : {RT.get(), elementsBehindBoard.RT.get(), registry.WindowManager->uiAreaRT.get()}) {
        part->Rect().SetAnchors(safe.AnchorMin(), safe.AnchorMax());
        part->Rect().SetEdges(safe.GetEdges());
    }
}

void GameCanvasUIManager::ShowStatsBarOfPlayMode() {
    if (!Registry().GameManager->CurrentGameData) return;
    const bool isJourney = IsJourneyPlayed();
    elementsBehindBoard.statsBarGO->SetActive(!isJourney);
    elementsBehindBoard.journeyStatsBarGO->SetActive(isJourney);
    if (isJourney) ShowJourneyLevelObjectiveOnStatsBar();
}

// A game comes and goes.

void GameCanvasUIManager::RefreshIsCompactMenu() {
    const auto& options = Registry().OptionsManager;
    if (options) IsCompactLandscape = options->CompactLandscapeMenu == CompactMenuMode::COMPACT_ON;
}

void GameCanvasUIManager::UpdateAfterGameStarted() {
    StopAutoCompleteAppearing();
    _menuBarSlide.Stop();
    FollowSafeArea();
    GameChanged();
    SetSolitaireTypeSpecificElements();
    Registry().UIManager->GameCanvasUiData.IsBottomMenuHidden = false;
    ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::SHOW_GAME_BOARD);
    SetMenuBarPosition();
}

void GameCanvasUIManager::GameChanged() {
    const auto& game = Registry().Game;
    _currentGameSolitaireType = game ? game->SolitaireType : SolitaireType{};
    if (isLandscape) {
        const bool isSmall = ShouldUseSpiderAutoCompleteButton();
        autoCompleteButtonLandscapeSpiderRT->SetActive(isSmall);
        autoCompleteDefaultButtonRT->SetActive(!isSmall);
    }
    SetStockAndWasteSizeAndAutoCompletePositions();
}

void GameCanvasUIManager::GameEnded() {
    mwUiManager->GameEnded();
    HideNotification();  // the routine that would have hidden it later is stopped
    stockSizeRT->SetActive(false);
    wasteSizeRT->SetActive(false);
}

// Bars.

namespace {

struct BarsChange {
    bool show, fade, stats;
};

BarsChange ChangeOfBars(InGameUiAction inGameUiAction, bool isLandscape) {
    const WindowManager& windows = *Registry().WindowManager;
    const bool isNoWindowOpen = !windows.AreAnyWindowsOpen();
    const bool isGameOver = windows.IsWindowOpen(WindowType::END_GAME);
    switch (inGameUiAction) {
        case InGameUiAction::MENU_OPEN:
            return {false, isNoWindowOpen, true};
        case InGameUiAction::MENU_CLOSED:
            return {!isGameOver, isNoWindowOpen, true};
        case InGameUiAction::NEW_GAME_POPUP_OPEN:
            return {false, true, isLandscape};
        case InGameUiAction::NEW_GAME_POPUP_CLOSED:
            return {!isGameOver, true, isLandscape};
        case InGameUiAction::END_GAME_FIRST_DISPLAY:
            return {false, true, true};
        case InGameUiAction::END_GAME_DARK_MODE_TURNED_ON:
        case InGameUiAction::END_GAME_NOT_FIRST_DISPLAY:
        case InGameUiAction::ZOOM_PANEL:
            return {false, false, true};
        default:
            return {true, false, true};
    }
}

}  // namespace

float GameCanvasUIManager::GetMenuAndStatsBarAlpha() const {
    return Registry().OptionsManager->DarkMode ? DARK_MODE_ALPHA : 1;
}

void GameCanvasUIManager::ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction inGameUiAction) {
    const BarsChange change = ChangeOfBars(inGameUiAction, isLandscape);
    _barsFade.Stop();
    _menuBarFade.Stop();
    const float barAlpha = GetMenuAndStatsBarAlpha(), target = change.show ? barAlpha : 0;
    std::vector<Ref<Group>> changing;
    const auto add = [&](const Ref<Group>& group) {
        if (group && group->Alpha() != target) changing.push_back(group);
    };
    _areBarsShown = change.show;
    menuBar.menuBarCanvasGroup->SetTakesTaps(IsMenuBarPresent());
    if (Registry().UIManager->GameCanvasUiData.IsBottomMenuHidden)
        menuBar.menuBarCanvasGroup->SetAlpha(0);
    else
        add(menuBar.menuBarCanvasGroup);
    if (IsPortrait()) add(elementsBehindBoard.playModeBadgeCanvasGroup);
    add(mwUiManager->magicWandStandaloneButtonUiConnector->buttonCanvasGroup);
    Group& stats = *elementsBehindBoard.allStatsBarsCanvasGroup;
    if (change.stats) {
        stats.SetTakesTaps(change.show);
        add(stats);
    } else {
        // The fade that was just stopped may have left them half way.
        stats.SetAlpha(stats.TakesTaps() ? barAlpha : 0);
    }
    if (changing.empty()) return;
    if (change.fade) {
        _barsFade = Start(CorvelCommon::FadeCanvasGroup(
            changing, change.show ? SHOWING_SECONDS : HIDING_SECONDS, change.show ? 0 : barAlpha, target, 0));
    } else {
        for (const Ref<Group>& group : changing) group->SetAlpha(target);
    }
}

void GameCanvasUIManager::HideStatsAndMenuBarBeforeEndGameAnimation() {
    elementsBehindBoard.statsBarGO->SetActive(false);
    elementsBehindBoard.journeyStatsBarGO->SetActive(false);
}

void GameCanvasUIManager::SetDarkModeElements(bool isDarkModeOn) {
    const Singletons& registry = Registry();
    const AllElementsForUIFromInspector& design = *registry.InspectorData;
    notificationText->SetColor(isDarkModeOn ? design.inGameNotificationColorDarkMode
                                            : design.inGameNotificationColorDayMode);
    const float alpha = GetMenuAndStatsBarAlpha();
    elementsBehindBoard.allStatsBarsCanvasGroup->SetAlpha(alpha);
    menuBar.menuBarCanvasGroup->SetAlpha(registry.UIManager->GameCanvasUiData.IsBottomMenuHidden ? 0 : alpha);
    const WindowManager& windows = *registry.WindowManager;
    if (!windows.AreAnyWindowsOpen()) {
        ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::SHOW_GAME_BOARD);
    } else if (windows.IsWindowOpen(WindowType::END_GAME)) {
        ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::END_GAME_DARK_MODE_TURNED_ON);
    } else if (windows.IsWindowOpen(WindowType::ZOOM)) {
        ShowOrHideStatsAndMenuBarsIfNeeded(InGameUiAction::ZOOM_PANEL);
    }
}
