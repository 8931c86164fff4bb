// The screen after a won game: the cards fly along a figure, then the result shows with the ways to the next
// game. There are two, one per orientation. State that must outlast a turn of the screen is kept in
// EndGameUiData; the view is built at every opening and goes when the window closes.
//
// EndGameUIManager.cpp           opening and closing, texts, buttons
// EndGameUIManagerFlight.cpp     the sequence up to the result: journey overlay, flight, reward
// EndGameUIManagerResult.cpp     the result and what moves on it
#pragma once

#include "endgame/windows/result/EndGameView.h"
#include "runtime/Standard.h"
#include "runtime/base/Event.h"
#include "ui/windowing/AbstractUiWindow.h"

class CardUIConnector;
class UiManager;
struct EndGameAnimationParameters;
struct ThemesRewardsEndGameUiData;

class EndGameUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit EndGameUIManager(bool isPortrait) : _isPortrait(isPortrait) {}
    void Woken() override;
    void Initialize(WindowType windowType) override;
    void ChangeLanguage() override;
    // Only ends this screen's animations; the window manager does the closing.
    void CloseSelf() override;

    // --- For others to call; harmless while the window is closed

    // Acts only once for each opening of the window, however often it is called.
    void ShowEndGameScreen();
    // Skips to the end of the flight.
    void EndLevelProgressBarAndCardsAnimations();
    void ShowRewardClaimedAnimation();
    // A point on the screen; none while the window is closed.
    std::optional<Vector2> NextLevelMarkerPosition() const;

    // Called when the aces or the cup have risen behind the ribbon.
    void FourCardsAnimationCompleted();

    void ShowFirstPieceProgress();
    void ShowAddSolCardToAlbumAnimation();
    void DisableSolButton();
    void EnableSolButton();

    void RateUsClicked();
    void RateUsClosed();

  private:
    static UiManager& Hub();
    static EndGameUiData& Data();
    // The win's step on the ladder of themes; an empty one when the win had no part in it.
    static const ThemesRewardsEndGameUiData& Levels();
    static bool IsFirstDisplayOfJourney();
    bool IsOpen() const { return static_cast<bool>(_view.screen); }

    // Set-up
    void FillPanel();
    void FillBottomArea();
    void AdjustToBackground();
    static bool IsBackgroundCalm();
    void NewGameClicked();
    void TapToSkipClicked();

    // Up to the result
    Routine RunEndGameAnimation();
    Routine ClearBoard(bool fades);
    Routine RunCardsAnimation();
    void PlaceCardsArea(const EndGameAnimationParameters& shape);
    std::vector<CardUIConnector*> CollectCards();
    std::vector<Ref<Object>> FillUpFlight(const std::vector<CardUIConnector*>& cards);
    void ReturnCardsToBoard();
    void ResumeFlight();
    Routine EndCardsAnimation();
    Routine ShowAndMoveLevelProgressBar();
    void ProgressBarFadeOutFinished();
    Routine ShowJourneyOverlay();
    Routine ActivateJourneyObjectiveCompleteTapToSkipArea();
    Routine HideJourneyOverlay();
    void ObjectiveCompleteClickedToSkip();
    Routine FlyClaimedReward();

    // The result
    void HandOverToJourney();
    Routine ShowResultWhenUncovered();
    Routine WhenUncovered();
    void ShowResult();
    Routine TakeTapsAfterSlide(float duration);
    void ShowValues();
    Routine RunPerformanceAreaAnimation();
    Routine ShowRibbonCards();
    Routine ShowCup();
    Routine ThrowConfetti();
    Routine StatsHighlightAnimation();
    Routine HighlightNextChallengeButton();
    Routine MastersWayChallengesAnimation();
    Routine Rotate(Ref<Object> face, bool isIncreasing);
    Routine ShowStoreReviewPopup();
    Routine ShowRateUsWithDelay();

    const bool _isPortrait;
    int _currentYouWonAnimationIndex = 1;

    // State that lasts for one opening of the window
    EndGameView _view;
    bool _isFirstDisplay = false;
    bool _endGameScreenShown = false;
    bool _objectiveCompleteAnimationEnded = false;
    bool _wasProgressBarStarted = false;
    Running _runCardsAnimation, _endCardsAnimation, _progressBarRoutine, _showOverlayRoutine,
        _hideOverlayRoutine, _nextChallengePulse, _rewardRoutine;
    Ref<Object> _rewardCopy;
    std::vector<Subscription> _optionEvents;
};
