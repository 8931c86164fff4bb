// What the player does, and what follows from it.
#include "assist/hints/BaseHintManager.h"
#include "assist/hints/HintData.h"
#include "assist/hints/HintFilter.h"
#include "board/SoundableActions.h"
#include "board/movement/Move.h"
#include "board/movement/MovementManager.h"
#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/conductor/Timer.h"
#include "endgame/InGameStatistics.h"
#include "engine/CurrentOptions.h"
#include "engine/UndoManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Foundation.h"
#include "engine/cards/Pile.h"
#include "engine/cards/Stock.h"
#include "engine/cards/Waste.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevel.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"

namespace {

// Compared with the cards of all piles together; those in cells aren't counted.
constexpr int NUM_CARDS_IN_PILES_TO_STOP_AUTOPLAY_AND_SHOW_AUTOCOMPLETE = 10;

}  // namespace

// The flag for a used hint is cleared after the hint manager has been called, so during that call
// it still describes the action that is ending.
void BaseGameController::ActionCompleted() {
    _hintManager->UpdateSavedPreviousHints(false);
    HintWasUsedBeforeThisMove = false;
    if (UiManager* screen = Screen()) screen->UpdateAfterMoveCompleted(false);
}

// --- Taps

void BaseGameController::CardClicked(Card* card) {
    if (GameState == SolitaireGameState::GAME_FINISHED) return;
    // The top card of the stock stands for the stock itself and deals. Any other card is sent to a
    // drop zone.
    if (!Stock || Stock->TopCard() != card) {
        AutoMoveCard(card, false);
        return;
    }
    // Each deal opens an Act of its own. This outer one keeps the depth above zero between the
    // deal and ActionCompleted(), so a follow-up move can't begin before both are done.
    Act([&] {
        switch (Rules->StockDealDestination) {
            case StockDealDestination::FOUNDATION:
                DealFromStockToFoundation();
                break;
            case StockDealDestination::PILES:
                DealFromStockToPiles();
                break;
            case StockDealDestination::WASTE:
                DealFromStockToWaste();
                break;
            case StockDealDestination::NOT_RELEVANT:
                break;
        }
        ActionCompleted();
    });
}

bool BaseGameController::IsForQuickClicks(Card* card) {
    if (card->Container == Stock) return Rules->StockDealDestination != StockDealDestination::PILES;
    // Asks for the same choice that AutoMoveCard() will make, so the answer fits the move that the
    // click would bring.
    const BaseSolitaireObject* destination = ChooseDropZoneForAutoMove(false, card, GetDropZones(card));
    // A card with nowhere to go passes, since its click moves nothing. An ace bound for an empty
    // foundation passes too, while a king bound for an empty pile doesn't.
    return !destination || destination->ContainerType == ContainerType::FOUNDATION || destination->NotEmpty();
}

