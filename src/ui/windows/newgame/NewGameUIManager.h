// Ways to go on playing: a new deal, the same one again, and the play modes.
#pragma once

#include "runtime/base/Event.h"
#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class NewGameUIManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Object> dataAreaRT;
        Vector2 originPosition, destinationPosition;
        Ref<Group> dataAreaCanvasGroup, panelCanvasGroup;
        kit::TextButton newGame, restart, singleGame, journey, dailyChallenge, mastersWay;
        kit::IconButton close;
        Ref<Button> outside;
        Ref<Object> topBoxGO;
        Ref<Object> topBoxBack, lowerBoxBack;  // the panels behind the entries
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit NewGameUIManager(View view) : _view(std::move(view)) {}
    void SwitchedOn() override;
    void SwitchedOff() override { _darkModeChanged.Reset(); }
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void CloseSelf() override;
    void BackClicked() override;

    void StartNewGameClicked();
    void StartSingleGameClicked();
    void RestartClicked();
    void JourneyButtonClicked();
    void DailyChallengeClicked();
    void MastersWayClicked();
    void SetDarkModeElements(bool isDarkModeOn);

  private:
    void FillEntries();
    void ArrangeEntries();
    Routine SlideIn();
    Routine CloseWithFade();
    void ReplaceWith(WindowType windowType, const std::function<void()>& open);

    View _view;
    Subscription _darkModeChanged;
    bool _isClosing = false;
};
