// Spider: piles build down whatever the suit, and a complete run of one suit leaves by itself.
#pragma once

#include "engine/controllers/BaseGameController.h"

class BaseSpiderGameController : public BaseGameController {
  public:
    explicit BaseSpiderGameController(::SolitaireType solitaireType) : BaseGameController(solitaireType) {}

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
    // Sends the complete suits to the foundations.
    void CompleteMove(BaseSolitaireObject* origin, BaseSolitaireObject* destination) override;
    bool ExistsFullStreakToGoToFoundation(BaseSolitaireObject* destination) override;
    bool IsAutoCompletePossible() override;
    void RunAutoComplete() override;
    void ShowNonDraggableAnimation(Card* card) override;

    // The zone on which the card with those on it completes a run; null for none.
    BaseSolitaireObject* IsThereSingleMoveThatWillCompleteStreak(const Card* card,
                                                                 const Containers& dropZones);
    // Whether king to ace of one suit lie on top of the pile.
    bool IsFullSuitInPile(const Pile* pile) const;
    bool AreAllCardsRevealed() const;
    // The number of cards that don't lie on the next higher one of their suit.
    int NumberOfRankAndSuitBreaks() const;

    // Would the autocomplete's own moves clear the board? It tries them on lists; the board stays as it is.
    virtual bool SimulationAutocomplete(int numberOfMovesAllowed) const;

  protected:
    // The smaller games only offer autocomplete once every pile is one run of a suit.
    bool AreOnlyRunsLeft() const { return IsAlmostOrdered(0); }
    // The other games offer it once that many moves of the autocomplete would clear the board.
    bool CanPlayItself(int numberOfMovesAllowed) const;
    // Whether all cards are dealt and face up, with at most that many breaks of rank or suit.
    bool IsAlmostOrdered(int breaksAllowed) const;

    using SimulatedPile = std::vector<const Card*>;

    void MoveStreakToFoundation(Pile* originPile);
    Foundation* GetEmptyFoundation() const;
    std::pair<CardsMovementType, float> GetRandomMovementTypeAndDelays() const;

    std::vector<SimulatedPile> CopyPiles() const;
    // Where the run on top of the pile begins.
    static size_t SimulationBottomDraggableCard(const SimulatedPile& cards);
    // Puts the cards from START up onto another pile. A run that is complete then leaves.
    static void SimulationMove(SimulatedPile& from, size_t start, SimulatedPile& to);
    static bool SimulationRemoveFullRun(SimulatedPile& cards);
    static bool SimulationIsEmpty(const std::vector<SimulatedPile>& piles);
};
