// The album screen over the result of a win: the introduction, the six cards of the current album with the
// piece just won, and the adding of a complete card. Its view is built at each opening.
#pragma once

#include "rewards/windows/albums/AlbumView.h"
#include "ui/windowing/AbstractUiWindow.h"

struct SolStoriesEndGameUiData;
enum class SoundableActions : int;

class SolStoriesEndGameUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    explicit SolStoriesEndGameUiManager(bool isPortrait) : _isPortrait(isPortrait) {}

    void Initialize(WindowType) override;
    void ChangeLanguage() override;
    void CloseSelf() override;
    void BackClicked() override { CloseSelf(); }
    void SwitchedOff() override;

    // Called once the record of the win has moved on to the next card.
    void ShowAddCardToAlbumAnimation();
    void RewardAdClosed();

  private:
    static SolStoriesEndGameUiData& Data();
    static void Play(SoundableActions sound);

    // --- Opening
    void BuildView();
    void ShowIntroduction();
    Routine CloseIntroductionWithFade(AlbumView::Introduction introduction);
    Routine ShowAlbum(bool openWithAnimations, bool fromIntro);
    void SetCardsParms();
    Routine ShowCardButton();
    Routine AdClosedCoroutine();

    // --- The strip (SolStoriesEndGameUiManagerCards.cpp)
    Routine RevealPieceOfCard(int pieceIndex);
    Routine MoveCards(int cardIndexToFocus, bool fromScroll);
    void DragBegan(float direction);
    void CardClicked(int cardIndex);
    void LockClicked();
    void ShowExplanationBubble(const std::string& bubbleText);
    Routine ExplanationBubbleCoroutine();
    void HideExplanationBubble();
    Routine FadeExplanationBubble(float duration, float delay);
    Routine ZoomIn(int cardIndex);
    Routine ZoomOut();
    Routine FadeCardBg(float endAlpha, float endScreenImageAlpha, float bgHalfwayAlpha, float duration);

    // --- Adding a card (SolStoriesEndGameUiManagerAdding.cpp)
    Routine AddToAlbumButtonClickedCoroutine();
    Routine AddCardToAlbumCoroutine();
    Routine FlyToMenu(int cardIndex);
    Routine ShowNextCard();
    Routine ShowNextAlbum();
    Routine ShowFarewell();
    void ShowFarewellAtOnce();

    const bool _isPortrait;
    AlbumView _view;
    Ref<Object> _cardButton;
    bool _scrollBetweenCardsAllowed = true;
    // The card that the strip shows as current; the record is ahead of it while a card is being added.
    const SolStoriesAlbumSetup* _shownAlbum = nullptr;
    int _shownCardIndex = 0;
    Ref<Object> _zoomedCard;
    Vector2 _zoomOrigin;
    float _zoomCardCloneScale = 1;
    Running _request, _explanationBubbleCoroutine, _changeCardScaleCoroutine, _zoomFade;
};
