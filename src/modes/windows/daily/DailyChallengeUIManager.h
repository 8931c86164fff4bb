// The window of the daily challenges of one game type.
#pragma once

#include "modes/daily/DailyChallengesUiData.h"
#include "modes/windows/daily/DailyChallengeView.h"
#include "ui/windowing/AbstractUiWindow.h"

// Keeps one window of daily challenges together: the view, built beforehand and moved in by the
// constructor, and the data it shares through a shared_ptr. Taps on days, months, cups and the
// game chooser arrive at the public handlers. Changes that take time are Routines, and the cups
// and the month each have a Running handle of their own.
class DailyChallengeUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    explicit DailyChallengeUIManager(DailyChallengeView view) : _view(std::move(view)) {}

    void Initialize(WindowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void CloseSelf() override;

    void DayChanged(int date);
    void MonthChanged(bool showNextMonth);
    void CupButtonClicked(int challengeId);
    void LeaderboardClicked(int challengeId);
    void SolitaireTypeChanged(SolitaireType solitaireType);
    void HomeButtonClicked();

  private:
    void ShowCalendar();
    void ShowMonthButtons();
    void ShowCups();
    Routine ExchangeCups();
    Routine SlideToMonth(bool isNext);
    Routine LeaveForMenu();
    Routine FollowDays();

    DailyChallengeView _view;
    std::shared_ptr<DailyChallengesUiData> _data;
    Running _cupsChange, _monthChange;
    bool _isLeaving = false;
};