// Serves both taps and the game's own follow-up moves. A tap needs a draggable card with a drop
// zone and answers a failure with an animation; a follow-up skips these tests, as its card comes
// from a hint, and fails silently.
void BaseGameController::AutoMoveCard(Card* card, bool fromAutoplayObviousMoves) {
    const OptionsManager* options = CurrentOptions();
    // The option turns off the player's taps but not the moves that the game makes by itself.
    if (!fromAutoplayObviousMoves && options && options->DisableTap) return;
    UiManager* screen = Screen();
    const Containers zones = GetDropZones(card);
    if (fromAutoplayObviousMoves || (!zones.empty() && IsDraggable(card))) {
        BaseSolitaireObject* destination = ChooseDropZoneForAutoMove(false, card, zones);
        // The family may turn down every legal zone, so a list with entries in it can still end
        // without a destination.
        if (!destination) {
            if (!fromAutoplayObviousMoves && screen)
                screen->NonDraggableCardClicked(card->CardUIConnector.get());
            return;
        }
        const bool isStockToWaste = card->ContainerType() == ContainerType::STOCK &&
                                    destination->ContainerType == ContainerType::WASTE;
        const Singletons* registry = Singletons::Instance();
        const MovementManager* movement = registry ? registry->MovementManager.get() : nullptr;
        // The pause after a click applies to tapped cards alone. Deals to the waste and follow-up
        // moves start at once, as does everything when there is no registry to take the settings
        // from.
        const float delay = fromAutoplayObviousMoves || isStockToWaste || !movement
                                ? 0
                                : movement->CurrentOrientationMovementSettings().delayAfterClickingCard;
        MoveCardToContainer(destination, card, {.delay = delay, .isFollowUp = fromAutoplayObviousMoves});
        return;
    }
    ShowNonDraggableAnimation(card);
    // Follow-up moves have returned by now, so a card that is draggable here had no drop zone. If
    // it has hidden ones, the number of free cells is what stopped it, and that is worth
    // explaining.
    if (screen && card->ContainerType() == ContainerType::PILE && IsDraggable(card) &&
        Rules->MovingCardFromPileRule == MovingCardFromPileRule::ONLY_ORDERED_SET_WITH_FREECELLS_LIMIT) {
        const Containers hidden = GetFreecellHiddenDropZones(card);
        if (!hidden.empty()) {
            // The second argument is the number of cards from this one to the top: in a pile of 7,
            // the card at position 3 would take 4 cards along.
            screen->ShowFreecellImpossibleMoveExplanation(hidden,
                                                          card->Container->CardsCount() - card->Position);
        }
    }
}

void BaseGameController::ShowNonDraggableAnimation(Card* card) {
    UiManager* screen = Screen();
    // A covered card outside the piles and a covered card lying face down in a pile give no
    // response.
    if (screen &&
        (card->IsTopCard() || (card->ContainerType() == ContainerType::PILE && card->IsFacingFront)))
        screen->NonDraggableCardClicked(card->CardUIConnector.get());
}

// --- A move

void BaseGameController::MoveCardToContainer(BaseSolitaireObject* destination, Card* card, Flight flight) {
    Act([&] {
        // Recorded before anything is taken off, while the card still lies on its origin with the
        // others on top of it.
        RecordMove(destination, card, true);
        BaseSolitaireObject* origin = card->Container;
        // The buffer is taken out of the member for as long as it is in use, so a move begun
        // meanwhile can't overwrite this run. It still holds the cards of an earlier move, hence
        // the clear(), which keeps the memory.
        std::vector<Card*> run = std::move(_moving);
        run.clear();
        origin->RemoveCardsFromTop(card, run);
        flight.hasSound = true;
        AddCardsToTop(destination, run, flight);
        _moving = std::move(run);
        // RevealTopCard() turns the card in the model and must run even without a screen; only the
        // animation is optional. Queued before the flush, the flip belongs to the same sequence as
        // the run.
        AddFlipMoveIfTHereWasFlipToFront(origin->RevealTopCard(), false);
        FlushMovement();
        // Comes after the flush, so the flights that it queues form a later sequence than the
        // player's own move. The check for a win has to wait for it, because cards may leave the
        // board here.
        CompleteMove(origin, destination);
        ActionCompleted();
        // An autocomplete is won when its last flight has ended.
        if (GameState == SolitaireGameState::DURING_GAME) CheckIfGameWonOrLost();
    });
}

void BaseGameController::CompleteMove(BaseSolitaireObject*, BaseSolitaireObject*) {}

bool BaseGameController::ExistsFullStreakToGoToFoundation(BaseSolitaireObject*) { return false; }

void BaseGameController::PerformUndo() {
    // The wand's search is reading the board on another thread, so nothing may change it.
    if (GameState != SolitaireGameState::DURING_GAME || IsMagicWandInProcess()) return;
    Act([&] {
        // Stands in for ActionCompleted() and passes true instead of false. It runs before the
        // undo, while the board still shows the move that is about to be taken back.
        _hintManager->UpdateSavedPreviousHints(true);
        UndoManager->PerformUndo();
        if (UiManager* screen = Screen()) screen->UpdateAfterMoveCompleted(false);
        CheckIfJourneyGameWonOrLost();
    });
}

// --- Stock and waste

