/*
 * Runs the onboarding window in one of two modes: it offers the lessons, or it accompanies one
 * chapter. Initialize binds the buttons, reads the mode from the OnboardingUiData shared with the
 * screen, and then either asks the question or starts the chapter with its text and hint loop. The
 * current text and the won flag live in that shared data, so a rebuilt window can pick up where
 * the old one stood. Wherever IsRebuilt is true, waits, fades and sounds the player has already
 * been through are skipped.
 */
#include "tutorials/windows/onboarding/OnboardingUiManager.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/scene/Tween.h"
#include "runtime/time/Clock.h"
#include "telemetry/SnapshotManager.h"
#include "tutorials/onboarding/OnboardingUiData.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float FIRST_SUGGEST_FADE_DURATION = 0.32f;
constexpr float TEXT_BUBBLE_FADE_DURATION = 0.24f;
constexpr float RING_FILL_DURATION = 0.2f;
// A full turn takes 360 / 25 = 14.4 seconds; the sign only sets the direction.
constexpr float RAYS_DEGREES_A_SECOND = -25;
constexpr float SUCCESS_FADE_DURATION = 1.5f;
constexpr FontType MESSAGE_FONT = FontType::THIRD_INSTANSIATED;

}  // namespace

AbstractUiWindow& OnboardingUiManager::Build(Object& parent, bool isPortrait) {
    const OnboardingView view = OnboardingView::Build(parent, isPortrait);
    return view.window->Add<OnboardingUiManager>(view);
}

void OnboardingUiManager::Initialize(WindowType) {
    Registry().OnboardingUiManager = this;
    const BaseLocalization& texts = *CurrentLocalization();
    Bind(_view.start, texts.Sure, [this] { StartOnboardingButtonClick(); });
    Bind(_view.dontStart, texts.Skip, [this] { DontStartOnboardingClick(); });
    Bind(_view.skip, texts.SkipTutorial, [this] { EndOnboarding(); });
    Bind(_view.nextChapter, texts.Continue, [this] { NextChapterButtonClicked(); });
    Bind(_view.success, texts.PlayButton, [this] { NextChapterButtonClicked(); });
    FitToScreen();

    _uiData = Screen().OnboardingUiData;
    // The mode decides which controls exist for the player: an offer shows the two answers, a
    // chapter shows the skip button and the ring. The next-chapter button and the rays stay hidden
    // in both until a chapter is won.
    const bool isSuggestion = _uiData->IsSuggestion;
    _view.start.object->SetActive(isSuggestion);
    _view.dontStart.object->SetActive(isSuggestion);
    _view.skip.object->SetActive(!isSuggestion);
    _view.radialImage->GetObject().SetActive(!isSuggestion);
    _view.onboardingProgressText->GetObject().SetActive(!isSuggestion && _view.isPortrait);
    _view.nextChapter.object->SetActive(false);
    _view.tutorialRays->GetObject().SetActive(false);
    if (isSuggestion) return AskWhetherToStartOnboarding();
    StartOnboardingChapter(_uiData->SolitaireType, _uiData->ChapterNumber);
}

// Keeps the hint delays running across a rebuild. The cast relies on the predecessor being of this
// same class. Initialize sets _startChapterTime afresh when it starts a chapter, so the old value
// lasts only if this is called afterwards.
void OnboardingUiManager::TakeOverFrom(const AbstractUiWindow& predecessor) {
    const auto& before = static_cast<const OnboardingUiManager&>(predecessor);
    _startChapterTime = before._startChapterTime;
    _lastHintTime = before._lastHintTime;
}

// Must run once per built window: in portrait it shifts the skip button relative to where it
// stands, so a second call would shift it again.
void OnboardingUiManager::FitToScreen() {
    const BaseLocalization& texts = *CurrentLocalization();
    Rectangle& skip = _view.skip.object->Rect();
    if (_view.isPortrait) {
        // A wider button grows to the left, away from the one beside it.
        const float width = texts.OnboardingSkipWidthPortrait;
        // Half the extra width goes to the left, which keeps the right edge in place. With a base
        // of 356 and a text needing 400, the button moves by (400 - 356) / 2 = 22.
        skip.SetX(skip.Position().x - (width - LayoutValues().OnboardingSkipWidthPortrait) / 2);
        skip.SetWidth(width);
        Rect().Fill({0, 0, Screen().GetTopOffsetForAdBanner(), Screen().GetBottomOffsetForAdBanner()});
    } else {
        skip.SetWidth(texts.OnboardingSkipWidthLandscape);
    }
    _view.skip.text->SetCharacterSpacing(texts.OnboardingSkipCharacterSpacing);
}

void OnboardingUiManager::AskWhetherToStartOnboarding() {
    WindowTexts::SetText(_view.onboardingMainText, CurrentLocalization()->OnboardingWouldYouLikeToLearn,
                         MESSAGE_FONT);
    FadeIn(_view.rootCanvasGroup, FIRST_SUGGEST_FADE_DURATION);
}

