// The hint engine of one game. It finds every move, tags it with what it achieves, drops what isn't worth
// showing and puts the best first; finding nothing is how a game learns that no move is left. It looks at the
// board itself and changes nothing there, with or without a screen.
#pragma once

#include "assist/hints/GeneralHintData.h"
#include "assist/hints/HintData.h"
#include "runtime/Use.h"

class BaseGameController;
class BaseSolitaireObject;
class Foundation;
class Pile;
class UiManager;

class BaseHintManager : public Referable {
  public:
    using Hint = std::shared_ptr<HintData>;
    using Hints = std::vector<Hint>;

    // Gives hints for the game that is in the registry at this moment.
    BaseHintManager();

    // Returns the best hint, and shows the hints unless it is a simulation. An empty hint means that only
    // general advice is left, null that nothing is.
    Hint SuggestHints(bool isSimulation);
    // Called after every move of the player, before the next search, and at the start of an undo.
    void UpdateSavedPreviousHints(bool undo);
    // What the latest search found, best first.
    const Hints& LatestHints() const { return _cardsHints; }

  private:
    using Tags = std::vector<HintFilter>;

    // --- Finding and showing
    void LookAtBoard();
    // Fills the list of hints, or returns what else can be advised.
    std::optional<GeneralHintData> FindHints(const std::vector<Card*>& draggable);
    void CreateAllHintsForACard(Card* card);
    void SendHintsMovesToUI();
    void AddMoves(HintData& hint) const;
    void ShowGeneralHints(const std::optional<GeneralHintData>& generalHint) const;

    // --- What a move achieves
    Hint CreateHintData(Card* card, BaseSolitaireObject* dropZone,
                        bool hintIsPartOfLoweringFromFoundationProcess);
    void AddDestinationTags(Card* card, BaseSolitaireObject* dropZone, Tags& tags);
    void AddLoweringTags(Card* card, const BaseSolitaireObject* dropZone, Tags& tags);
    std::optional<HintFilter> LoweringTagForPile(const Card* card, const Pile* pile);
    void AddSameSuitTags(Card* card, const BaseSolitaireObject* dropZone, Tags& tags);
    void AddBeneathTags(Card* card, BaseSolitaireObject* dropZone, Tags& tags);
    void AddRankTags(const Card* card, Card* beneath, const BaseSolitaireObject* dropZone, Tags& tags);
    void AddPyramidTags(const Card* card, const BaseSolitaireObject* dropZone, Tags& tags) const;
    bool ShouldAddDropZoneToHints(const HintData& hint);
    bool IsRejectedForFreecell(const HintData& hint);

    // --- What a move achieves in one family of games
    Tags MoveToCellFiltersForFreecell(const Card* card) const;
    Tags MoveFromCellFiltersForFreecell(const Card* card);
    Tags SetUnderneathMovingFiltersForFreecell(Card* card, const BaseSolitaireObject* dropZone);
    Tags SetUnderneathMovingFiltersForSpider(Card* card, const BaseSolitaireObject* dropZone);
    void AddTagsForMovingCardBeneath(const Card* card, const BaseSolitaireObject* dropZone, Tags& tags) const;
    void AddTagsForSetsOntoCardBeneath(const Card* card, Tags& tags);
    bool CanRunBeneathBeCompleted(const Card* card);
    bool CanRunBeneathTakeTheRest(const Card* card, const std::vector<Card*>& run);
    Tags SetUnderneathMovingFiltersForAlaska(const Card* card) const;
    std::vector<Card*> SetUnderneath(const Card* card) const;
    int NumberOfOrderedSameSuitCards(const BaseSolitaireObject* pile, const Card* card,
                                     bool countTheGivenCard) const;
    bool WillHintCompleteFullSuitStreakInPile(const Card* card, const BaseSolitaireObject* chosenDropZone);
    bool WillHintCompleteFullSuitStreakInPileAfterTwoMoves(const Card* card,
                                                           const BaseSolitaireObject* chosenDropZone);
    int DistanceFromTheSmallestFoundation(const Foundation* foundation) const;

    // --- Which hints are dropped
    void FilterHints();
    template <class Test>
    void RemoveHints(Test isUnwanted);
    void KeepSameSuitMovesForSpider();
    void RemoveSidewaysMovesForSpider();
    void RemoveEmptyLoweringMoves();

    // --- The order of the hints
    Hints SortHints(Hints hints) const;
    Hints SortHintsWithSameFilter(const Hints& hints) const;
    Hints AdditionalSorting(const Hints& hints) const;
    Hints SortForColumns(const Hints& hints) const;
    Hints SortForPeaks(const Hints& hints) const;
    std::optional<Hints> SortAfterHintedMove(const Hints& hints) const;
    std::optional<Hints> DemoteBlockingFoundationMove(const Hints& hints) const;
    Hints PutEnablingMovesFirst(const Hints& hints) const;

    // --- When no card can move usefully
    // A way to lower cards from a foundation, of which only the ends matter: the first move, and the pile
    // that the last card goes to.
    struct LoweringPlan {
        Card* FirstCard = nullptr;  // null: there is no way
        BaseSolitaireObject* FirstDropZone = nullptr;
        BaseSolitaireObject* LastDropZone = nullptr;
    };
    Hint FindFirstLoweringFromFoundationMove();
    LoweringPlan FindLoweringFromFoundationMovesForCard(const Card* cardToCreateSequenceFor);
    LoweringPlan PlanLoweringFrom(const Foundation* foundation, const Card* card);
    std::optional<GeneralHintData> FindGeneralHints();
    bool IsEmptyPileUsefulInEasthaven();
    bool AreThereAnyMeaningfulHintsInStock(bool canRedealStock) const;
    std::vector<Card*> MovableCardsInStockAndWaste(bool canRedealStock) const;
    void ShowDealFromStockHint();

    // --- Shared questions
    bool IsAcceptedByFoundation(const Card* card) const;
    Card* BottomDraggableCard(const BaseSolitaireObject* container);
    // How many cards lie from this one to the top of its container.
    static int CardsFrom(const Card* card);
    static bool Holds(const Hints& hints, const Card* card, const BaseSolitaireObject* dropZone);

    static constexpr int SMALL_DIFFERENCE_BETWEEN_FOUNDATIONS = 3;

    BaseGameController* _game;
    Ref<UiManager> _uiManager;
    // What kind of game it is.
    bool _isKlondike = false;  // or Vegas
    bool _isEasthaven = false;
    bool _isFreecell = false;  // Eight Off doesn't count
    bool _isSpider = false;    // or Simple Simon
    bool _hasSuits = false;    // a Spider game with more than one suit
    bool _isClassicYukon = false;
    bool _isAlaska = false;
    Hints _cardsHints;
    // The hints of the last two moves, where a hint had been asked for before the move.
    Hints _lastHints;
    Hints _secondToLastHints;
    bool _inTheProcessOfLoweringFromFoundation = false;
    bool _isAutoCompletePossible = false;

    // Facts about the board that is being searched.
    int _emptyPiles = 0;
    int _emptyCells = 0;
    bool _isRoomForKings = false;  // more kings still need an empty pile than there are
    bool _isPileWorthEmptying = false;
    std::vector<Card*> _lowestDraggable;  // by pile
    std::unordered_map<const Card*, LoweringPlan> _plans;
};
