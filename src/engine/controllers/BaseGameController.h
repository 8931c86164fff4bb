// The running game: the one object through which the screens, the hints and the magic wand act on it. Each
// family of games has a subclass that deals the cards and knows where a card may go.
//
// The model changes at once; flights of cards are only queued for the screen. Without a screen (solvers,
// tests) nothing is queued, and FinishPending() does what the end of the flights would bring about.
#pragma once

#include "engine/AutoComplete.h"
#include "engine/Flight.h"
#include "engine/SolitaireGameState.h"
#include "engine/StartedMove.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "engine/rules/BaseGameRules.h"
#include "runtime/Use.h"
#include "runtime/program/Tasks.h"

class BaseHintManager;
class Cell;
class Deck;
class Foundation;
class GameManager;
class GameStartupData;
class HintData;
class InGameStatistics;
class MagicWandController;
class Move;
class Pile;
class Stock;
class Timer;
class UiManager;
class UndoManager;
class WandFamily;
class Waste;
struct JourneyLevel;
struct LiftedByWand;
struct MWMove;
struct SavedCards;
struct SavedGame;
enum class JourneyLevelLossReason : int;
enum class MagicWandMode : int;
enum class PlayMode : int;
enum class ScoreableAction : int;
enum class SolitaireFamily : int;
enum class SolitaireType : int;
enum class SoundableActions : int;

class BaseGameController : public std::enable_shared_from_this<BaseGameController> {
  public:
    using Containers = std::vector<BaseSolitaireObject*>;
    // The colliders of the drop zones that a dragged card touches, with their containers.
    using TouchedDropZones = std::vector<std::pair<OverlapBox*, BaseSolitaireObject*>>;

    // The game of that type, registered as the current one, with empty containers.
    static std::shared_ptr<BaseGameController> Create(::SolitaireType solitaireType);
    virtual ~BaseGameController();
    BaseGameController(const BaseGameController&) = delete;

    // --- Beginning -----------------------------------------------------------------------------------------

    // Deals a new game.
    void New(const GameStartupData& gameData);
    // Restores a saved game. False when the record doesn't describe a board of this type: nothing has changed
    // then, and the caller deals a new game.
    virtual bool Load(const SavedGame& savedGame);

    // Lays a new deal out from the deck.
    virtual void DealCards() = 0;
    virtual void DealCardsWithSpecialHighestRank() {}
    virtual void DealAllCardsFacingFront() {}
    virtual void DealCardsFromHash(const std::string& hashString);
    virtual void DealOnboardingCards() {}

    // --- Where a card may go -------------------------------------------------------------------------------

