// Changing the board: the model at once, one queued flight per card for the screen.
#include "board/SoundableActions.h"
#include "board/movement/Move.h"
#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "board/views/CardUIConnector.h"
#include "endgame/InGameStatistics.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "ui/hub/UiManager.h"

// The model is changed for every card first, and the flights are queued in a second pass. Callers
// have already taken the cards off their old container, so a card's origin is whatever its
// Container field names when its turn comes.
void BaseGameController::MoveCards(BaseSolitaireObject* destination, const std::vector<Card*>& cards,
                                   std::optional<int> startingPosition, const Flight& flight) {
    UiManager* screen = Screen();
    std::vector<BaseSolitaireObjectUIConnector*> origins;
    for (size_t i = 0; i < cards.size(); ++i) {
        Card* card = cards[i];
        // The origin's view is noted before the add, because the flights are built after all cards
        // have been placed. Without a screen there are no flights. _queued is then overwritten by
        // each card that changes container, so the last one remains for FlushMovement().
        if (screen)
            origins.push_back(card->Container ? card->Container->UIConnector() : nullptr);
        else if (card->Container != destination)
            _queued = {card->Container, destination, flight.isFollowUp, flight.isUndo, false};
        // Card i goes to the starting position plus i, which keeps the run together and in order:
        // three cards from position 3 land at 3, 4 and 5.
        if (startingPosition)
            destination->AddCardToPosition(card, *startingPosition + static_cast<int>(i));
        else
            destination->AddCardToTop(card);
    }
    if (!screen) return;

    std::optional<SoundableActions> sound;
    // Asked after the cards were added, so the check sees the run that they may have completed.
    if (flight.hasSound && !ExistsFullStreakToGoToFoundation(destination))
        sound = GetSoundableActionForDestination(destination);
    for (size_t i = 0; i < cards.size(); ++i) {
        auto move = std::make_shared<Move>(MoveType::CHANGE_CONTAINER, cards[i]->CardUIConnector.get(),
                                           origins[i], destination->UIConnector(), flight);
        // The first card alone keeps the delay, so a run sets off as a whole after one wait, not
        // after one wait per card.
        if (i > 0) move->DelayBeforeMove = 0;
        // A list of gaps shorter than the run repeats its last value: with two gaps a and b, four
        // cards wait a, b, b, b. The test for an empty list also keeps size() - 1 from wrapping
        // around.
        if (!flight.gaps.empty()) move->DelayAfterMove = flight.gaps[std::min(i, flight.gaps.size() - 1)];
        // The exchange hands the sound to the first flight and leaves nothing for the others, so a
        // run of any length is heard once.
        move->SoundableActions = std::exchange(sound, std::nullopt);
        screen->AddMove(std::move(move));
    }
}

void BaseGameController::AddCardsToTop(BaseSolitaireObject* destination, const std::vector<Card*>& cards,
                                       const Flight& flight) {
    MoveCards(destination, cards, std::nullopt, flight);
}

void BaseGameController::AddCardToTop(BaseSolitaireObject* destination, Card* card) {
    AddCardsToTop(destination, {card});
}

void BaseGameController::AddCardsToPosition(BaseSolitaireObject* destination, int startingPostion,
                                            const std::vector<Card*>& cards, const Flight& flight) {
    MoveCards(destination, cards, startingPostion, flight);
}

// A container without a case here, such as the stock, gives no sound;
// MoveCardsFromWasteBackToStock() plays its own instead.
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
    // MoveCardToContainer() passes the result of RevealTopCard() straight in, so null is an
    // ordinary argument here.
    if (!flippedCard || !screen) return;
    screen->AddMove(std::make_shared<Move>(isInstant ? MoveType::INSTANT_FLIP : MoveType::FLIP,
                                           flippedCard->CardUIConnector.get()));
}

// Has no test for null, unlike the method above: with a screen the card must exist.
void BaseGameController::AddFlipMove(Card* card, const Flight& flight,
                                     bool cardShouldBeHighlightedAfterFlip) {
    UiManager* screen = Screen();
    if (!screen) return;
    auto move = std::make_shared<Move>(MoveType::FLIP, card->CardUIConnector.get(), nullptr, nullptr, flight);
    move->CardShouldBeHighlightedAfterFlip = cardShouldBeHighlightedAfterFlip;
    screen->AddMove(std::move(move));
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

// The callers in these controllers record a card while it still lies on its origin, since the
// origin isn't passed. Each card gets an undo record, but the statistics count one move per
// sequence: a deal of three cards makes three records and one counted move.
void BaseGameController::RecordMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                                    std::optional<ScoreableAction> scoreableAction,
                                    const LiftedByWand* lifted) {
    UndoManager->RecordUndo(destination, card, isNewSequence, scoreableAction, lifted);
    if (isNewSequence) InGameStats->RecordMove(destination, card, true);
}

void BaseGameController::RecordMagicWandMove(BaseSolitaireObject* destination, Card* card, bool isNewSequence,
                                             const LiftedByWand& lifted,
                                             std::optional<ScoreableAction> scoreableAction) {
    RecordMove(destination, card, isNewSequence, scoreableAction, &lifted);
}
