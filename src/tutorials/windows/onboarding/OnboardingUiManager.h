// Offers the guided first games, and leads through one of their four chapters on the real board.
//
// OnboardingUiManager.cpp        the offer, the bubble, the ring, the buttons
// OnboardingUiManagerHints.cpp   the hands that show what OnboardingScript suggests
#pragma once

#include "tutorials/onboarding/OnboardingScript.h"
#include "tutorials/windows/onboarding/OnboardingView.h"
#include "ui/windowing/AbstractUiWindow.h"

struct OnboardingUiData;
enum class SolitaireType : int;

class OnboardingUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit OnboardingUiManager(OnboardingView view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void BackClicked() override;
    void SwitchedOff() override { DestroyStockHintHand(); }

    // Fades the bubble over to this text, or out.
    void SetText(OnboardingText text);
    void OnboardingChapterWon();
    // The offer is declined; the game on the table goes on.
    void DontStartOnboardingClick();
    // Takes the hand off the stock.
    void TerminateAnimations();

  private:
    void FitToScreen();
    void AskWhetherToStartOnboarding();
    void StartOnboardingChapter(SolitaireType solitaireType, int chapterNumber);
    void StartOnboardingButtonClick();
    // Leaves the lesson for an ordinary game, if the player agrees.
    void EndOnboarding();
    void NextChapterButtonClicked();

    void SetFirstTextOfChapter();
    Routine FadeInOutMessage(std::string message, bool shouldFadeOut, bool shouldFadeIn);
    void FillProgressCircle(int currentCards, int totalCards);
    Routine FillCircle(float destination);
    Routine ShowSuccessPanel();

    Routine AutoHintCoroutine();
    void ShowNextHint(BaseGameController& game);
    bool ShouldNotShowHint(const BaseGameController& game) const;
    void ShowHint(BaseGameController& game, Card* card, BaseSolitaireObject* destination);
    void ShowHintStock(const BaseGameController& game);
    static Routine PulseHand(Ref<Object> hand);
    void DestroyStockHintHand();

    OnboardingView _view;
    std::shared_ptr<OnboardingUiData> _uiData;
    SolitaireType _solitaireType{};
    int _chapterNumber = 0;
    bool _chapterWon = false;
    int _previousCardsInFoudations = 0;
    double _startChapterTime = 0, _lastHintTime = 0;  // on the frame clock
    Running _fillCircleCoroutine, _showHintStockCoroutine;
    Ref<Object> _handRT;  // on the stock
};
