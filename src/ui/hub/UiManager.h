// The hub between the game and the screen. It owns the views of the board, decides when everything is laid
// out again, keeps the art of the chosen themes and what windows need when they open. Which moves are allowed
// is for the game's controller to say, and MovementManager plays them.
//
// UiManagerBoard.cpp      the views of a game, notices, end of the game
// UiManagerMoves.cpp      moves, drags, pairs that vanish
// UiManagerLayout.cpp     layout, orientation, room for bars and banners
// UiManagerThemes.cpp     art and colours
// UiManagerWatchers.cpp   start-up, keys, turns of the screen, advertisements
// UiManagerWindows.cpp    windows and buttons
#pragma once

#include "ads/BannerAdMode.h"
#include "board/layouts/LayoutFactory.h"
#include "rewards/themes/ThemesItemSetup.h"
#include "runtime/Use.h"
#include "runtime/base/Event.h"
#include "runtime/draw/Sprite.h"
#include "runtime/scene/Component.h"
#include "ui/device/AspectRatioType.h"
#include "ui/device/ScreenOrientation.h"
#include "ui/screen/GameCanvasUiData.h"

class BaseGameController;
class BaseLocalization;
class BaseSolitaireObject;
class BaseSolitaireObjectUIConnector;
class Card;
class CardUIConnector;
class Cell;
class CellUIConnector;
class DropZoneUIConnector;
class EndGameNotificationData;
class Foundation;
class FoundationUIConnector;
class FreecellHiddenDropZoneUIConnector;
class GameCanvasUIManager;
class GameManager;
class Move;
class MovementManager;
class ObjectPoolManager;
class Pile;
class PileUIConnector;
class Stock;
class StockUIConnector;
class Waste;
class WasteUIConnector;
class WindowManager;
struct AlternativeDeckSprites;
struct BackgroundSetup;
struct CardBackSetup;
struct CollectiblesAlbumsUiData;
struct DailyChallengesUiData;
struct DeckSprites;
struct EndGameUiData;
struct LeaderboardUiData;
struct ListOfSprites;
struct MastersWayUiData;
struct OnboardingUiData;
struct StatisticsUiData;
struct ThemesItemUiData;
struct ThemesUiData;
enum class CollectiblesTabToFocus : int;
enum class CompactMenuMode : int;
enum class EndGameAnimationName : int;
enum class LeaderboardFailureReason : int;
enum class MagicWandMode : int;
enum class NotificationType : int;
enum class OrientationMode : int;
enum class Rank : int;
enum class RewardAdType : int;
enum class SolStoriesAlbumTitle : int;
enum class SolStoriesRewardType : int;
enum class SolitaireType : int;
enum class SoundableActions : int;
enum class StartupLanguagePopup : int;
enum class Suit : int;
enum class WindowType : int;

class UiManager : public Component {
  public:
    static constexpr float REFERENCE_RESOLUTION_WIDTH = 1074;
    static constexpr float REFERENCE_RESOLUTION_HEIGHT = 1905;

    UiManager();
    ~UiManager() override;
    void Woken() override;
    void Started() override;
    void SwitchedOn() override;
    void SwitchedOff() override;
    void EachFrame() override;

    // --- A game comes and goes: bind, create the empty containers, GameReadyForLayout, then for a deal
    // UpdateBeforeCardsDealt, cards, moves, UpdateAfterCardsDealt. A loaded game has its cards before
    // UpdateBeforeCardsDealt.
    void InitializeForGame(BaseGameController* game, LayoutFactory layoutClass);
    void GameReadyForLayout(bool isLoadedGame);
    void UpdateBeforeCardsDealt(bool isLoadedGame);
    void UpdateAfterCardsDealt(bool isFromLoad);
    void GameEnded();
    // Every view goes; the controller stays bound until the next game.
    void DestroyCurrentGame();