int BaseGameController::NumberOfAllowedRestocks() const {
    return Rules->NumberOfStockRedeals() + InGameStats->ExtraAllowedStockRedeals;
}

void BaseGameController::StockClicked() {
    // Handles only the empty place of the stock. While cards remain, a click on the top one
    // arrives in CardClicked().
    if (GameState == SolitaireGameState::GAME_FINISHED || IsMagicWandInProcess() || !Stock ||
        Stock->NotEmpty())
        return;
    // With 2 redeals from the rules and 1 extra, the limit is 3: clicks go through while
    // StockRedeals is 0, 1 or 2, and are refused from 3 on.
    if (!Waste || Waste->IsEmpty() || InGameStats->StockRedeals >= NumberOfAllowedRestocks()) {
        PlaySFX(SoundableActions::EMPTY_STOCK);
        return;
    }
    Act([&] {
        MoveCardsFromWasteBackToStock();
        ActionCompleted();
        CheckIfJourneyGameWonOrLost();
    });
}

// Needs both a stock and a waste; StockClicked() has checked them.
void BaseGameController::MoveCardsFromWasteBackToStock() {
    Act([&] {
        if (UiManager* screen = Screen()) screen->UpdateBeforeFlushMovement(nullptr, false, true);
        PlaySFX(SoundableActions::WASTE_BACK_TO_STOCK);
        InGameStats->RecordStockRedeal();
        std::vector<Card*> cards;
        cards.reserve(Waste->Cards.size());
        // Taking cards from the top turns the order round. A waste of A, B, C with C on top yields
        // C, B, A, so A ends on top of the stock and is dealt first again.
        while (Waste->NotEmpty()) {
            // The list is empty for the first card alone, so the whole redeal is one sequence for
            // undo and counts as one move.
            RecordMove(Stock, Waste->TopCard(), cards.empty());
            cards.push_back(Waste->RemoveCardFromTop());
        }
        AddCardsToTop(Stock, cards);
        FlushMovement();
    });
}

void BaseGameController::DealFromStockToWaste() {
    if (!Stock || !Waste || Stock->IsEmpty()) return;
    Act([&] {
        std::vector<Card*> cards;
        // A short stock gives what it has: with 3 to deal and 2 left, two cards move. The count is
        // fixed before the loop, since the stock shrinks inside it.
        for (int left = std::min(Rules->StockCardsAmountToDeal, Stock->CardsCount()); left > 0; --left) {
            RecordMove(Waste, Stock->TopCard(), cards.empty());
            cards.push_back(Stock->RemoveCardFromTop());
        }
        AddCardsToTop(Waste, cards, {.hasSound = true});
        FlushMovement();
        // The waste has its new top card by now, and the check of the journey level follows once
        // the move is complete.
        CompleteMove(Stock, Waste);
        CheckIfJourneyGameWonOrLost();
    });
}

void BaseGameController::DealFromStockToPiles() {
    if (!Stock || Stock->IsEmpty()) return;
    Act([&] {
        if (UiManager* screen = Screen()) screen->UpdateBeforeFlushMovement(nullptr, true, false);
        PlaySFX(SoundableActions::SPIDER_DEAL);
        // Read once, before the stock shrinks. It must exceed neither the number of piles nor the
        // cards left in the stock, because the loop checks neither.
        const int amount = GetNumberOfCardsToDealFromStockToPiles();
        for (int i = 0; i < amount; ++i) {
            Pile* pile = Piles[static_cast<size_t>(i)];
            // The first card opens the sequence and the others join it, so a single undo can take
            // back the whole row.
            RecordMove(pile, Stock->TopCard(), i == 0);
            Card* card = Stock->RemoveCardFromTop();
            card->Flip(true, true);
            AddCardToTop(pile, card);
        }
        FlushMovement();
        // Several piles have each received a card, so there is no single destination, and an
        // override has to look at the piles itself.
        CompleteMove(Stock, nullptr);
    });
}

