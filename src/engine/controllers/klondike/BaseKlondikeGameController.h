// Klondike and Vegas; base of the other Klondike games. Journeys are played with it.
#pragma once

#include "engine/controllers/BaseGameController.h"

// Adds the Klondike rules to the base controller. The three plain deals are one function with
// different arguments, and the special ones call DealCards, so a derived class that replaces it
// changes their fallback too.
class BaseKlondikeGameController : public BaseGameController {
  public:
    explicit BaseKlondikeGameController(::SolitaireType solitaireType) : BaseGameController(solitaireType) {}

    void DealCards() override { DealTableau(0, false); }
    // Starts at the second pile and leaves the first one empty.
    void DealCardsWithSpecialHighestRank() override { DealTableau(1, false); }
    void DealAllCardsFacingFront() override { DealTableau(0, true); }
    void DealCardsFromHash(const std::string& hashString) override;
    void DealOnboardingCards() override;

    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;

    bool IsOnboardingChapterWon() override;
    // Once the game is finished this returns the stored result instead of looking at the board.
    bool IsJourneyLevelWon() override;
    // Also sets JourneyLevelLossReason when it returns true.
    bool IsJourneyLevelLost() override;
    bool IsAutoCompletePossible() override;
    void RunAutoComplete() override;

  private:
    void DealTableau(size_t firstPile, bool areAllFacingFront);
};
