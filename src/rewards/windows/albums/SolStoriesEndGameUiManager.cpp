/*
 * Opens the album screen over the result of a win and decides what it starts with: the
 * introduction, the farewell or the album. Initialize closes the window again if the win has
 * nothing to show; otherwise it builds the view and starts the matching part. ShowAlbum fills the
 * cards, brings the button and either plays the reveal of the won piece or puts its end state in
 * place. The record behind Data() outlives the view, so a change of language can destroy the view
 * and run Initialize again. The shown album and card are kept apart from that record and follow it
 * only in SetCardsParms.
 */
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "endgame/windows/result/EndGameUIManager.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Places.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float SCREEN_FADE_DURATION = 0.5f, INTRODUCTION_FADE = 0.8f;
// The wait for the lock animation has to cover the start of the screen and the whole reveal with
// the fading grid: 0.5 + 0.3 + 0.1 + 0.45 + 0.15 + 0.15 + 0.4 = 2.05 seconds. If RevealPieceOfCard
// gets longer, this has to grow too.
constexpr float TIME_IN_SECONDS_OF_LOCK_ANIMATION = 2.44f, DELAY_OF_CONTINUE = 1.5f;
constexpr float CARD_BUTTON_FADE_DURATION = 0.28f;
constexpr float CLOSE_BLOCKED_AFTER_AD = 2;

void CountView(bool isCardFull) {
    GameManager& manager = *Registry().GameManager;
    auto& counters = manager.GameManagerSnapshotData;
    // Zero means not recorded yet, so the number of wins is stored at the first counted view and
    // later views keep it.
    if (counters._storiesWinsFirstCardEnter == 0)
        counters._storiesWinsFirstCardEnter = manager.NumberOfTotalWinsFromInstall();
    ++(isCardFull ? counters._storiesEndGameViewsFull : counters._storiesEndGameViewsNotFull);
}

void RunShine(const kit::TextButton& button) {
    SlideboxAnimationUiConnector::AddShine(*button.object).RunSlideboxAnimation(true, 2, 6);
}

}  // namespace

SolStoriesEndGameUiData& SolStoriesEndGameUiManager::Data() {
    return *Registry().UIManager->EndGameUiData->SolStoriesEndGameUiData;
}

void SolStoriesEndGameUiManager::Play(SoundableActions sound) { Registry().UIManager->PlaySFX(sound); }

// --- Opening and closing

AbstractUiWindow& SolStoriesEndGameUiManager::Build(Object& parent, bool isPortrait) {
    return kit::Filling(parent, isPortrait ? "AlbumPortrait" : "AlbumLandscape")
        .Add<SolStoriesEndGameUiManager>(isPortrait);
}

void SolStoriesEndGameUiManager::Initialize(WindowType) {
    Registry().SolStoriesEndGameUiManager = this;
    const auto& win = Registry().UIManager->EndGameUiData;
    // Data() follows both pointers without a test, so they have to be checked before the phase is
    // read.
    if (!win || !win->SolStoriesEndGameUiData ||
        Data().PhaseType == SolStoriesPhaseType::ALL_ALBUMS_COMPLETED)
        return CloseSelf();
    // A turn of the screen has rebuilt the icon below.
    if (auto* result = Registry().EndGameUIManager.get()) result->DisableSolButton();

    SolStoriesEndGameUiData& data = Data();
    BuildView();
    _scrollBetweenCardsAllowed = true;
    // Every opening, also a rebuild, starts at the current card; where the player had browsed to
    // isn't restored.
    data.FocusedCardIndex = data.CurrentlyRevealedCardIndex;
    if (data.PhaseType == SolStoriesPhaseType::INTRODUCTION) {
        ShowIntroduction();
    } else if (IsRebuilt() && data.RewardType == SolStoriesRewardType::LAST_ALBUM_COMPLETED) {
        ShowFarewellAtOnce();
    } else {
        Start(ShowAlbum(data.IsFirstDisplay, false));
    }
    if (data.IsFirstDisplay) CountView(data.ShouldShowAddToAlbumButton);
    // Cleared last, because the fade of the introduction, the animated opening and the counting
    // depend on it. A later rebuild finds it false, so it counts nothing and shows the end state
    // at once.
    data.IsFirstDisplay = false;
}

