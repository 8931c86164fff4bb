/*
 * Decides which cards may leave the board as a pair. IsPair compares ranks by the rule of the
 * game, and IsPairOfCardsCanGoToFoundation adds that both cards have to be uncovered. For
 * automatic moves the first drop zone is taken, so the order of the list matters.
 */
#include "engine/controllers/pairing/BasePairingGameController.h"

BaseSolitaireObject* BasePairingGameController::ChooseDropZoneForAutoMove(bool, Card*,
                                                                          const Containers& dropZones) {
    return dropZones.empty() ? nullptr : dropZones.front();
}

bool BasePairingGameController::IsPairOfCardsCanGoToFoundation(const Card* firstCard,
                                                               const Card* secondCard) const {
    // A card has the same rank as itself, so without the first check it would pair with itself
    // under PAIR_OF_SAME_RANK.
    return firstCard != secondCard && firstCard->IsTopCard() && secondCard->IsTopCard() &&
           IsPair(firstCard, secondCard);
}

bool BasePairingGameController::IsPair(const Card* firstCard, const Card* secondCard) const {
    switch (Rules->MovingCardToFoundationRule) {
        // Queen and ace are 11 + 0, seven and six 6 + 5. A king is 12 and finds no partner.
        case MovingCardToFoundationRule::PAIR_OF_THIRTEENS:
            // Ranks count from 0, so two cards worth thirteen add up to eleven.
            return static_cast<int>(firstCard->Rank) + static_cast<int>(secondCard->Rank) == 11;
        case MovingCardToFoundationRule::PAIR_OF_SAME_RANK:
            return firstCard->Rank == secondCard->Rank;
        // Under any other rule no two cards form a pair.
        default:
            return false;
    }
}
