// Memory: taps turn two cards at a time; two of a rank leave, others turn back after a while.
#pragma once

#include "engine/controllers/pairing/BasePairingGameController.h"

class MemoryGameController : public BasePairingGameController {
  public:
    using BasePairingGameController::BasePairingGameController;

    // How long two unmatched cards stay face up after they turned, in seconds.
    static constexpr float CARD_REVEAL_DURATION = 1.0F;

    void DealCards() override;
    Containers GetDropZones(Card* card) override;
    BaseSolitaireObject* ChooseDropZoneForAutoMove(bool isForHint, Card* card,
                                                   const Containers& dropZones) override;
    bool Load(const SavedGame& savedGame) override;
    void CardClicked(Card* card) override;
    bool IsDraggable(Card* card) override;

    std::vector<Card*> GetAllRevealedCards() const;
    void FlipCard(bool flipToFront, Card* card);
    void MoveCardToFoundation(Card* card);
    // With TURNSFIRSTTOO the first card still shows its back, and is turned as well.
    void RemovePair(Card* first, Card* second, bool isMagicWandMove = false, bool turnsFirstToo = false);
    void HideRevealedCards(Card* card1, Card* card2);

  private:
    void TurnBackAtOnce(const std::vector<Card*>& revealed);
    void TurnBackLater(Card* first, Card* second);
};
