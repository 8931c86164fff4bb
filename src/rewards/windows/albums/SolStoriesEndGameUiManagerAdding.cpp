// A complete card joins its album, and the screen moves on to the next card, the next album or the farewell.
#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "rewards/RewardsManager.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "rewards/windows/albums/SolStoriesCardRewardedAnimation.h"
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"
#include "runtime/scene/Tween.h"
#include "ui/kit/Places.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float INTERVAL_BETWEEN_ADD_TO_ALBUM_ANIMATIONS = 0.34f;
constexpr float ALBUM_FADE = 0.8f, HEADER_FADE = 0.5f, SLIDE_TO_FAREWELL = 0.5f;
constexpr int LAST_CARD = SolStoriesAlbumSetup::CARDS - 1;

Wait Pause() { return Seconds(INTERVAL_BETWEEN_ADD_TO_ALBUM_ANIMATIONS); }

// The shine runs on a pane of its own that is removed afterwards, so the card is left as it was.
Routine ShineOver(Ref<Object> card) {
    const Ref<Object> pane = kit::Filling(*card, "Pane");
    const auto& shine = SlideboxAnimationUiConnector::AddShine(*pane, SolStoriesCardUiConnector::RADIUS);
    shine.slideBoxRT->SetActive(true);
    co_await CorvelCommon::MoveRT(shine.slideBoxRT, shine.originAnchoredPosition, shine.distanceToMove,
                                  shine.transitionDuration, true);
    pane->Destroy();
}

Routine FadeAlbum(const AlbumView& view, float from, float to) {
    return CorvelCommon::FadeCanvasGroup(std::vector{view.strip, view.header}, ALBUM_FADE, from, to, 0);
}

// The tween holds a reference to the view and runs after this function has returned, so the view
// must outlive it; the window passes its own member.
Routine SlidePastLastCard(const AlbumView& view) {
    const float from = view.strip->Rect().Position().x;
    return Tween(SLIDE_TO_FAREWELL, [&view, from](float t) {
        // One place beyond the last card, which leaves the middle free for the farewell. The last
        // card loses its focus at the same pace.
        view.strip->Rect().SetX(Lerp(from, view.StripPosition(LAST_CARD + 1), t));
        view.SetFocus(LAST_CARD, 1 - t);
    });
}

}  // namespace

// Only asks for the card to be added. If the player has browsed away, the strip first returns to
// the current card, with browsing blocked so that no drag interferes. The adding itself is shown
// by ShowAddCardToAlbumAnimation.
Routine SolStoriesEndGameUiManager::AddToAlbumButtonClickedCoroutine() {
    Play(SoundableActions::BUTTON_CLICKED);
    HideExplanationBubble();
    if (Data().FocusedCardIndex != _shownCardIndex) {
        _scrollBetweenCardsAllowed = false;
        co_await MoveCards(_shownCardIndex, false);
        co_await Pause();
        // The advertisement may be refused or cancelled.
        _scrollBetweenCardsAllowed = true;
    }
    Registry().RewardsManager->AddSolStoriesCardToAlbumRequested();
}

void SolStoriesEndGameUiManager::ShowAddCardToAlbumAnimation() {
    if (_view.screen) Start(AddCardToAlbumCoroutine());
}

// Runs when Data() already describes what comes next, while the shown album and card still mean
// the completed one. Flight and shine therefore use the shown values, and they have to finish
// before SetCardsParms replaces them in ShowNextCard or ShowNextAlbum.
Routine SolStoriesEndGameUiManager::AddCardToAlbumCoroutine() {
    _scrollBetweenCardsAllowed = false;
    if (_cardButton) _cardButton->Destroy();
    HideExplanationBubble();
    // The player may have browsed on between the end of the advertisement and its reward.
    if (Data().FocusedCardIndex != _shownCardIndex) co_await MoveCards(_shownCardIndex, false);
    co_await Pause();
    co_await FlyToMenu(_shownCardIndex);
    co_await Pause();
    Play(SoundableActions::SLIDEBOX_MOVE);
    co_await ShineOver(_view.CardAt(_shownCardIndex).object);

    const auto reward = Data().RewardType;
    if (reward == SolStoriesRewardType::NOT_LAST_ALBUM_COMPLETED)
        Play(SoundableActions::SOL_STORIES_ALBUM_COMPLETED);
    co_await Pause();
    // Browsing stays blocked after the farewell, because the strip now stands beyond its last
    // card.
    if (reward == SolStoriesRewardType::LAST_ALBUM_COMPLETED) {
        co_await ShowFarewell();
        co_return;
    }
    if (reward == SolStoriesRewardType::CARD_COMPLETED) {
        co_await ShowNextCard();
    } else {
        co_await ShowNextAlbum();
    }
    // Not awaited, so the button appears during the reveal. IsFirstDisplay is false by now, and
    // with it the delay is skipped.
    Start(ShowCardButton());
    co_await Pause();
    // Needs the SetCardsParms of the step before: the reveal looks for its square on the shown
    // card, which must be the new one.
    co_await RevealPieceOfCard(Data().CurrentlyRevealedPieceIndex);
    _scrollBetweenCardsAllowed = true;
}