void BaseGameController::DealFromStockToFoundation() {
    if (!Stock || Stock->IsEmpty() || Foundations.empty()) return;
    Act([&] {
        // This deal uses the first foundation, however many there are.
        Foundation* foundation = Foundations.front();
        RecordMove(foundation, Stock->TopCard(), true);
        Card* card = Stock->RemoveCardFromTop();
        card->Flip(true, true);
        AddCardToTop(foundation, card);
        // Played directly because AddCardToTop() takes no flight in which a sound could be asked
        // for.
        PlaySFX(SoundableActions::MOVE_TO_WASTE);
        FlushMovement();
        CompleteMove(Stock, foundation);
    });
}

// --- Follow-up moves

void BaseGameController::TryToMakeFollowUpIfPossible(const Move* move) {
    // A flip has no destination and is never followed up.
    if (!move || !move->DestinationConnector) return;
    const auto containerOf = [](const Ref<BaseSolitaireObjectUIConnector>& view) {
        // A view that is gone gives a null container. For the destination this makes the other
        // overload return at once.
        return view ? view->Container : nullptr;
    };
    TryToMakeFollowUpIfPossible(StartedMove{containerOf(move->OriginConnector),
                                            containerOf(move->DestinationConnector), move->IsFollowUp,
                                            move->IsUndo, move->TotalHintMoves != 0});
}

void BaseGameController::TryToMakeFollowUpIfPossible(const StartedMove& move) {
    // An undone move starts no follow-up, or the game could play the card that was just taken back
    // straight away again. A flight that only shows a hint has changed nothing.
    if (!move.Destination || move.IsUndo || move.IsHint) return;
    // An action is still changing the board, so the move is kept and a later one replaces it.
    // Act() or FinishPending() picks it up once the outermost action has ended.
    if (_actionDepth > 0) {
        _followed = move;
        return;
    }
    const auto& records = UndoManager->UndoRecords;
    // The last recorded card came off a foundation, and an obvious move might send it right back
    // there. Without any record there is no move to follow.
    if (records.empty() || records.back().OriginContainer->ContainerType == ContainerType::FOUNDATION) return;
    // This search also notices that no move is left, so it runs even where autoplay is switched
    // off. The pointer passed on is valid only during the call.
    const std::shared_ptr<HintData> bestHint = CheckIfThereAreHints(false);
    TryToMakeFollowUpMove(move.Destination, move, bestHint.get());
}

void BaseGameController::TryToMakeFollowUpMove(BaseSolitaireObject* destination, const StartedMove& move,
                                               const HintData* bestHint) {
    TryToAutoplayObviousMove(destination, move, bestHint);
}

bool BaseGameController::ShouldAutoplayMoves() const {
    const OptionsManager* options = CurrentOptions();
    // Without options, as with the option switched off, the game plays nothing by itself.
    if (!options || !options->IsAutoplayObviousMovesOn || Rules->AutoplayRule == AutoplayRule::NO_AUTOPLAY ||
        GameState != SolitaireGameState::DURING_GAME)
        return false;
    const JourneyLevel* level = CurrentJourneyLevel();
    // Where moves are limited, they are the player's. Those of autocomplete don't count.
    return !level || (IsJourneyLevelWonByFinishing() && !level->Objective.RestrictingMoves);
}

void BaseGameController::TryToAutoplayObviousMove(BaseSolitaireObject*, const StartedMove& move,
                                                  const HintData* bestHint) {
    if (!ShouldAutoplayMoves()) return;
    if (GameState != SolitaireGameState::AUTO_COMPLETE && IsAutoCompletePossible()) {
        int cardsInPiles = 0;
        for (const Pile* pile : Piles) cardsInPiles += pile->CardsCount();
        // Once autocomplete is possible, a move of the player starts no follow-up. A chain already
        // under way goes on if the piles hold 10 cards or fewer; at 11 it stops and leaves the
        // rest to autocomplete.
        if (!move.IsFollowUp || cardsInPiles > NUM_CARDS_IN_PILES_TO_STOP_AUTOPLAY_AND_SHOW_AUTOCOMPLETE)
            return;
    }
    // Plays one card at most. Its flight is marked as a follow-up and leads back here, so a longer
    // chain arises card by card, with a new search for hints each time.
    if (bestHint && bestHint->Card && bestHint->HasFilter(HintFilter::MOVE_TO_FOUNDATION) &&
        IsWorthAutoplaying(bestHint->Card))
        AutoMoveCard(bestHint->Card, true);
}

