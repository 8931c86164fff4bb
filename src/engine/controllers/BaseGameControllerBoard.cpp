// Changing the board: the model at once, one queued flight a card for the screen.
#include "board/SoundableActions.h"
#include "board/movement/Move.h"
#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "board/views/CardUIConnector.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

struct BaseGameController::Flight {
    bool shouldPlaySFX;
    float delayBeforeSequence;
    const std::vector<float>& delaysBetweenEachMove;
    CardsMovementType movementType;
    bool shouldWaitForMoveEnd;
    bool isFollowUp;
    bool isUndo;
    bool isMagicWandMove;
    int cardsOriginPosition;
};

void BaseGameController::MoveCards(BaseSolitaireObject* destination, const std::vector<Card*>& cards,
                                   std::optional<int> startingPosition, const Flight& flight) {
    UiManager* screen = Screen();
    std::vector<BaseSolitaireObjectUIConnector*> origins;
    for (size_t i = 0; i < cards.size(); ++i) {
        Card* card = cards[i];
        if (screen)
            origins.push_back(card->Container ? card->Container->UIConnector() : nullptr);
        else if (card->Container != destination)
            _queued = {card->Container, destination, flight.isFollowUp, flight.isUndo, false};
        const bool isLast = i + 1 == cards.size();
        if (startingPosition)
            destination->AddCardToPosition(card, *startingPosition + static_cast<int>(i), isLast);
        else
            destination->AddCardToTop(card, isLast);
    }
    if (!screen) return;

    std::optional<SoundableActions> sound;
    if (flight.shouldPlaySFX && !ExistsFullStreakToGoToFoundation(destination))
        sound = GetSoundableActionForDestination(destination);
    const std::vector<float>& delays = flight.delaysBetweenEachMove;
    for (size_t i = 0; i < cards.size(); ++i) {
        const float delayAfter = delays.empty() ? 0 : delays[std::min(i, delays.size() - 1)];
        screen->AddMove(std::make_shared<Move>(
            MoveType::CHANGE_CONTAINER, GameState == SolitaireGameState::AUTO_COMPLETE,
            cards[i]->CardUIConnector.get(), origins[i], destination->UIConnector(),
            i == 0 ? sound : std::nullopt, i == 0 ? flight.delayBeforeSequence : 0, delayAfter,
            flight.movementType, flight.shouldWaitForMoveEnd, flight.isFollowUp, flight.isUndo,
            flight.isMagicWandMove, flight.cardsOriginPosition));
    }
}

void BaseGameController::AddCardsToTop(BaseSolitaireObject* destination, const std::vector<Card*>& cards,
                                       bool shouldPlaySFX, float delayBeforeSequence,
                                       const std::vector<float>& delaysBetweenEachMove,
                                       CardsMovementType movementType, bool shouldWaitForMoveEnd,
                                       bool isFollowUp, bool isUndo, bool isMagicWandMove,
                                       int cardsOriginPosition) {
    MoveCards(destination, cards, std::nullopt,
              {shouldPlaySFX, delayBeforeSequence, delaysBetweenEachMove, movementType, shouldWaitForMoveEnd,
               isFollowUp, isUndo, isMagicWandMove, cardsOriginPosition});
}

void BaseGameController::AddCardToTop(BaseSolitaireObject* destination, Card* card, bool shouldPlaySFX) {
    AddCardsToTop(destination, {card}, shouldPlaySFX);
}

void BaseGameController::AddCardsToPosition(BaseSolitaireObject* destination, int startingPostion,
                                            const std::vector<Card*>& cards, bool shouldPlaySFX,
                                            float delayBeforeSequence,
                                            const std::vector<float>& delaysBetweenEachMove,
                                            CardsMovementType movementType, bool shouldWaitForMoveEnd,
                                            bool isFollowUp, bool isUndo, bool isMagicWandMove,
                                            int cardsOriginPosition) {
    MoveCards(destination, cards, startingPostion,
              {shouldPlaySFX, delayBeforeSequence, delaysBetweenEachMove, movementType, shouldWaitForMoveEnd,
               isFollowUp, isUndo, isMagicWandMove, cardsOriginPosition});
}

std::optional<SoundableActions> BaseGameController::GetSoundableActionForDestination(
    const BaseSolitaireObject* destination) const {
    switch (destination->ContainerType) {
        case ContainerType::WASTE:
            return SoundableActions::MOVE_TO_WASTE;
        case ContainerType::PILE:
            return SoundableActions::MOVE_TO_PILE;
        case ContainerType::CELL:
            return SoundableActions::MOVE_TO_CELL;
        case ContainerType::FOUNDATION:
            return GameState == SolitaireGameState::AUTO_COMPLETE
                       ? SoundableActions::MOVE_TO_FOUNDATION_DURING_AUTOCOMPLETE
                       : SoundableActions::MOVE_TO_FOUNDATION_DURING_GAME;
        default:
            return std::nullopt;
    }
}

void BaseGameController::AddFlipMoveIfTHereWasFlipToFront(Card* flippedCard, bool isInstant) {
    UiManager* screen = Screen();
    if (!flippedCard || !screen) return;
    screen->AddMove(std::make_shared<Move>(
        isInstant ? MoveType::INSTANT_FLIP : MoveType::FLIP, GameState == SolitaireGameState::AUTO_COMPLETE,
        false, false, flippedCard->CardUIConnector.get(), nullptr, nullptr, true, std::nullopt, 0.f, false));
}

void BaseGameController::AddFlipMove(Card* card, bool isUndo, bool cardShouldBeHighlightedAfterFlip,
                                     bool isMagicWandMove) {
    UiManager* screen = Screen();
    if (!screen) return;
    screen->AddMove(std::make_shared<Move>(MoveType::FLIP, GameState == SolitaireGameState::AUTO_COMPLETE,
                                           false, isUndo, card->CardUIConnector.get(), nullptr, nullptr,
                                           cardShouldBeHighlightedAfterFlip, std::nullopt, 0.f,
                                           isMagicWandMove));
}

void BaseGameController::FlushMovement() {
    if (UiManager* screen = Screen())
        screen->FlushMovement();
    else if (_queued)
        _followed = std::exchange(_queued, std::nullopt);
}

void BaseGameController::PlaySFX(SoundableActions action) const {
    if (UiManager* screen = Screen()) screen->PlaySFX(action);
}

void BaseGameController::RecordMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                                    std::optional<ScoreableAction> scoreableAction) {
    RecordMove(destination, card, isNewSequence, scoreableAction, false, true, nullptr, false);
}

void BaseGameController::RecordMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                                    std::optional<ScoreableAction> scoreableAction, bool isMagicWandMove,
                                    bool cardOriginallyFacingFront, const std::vector<Card*>* magicCardsMoved,
                                    bool shouldNotWaitForEndOfSequenceToAddCardToTop) {
    UndoManager->RecordUndo(destination, card, isNewSequence, scoreableAction, isMagicWandMove,
                            cardOriginallyFacingFront, magicCardsMoved,
                            shouldNotWaitForEndOfSequenceToAddCardToTop);
    if (isNewSequence) InGameStats->RecordMove(destination, card, true);
}

void BaseGameController::RecordMagicWandMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                                             std::optional<ScoreableAction> scoreableAction,
                                             bool cardOriginallyFacingFront,
                                             const std::vector<Card*>* magicCardsMoved,
                                             bool shouldNotWaitForEndOfSequenceToAddCardToTop) {
    RecordMove(destination, card, isNewSequence, scoreableAction, true, cardOriginallyFacingFront,
               magicCardsMoved, shouldNotWaitForEndOfSequenceToAddCardToTop);
}