Routine SolStoriesEndGameUiManager::FlyToMenu(int cardIndex) {
    const Ref<SolStoriesCardRewardedAnimation> flight =
        SolStoriesCardRewardedAnimation::Build(*_view.panel, "menu");
    const Rectangle& card = _view.CardAt(cardIndex).object->Rect();
    // A copy flies while the card stays on the strip. It starts at the card's place and scale, so
    // that it covers the card exactly.
    co_await flight->PlayRewardedCardAnimation(card.WorldPosition(), _view.menuPlace->Rect().WorldPosition(),
                                               card.Scale().x, _shownAlbum->Picture(cardIndex));
    flight->GetObject().Destroy();
}

Routine SolStoriesEndGameUiManager::ShowNextCard() {
    // The strip moves first, while the next card is still covered. SetCardsParms then changes its
    // face in the middle of the screen, and the short pulse, from a scale of 1 to 1.1 and back,
    // goes with that change.
    co_await MoveCards(Data().CurrentlyRevealedCardIndex, false);
    Play(SoundableActions::SOL_STORIES_CARD_ROTATE);
    SetCardsParms();
    const Ref<Object> card = _view.CardAt(_shownCardIndex).object;
    const float scale = card->Rect().Scale().x;
    co_await CorvelCommon::ChangeScaleGradually(card, 0.3f, 1.1f * scale, 1.1f * scale);
    co_await CorvelCommon::ChangeScaleGradually(card, 0.3f, scale, scale);
}

Routine SolStoriesEndGameUiManager::ShowNextAlbum() {
    co_await FadeAlbum(_view, 1, 0);
    // The cards change to the new album while the strip is invisible. The strip still stands at
    // the card just added, so the new album fades in there and then travels to its first card.
    SetCardsParms();
    co_await FadeAlbum(_view, 0, 1);
    co_await Seconds(0.2);
    Play(SoundableActions::SOL_STORIES_MOVE_TO_FIRST_CARD);
    co_await MoveCards(0, false);
}

Routine SolStoriesEndGameUiManager::ShowFarewell() {
    Play(SoundableActions::SOL_STORIES_ALBUM_COMPLETED);
    co_await CorvelCommon::FadeCanvasGroup(_view.header, HEADER_FADE, 1, 0, 0);
    // The text changes while the header is faded out, so the player doesn't see it jump.
    WindowTexts::SetLabel(_view.albumName, CurrentLocalization()->Congratulations);
    co_await CorvelCommon::FadeCanvasGroup(_view.header, HEADER_FADE, 0, 1, 0);
    co_await SlidePastLastCard(_view);
    co_await CorvelCommon::FadeCanvasGroup(_view.AddFarewell(), ALBUM_FADE, 0, 1, 0);
}

void SolStoriesEndGameUiManager::ShowFarewellAtOnce() {
    _scrollBetweenCardsAllowed = false;
    // Comes first, because it writes the album's name and the focus of the cards, which the next
    // lines replace. The result is the end state of ShowFarewell without its animations.
    SetCardsParms();
    WindowTexts::SetLabel(_view.albumName, CurrentLocalization()->Congratulations);
    _view.strip->Rect().SetX(_view.StripPosition(LAST_CARD + 1));
    _view.SetFocus(LAST_CARD, 0);
    _view.AddFarewell();
}
