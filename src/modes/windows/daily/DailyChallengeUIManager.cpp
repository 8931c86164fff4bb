#include "modes/windows/daily/DailyChallengeUIManager.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/leaderboards/HighScoreType.h"
#include "modes/leaderboards/LeaderboardManager.h"
#include "modes/windows/daily/DailyChallengeCupUiConnector.h"
#include "modes/windows/daily/DailyChallengeUiConnector.h"
#include "telemetry/SnapshotManager.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Paint.h"
#include "ui/screen/NewGameOpenSource.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/windowing/WindowReplacement.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr HighScoreType DEFAULT_CATEGORY_IN_LEADERBOARD = HighScoreType::SCORE;
constexpr float CUPS_FADE = 0.25f, SLIDE_AWAY = 0.2f, SLIDE_BACK = 0.3f, SLIDE_DISTANCE = 1000;
constexpr float HOME_DELAY = 0.1f, HOME_FADE = 0.3f;
constexpr float UNUSABLE_ALPHA = 0.35f;

void Enable(const kit::IconButton& button, bool isEnabled) {
    button.button->SetInteractable(isEnabled);
    button.object->Get<Group>()->SetAlpha(isEnabled ? 1 : UNUSABLE_ALPHA);
}

}  // namespace

AbstractUiWindow& DailyChallengeUIManager::Build(Object& parent, bool isPortrait) {
    const DailyChallengeView view = DailyChallengeView::Build(parent, isPortrait);
    return view.sheet.window->Add<DailyChallengeUIManager>(view);
}

void DailyChallengeUIManager::Initialize(WindowType) {
    Registry().DailyChallengeUIManager = this;
    _data = Registry().UIManager->DailyChallengesUiData;
    if (!_data || _data->AllChallengesForGame.empty()) return CloseSelf();

    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(_view.sheet.title, texts.DailyChallenge);
    Bind(_view.sheet.close, texts.Close, [this] { CloseSelf(); });
    Bind(_view.home, [this] { HomeButtonClicked(); });
    Bind(_view.previousMonth, [this] { MonthChanged(false); });
    Bind(_view.nextMonth, [this] { MonthChanged(true); });
    for (int id = 0; const auto& cup : _view.cups) {
        Bind(cup->button, [this, id] { CupButtonClicked(id); });
        Bind(cup->leaderboardButton, [this, id] { LeaderboardClicked(id); });
        ++id;
    }
    _view.chooser->Initialize(_data->CurrentGameType,
                              Registry().DailyChallengeManager->GetAllSolitaireTypesWithChallenges(),
                              [this](SolitaireType type) { SolitaireTypeChanged(type); });
    ShowCalendar();
    ShowCups();
    Start(FollowDays());
}

void DailyChallengeUIManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    if (static_cast<const DailyChallengeUIManager&>(predecessor)._isLeaving) CloseSelf();
}

// --- Showing

void DailyChallengeUIManager::ShowCalendar() {
    using Look = DailyChallengeUiConnector::Look;
    const int focusedDate = _data->FocusedChallenge.ChallengeDate;
    const DateTime focused = CorvelCommon::ConvertJulianDateToDateTime(focusedDate);
    const DateTime first = DateTime::FromParts(focused.Year(), focused.Month(), 1);
    const int firstDate = CorvelCommon::ConvertToJulianDate(first);
    const int length = CorvelCommon::ConvertToJulianDate(first.AddMonths(1)) - firstDate;
    WindowTexts::SetLabel(_view.month, CurrentLocalization()->DailyChallengeMonthAndYear(focused));
    ShowMonthButtons();
    _view.Arrange((first.DayOfWeek() + length - 1) / DailyChallengeView::WEEK + 1);
    for (int day = -first.DayOfWeek(); const auto& cell : _view.days) {
        const int date = firstDate + day++;
        const Look look = date == focusedDate    ? Look::FOCUSED
                          : _data->Find(date, 0) ? Look::OPEN
                                                 : Look::FUTURE;
        cell->GetObject().SetActive(day >= 1 && day <= length);
        cell->Show(day, look, _data->IsDayComplete(date), [this, date] { DayChanged(date); });
    }
}

void DailyChallengeUIManager::ShowMonthButtons() {
    Enable(_view.previousMonth, _data->HasMonth(false));
    Enable(_view.nextMonth, _data->HasMonth(true));
}

void DailyChallengeUIManager::ShowCups() {
    for (int id = 0; const auto& cup : _view.cups) {
        const DailyChallengeData* challenge = _data->Find(_data->FocusedChallenge.ChallengeDate, id++);
        cup->Show(challenge ? challenge->State : ChallengeState::LOCKED);
    }
}

// --- Days and months

