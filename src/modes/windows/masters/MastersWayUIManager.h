// The window of the Masters Way: one level at a time.
#pragma once

#include "modes/masters/MastersWayUiData.h"
#include "modes/windows/masters/MastersWayView.h"
#include "ui/windowing/AbstractUiWindow.h"

class MastersWayUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    explicit MastersWayUIManager(MastersWayView view) : _view(std::move(view)) {}

    void Initialize(WindowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

    // Pages forward by that many levels, or back for a negative number.
    void ChangeLevelClicked(int levels);
    void ChallengeClicked(int challengeId);
    void LockClicked();
    void HelpClicked();
    void SolitaireTypeChanged(SolitaireType solitaireType);

  private:
    void BindButtons();
    void ShowLevel();
    void ShowChallenges();
    float MarkerPosition() const;
    Routine SlidePages(int levels);
    Routine HighlightNextLevel();
    Routine ExplainLock(float fadeIn);

    MastersWayView _view;
    std::shared_ptr<MastersWayUiData> _data;
    Running _slide, _highlight, _explanation;
};