    // --- Views of the board
    CardUIConnector* CreateUICard(Card* card);
    StockUIConnector* CreateUIStock(Stock* container);
    WasteUIConnector* CreateUIWaste(Waste* container);
    PileUIConnector* CreateUIPile(Pile* container);
    CellUIConnector* CreateUICell(Cell* container);
    FoundationUIConnector* CreateUIFoundation(Foundation* container);
    // All container views that the game has, in this order: stock, waste, foundations, piles, cells.
    std::vector<BaseSolitaireObjectUIConnector*> GetAllSolitaireUiConnectors() const;
    CardUIConnector* CreateCardCopyForHint(CardUIConnector* cardUIConnector);

    // --- Moves
    void AddMove(std::shared_ptr<Move> move);
    // Everything queued since the last flush plays as one sequence.
    void FlushMovement();
    void UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                   bool isReturnFromWasteToStock);
    // Called when a flight begins, when it has ended or was cut short, and when all flights of a sequence
    // have ended.
    void MoveStarted(Move& move);
    void MoveCompleted(Move& move);
    void MoveSequenceCompleted(Move& lastMove);
    void UpdateAfterMoveCompleted(bool isDeckDealMove);
    bool CanStartEndGameSequence() const;
    bool IsDragInProcess() const;
    bool IsMovementInProcess() const;
    bool IsMagicWandInProcess() const;

    // --- Drags and taps
    void DragStarted(CardUIConnector* mainMovedCardConnector);
    void DragEnded(CardUIConnector* movedCardConnector, BaseSolitaireObject* destinationDropZone,
                   BaseSolitaireObject* freecellHiddenDestinationDropZone);
    void CreateDropZones(const std::vector<BaseSolitaireObject*>& containers);
    void CreateFreecellHiddenDropZones(const std::vector<BaseSolitaireObject*>& containers);
    void ReturnDropzonesToPool();
    void ShowFreecellImpossibleMoveExplanation(const std::vector<BaseSolitaireObject*>& potentialDropZones,
                                               int numCardsTriedToMove);
    void NonDraggableCardClicked(CardUIConnector* cardUIConnector);

    // --- Cards that can't be dragged are dimmed
    bool ShouldMarkUndraggableCards() const;
    void MarkDraggableCards(bool forceToSetColor) { MarkDraggableCardsWithDuration(forceToSetColor, 0); }
    void MarkDraggableCardsWithDuration(bool forceToSetColor, float duration);

    // --- Memory: at most one pair waits to be turned back
    void HideRevealedCardsAfterDelay(Card* card1, Card* card2, float delayInSeconds,
                                     std::function<void(Card*, Card*)> callback);
    void CancelRevealCards();
    void DisappearCardsInMemory(CardUIConnector* card1, CardUIConnector* card2, bool isMagicWandMove,
                                bool shouldWaitForFirstCardToFlip);
    void DestroyMemoryCardClones(std::vector<Ref<CardUIConnector>> clones);

    // --- What the game screen shows
    void RefreshMovesAndScore();
    void RefreshTimeMovesAndScore();
    void TimerChanged(int seconds);
    void RefreshAmountOfCardsInWasteAndStock();
    void UpdateJourneyLevelTimeAndMovesLeft();
    bool ShouldShowJourneyBanner() const;
    void JourneyBannerLifted() { _journeyBannerIsLifted = true; }
    void ShowJourneyLevelExplanation();
    // False in the editions without journeys.
    bool ShouldShowJourneyComponents() const;

    // --- Notices
    void ShowNotification(NotificationType notificationType);
    void ShowNumberedGameNotification(SolitaireType solitaireType, int numberedGameId);
    void ShowStartGameNotification();
    void StopNotificationCoroutineIfItsRunning();
    void TerminateHintsAndNotifications();

    // --- Autocomplete and magic wand
    void ShowAutoComplete(bool isToShowAutoComplete, bool showWithAnimation);
    void ShowAutoCompleteIfShouldShow();
    void ShowAutoCompleteOptionChanged(SolitaireType solitaireType, bool isOn);
    bool IsAutoCompleteButtonShowing() const;
    void BounceAutocompleteButton();
    void ShowMagicWandStandaloneButtonIfShouldShow();
    void UpdateMagicWandCounter(MagicWandMode magicWandMode, bool showOneLess);
    void MagicWandUsed(Vector3 worldPosition);
    void ShowMagicWandAppearanceAnimation(MagicWandMode magicWandMode);
    void NoAvailableMagicWandMoves(MagicWandMode magicWandMode);
    void RefillMagicWands(MagicWandMode magicWandMode);

    // --- The end of a game
    void DisplayEndGame(std::shared_ptr<::EndGameUiData> endGameUiData);
    EndGameAnimationName GetEndGameAnimation();

    void PlaySFX(SoundableActions soundableAction);

    // --- Layout
    void BuildLayout(bool rebuildAllUiElements, bool shouldSetCardImages,
                     bool shouldContinueAutocompleteAfterLayout);
    // The player changed between left and right hand: rebuilds everything but the art.
    void BuildLayoutSubscriber(bool) { BuildLayout(true, false, false); }
    void AdjustContainersToLayout();
    void SetDeckUiParameters();
    bool ShouldLeaveMoreSpacingBetweenCards() const;
    bool ShouldLeaveLessSpacingBetweenCards() const;
    void SetAspectRatioType(float width, float height);
    void SetOrientationMode(OrientationMode orientationMode);
    void SaveCurrentScreenDimentionAndOrientation();
    bool IsPortraitOrientation() const;
    void SetStatusBar(bool shouldShowStatusBar);

    // --- The screen: insets in pixels, the rest in canvas units unless the name says otherwise
    int GetTopInset() const { return _insets[0]; }
    int GetRightInset() const { return _insets[1]; }
    int GetBottomInset() const { return _insets[2]; }
    int GetLeftInset() const { return _insets[3]; }
    // Pixels per canvas unit; 0 before the first layout.
    float GetGameCanvasScale() const;
    int GetAdaptiveBannerHeightOffsetInPx() const;
    float GetTopOffsetForAdBanner() const;
    float GetBottomOffsetForAdBanner() const;

    // --- Art and colours
    void SetImagesForCards(int cardFrontId);
    void SetCardsFront(int cardFrontId);
    void SetCardBack(int cardBackId);
    void SetBackground(int backgroundId);
    void SetBackgroundElementsForOrientation();
    void DarkModeChanged(bool isDarkModeOn);
    SpritePtr GetCardSprite(Suit suit, Rank rank, bool isFacingFront) const;
    Color GetCardHighlightColor(bool shouldHighlight) const;
    bool IsPatternTypeBackground() const;
    Color PlayModeBadgeBackgroundColor() const;
    Color PlayModeBadgeForegroundColor() const;
    // "#" and the colour of labels on the table, ready for markup.
    std::string StatsTextColor() const;
    std::vector<ThemesItemSetup> GetAllThemesFreeItemsData() const;
    std::optional<ThemesItemSetup> GetThemesRewardData(int rewardId) const;
    void SetThemesItemPreviewUiData(ThemesItemUiData& themesItemUIData,
                                    const std::vector<CardBackSetup>& allCardBacksSetup);
    void SetThemesItemPreviewUiDataForNewLevel(ThemesItemUiData& themesItemUIData);

    // --- Start-up, pauses, advertisements
    void InitializeApp();
    void SetLanguage();
    // The one language object; empty before the first SetLanguage.
    const Ref<BaseLocalization>& Localization() const;
    bool ShouldSetAppDefaultToFullScreenOnFirstOpen();
    void WarmupPooledObjects();
    void SetFrameRate();
    void MarkRebildLayoutForAdaptiveAd();
    void DealFromStockShortcutClicked();
    void LogKeyboardUsed();
    void PauseGame();
    void ResumeGame();
    void PrepareForAdPresentation();
    void InterstitialAdClosed();
    void RewardAdClosed(RewardAdType rewardAdType);
    void AdFailedToShow();

    // --- Buttons
    void BackClicked();
    void UndoClicked();
    void HintClicked();
    void AutoCompleteClicked();
    void MagicWandClicked(MagicWandMode magicWandMode);

    // --- Windows
    void OptionsClicked();
    void DisplayOptions();
    void DisplayNewGameMenu(NewGameOpenSource newGameOpenSource, WindowType windowType);
    void NewGameMenuClosed();
    void DisplayMoreGames();
    void DisplayAchievementsFromMenu();
    void ResetAchievements();
    void RefreshStatistics();
    void DisplayPlayerStatistics(std::shared_ptr<::StatisticsUiData> statisticsUiData);
    void DisplayInGameMenu();
    void InGameMenuClosed();
    void IgnoreClicksOnInGameMenu(bool shouldIgnore) { _shouldIgnoreClicksOnTopMenuButtons = shouldIgnore; }
    void FreecellExplanationReadMoreClicked();
    void DisplayJourneyMap();
    void DisplayThemes(ThemesItemType panelToFocus);
    void DisplayCollectibles(CollectiblesTabToFocus tabToFocus);
    void DisplaySolStoriesInEndGameScreen();
    void DisplayAddCollectibleCardToAlbumAnimation(SolStoriesRewardType rewardType,
                                                   SolStoriesAlbumTitle albumToReveal, int albumIndex,
                                                   const std::vector<int>& revealedPieceIds,
                                                   int cardToRevealIndex, int pieceToRevealIndex);
    void DisplayLanguages();
    void DisplayChooseLanguagePopup(StartupLanguagePopup startupLanguagePopup);
    void DisplayDailyChallenges(std::shared_ptr<::DailyChallengesUiData> dailyChallengesUiData);
    void DisplayMastersWay(std::shared_ptr<::MastersWayUiData> mastersWayUiData);
    void MastersWayHelpClosed();
    void DisplayLeaderboard(std::shared_ptr<::LeaderboardUiData> leaderboardUiData);
    void DisplayLeaderboard(const std::vector<std::string>& allHighscores);
    void DisplayLeaderboardLoadFailed(LeaderboardFailureReason reason);
    void GotLeaderboardResponse(std::shared_ptr<EndGameNotificationData> notification);
    void OpenRewardAdLoadingMessage(RewardAdType rewardAdType);
    void CloseRewardAdLoadingMessage();
    void OnboardingShowSuggestion();
    void OnboardingDontStart();
    void OnboardingStartChapter(int chapterNumber);
    void OnboardingMovetoNextChapter();
    // Opens the rules of the game. The caller runs the routine.
    Routine DisplayTutorial(bool isAutoDisplayTutorial);

    // --- What windows read when they open. Null before the first request.
    ::GameCanvasUiData GameCanvasUiData;
    std::shared_ptr<::ThemesUiData> ThemesUiData;
    std::shared_ptr<::LeaderboardUiData> LeaderboardUiData;
    std::shared_ptr<::DailyChallengesUiData> DailyChallengesUiData;
    std::shared_ptr<::MastersWayUiData> MastersWayUiData;
    std::shared_ptr<::EndGameUiData> EndGameUiData;
    std::shared_ptr<::StatisticsUiData> StatisticsUiData;
    std::shared_ptr<::CollectiblesAlbumsUiData> CollectiblesAlbumsUiData;
    std::shared_ptr<::OnboardingUiData> OnboardingUiData;
    bool ChooseLanguagePopupIsOpen = false;
    std::string FreecellExplanationText;

    Ref<Object> blackPanelGO;  // covers the screen while an advertisement fills it

    // --- State that others read
    std::vector<CardUIConnector*> CardsUIConnectors;  // of the current game, in order of creation
    ScreenOrientation CurrentOrientation = ScreenOrientation::PORTRAIT;
    float AspectRatio = 0;
    ::AspectRatioType AspectRatioType = ::AspectRatioType::MEDIUM;
    BannerAdMode CurrentGameLayoutBannerAdMode = BannerAdMode::NONE;
    int DeviceHeightResolutionInPx = 0;
    std::shared_ptr<::BackgroundSetup> BackgroundSetup;
    // When the rebuild was asked for, on the frame clock; 0: none is due.
    float ShouldRebuildLayoutAfterAdaptiveAd = 0;
    std::deque<EndGameAnimationName> ShownEndGameAnimations;
    // Fractions of the card's height.
    float MarginInPileBetweenRevealedCard = 0.32f;
    float MinMarginInPileBetweenHiddenCards = 0;
    float MinMarginInPileBetweenVisibleUndraggableCards = 0;
    float MarginInPiramidBetweenCardsRows = 0.33f;
    float MarginInTripeaksBetweenCardsRows = 0.37f;

  private:
    using ContainerViews = std::vector<BaseSolitaireObjectUIConnector*>;

    template <class View, class Container>
    View* CreateView(const char* name, Container* container);
    void ReturnFoundationsToPool();
    void SetStockImageAndNumberOfStockRedeals();
    Routine VanishPair(Ref<CardUIConnector> clone1, Ref<CardUIConnector> clone2, SpritePtr face2,
                       bool isMagicWandMove);
    Routine TurnBackAfterDelay(std::shared_ptr<BaseGameController> game, Card* card1, Card* card2,
                               float delay, std::function<void(Card*, Card*)> callback);
    Routine ShowEndGameWindow(std::shared_ptr<BaseGameController> game);
    std::string NotificationText(NotificationType notificationType) const;
    std::string FreecellExplanation(const BaseSolitaireObject& zone, int numCardsTriedToMove) const;
    void ShowTimedText(const std::string& text);

    void RebuildWindows();
    void SetReferenceResolution(bool isPortrait);
    static ScreenOrientation OrientationOfScreen();
    Routine ChangeStatusBar(bool shouldShowStatusBar, bool rebuildsLayout);
    Routine StartApp();
    Routine WatchFrameRate();
    Routine WatchScreen();
    // True while a card is being dragged or flying, or the wand is working: cards would land in old places.
    bool MustPostponeLayout() const;
    bool HasScreenChanged() const;
    void PrepareForChangedScreen();
    void ContinueAutocomplete();
    void HandleKeys();
    void EndAdPresentation();

    Ref<GameManager> _gameManager;
    Ref<ObjectPoolManager> _objectPoolManager;
    Ref<MovementManager> _movementManager;
    std::shared_ptr<BaseGameController> _game;
    std::unique_ptr<BaseLayoutManager> _layoutManager;

    Ref<StockUIConnector> _stockUI;
    Ref<WasteUIConnector> _wasteUI;
    ContainerViews _foundationsUI, _pilesUI, _cellsUI;
    std::vector<DropZoneUIConnector*> _dropZonesUI;
    std::vector<FreecellHiddenDropZoneUIConnector*> _freecellHiddenDropZonesUI;
    std::vector<Ref<CardUIConnector>> _memoryCardsClones;
    std::vector<Running> _memoryCardsClonesDisappearCoroutines;
    Running _notificationCoroutine, _freecellExplanationCoroutine, _stoppingNotificationsCoroutine,
        _revealCardsCoroutine, _endGameCoroutine, _statusBarCoroutine, _orientationCoroutine;
    bool _journeyBannerIsLifted = false;
    bool _shouldIgnoreClicksOnTopMenuButtons = false;

    ScreenOrientation _previousScreenOrientation = ScreenOrientation::PORTRAIT;
    float _currentScreenHeight = 0, _currentScreenWidth = 0;
    Area _currentSafeAreaRect;
    std::array<int, 4> _insets{};  // top, right, bottom, left
    bool _layoutCurrentlyRebuilding = false;
    bool _continuesAutocomplete = false;  // it was stopped for a rebuild
    int _previousFrameRate = -999;

    std::shared_ptr<DeckSprites> _deckSprites;
    const AlternativeDeckSprites* _alternativeDeckSprites = nullptr;
    const std::vector<ListOfSprites>* _cardsSprites = nullptr;
    std::unique_ptr<CardBackSetup> _cardBackSetup;
    std::vector<ThemesItemSetup> _themesItemsSetup;

    std::vector<Subscription> _optionEvents;
};