// Resets the ring and the bubble first, then decides how far to go: a number past the last chapter
// ends the lessons, a chapter already won shows its ending again, and only the remaining case gets
// texts and hints.
void OnboardingUiManager::StartOnboardingChapter(SolitaireType solitaireType, int chapterNumber) {
    _solitaireType = solitaireType;
    _chapterNumber = chapterNumber;
    Manager().GameManagerSnapshotData._onboardingChapterStarted = chapterNumber;
    _view.radialImage->SetFill(Image::Fill::RADIAL, 0);
    _view.mainTextCanvasGroup->SetAlpha(0);
    CorvelCommon::SetTextField(
        _view.onboardingProgressText,
        {CurrentLocalization()->PageNumber(chapterNumber, OnboardingScript::LAST_CHAPTER),
         FontType::PRIMARY_INSTANTIATED});
    if (chapterNumber > OnboardingScript::LAST_CHAPTER) return EndOnboarding();
    _startChapterTime = Clock::Now();
    // A window rebuilt after the win comes through here and restores the winning state instead of
    // starting the hints again.
    if (_uiData->CurrentChapterWon) return OnboardingChapterWon();
    // For any other game the bubble stays at alpha 0 and no hint loop runs.
    if (solitaireType != SolitaireType::KLONDIKE_1_CARD || chapterNumber < 1) return;
    SetFirstTextOfChapter();
    Start(AutoHintCoroutine());
}

// --- The bubble and the ring

void OnboardingUiManager::SetFirstTextOfChapter() {
    // After a rebuild the shared data still holds the text last shown, which may be a later hint;
    // resetting it would throw the player back to the first one.
    if (!IsRebuilt()) _uiData->Says = OnboardingScript::FirstText(_chapterNumber);
    if (_uiData->Says) Start(FadeInOutMessage((*CurrentLocalization()).*_uiData->Says, false, true));
}

void OnboardingUiManager::SetText(OnboardingText text) {
    // The hint loop may ask for the same text many times a second. Storing and comparing in one
    // step lets only a real change start a fade.
    if (std::exchange(_uiData->Says, text) == text) return;
    Start(FadeInOutMessage(text ? (*CurrentLocalization()).*text : "", true, text != nullptr));
}

// Takes the message by value, since the routine goes on after its caller has returned. A visible
// bubble fades out first; otherwise a pause of one second precedes the text.
Routine OnboardingUiManager::FadeInOutMessage(std::string message, bool shouldFadeOut, bool shouldFadeIn) {
    const Ref<Group> bubble = _view.mainTextCanvasGroup;
    const bool isKnown = IsRebuilt();
    if (isKnown) {
        // The player has already seen this text: it appears at once.
    } else if (shouldFadeOut && bubble->Alpha() > 0) {
        co_await CorvelCommon::FadeCanvasGroup(bubble, TEXT_BUBBLE_FADE_DURATION, 1, 0, 0);
    } else {
        co_await Seconds(1);
    }
    // Offers the next chapter only once the old text is gone, and not when the success panel has
    // already taken over.
    if (_chapterWon && !_view.successCanvasGroup->GetObject().IsActive())
        _view.nextChapter.object->SetActive(true);
    if (!isKnown) co_await Seconds(0.1);
    WindowTexts::SetText(_view.onboardingMainText, message, MESSAGE_FONT);
    // LineCount below needs a finished layout. A rebuilt window lays itself out at once so that
    // nothing flickers; otherwise the end of the frame is soon enough.
    if (isKnown) {
        GetScene().LayOut(GetObject());
    } else {
        co_await EndOfFrame();
    }
    if (!_view.isPortrait) {
        // A text of more than three lines gets a wider bubble in landscape, 1100 instead of 978.
        _view.onboardingMainTextRT->Rect().SetWidth(_view.onboardingMainText->LineCount() <= 3 ? 978 : 1100);
    }
    if (shouldFadeIn)
        co_await CorvelCommon::FadeCanvasGroup(bubble, isKnown ? 0 : TEXT_BUBBLE_FADE_DURATION, 0, 1, 0);
}

void OnboardingUiManager::FillProgressCircle(int currentCards, int totalCards) {
    // Zero cards at the start count as no change, which fits the ring emptied by
    // StartOnboardingChapter.
    if (std::exchange(_previousCardsInFoudations, currentCards) == currentCards) return;
    // The previous fill may still be running, and two tweens would both write the fill amount.
    // With 3 of 12 cards the new one heads for 0.25.
    _fillCircleCoroutine.Stop();
    _fillCircleCoroutine =
        Start(FillCircle(static_cast<float>(currentCards) / static_cast<float>(totalCards)));
}