void SolStoriesEndGameUiManager::BuildView() {
    _view = AlbumView::Build(GetObject(), _isPortrait, [this](float direction) { DragBegan(direction); });
    Bind(_view.close, [this] { CloseSelf(); });
    Bind(_view.zoomLayer, [this] {
        // A tap may come while the card is still growing; the zoom in has to stop, or two routines
        // would move the same card.
        _changeCardScaleCoroutine.Stop();
        _changeCardScaleCoroutine = Start(ZoomOut());
    });
    for (int i = 0; i < SolStoriesAlbumSetup::CARDS; ++i)
        Bind(_view.CardAt(i).button, [this, i] { CardClicked(i); });
}

void SolStoriesEndGameUiManager::ChangeLanguage() {
    if (!_view.screen) return;
    // The running routines move parts of the view, so they stop before it is destroyed.
    StopAll();
    _view.screen->GetObject().Destroy();
    Initialize(_windowType);
}

void SolStoriesEndGameUiManager::CloseSelf() {
    // Undoes the DisableSolButton of Initialize; without it the icon on the result would stay
    // grey.
    if (auto* result = Registry().EndGameUIManager.get()) result->EnableSolButton();
    AbstractUiWindow::CloseSelf();
}

void SolStoriesEndGameUiManager::SwitchedOff() {
    // There is no view yet if Initialize has closed the window at once.
    if (_view.screen) _view.screen->GetObject().Destroy();
}

void SolStoriesEndGameUiManager::RewardAdClosed() {
    if (_isPortrait) Start(AdClosedCoroutine());
}

// Blocks the close button for a moment: an advertisement's own cross is in the same place, and is often
// tapped once too often.
Routine SolStoriesEndGameUiManager::AdClosedCoroutine() {
    _view.close.button->SetInteractable(false);
    co_await Seconds(CLOSE_BLOCKED_AFTER_AD);
    _view.close.button->SetInteractable(true);
}

// --- The introduction

void SolStoriesEndGameUiManager::ShowIntroduction() {
    if (auto* result = Registry().EndGameUIManager.get()) result->ShowFirstPieceProgress();
    Registry().RewardsManager->SolStoriesIntroductionWasShown();
    // Stays hidden until ShowAlbum switches it on after the introduction.
    _view.albumDataArea->GetObject().SetActive(false);
    const AlbumView::Introduction introduction = _view.AddIntroduction();
    Bind(introduction.letsStart, CurrentLocalization()->LetsStart,
         [this, introduction] { Start(CloseIntroductionWithFade(introduction)); });
    RunShine(introduction.letsStart);
    if (Data().IsFirstDisplay) Start(CorvelCommon::FadeCanvasGroup(_view.screen, INTRODUCTION_FADE, 0, 1, 0));
}

Routine SolStoriesEndGameUiManager::CloseIntroductionWithFade(AlbumView::Introduction introduction) {
    // A second press during the fade would start another closing of the same introduction.
    introduction.letsStart.button->SetInteractable(false);
    co_await CorvelCommon::FadeCanvasGroup(introduction.group, INTRODUCTION_FADE, 1, 0, 0);
    introduction.group->GetObject().Destroy();
    // From here on a rebuild opens the album; before this, it shows the introduction again.
    Data().PhaseType = SolStoriesPhaseType::ALBUM_VIEW;
    // The animations are asked for explicitly because Initialize has already cleared
    // IsFirstDisplay. For the same reason ShowCardButton doesn't wait on this path.
    co_await ShowAlbum(true, true);
}

// --- The album

Routine SolStoriesEndGameUiManager::ShowAlbum(bool openWithAnimations, bool fromIntro) {
    _view.albumDataArea->GetObject().SetActive(true);
    _view.strip->Rect().SetX(_view.StripPosition(Data().FocusedCardIndex));
    SetCardsParms();
    // Started and not awaited, since its own delay runs alongside the reveal below.
    Start(ShowCardButton());
    if (fromIntro) Start(CorvelCommon::FadeCanvasGroup(_view.albumDataArea, SCREEN_FADE_DURATION, 0, 1, 0));

    // -1 stands for no piece to reveal; it must not reach UncoverPiece, which uses it as an index.
    const int piece = Data().ShouldRevealPiece() ? Data().CurrentlyRevealedPieceIndex : -1;
    if (!openWithAnimations) {
        // Does at once what RevealPieceOfCard leaves behind: the square of the won piece is gone,
        // and on a full card the grid as well. A card shown open has no grid, hence the test.
        SolStoriesCardUiConnector& card = *_view.CardAt(_shownCardIndex).picture;
        if (const Ref<Object> square = piece < 0 ? nullptr : card.UncoverPiece(piece)) square->Destroy();
        if (Data().ShouldShowAddToAlbumButton && card.grid) card.grid->GetObject().Destroy();
    } else if (piece >= 0) {
        co_await Seconds(SCREEN_FADE_DURATION);
        co_await RevealPieceOfCard(piece);
    }
}

