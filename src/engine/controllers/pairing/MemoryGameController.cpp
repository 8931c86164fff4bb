/*
 * Runs a game of Memory played by tapping cards. CardClicked drives it: each tap reads the open
 * cards back from the cells through GetAllRevealedCards, so the faces of the cards are the only
 * record of how far a turn has got. A second card either leaves with the first through RemovePair
 * or is turned back with it by a wait that the UI manager runs. That wait can be overtaken by a
 * further tap, by a removal or by the end of the game, so its callback checks again what is still
 * true.
 */
#include "engine/controllers/pairing/MemoryGameController.h"

#include "board/SoundableActions.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/Lists.h"
#include "endgame/InGameStatistics.h"
#include "engine/cards/Cell.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Deck.h"
#include "engine/cards/Foundation.h"
#include "engine/controllers/DropZones.h"
#include "ui/hub/UiManager.h"

void MemoryGameController::DealCards() {
    for (Cell* cell : Cells) AddCardToTop(cell, _deck->DrawTopCard(false));
}

bool MemoryGameController::Load(const SavedGame& savedGame) {
    if (!BasePairingGameController::Load(savedGame)) return false;
    // After a load all cards in the cells lie face down, so no turn is half done and the first tap
    // starts a fresh one.
    for (Cell* cell : Cells) {
        if (Card* card = cell->TopCard()) card->Flip(false, true);
    }
    return true;
}

// Memory is played by taps alone.
bool MemoryGameController::IsDraggable(Card* card) { return card->ContainerType() == ContainerType::PYRAMID; }

BaseGameController::Containers MemoryGameController::GetDropZones(Card*) { return {Foundations.front()}; }

BaseSolitaireObject* MemoryGameController::ChooseDropZoneForAutoMove(bool, Card*,
                                                                     const Containers& dropZones) {
    const auto cells = DropZones::Where(
        dropZones, [](const auto* zone) { return zone->ContainerType == ContainerType::CELL; });
    return cells.empty() ? nullptr : cells.back();
}

// Found anew on each call, in the order of the cells and not of the taps.
std::vector<Card*> MemoryGameController::GetAllRevealedCards() const {
    std::vector<Card*> revealed;
    for (const Cell* cell : Cells) {
        Card* card = cell->BottomCard();
        if (card && card->IsFacingFront) revealed.push_back(card);
    }
    return revealed;
}

void MemoryGameController::CardClicked(Card* card) {
    if (GameState == SolitaireGameState::GAME_FINISHED || card->ContainerType() != ContainerType::CELL)
        return;
    std::vector<Card*> revealed = GetAllRevealedCards();
    // A tap on an open card does nothing; otherwise the card could be compared with itself.
    if (Contains(revealed, card)) return;
    // Two open cards are a failed pair still waiting to turn back. The tap ends that wait, and the
    // list is cleared so that the tapped card counts as the first of a new turn.
    if (revealed.size() >= 2) {
        TurnBackAtOnce(revealed);
        revealed.clear();
    }
    if (!revealed.empty() && IsPair(revealed.front(), card)) {
        // The tapped card is still face down here; RemovePair turns it.
        RemovePair(revealed.front(), card);
        return;
    }
    FlipCard(true, card);
    if (!revealed.empty()) TurnBackLater(revealed.front(), card);
    PlaySFX(SoundableActions::PICKUP_CARD);
}

// The card's own state changes even without a view; only the animation needs one.
void MemoryGameController::FlipCard(bool flipToFront, Card* card) {
    card->Flip(flipToFront, false);
    if (auto* view = card->CardUIConnector.get(); view && _uiManager) view->FlipMemory(nullptr, false);
}

void MemoryGameController::TurnBackAtOnce(const std::vector<Card*>& revealed) {
    // The pending wait has to go first. Left running, it could turn down one of these cards after
    // a new tap had opened it again.
    if (auto* ui = _uiManager.get()) ui->CancelRevealCards();
    for (Card* card : revealed) {
        if (auto* view = card->CardUIConnector.get()) view->StopFlipMemory();
        FlipCard(false, card);
    }
}

void MemoryGameController::RemovePair(Card* first, Card* second, bool isMagicWandMove, bool turnsFirstToo) {
    second->Flip(true, false);
    // The animation is started while both cards still lie in their cells, before the moves below
    // change their container.
    if (auto* ui = _uiManager.get()) {
        ui->DisappearCardsInMemory(first->CardUIConnector.get(), second->CardUIConnector.get(),
                                   isMagicWandMove, turnsFirstToo);
    }
    MoveCardToFoundation(first);
    MoveCardToFoundation(second);
    if (auto* view = Foundations.front()->UIConnector()) view->Redraw(0);
    // Checked once both cards have moved, as a win can't be judged with half a pair on the table.
    if (IsGameWon()) {
        PlaySFX(SoundableActions::END_GAME_CARDS_DANCE);
        GameWon();
    }
}

// The card must be the top one of its container, since the removal takes whatever lies on top. The
// move is recorded before that, while the card is still in its cell.
void MemoryGameController::MoveCardToFoundation(Card* card) {
    card->Flip(true, true);
    InGameStats->RecordMove(Foundations.front(), card, false);
    card->Container->RemoveCardFromTop();
    Foundations.front()->AddCardToTop(card);
}

void MemoryGameController::TurnBackLater(Card* first, Card* second) {
    InGameStats->RecordSingleMove();
    auto* ui = _uiManager.get();
    // Without a UI there is no timer, and the two cards stay open until the next tap turns them
    // back.
    if (!ui) return;
    const MovementManager* movement = Registry().MovementManager.get();
    const float flip = movement ? movement->memoryDurationOfFlipAnimation : 0.0F;
    // The wait may outlive this game.
    ui->HideRevealedCardsAfterDelay(
        first, second, flip + CARD_REVEAL_DURATION, [game = weak_from_this()](Card* card1, Card* card2) {
            const auto self = game.lock();
            if (!self || !self->IsCurrentGame()) return;
            static_cast<MemoryGameController&>(*self).HideRevealedCards(card1, card2);
        });
}

void MemoryGameController::HideRevealedCards(Card* card1, Card* card2) {
    for (Card* card : {card1, card2}) {
        // The magic wand may have taken one of the two cards by now.
        const bool isOnTable = card->ContainerType() == ContainerType::CELL;
        if (isOnTable && card->IsFacingFront && card->CardUIConnector.get()) FlipCard(false, card);
    }
}
