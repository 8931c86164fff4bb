/*
 * Plays cards onto a single foundation, Foundations.front(), which has to exist. The deal fills
 * the piles first, and DealStockAndFoundation shares out what they left. GetDropZones returns that
 * foundation or nothing, so the automatic move just takes the first entry.
 */
#include "engine/controllers/golf/BaseGolfGameController.h"

#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/Dealing.h"
#include "ui/hub/UiManager.h"

void BaseGolfGameController::DealCards() {
    for (Pile* pile : Piles) AddCardsToTop(pile, DrawCards(*_deck, 0, 5));
    DealStockAndFoundation();
}

// The loop stops at one card, which opens the foundation, so the deck has to hold at least one
// when this is called. With 17 cards left, 16 go to the stock.
void BaseGolfGameController::DealStockAndFoundation() {
    while (_deck->CardsLeft() > 1) AddCardToTop(Stock, _deck->DrawTopCard(false));
    AddCardToTop(Foundations.front(), _deck->DrawTopCard(true));
}

BaseGameController::Containers BaseGolfGameController::GetDropZones(Card* card) {
    if (!card->IsTopCard()) return {};
    Foundation* foundation = Foundations.front();
    const ContainerType type = card->ContainerType();
    // A card from the stock may go whatever its rank; only cards from piles have to match the top
    // of the foundation.
    const bool mayGo = type == ContainerType::STOCK ||
                       (type == ContainerType::PILE && IsCardSequentialToFoundationTopCard(foundation, card));
    return mayGo ? Containers{foundation} : Containers{};
}

BaseSolitaireObject* BaseGolfGameController::ChooseDropZoneForAutoMove(bool, Card*,
                                                                       const Containers& dropZones) {
    return dropZones.empty() ? nullptr : dropZones.front();
}

bool BaseGolfGameController::IsCardSequentialToFoundationTopCard(const Foundation* foundation,
                                                                 const Card* card) const {
    const Card* top = foundation->TopCard();
    // Without a sequence rule even neighbouring ranks don't match, and an empty foundation takes
    // no card from a pile.
    if (!top || Rules->GolfSequenceRule == GolfSequenceRule::NOT_RELEVANT) return false;
    const int distance = std::abs(RankDifference(top->Rank, card->Rank));
    if (distance == 1) return true;
    // A king and an ace are 12 ranks apart, the widest distance there is, so they match only under
    // this rule.
    return Rules->GolfSequenceRule == GolfSequenceRule::ACES_AND_KING_ARE_SEQUENCE &&
           distance == RankDifference(Rank::KING, Rank::ACE);
}

void BaseGolfGameController::ShowNonDraggableAnimation(Card* card) {
    if (card->ContainerType() != ContainerType::PILE) return;
    // The UI manager may be absent; then the click has no visible answer.
    if (auto* ui = _uiManager.get()) ui->NonDraggableCardClicked(card->CardUIConnector.get());
}