void DailyChallengeUIManager::DayChanged(int date) {
    // The days that are sliding away belong to the month just left.
    if (_monthChange) return;
    Registry().UIManager->PlaySFX(SoundableActions::DAILY_CHALLENGE_CHANGE_DAY);
    _data->FocusDay(date);
    ShowCalendar();
    _cupsChange.Stop();
    _cupsChange = Start(ExchangeCups());
}

// At midnight, today's challenges come in, and on the first of a month the oldest ones go.
Routine DailyChallengeUIManager::FollowDays() {
    while (true) {
        co_await Seconds(1);
        const int lastDay = _data->AllChallengesForGame.back().ChallengeDate;
        const int today = CorvelCommon::ConvertToJulianDate(CorvelCommon::DateTimeNow());
        if (today == lastDay) continue;
        _data->AllChallengesForGame =
            Registry().DailyChallengeManager->GetChallengesDataForCalendar(_data->CurrentGameType);
        const int focused = _data->FocusedChallenge.ChallengeDate;
        if (focused == lastDay || !_data->Find(focused, 0)) _data->FocusDay(today);
        ShowCalendar();
        ShowCups();
    }
}

Routine DailyChallengeUIManager::ExchangeCups() {
    co_await CorvelCommon::FadeCanvasGroup(_view.cupsGroup, CUPS_FADE, _view.cupsGroup->Alpha(), 0, 0);
    ShowCups();
    co_await CorvelCommon::FadeCanvasGroup(_view.cupsGroup, CUPS_FADE, 0, 1, 0);
}

void DailyChallengeUIManager::MonthChanged(bool showNextMonth) {
    if (_monthChange) return;
    _data->FocusMonth(showNextMonth);
    ShowMonthButtons();
    Registry().UIManager->PlaySFX(SoundableActions::DAILY_CHALLENGE_CHANGE_MONTH);
    _cupsChange.Stop();
    _monthChange = Start(SlideToMonth(showNextMonth));
}

Routine DailyChallengeUIManager::SlideToMonth(bool isNext) {
    const Vector2 home, distance{kit::AlongReading(isNext ? -SLIDE_DISTANCE : SLIDE_DISTANCE), 0};
    const std::vector<Ref<Group>> fading{_view.dateGroup, _view.cupsGroup};
    Start(CorvelCommon::FadeCanvasGroup(fading, SLIDE_AWAY, 1, 0, 0));
    co_await CorvelCommon::MoveRTWithEasing(_view.challengesArea, home, distance, SLIDE_AWAY,
                                            Easing(Ease::IN_CUBIC));
    ShowCalendar();
    ShowCups();
    Start(CorvelCommon::FadeCanvasGroup(fading, SLIDE_AWAY, 0, 1, 0));
    co_await CorvelCommon::MoveRTWithEasing(_view.challengesArea, -distance, distance, SLIDE_BACK,
                                            Easing(Ease::OUT_CUBIC));
}

// --- Ways on

void DailyChallengeUIManager::CupButtonClicked(int challengeId) {
    _data->FocusChallenge(challengeId);
    if (_data->FocusedChallenge.State == ChallengeState::LOCKED)
        Registry().WindowManager->OpenWindow(WindowType::THIRD_CHALLENGE_LOCKED_POPUP, true);
    else
        Registry().DailyChallengeManager->StartDailyChallengeGame(_data->FocusedChallenge,
                                                                  StartGameOrigin::DAILY_MENU);
}

void DailyChallengeUIManager::LeaderboardClicked(int challengeId) {
    _data->FocusChallenge(challengeId);
    Registry().LeaderboardManager->DisplayLeaderboard(DEFAULT_CATEGORY_IN_LEADERBOARD,
                                                      _data->FocusedChallenge);
}

void DailyChallengeUIManager::SolitaireTypeChanged(SolitaireType solitaireType) {
    const WindowReplacement replacement;
    Registry().SnapshotManager->RecordGameSwitchedFromDaily();
    CloseSelf();
    Registry().DailyChallengeManager->DisplayDailyChallenges(std::nullopt, solitaireType);
}

void DailyChallengeUIManager::HomeButtonClicked() { Start(LeaveForMenu()); }

Routine DailyChallengeUIManager::LeaveForMenu() {
    _isLeaving = true;
    Registry().UIManager->DisplayNewGameMenu(NewGameOpenSource::DAILY_CHALLENGE, WindowType::NEW_GAME);
    _view.windowGroup->SetTakesTaps(false);
    co_await CorvelCommon::FadeCanvasGroup(_view.windowGroup, HOME_FADE, 1, 0, HOME_DELAY);
    CloseSelf();
}

void DailyChallengeUIManager::CloseSelf() {
    _view.chooser->CloseDropdownList();
    AbstractUiWindow::CloseSelf();
}
