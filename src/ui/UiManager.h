// The one way from the game to the screen.
#pragma once

#include "assist/MagicWandMode.h"
#include "board/BaseLayoutManager.h"
#include "board/Move.h"
#include "core/SolitaireType.h"
#include "core/StartupLanguagePopup.h"
#include "localization/Language.h"
#include "runtime/Use.h"
#include "runtime/draw/Sprite.h"
#include "runtime/scene/Component.h"
#include "ui/NotificationType.h"
#include "ui/WindowType.h"

// Only pointers to these types appear below, so their names suffice. A source that calls into a
// card, a pile or a connector has to include the header of that type itself.
class BaseGameController;
class BaseSolitaireObject;
class BaseSolitaireObjectUIConnector;
class Card;
class CardUIConnector;
class Cell;
class CellUIConnector;
class Foundation;
class FoundationUIConnector;
class Pile;
class PileUIConnector;
class Stock;
class StockUIConnector;
class Waste;
class WasteUIConnector;
// Naming the underlying type lets an enum be passed and returned by value before its enumerators
// are known. The type has to be int both here and at the definition, or the two declarations
// conflict.
enum class EndGameAnimationName : int;
enum class Rank : int;
enum class Suit : int;
// A shared_ptr to an incomplete type can be passed along, as its deleter is fixed when it is
// created. Whoever fills or reads the data needs the full struct.
struct EndGameUiData;
struct StatisticsUiData;

// There is room for one game at a time: one controller pointer and one layout manager. The
// component can't be copied, because the layout manager has a single owner.
class UiManager : public Component {
  public:
    void Woken() override;

    // --- A game comes and goes
    void InitializeApp();
    void InitializeForGame(BaseGameController* game, LayoutFactory layoutClass);
    void GameReadyForLayout(bool isLoadedGame);
    void UpdateBeforeCardsDealt(bool isLoadedGame);
    void UpdateAfterCardsDealt(bool isFromLoad);
    void DestroyCurrentGame();

    // --- Views of the board
    CardUIConnector* CreateUICard(Card* card);
    StockUIConnector* CreateUIStock(Stock* container);
    WasteUIConnector* CreateUIWaste(Waste* container);
    PileUIConnector* CreateUIPile(Pile* container);
    CellUIConnector* CreateUICell(Cell* container);
    FoundationUIConnector* CreateUIFoundation(Foundation* container);
    SpritePtr GetCardSprite(Suit suit, Rank rank, bool isFacingFront) const;
    void SetImagesForCards();
    bool ShouldLeaveLessSpacingBetweenCards() const;

    // --- Moves
    void AddMove(std::shared_ptr<Move> move);
    // Everything queued since the last flush plays as one sequence.
    void FlushMovement();
    bool IsMovementInProcess() const;
    bool CanStartEndGameSequence() const;
    void UpdateBeforeFlushMovement(BaseSolitaireObject* container, bool isDealToPiles,
                                   bool isReturnFromWasteToStock);
    void UpdateAfterMoveCompleted(bool isDeckDealMove);
    void SetStockImageAndNumberOfStockRedeals(bool markNoRedeals);
    void MarkDraggableCardsWithDuration(bool forceToSetColor, float duration);
    void NonDraggableCardClicked(CardUIConnector* cardUIConnector);
    void DragStarted(CardUIConnector* mainMovedCardConnector);
    void DragEnded(CardUIConnector* movedCardConnector, BaseSolitaireObject* destinationDropZone,
                   BaseSolitaireObject* freecellHiddenDestinationDropZone);
    void ShowFreecellImpossibleMoveExplanation(const std::vector<BaseSolitaireObject*>& potentialDropZones,
                                               int numCardsTriedToMove);
    // Called for a tap on the empty game area and also before the zoom window opens, so it has to
    // cope with having nothing to end.
    void TerminateHintsAndNotifications();

    // --- Memory: at most one pair waits to be turned back
    void HideRevealedCardsAfterDelay(Card* card1, Card* card2, float delayInSeconds,
                                     std::function<void(Card*, Card*)> callback);
    void CancelRevealCards();
    void DisappearCardsInMemory(CardUIConnector* card1, CardUIConnector* card2, bool isMagicWandMove,
                                bool shouldWaitForFirstCardToFlip);

    // --- Game screen
    void RefreshMovesAndScore();
    void RefreshTimeMovesAndScore();
    void TimerChanged(int seconds);
    void ShowAutoComplete(bool isToShowAutoComplete, bool showWithAnimation);
    bool IsAutoCompleteButtonShowing() const;
    void BounceAutocompleteButton();
    void ShowMagicWandStandaloneButtonIfShouldShow();
    void RefillMagicWands(MagicWandMode magicWandMode);
    void ShowNotification(NotificationType notificationType);
    void ShowStartGameNotification();
    void PlaySFX(SoundableActions soundableAction);
    bool IsPortraitOrientation() const;
    // The banner offsets divide pixel heights by this to get canvas units, so it must not be zero.
    // At a scale of 2, 100 pixels are 50 units.
    float GetGameCanvasScale() const;
    // "#" and the colour of labels on the table, as markup takes it.
    std::string StatsTextColor() const;
    int GetTopInset() const;
    bool ShouldShowJourneyComponents() const;

    // --- Windows
    void DisplayTutorial(bool isAutoDisplayTutorial, WindowType originWindowType);
    void DisplayChooseLanguagePopup(StartupLanguagePopup startupLanguagePopup);
    void SetLanguage();
    void DisplayEndGame(std::shared_ptr<EndGameUiData> endGameUiData);
    void DisplayPlayerStatistics(std::shared_ptr<StatisticsUiData> statisticsUiData);
    EndGameAnimationName GetEndGameAnimation();
    void OnboardingShowSuggestion();
    void OnboardingStartChapter(int chapterNumber);

    // Open to writing from outside, so whoever changes it must keep it in step with the popup.
    bool ChooseLanguagePopupIsOpen = false;

  private:
    // Not owned: destroying this component leaves the controller alive. It is null to begin with.
    BaseGameController* _game = nullptr;
    // Owned, and empty at first. The implicit destructor deletes it and needs the complete type
    // for that, so a forward declaration of the layout manager would not do.
    std::unique_ptr<BaseLayoutManager> _layoutManager;
};