void SolStoriesEndGameUiManager::SetCardsParms() {
    const BaseLocalization& texts = *CurrentLocalization();
    const SolStoriesEndGameUiData& data = Data();
    // From here the strip follows the record. With card 2 current, cards 0 and 1 are open, card 2
    // shows its won pieces, or the whole picture once all are there, and the later cards are
    // covered and locked.
    _shownAlbum = &SolStoriesAlbumSetup::Of(data.AlbumTitle);
    _shownCardIndex = data.CurrentlyRevealedCardIndex;
    WindowTexts::SetLabel(_view.albumName, _isPortrait ? texts.SolStoriesAlbumHeaderInEndGamePortrait(
                                                             data.AlbumIndex + 1, data.AlbumTitle)
                                                       : texts.SolStoriesAlbumTitleText(data.AlbumTitle));
    const bool isComplete = data.RevealedPiecesIds.size() == SolStoriesAlbumSetup::PIECES;
    for (int i = 0; i < SolStoriesAlbumSetup::CARDS; ++i) {
        const AlbumView::Card& card = _view.CardAt(i);
        card.locked->SetActive(i > _shownCardIndex);
        _view.SetFocus(i, i == data.FocusedCardIndex ? 1.0f : 0.0f);
        if (i > _shownCardIndex) {
            card.picture->ShowCovered();
        } else if (i < _shownCardIndex || isComplete) {
            card.picture->ShowOpen(_shownAlbum->Picture(i));
        } else {
            card.picture->ShowPartly(_shownAlbum->Picture(i), data.RevealedPiecesIds);
            for (const Ref<Object>& square : card.picture->lockSquares) {
                if (!square) continue;
                // AddArt makes its images ignore taps, but these squares have to answer with the
                // explanation.
                square->Get<Image>()->SetTakesTaps(true);
                square->Add<Button>([this] { LockClicked(); }).SetPressScale(1);
            }
        }
    }
}

Routine SolStoriesEndGameUiManager::ShowCardButton() {
    const bool addsToAlbum = Data().ShouldShowAddToAlbumButton;
    // Only a first display with something new to reveal holds the button back, so that it doesn't
    // appear before the reveal is over.
    const bool comesLate = Data().IsFirstDisplay &&
                           Data().CardDisplayType != SolStoriesPieceRevealType::CARD_ALREADY_WAS_REVEALED;
    if (comesLate) co_await Seconds(addsToAlbum ? TIME_IN_SECONDS_OF_LOCK_ANIMATION : DELAY_OF_CONTINUE);

    const kit::TextButton button = _view.AddCardButton(_shownCardIndex, addsToAlbum);
    // The parent is kept so that AddCardToAlbumCoroutine can remove the button together with its
    // surroundings.
    _cardButton = button.object->Parent();
    // The player may have browsed on.
    _view.SetFocus(_shownCardIndex, Data().FocusedCardIndex == _shownCardIndex ? 1.0f : 0.0f);
    if (addsToAlbum) {
        Bind(button, CurrentLocalization()->AddToAlbum, [this] {
            // Further presses are ignored while a request is still running.
            if (!_request) _request = Start(AddToAlbumButtonClickedCoroutine());
        });
    } else {
        Bind(button, CurrentLocalization()->ContinueButtonSolStoriesScreen(), [] {
            Play(SoundableActions::BUTTON_CLICKED);
            Registry().GameManager->StartNextGameFromEndGameContinueClicked(true);
        });
    }
    if (comesLate)
        co_await CorvelCommon::FadeCanvasGroup(button.object->Add<Group>(), CARD_BUTTON_FADE_DURATION, 0, 1,
                                               0);
    // The button can be removed during the fade above, so it is tested again before the shine
    // starts.
    if (addsToAlbum && button.object) RunShine(button);
}