// The comparisons rely on ranks growing from the ace upwards.
bool BaseGameController::IsWorthAutoplaying(const Card* card) const {
    switch (Rules->AutoplayRule) {
        case AutoplayRule::NO_AUTOPLAY:
            return false;
        case AutoplayRule::MOVE_ONLY_ACE_TO_FOUNDATION:
            return card->Rank == Rank::ACE;
        case AutoplayRule::MOVE_UP_TO_TWO_RANK_TO_FOUNDATION:
            return card->Rank <= Rank::TWO;
        case AutoplayRule::MOVE_UP_TO_THREE_RANK_TO_FOUNDATION:
            return card->Rank <= Rank::THREE;
        case AutoplayRule::MOVE_UP_TO_FIVE_RANK_TO_FOUNDATION:
            return card->Rank <= Rank::FIVE;
        case AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION:
            return true;
        case AutoplayRule::MOVE_KINGS_TO_FOUNDATION:
            return card->Rank == Rank::KING;
        case AutoplayRule::MOVE_ALL_CARDS_TO_FOUNDATION_TWO_RANK_DIFF_BETWEEN_COLORS:
            break;
    }
    if (card->Rank <= Rank::TWO) return true;
    // Counts the foundations of the other colour that are at most two ranks behind; an empty one
    // doesn't count. With four foundations, a red 6 needs both black ones: tops of 4 and 5 let it
    // go, while 3 and 5 hold it back. By then a black 5 could go up itself and no longer needs the
    // red 6 to lie on.
    const auto close =
        std::count_if(Foundations.begin(), Foundations.end(), [&](const Foundation* foundation) {
            const Card* top = foundation->TopCard();
            return top && !AreCardsWithSameColor(top, card) && RankDifference(card->Rank, top->Rank) <= 2;
        });
    return close == Rules->FoundationsAmount / 2;
}

void BaseGameController::FinishPending() {
    // A game that plays itself without getting any further is left as it is.
    constexpr int MAXIMUM_IDLE_STEPS = 300;
    constexpr float FRAME = 1 / 60.0f;  // a step begins with the first frame after its pause
    int idleSteps = 0;
    // Begins with what is left of a pause that was already running.
    float seconds = AutoComplete.PauseLeft(InGameStats->PreciseTimer);
    while (GameState != SolitaireGameState::GAME_FINISHED) {
        // Follow-up moves come before the next step of autocomplete. Each may leave another one
        // behind or end the game, so the loop starts over and tests the state again.
        if (_followed) {
            TryToMakeFollowUpIfPossible(*std::exchange(_followed, std::nullopt));
            continue;
        }
        if (GameState != SolitaireGameState::AUTO_COMPLETE) break;
        // No flights land here to report through AutoCompleteMoveCompleted(), so the win has to be
        // found before each step.
        if (IsGameWon()) {
            GameWon();
            break;
        }
        const int finished = HowManyCardsInFoundations();
        AutoComplete.PlayStep(*this);
        seconds += AutoComplete.Pause() + FRAME;
        // Progress means more cards in the foundations than before the step. Any gain sets the
        // count back to zero, and the 301st step in a row without one ends the loop.
        idleSteps = HowManyCardsInFoundations() > finished ? 0 : idleSteps + 1;
        if (idleSteps > MAXIMUM_IDLE_STEPS) break;
    }
    // The loop may end with a move still noted, which must not be followed up after a later
    // action.
    _followed.reset();
    if (!_timer || !_timer->TimerIsRunning || GameState != SolitaireGameState::GAME_FINISHED) return;
    _timer->StopTimer();
    // Three steps with a pause of 0.2 seconds add 3 × (0.2 + 1/60) = 0.65, so a clock at 120
    // seconds goes on from 120.65, plus any pause left at the start. A game that hasn't ended
    // keeps its clock as it was.
    _timer->StartTimer(InGameStats->PreciseTimer + seconds);
}
