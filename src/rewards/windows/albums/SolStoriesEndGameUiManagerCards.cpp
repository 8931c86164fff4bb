// What moves on the strip of the album screen: the piece won, browsing, the explanation and the zoom.
#include "board/SoundableActions.h"
#include "core/common/CorvelCommon.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"
#include "runtime/scene/Tween.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float MOVE_FROM_SCROLL = 0.25f, MOVE_AUTOMATIC = 0.5f;
constexpr float ZOOM_IN_DURATION = 0.4f, ZOOM_OUT_DURATION = 0.25f;
constexpr float ZOOM_IN_CARD_ALPHA = 0.92f, SCREEN_BG_HALFWAY_ALPHA = 0.45f;

// Start and end are the same place, so only scale and rotation change.
Routine Spin(Ref<Object> square, float duration, float fromScale, float toScale, float degrees) {
    const Vector2 place = square->Rect().LocalPosition().Flat();
    return CorvelCommon::MoveObjectLocalPositionWhileChangingScaleAndRotation(
        square, duration, place, place, {fromScale, fromScale}, {toScale, toScale}, {}, {0, 0, degrees});
}

Routine MoveAndScale(Ref<Object> card, float duration, Vector2 to, float toScale, Ease ease) {
    // The start values are read once, at the call, so the card moves on smoothly from wherever an
    // earlier movement has left it.
    const Vector2 from = card->Rect().Position();
    const float fromScale = card->Rect().Scale().x;
    return Tween(duration, [=](float t) {
        const float eased = Easing(ease)(0, 1, t);
        card->Rect().SetPosition(Lerp(from, to, eased));
        card->Rect().SetScale(Lerp(fromScale, toScale, eased));
    });
}

}  // namespace

Routine SolStoriesEndGameUiManager::RevealPieceOfCard(int pieceIndex) {
    const Ref<SolStoriesCardUiConnector> card = _view.CardAt(_shownCardIndex).picture;
    const Ref<Object> square = card->UncoverPiece(pieceIndex);
    // Nothing to reveal: the piece has no square, for instance because the card is shown open.
    if (!square) co_return;
    Play(SoundableActions::SOL_STORIES_REVEAL_PIECE);
    // The square rises above the grid and the frame.
    square->SetParent(*card->face);
    square->MoveLast();
    co_await Spin(square, 0.3f, 1, 1.3f, 0);
    co_await Seconds(0.1);
    // The last turn runs on behind the glow. It takes 0.65 seconds; the glow starts after 0.45, is
    // brightest at 0.6 and gone at 0.75, so the square has shrunk to nothing before it is
    // destroyed.
    Start(Spin(square, 0.65f, square->Rect().Scale().x, 0, 540));
    co_await Seconds(0.45);

    const Ref<Image> glow = kit::AddGlow(*card->face, 380, kit::look::WHITE.WithAlpha(0));
    // Square and glow are both children of the face by now, so the local position can be taken
    // over directly.
    glow->Rect().SetLocalPosition(square->Rect().LocalPosition());
    co_await CorvelCommon::FadeImage(glow, 0.15f, 0, 1, 0);
    co_await CorvelCommon::FadeImage(glow, 0.15f, 1, 0, 0);
    glow->GetObject().Destroy();
    square->Destroy();
    // The grid goes only when the card is full; otherwise it still has squares to separate.
    if (!Data().ShouldShowAddToAlbumButton) co_return;
    co_await CorvelCommon::FadeCanvasGroup(card->grid, 0.4f, 1, 0, 0);
    card->grid->GetObject().Destroy();
}

// --- Browsing

// Moves may run side by side; the one that ends last decides.
Routine SolStoriesEndGameUiManager::MoveCards(int cardIndexToFocus, bool fromScroll) {
    // The record changes at once and not at the end of the movement, so a quick second drag counts
    // from the new card.
    const int leaving = std::exchange(Data().FocusedCardIndex, cardIndexToFocus);
    Play(SoundableActions::SOL_STORIES_SCROLL_BETWEEN_CARDS);
    const float from = _view.strip->Rect().Position().x, to = _view.StripPosition(cardIndexToFocus);
    return Tween(fromScroll ? MOVE_FROM_SCROLL : MOVE_AUTOMATIC, [=, this](float t) {
        _view.strip->Rect().SetX(Lerp(from, to, t));
        _view.SetFocus(leaving, 1 - t);
        // Set after the card that is left, so the target ends with full focus even if both are the
        // same card.
        _view.SetFocus(cardIndexToFocus, t);
    });
}

void SolStoriesEndGameUiManager::DragBegan(float direction) {
    // A drag to the negative side leads to the next card: from card 2 to card 3. A direction of 0
    // would give card 1 here, but is turned away below, as are places beyond either end.
    const int card = Data().FocusedCardIndex + (direction < 0 ? 1 : -1);
    if (_scrollBetweenCardsAllowed && direction != 0 && card >= 0 && card < SolStoriesAlbumSetup::CARDS)
        Start(MoveCards(card, true));
}

// A card beside the focus is first brought into it. In focus, a covered card explains itself, and
// an earlier or full one is zoomed. A current card that isn't full does nothing here; its squares
// have LockClicked.
void SolStoriesEndGameUiManager::CardClicked(int cardIndex) {
    if (!_scrollBetweenCardsAllowed) return;
    if (cardIndex != Data().FocusedCardIndex) {
        Start(MoveCards(cardIndex, true));
    } else if (cardIndex > _shownCardIndex) {
        ShowExplanationBubble(CurrentLocalization()->AddPreviousCardsToTheAlbum);
    } else if (cardIndex < _shownCardIndex || Data().ShouldShowAddToAlbumButton) {
        _changeCardScaleCoroutine = Start(ZoomIn(cardIndex));
    }
}

