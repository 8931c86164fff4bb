#include "endgame/windows/statistics/StatisticsUIManager.h"

#include "board/SoundableActions.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/conductor/GameManager.h"
#include "endgame/statistics/StatisticsManager.h"
#include "telemetry/SnapshotManager.h"
#include "ui/hub/UiManager.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/windowing/WindowReplacement.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

using Shown = PlayerPerformanceType;

constexpr float FADE_SECONDS = 0.15f;
constexpr float SCROLL_SECONDS = 1.2f;
constexpr float BLINK_SECONDS = 0.4f;
constexpr float BLINK_ALPHA = 0.3f;
constexpr int BLINKS = 3;

// What the buttons of the three rows of tabs show.
using Choices = std::array<Shown, 3>;
constexpr Choices TABS = {Shown::ALL_TIME_STATS, Shown::BEST_SCORE, Shown::LATEST_GAMES};
constexpr Choices PERIODS = {Shown::ALL_TIME_STATS, Shown::WEEKLY_STATS, Shown::DAILY_STATS};
constexpr Choices BESTS = {Shown::BEST_SCORE, Shown::BEST_TIME, Shown::BEST_MOVES};

// The index of SHOWN among the choices; their number if it isn't among them.
size_t PlaceAmong(const Choices& choices, Shown shown) {
    return static_cast<size_t>(std::ranges::find(choices, shown) - choices.begin());
}

// The chosen tab can't be pressed, and a row without a chosen one is hidden.
void Choose(const kit::Tabs& tabs, size_t place, bool slides = false) {
    const bool isShown = place < tabs.buttons.size();
    tabs.object->SetActive(isShown);
    if (isShown) tabs.Choose(place, slides);
    for (size_t i = 0; i < tabs.buttons.size(); ++i) tabs.buttons[i].button->SetInteractable(i != place);
}

StatisticsManager& Statistics() { return *Registry().StatisticsManager; }

void ClosePopup(WindowType popup) { Registry().WindowManager->CloseWindow(popup, true, false); }

}  // namespace

AbstractUiWindow& StatisticsUIManager::Build(Object& parent, bool isPortrait) {
    const StatisticsView view = StatisticsView::Build(parent, isPortrait);
    return view.sheet.window->Add<StatisticsUIManager>(view);
}

void StatisticsUIManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    Singletons& registry = Registry();
    registry.StatisticsUIManager = this;
    auto& data = registry.UIManager->StatisticsUiData;
    if (!data) {
        data = std::make_shared<StatisticsUiData>(Shown::ALL_TIME_STATS,
                                                  registry.GameManager->CurrentGameData->SolitaireType);
    }
    _data = data;

    WindowTexts::SetText(_view.sheet.title, texts.Statistics);
    WindowTexts::SetText(_view.gameName, texts.LongGameNameText(_data->DisplayedSolitaireType, false));
    _view.gameName->GetObject().SetActive(_data->IsFromEndGame);
    _view.chooser->Initialize(_data->DisplayedSolitaireType,
                              StatisticsManager::AllSolitaireTypesWithStatistics(),
                              [this](SolitaireType type) { SolitaireTypeChanged(type); });
    _view.chooser->SetSelfActive(!_data->IsFromEndGame);
    WindowTexts::SetText(_view.placeColumn, "#");
    WindowTexts::SetText(_view.dateColumn, texts.Date);
    WindowTexts::SetText(_view.timeColumn, texts.Time);
    WindowTexts::SetText(_view.movesColumn, texts.MovesHeader);
    WindowTexts::SetText(_view.scoreColumn, texts.ScoreHeader);
    _view.FitColumns();
    // These two get the language's font now and their words with each tab.
    WindowTexts::SetText(_view.heading, "");
    WindowTexts::SetText(_view.playerHeader, "");
    Bind(_view.sheet.close, texts.Close, [this] { CloseSelf(); });
    Bind(_view.options, [this] { OptionsClicked(); });
    BindTabs();
    Show(_data->PerformanceType, false);
}

void StatisticsUIManager::BindTabs() {
    const BaseLocalization& texts = *CurrentLocalization();
    const std::string tabs[] = {texts.General, texts.Highscores, texts.Last50};
    const std::string periods[] = {texts.AllTime, texts.ThisWeek, texts.Today};
    const std::string bests[] = {texts.Score, texts.Time, texts.Moves};
    for (size_t i = 0; i < TABS.size(); ++i) {
        Bind(_view.tabs.buttons[i], tabs[i], [this, i] { CategoryChanged(TABS[i]); });
        Bind(_view.periodTabs.buttons[i], periods[i], [this, i] { CategoryChanged(PERIODS[i]); });
        Bind(_view.bestTabs.buttons[i], bests[i], [this, i] { CategoryChanged(BESTS[i]); });
    }
}

// --- Handlers

void StatisticsUIManager::CloseSelf() {
    _view.chooser->CloseDropdownList();
    AbstractUiWindow::CloseSelf();
}

void StatisticsUIManager::CategoryChanged(PlayerPerformanceType type) {
    if (type == _data->PerformanceType) return;
    Registry().UIManager->PlaySFX(SoundableActions::TAB);
    Show(type, true);
}

void StatisticsUIManager::SolitaireTypeChanged(SolitaireType type) {
    const WindowReplacement replacement;
    Registry().SnapshotManager->RecordGameSwitchedFromStats();
    _data->DisplayedSolitaireType = type;
    Show(_data->PerformanceType, false);
}