    // Every container that may legally receive the card with those on it, in the family's order.
    virtual Containers GetDropZones(Card* card) = 0;
    // The piles that would accept it without the limit of free cells, the legal ones included.
    virtual Containers GetFreecellHiddenDropZones(Card* card);
    // The drop zone that the family prefers; null for none.
    virtual BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                           const Containers& dropZones) = 0;
    virtual bool IsDraggable(Card* card);
    bool IsAllCardsOnTopOfCardOrderedBySuit(const Card* card) const;
    bool IsAllCardsOnTopOfCardOrderedByAlternateColors(const Card* card) const;
    std::vector<Foundation*> GetFoundationsDropZonesForCard(const Card* card,
                                                            bool shouldRestrictToTopCardOnly) const;
    std::vector<Pile*> GetPilesDropZonesForCard(const Card* card, bool shouldConsiderFreecellLimits,
                                                bool isMagicWand) const;
    bool CanCardGoToPile(const Pile* pile, const Card* card, bool shouldConsiderFreecellLimits,
                         bool isMagicWandMove) const;
    bool CanMoveCardOverAnotherInNonEmptyPile(const AbstractCard* topPileCard,
                                              const AbstractCard* newCard) const;
    int FreecellMovingCardsAmountLimit(int numEmptyPiles, int numEmptyCells) const;
    // The card with those that lie on it, bottom first.
    std::vector<Card*> GetCardsToMove(const Card* card) const;

    BaseSolitaireObject* ChooseDropZoneAfterDrag(Card* draggedCard,
                                                 const TouchedDropZones& possibleDropzonesAfterDrag);
    // The pile that a tapped card goes to: the next one to the right, then from the left.
    BaseSolitaireObject* ChooseDropZoneForAutoMoveInPiles(const Card* card,
                                                          const Containers& allDropZones) const;
    BaseSolitaireObject* GetNextPileDropZoneForAutoMove(int cardPileId,
                                                        const Containers& pileDropZones) const;

    // --- The player acts -----------------------------------------------------------------------------------

    virtual void StockClicked();
    virtual void CardClicked(Card* card);
    // Whether the second click of a double click plays this card too. It deals no second row, and fills no
    // empty cell or pile.
    bool IsForQuickClicks(Card* card);
    void AutoMoveCard(Card* card, bool fromAutoplayObviousMoves);
    virtual void ShowNonDraggableAnimation(Card* card);
    // Moves the card with those on it; the destination is one of its drop zones.
    virtual void MoveCardToContainer(BaseSolitaireObject* destination, Card* card, Flight flight = {});
    void PerformUndo();

    int NumberOfAllowedRestocks() const;
    void MoveCardsFromWasteBackToStock();
    void DealFromStockToWaste();
    void DealFromStockToPiles();
    void DealFromStockToFoundation();

    // --- What follows from a move --------------------------------------------------------------------------

    // Finishes in the model, within the same action, what a move or a stock deal brings about by itself: a
    // pair or a complete run leaves, uncovered cards turn face up. DESTINATION is null for a deal onto the
    // piles. Code that changes the board without MoveCardToContainer or a stock deal must call it too.
    virtual void CompleteMove(BaseSolitaireObject* origin, BaseSolitaireObject* destination);
    // MovementManager calls this once all flights of a sequence have begun, with the last one that took a
    // card to another container.
    void TryToMakeFollowUpIfPossible(const Move* move);
    void TryToMakeFollowUpIfPossible(const StartedMove& move);
    // A move that the game makes on its own after MOVE; the base plays an obvious one to a foundation.
    virtual void TryToMakeFollowUpMove(BaseSolitaireObject* destination, const StartedMove& move,
                                       const HintData* bestHint);
    bool ShouldAutoplayMoves() const;
    void TryToAutoplayObviousMove(BaseSolitaireObject* destination, const StartedMove& move,
                                  const HintData* bestHint);
    // Whether DESTINATION holds a complete run. A card that lands and completes one makes no sound of its
    // own.
    virtual bool ExistsFullStreakToGoToFoundation(BaseSolitaireObject* destination);

    // Plays the follow-up moves and a running autocomplete to their end, at once. The game's clock counts the
    // time that the player would have watched.
    void FinishPending();

    // --- Autocomplete, win and loss ------------------------------------------------------------------------

    virtual bool ShouldShowAutoComplete();
    virtual bool IsAutoCompletePossible();
    bool AreAllCardsInPilesRevealedAndInDescendingOrder() const;
    void StartAutoComplete();
    virtual void RunAutoComplete();
    // The screen calls this for every finished flight of an autocomplete.
    void AutoCompleteMoveCompleted();
    bool AttemptToMoveCardToFoundation(Card* card);
    bool AttemptToMoveCardToSameSuitPile(Card* card);
    bool AttemptToMoveCardToEmptyPile(Card* card);

    virtual bool IsGameWon();
    virtual bool IsOnboardingChapterWon() { return false; }
    virtual bool IsJourneyLevelWon() { return false; }
    virtual bool IsJourneyLevelLost() { return false; }
    void GameWon();
    void GameLost();
    void JourneyLevelLost();
    void CheckIfJourneyGameWonOrLost();
    // After any other change of the board: declares a win or the loss of a journey level.
    void CheckIfGameWonOrLost();
    // The best hint. Finding none is how a game learns that no move is left.
    std::shared_ptr<HintData> CheckIfThereAreHints(bool sendNoMoreMovesEventEvenIfWasSent);
    void ShowHints();
    BaseHintManager* HintManager() const { return _hintManager.get(); }

    // --- Magic wand ----------------------------------------------------------------------------------------

    bool IsMagicWandInProcess() const;
    void UseMagicWandRequested(MagicWandMode magicWandMode);
    void StopMagicWand();
    // Returns where on the screen the wand acts; nothing when the game allows no move now.
    std::optional<Vector2> PerformBestMagicWandMove(WandFamily& family, const MWMove& bestMove);

    // --- Clock ---------------------------------------------------------------------------------------------

    void PauseGame();
    void ResumeGame();
    // Called at every touch of a card, the stock, the hint button or a wand button.
    void MoveWasAttempted();

    // --- Questions about the board -------------------------------------------------------------------------

    int HowManyCardsInFoundations() const;
    bool AreCardsWithSameColor(const AbstractCard* firstCard, const AbstractCard* secondCard) const;
    bool IsAnyPileEmpty() const;
    bool IsAnyCellEmpty() const;
    std::vector<Card*> GetAllDraggableCards();
    Card* GetBottomDraggableCard(const BaseSolitaireObject* container);
    bool AreAllCardsInContainerDraggable(const BaseSolitaireObject* container);
    int GetNumberOfCardsToDealFromStockToPiles() const;
    int HowManyCardsOfHighestRankAreInPilesBottomOrFoundations() const;
    bool AreAllPilesRevealedAndOrdered() const;
    // Cuts a pile into runs, the top one first.
    std::vector<std::vector<Card*>> MagicWandFindAllRunsInPile(const Pile* pile) const;
    // The king, or what a journey level puts in its place.
    Rank HighestRank() const { return _highestRank; }
    ::PlayMode PlayMode() const { return _playMode; }
    int OnboardingChapterNumber() const { return _onboardingChapterNumber; }
    // The level being played; null in every other mode.
    const JourneyLevel* CurrentJourneyLevel() const;
    // Whether the level's goal is to finish the game, not something on the way.
    bool IsJourneyLevelWonByFinishing() const;
    BaseSolitaireObject* GetCardContainerObject(ContainerType containerType, int containerId) const;
    // All containers that the game has, in this order: waste, stock, foundations, piles, cells.
    const Containers& AllContainers() const { return _allContainers; }
    bool IsCurrentGame() const;

    // --- Changing the board: the model at once, one queued flight per card

    void RecordMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                    std::optional<ScoreableAction> scoreableAction = std::nullopt,
                    const LiftedByWand* lifted = nullptr);
    void RecordMagicWandMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                             const LiftedByWand& lifted,
                             std::optional<ScoreableAction> scoreableAction = std::nullopt);
    void AddCardsToTop(BaseSolitaireObject* destination, const std::vector<Card*>& cards,
                       const Flight& flight = {});
    void AddCardToTop(BaseSolitaireObject* destination, Card* card);
    void AddCardsToPosition(BaseSolitaireObject* destination, int startingPostion,
                            const std::vector<Card*>& cards, const Flight& flight);
    std::optional<SoundableActions> GetSoundableActionForDestination(
        const BaseSolitaireObject* destination) const;
    // The flip animation of a card that was just turned in the model; nothing for null.
    void AddFlipMoveIfTHereWasFlipToFront(Card* flippedCard, bool isInstant);
    void AddFlipMove(Card* card, const Flight& flight, bool cardShouldBeHighlightedAfterFlip = true);
    // Everything queued so far forms one movement sequence.
    void FlushMovement();
    void PlaySFX(SoundableActions action) const;
    // The screen; null when the game is played without one.
    UiManager* Screen() const { return _uiManager.get(); }

    // --- The game ------------------------------------------------------------------------------------------

    ::Stock* Stock = nullptr;  // null or empty when the rules have none
    ::Waste* Waste = nullptr;
    std::vector<Foundation*> Foundations;
    std::vector<Pile*> Piles;
    std::vector<Cell*> Cells;
    std::unique_ptr<BaseGameRules> Rules;
    std::unique_ptr<InGameStatistics> InGameStats;
    std::unique_ptr<::UndoManager> UndoManager;
    const ::SolitaireType SolitaireType;
    ::SolitaireFamily SolitaireFamily{};
    SolitaireGameState GameState = SolitaireGameState::INITIALIZING;
    ::AutoComplete AutoComplete{AutoCompleteKind::GENERAL};
    float LastPlayerTapTime = 0;
    bool HintWasUsedBeforeThisMove = false;
    // Whether the last click, or a quick one before it at the same place, has moved a card. One that came too
    // early is made up for by the next.
    bool HasClickPlayed = false;
    ::JourneyLevelLossReason JourneyLevelLossReason;

  protected:
    // Only stores; Create() does the rest, so that it reaches the subclass.
    explicit BaseGameController(::SolitaireType solitaireType);

    void RunAutoComplete(AutoCompleteKind kind);
    // Ends every action of the player: updates the history of hints and the screen.
    void ActionCompleted();

    std::unique_ptr<Deck> _deck;  // null after a load
    std::unique_ptr<BaseHintManager> _hintManager;
    std::unique_ptr<MagicWandController> _magicWandController;
    // These are empty in a game without a screen.
    Ref<GameManager> _gameManager;
    Ref<UiManager> _uiManager;
    Ref<Timer> _timer;
    bool _firstTouchWasMade = false;
    bool _wasJourneyLevelWon = false;
    std::optional<Cancellation> _mwCancellationToken;

  private:
    // Runs a part of an action; follow-up moves wait until it has ended, since nothing else may touch the
    // board until then.
    template <class Body>
    void Act(const Body& body);

    void CreateContainers();
    template <class Kind>
    Kind* AddContainer(int id);
    void SetMode(::PlayMode mode, int onboardingChapterNumber);
    // Null when the record isn't a board of this type.
    std::unique_ptr<SavedCards> ReadBoard(const SavedGame& savedGame) const;
    void MoveCards(BaseSolitaireObject* destination, const std::vector<Card*>& cards,
                   std::optional<int> startingPosition, const Flight& flight);
    bool IsWorthAutoplaying(const Card* card) const;
    Routine UseMagicWand(std::shared_ptr<BaseGameController> self, MagicWandMode mode);

    ::PlayMode _playMode{};
    int _onboardingChapterNumber = -1;
    Rank _highestRank = Rank::KING;
    Containers _allContainers;
    std::vector<std::unique_ptr<BaseSolitaireObject>> _containers;
    std::vector<std::unique_ptr<Card>> _loadedCards;
    std::vector<Card*> _moving;  // kept so that every move reuses its memory
    int _actionDepth = 0;
    std::optional<StartedMove> _queued;    // the last flight since the last flush
    std::optional<StartedMove> _followed;  // the flight that a follow-up move may still come after
};

template <class Body>
void BaseGameController::Act(const Body& body) {
    {
        struct Depth {
            explicit Depth(int& depth) : depth(depth) { ++depth; }
            ~Depth() { --depth; }
            int& depth;
        } const depth(_actionDepth);
        body();
    }
    // Without a screen the follow-up waits for FinishPending().
    if (_actionDepth == 0 && _followed && _uiManager)
        TryToMakeFollowUpIfPossible(*std::exchange(_followed, std::nullopt));
}