void SolStoriesEndGameUiManager::LockClicked() {
    if (_scrollBetweenCardsAllowed) ShowExplanationBubble(CurrentLocalization()->AfterEachWinAnewPiece);
}

void SolStoriesEndGameUiManager::ShowExplanationBubble(const std::string& bubbleText) {
    // The fade of an earlier message has to stop, or it would hide the new one too soon.
    _explanationBubbleCoroutine.Stop();
    WindowTexts::SetText(_view.bubbleText, bubbleText, FontType::THIRD);
    _explanationBubbleCoroutine = Start(ExplanationBubbleCoroutine());
}

Routine SolStoriesEndGameUiManager::ExplanationBubbleCoroutine() {
    _view.bubble->GetObject().SetActive(true);
    co_await CorvelCommon::FadeCanvasGroup(_view.bubble, 0.5f, 0, 1, 0);
    co_await FadeExplanationBubble(0.5f, 4);
}

void SolStoriesEndGameUiManager::HideExplanationBubble() {
    // Without this test, a hidden bubble would needlessly start a fade.
    if (!_view.bubble->IsActive()) return;
    _explanationBubbleCoroutine.Stop();
    _explanationBubbleCoroutine = Start(FadeExplanationBubble(0.2f, 0));
}

Routine SolStoriesEndGameUiManager::FadeExplanationBubble(float duration, float delay) {
    // Starts from the present alpha, so a bubble that is hidden while still fading in doesn't
    // flash up first.
    co_await CorvelCommon::FadeCanvasGroup(_view.bubble, duration, _view.bubble->Alpha(), 0, delay);
    _view.bubble->GetObject().SetActive(false);
}

// --- The zoom

Routine SolStoriesEndGameUiManager::ZoomIn(int cardIndex) {
    Play(SoundableActions::COLLECTIBLES_ZOOM_IN);
    Object& layer = _view.zoomLayer->GetObject();
    layer.SetActive(true);
    // Removes a copy that an interrupted zoom may have left.
    layer.DestroyChildren();
    auto& copy = SolStoriesCardUiConnector::Build(layer, "ZoomedCard");
    copy.ShowOpen(_shownAlbum->Picture(cardIndex));
    const Rectangle& card = _view.CardAt(cardIndex).object->Rect();
    // The copy lies in the zoom layer and not on the strip, so the panel's scale is multiplied in:
    // a card at 0.8 in a panel at 0.9 needs 0.72 to look the same size.
    _zoomCardCloneScale = card.Scale().x * _view.panel->Rect().Scale().x;
    copy.Rect().SetWorldPosition(card.WorldPosition());
    copy.Rect().SetScale(_zoomCardCloneScale);
    // Read after the copy has been placed, so it is in the layer's coordinates; ZoomOut returns
    // the copy there.
    _zoomOrigin = copy.Rect().Position();
    _zoomedCard = copy.GetObject();

    const float share = !CorvelCommon::IsTablet() ? 0.94f : _isPortrait ? 0.84f : 0.88f;
    const Vector2 room = layer.Rect().Size(), size = SolStoriesCardUiConnector::SIZE;
    _zoomFade.Stop();
    _zoomFade = Start(FadeCardBg(ZOOM_IN_CARD_ALPHA, 0, SCREEN_BG_HALFWAY_ALPHA, ZOOM_IN_DURATION));
    // The tighter side decides. In a layer of 1080 by 1920 on a phone, 1080 / 436 = 2.48 is less
    // than 1920 / 636 = 3.02, so the card grows to 0.94 * 2.48 = 2.33 and fills 94 percent of the
    // width.
    return MoveAndScale(_zoomedCard, ZOOM_IN_DURATION, {}, share * std::min(room.x / size.x, room.y / size.y),
                        Ease::OUT_BACK);
}

Routine SolStoriesEndGameUiManager::ZoomOut() {
    Play(SoundableActions::COLLECTIBLES_ZOOM_OUT);
    // Two fades at once would both write the alpha of the shade and the background.
    _zoomFade.Stop();
    _zoomFade =
        Start(FadeCardBg(0, AlbumView::SCREEN_BG_ALPHA, 1 - SCREEN_BG_HALFWAY_ALPHA, ZOOM_OUT_DURATION));
    co_await MoveAndScale(_zoomedCard, ZOOM_OUT_DURATION, _zoomOrigin, _zoomCardCloneScale,
                          Ease::IN_QUADRATIC);
    // Only after the movement back is over; the card on the strip is then in the same place and
    // size, so the change isn't seen.
    _zoomedCard->Destroy();
    _view.zoomLayer->GetObject().SetActive(false);
}

Routine SolStoriesEndGameUiManager::FadeCardBg(float endAlpha, float endScreenImageAlpha,
                                               float bgHalfwayAlpha, float duration) {
    // The fade starts from the present alphas, so it can take over from one that was stopped
    // halfway.
    const float layer = _view.zoomShade->GetColor().a, screen = _view.screenBG->GetColor().a;
    return Tween(duration, [=, this](float t) {
        _view.zoomShade->SetAlpha(Lerp(layer, endAlpha, t));
        // The background passes through a given alpha at half time. When zooming in, it goes from
        // its present value to 0.45 and then to 0: at t = 0.75 the second half is half done, which
        // gives 0.225.
        _view.screenBG->SetAlpha(t < 0.5f ? Lerp(screen, bgHalfwayAlpha, 2 * t)
                                          : Lerp(bgHalfwayAlpha, endScreenImageAlpha, 2 * t - 1));
    });
}