void StatisticsUIManager::OptionsClicked() {
    _view.chooser->CloseDropdownList();
    Registry().WindowManager->OpenWindow(WindowType::STATISTICS_OPTIONS, true);
}

void StatisticsUIManager::ResetStatisticsForGameConfirmed() {
    ClosePopup(WindowType::STATISTICS_OPTIONS);
    Statistics().ResetSpesificGame(_data->DisplayedSolitaireType);
}

void StatisticsUIManager::ResetAllStatisticsConfirmed() {
    ClosePopup(WindowType::STATISTICS_OPTIONS);
    Statistics().ResetAllGamesStatistics();
}

void StatisticsUIManager::UpdateStreakConfirmed(int newStreak) {
    ClosePopup(WindowType::UPDATE_STREAK);
    ClosePopup(WindowType::STATISTICS_OPTIONS);
    Statistics().UpdateStreakForSpecificGame(_data->DisplayedSolitaireType, newStreak);
}

// --- Changing the tab

StatisticsUIManager::ToggleCategoryType StatisticsUIManager::TabOf(PlayerPerformanceType type) {
    if (Contains(PERIODS, type)) return GENERAL_STATS;
    return Contains(BESTS, type) ? HIGHSCORES : LATEST_GAMES;
}

void StatisticsUIManager::Show(PlayerPerformanceType type, bool isAnimated) {
    _filling.Stop();
    _view.figures->GetObject().DestroyChildren();
    _view.games->GetObject().DestroyChildren();
    _view.chooser->CloseDropdownList();
    _data->PerformanceType = type;
    SetHeadersAreaData(isAnimated);
    _filling = Start(FillList(isAnimated));
}

void StatisticsUIManager::SetHeadersAreaData(bool isAnimated) {
    const Shown shown = _data->PerformanceType;
    const ToggleCategoryType tab = TabOf(shown);
    Choose(_view.tabs, tab, isAnimated);
    Choose(_view.periodTabs, PlaceAmong(PERIODS, shown));
    Choose(_view.bestTabs, PlaceAmong(BESTS, shown));
    _view.figuresList.viewport->SetActive(tab == GENERAL_STATS);
    _view.gamesBoard->SetActive(tab != GENERAL_STATS);
    _view.MarkColumn(shown);
    _view.playerLine->SetActive(tab == HIGHSCORES && _data->IsFromEndGame);
    if (tab == HIGHSCORES) SetPlayerLine();
}

void StatisticsUIManager::SetPlayerLine() {
    const BaseLocalization& texts = *CurrentLocalization();
    const std::pair<std::string, std::string> lines[] = {
        {texts.GameScoreHeader, texts.NumbersFormat(_data->GameScore)},
        {texts.GameTimeHeader,
         CorvelCommon::ConvertTimeFromSecondsToMMSS(static_cast<float>(_data->GameTime))},
        {texts.GameMovesHeader, std::to_string(_data->GameMoves)},
    };
    const size_t place = PlaceAmong(BESTS, _data->PerformanceType);
    _view.playerIcon->SetSprite(_view.bestTabs.buttons[place].icon->GetSprite());
    CorvelCommon::ChangeText(_view.playerHeader, lines[place].first);
    _view.playerValue->SetText(lines[place].second);
}

Routine StatisticsUIManager::FillList(bool shouldFade) {
    const GameStatisticsAfter1_0_9* record = Statistics().GetGameStatistics(_data->DisplayedSolitaireType);
    if (!record) co_return;
    const bool isGeneral = TabOf(_data->PerformanceType) == GENERAL_STATS;
    Ref<Image> highlight;
    if (isGeneral) {
        const auto period = static_cast<StatisticsPeriod>(PlaceAmong(PERIODS, _data->PerformanceType));
        CorvelCommon::ChangeText(_view.heading, StatisticsLines::Heading(period));
        _view.AddFigures(StatisticsLines::OfPeriod(*record, period, _view.isPortrait));
    } else {
        for (const PerformanceLine& line : StatisticsLines::OfGames(*record, *_data)) {
            const Ref<Image> own = _view.AddGame(line, *_data);
            if (own && !IsRebuilt()) highlight = own;
        }
    }
    const kit::List list = isGeneral ? _view.figuresList : _view.gamesList;
    const Ref<Group> lines = isGeneral ? _view.figures : _view.games;
    list.scroll->SetMovement(ScrollView::Movement::ELASTIC);
    list.content->Rect().SetY(0);
    lines->SetAlpha(shouldFade ? 0 : 1);
    if (shouldFade) co_await CorvelCommon::FadeCanvasGroup(lines, FADE_SECONDS, 0, 1, 0);
    if (highlight) co_await ScrollToAndBlink(list, highlight);
}

Routine StatisticsUIManager::ScrollToAndBlink(kit::List list, Ref<Image> highlight) {
    // The list has its height only once it has been laid out.
    co_await EndOfFrame();
    list.viewport->GetScene().LayOut();
    const Ref<Object> line = highlight->GetObject().Parent();
    co_await CorvelCommon::ScrollListToItem(line, list.scroll, list.viewport->Rect().Height(), list.content,
                                            SCROLL_SECONDS);
    for (int blink = 0; blink < BLINKS; ++blink) {
        co_await CorvelCommon::FadeImage(highlight, BLINK_SECONDS, 1, BLINK_ALPHA, 0);
        co_await CorvelCommon::FadeImage(highlight, BLINK_SECONDS, BLINK_ALPHA, 1, 0);
    }
}