Routine OnboardingUiManager::FillCircle(float destination) {
    // The origin is read when the tween is made, so a fill that replaces a stopped one continues
    // from where the ring stands.
    return Tween(RING_FILL_DURATION,
                 [ring = _view.radialImage, origin = _view.radialImage->FillAmount(), destination](
                     float share) { ring->SetFill(Image::Fill::RADIAL, Lerp(origin, destination, share)); });
}

// --- A chapter is won

void OnboardingUiManager::OnboardingChapterWon() {
    Manager().GameManagerSnapshotData._onboardingChapterFinished = _chapterNumber;
    // The member silences the hint loop of this window; the shared flag tells a rebuilt window
    // that the chapter is over.
    _chapterWon = _uiData->CurrentChapterWon = true;
    Registry().Game->PauseGame();
    Start(FillCircle(1));
    // The last chapter has no successor to announce, so the panel replaces the bubble message, the
    // cheering and the rays.
    if (_chapterNumber == OnboardingScript::LAST_CHAPTER) {
        Start(ShowSuccessPanel());
        return;
    }
    const BaseLocalization& texts = *CurrentLocalization();
    Start(FadeInOutMessage(texts.InLines({_chapterNumber == 2 ? texts.Great : texts.NiceJob,
                                          texts.OnboardingLetsPlayTheNextMinigame}),
                           true, true));

    _view.zid->SetSprite(Sprite::Load("zid/cheer.svg"));
    Object& rays = _view.tutorialRays->GetObject();
    // Made transparent before being switched on, so the rays don't flash at full strength before
    // their fade.
    _view.tutorialRays->SetAlpha(0);
    rays.SetActive(true);
    Start(CorvelCommon::FadeImage(_view.tutorialRays, IsRebuilt() ? 0 : 1, 0, 1, 0));
    Start(CorvelCommon::RotateRTContinuously(rays, RAYS_DEGREES_A_SECOND));
}

Routine OnboardingUiManager::ShowSuccessPanel() {
    const bool isKnown = IsRebuilt();
    // Only the first showing clears the bubble, waits and plays the sound; a rebuild goes straight
    // to the finished panel.
    if (!isKnown) {
        SetText(nullptr);
        co_await Seconds(1);
        Screen().PlaySFX(SoundableActions::GAME_WON_FROM_TUTORIAL);
    }
    _view.skip.object->SetActive(false);
    _view.onboardingSolImage->SetActive(false);
    _view.mainTextCanvasGroup->SetAlpha(0);
    // The fade started by SetText may have switched this button on during the wait, because
    // _chapterWon is already set.
    _view.nextChapter.object->SetActive(false);
    WindowTexts::SetText(_view.successTitleText, CurrentLocalization()->NiceJob, MESSAGE_FONT);
    WindowTexts::SetText(_view.successBodyText, CurrentLocalization()->OnboardingYouNowKnowEverything,
                         MESSAGE_FONT);
    // Both objects are built inactive and have to be switched on for the fades from 0 to be seen.
    _view.successCanvasGroup->GetObject().SetActive(true);
    _view.blackPanel->GetObject().SetActive(true);
    const float fade = isKnown ? 0 : SUCCESS_FADE_DURATION;
    Start(CorvelCommon::FadeCanvasGroup(_view.successCanvasGroup, fade, 0, 1, 0));
    Start(CorvelCommon::FadeImage(_view.blackPanel, fade, 0, 0.6f, 0));
}

// --- Buttons

void OnboardingUiManager::StartOnboardingButtonClick() {
    // Disabled at once, so a second tap can't request another game.
    _view.start.button->SetInteractable(false);
    Registry().SnapshotManager->RecordOnboardingStarted();
    Manager().StartGameRequested(GameStartupData::SetOnboardingMode(_solitaireType, 1));
}

void OnboardingUiManager::DontStartOnboardingClick() {
    _view.dontStart.button->SetInteractable(false);
    // Ends this window's running routines before the screen is told and the window closes.
    StopAll();
    Screen().OnboardingDontStart();
    CloseSelf();
}

// Serves both the button beside the bubble and the one on the success panel, so both are disabled
// whichever was tapped.
void OnboardingUiManager::NextChapterButtonClicked() {
    _view.nextChapter.button->SetInteractable(false);
    _view.success.button->SetInteractable(false);
    Screen().OnboardingMovetoNextChapter();
}

// Going back means the same as the refusing button of the current mode: declining the offer or
// leaving the lesson.
void OnboardingUiManager::BackClicked() {
    if (_uiData->IsSuggestion) {
        DontStartOnboardingClick();
    } else {
        EndOnboarding();
    }
    DestroyStockHintHand();
}

// Requests a new ordinary game of the type now on the table. It neither asks the player nor closes
// the window itself, and it also serves a chapter number past the last.
void OnboardingUiManager::EndOnboarding() {
    Manager().StartGameRequested(
        GameStartupData::SetNewGame(StartGameOrigin::ONBOARDING_SKIP, Registry().Game->SolitaireType));
}
