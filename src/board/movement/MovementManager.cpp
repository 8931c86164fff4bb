/*
 * Queues the steps that show a change of the cards and plays them in numbered sequences. AddMove
 * files a move under the number being filled; FlushMovement stores the layouts to aim at, closes
 * that number and asks whether a sequence may start. PlaySequence starts its moves in order, with
 * their delays, and PlayMove sets target, duration and neighbours before the view flies or turns.
 * MoveCompleted closes the circle: when the last move of a sequence is done, the next sequence is
 * considered. The number being filled and the number being played decide which queued moves a
 * question counts.
 */
#include "board/movement/MovementManager.h"

#include "board/SoundableActions.h"
#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/Move.h"
#include "board/views/CardUIConnector.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Suit.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/scene/Guarded.h"
#include "runtime/scene/Object.h"
#include "runtime/time/Clock.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"

namespace {

// Two counted flights less than this apart make the second one quick.
constexpr double TIME_BETWEEN_QUICK_MOVES = 1;
constexpr float QUICK_MOVE_DECREASE = 0.1f;

// Gives UNKNOWN where there is no container, unlike Move::Origin, which gives DECK. A missing
// destination is therefore not taken for the deck.
ContainerType TypeOf(const Ref<BaseSolitaireObjectUIConnector>& view) {
    return view && view->Container ? view->Container->ContainerType : ContainerType::UNKNOWN;
}

const BaseSolitaireObject* ContainerOf(const Ref<BaseSolitaireObjectUIConnector>& view) {
    return view ? view->Container : nullptr;
}

}  // namespace

void MovementManager::Woken() { Registry().MovementManager = this; }

void MovementManager::InitializeForNewGame(BaseGameController* game) {
    _game = game;
    _movesToExecute.clear();
    _draggedCards.clear();
    IsDragInProcess = false;
    IsMovementInProgress = false;
    // Numbers start again at 0, and the playing number is one below that, so the new game's first
    // sequence counts as still to come.
    latestMoveSequence = 0;
    _currentlyExecutingMoveSequence = -1;
    _nonDraggableAnimations.clear();
    cardShakeEaseFunction = Easing(cardShakeSetup.shakeEasing);
    _wasGameWonSoundPlayed = false;
}

const MovementSettings& MovementManager::CurrentOrientationMovementSettings() const {
    // Without a UI manager the portrait settings apply.
    const UiManager* ui = Registry().UIManager.get();
    return !ui || ui->IsPortraitOrientation() ? portraitMovementSettings : landscapeMovementSettings;
}

// --- The queue

void MovementManager::AddMove(MovePtr move) {
    // The reference stays valid after the pointer has gone into the queue, because the queue then
    // owns the same object.
    Move& added = *move;
    _movesToExecute.push_back({latestMoveSequence, std::move(move)});

    // The first flight of a sequence decides how much faster all its flights are.
    if (latestMoveSequence == lastMoveSequenceForQuickMoves) {
        // Later moves of a sequence that has been decided copy its decrease and leave the clock
        // alone, so a run of five cards counts as one quick move.
        added.MaximumDurationDecrease = durationDecreaseForLastSequence;
        return;
    }
    // Cleared before the tests, so that a sequence which doesn't count can't inherit the decrease
    // of an earlier one.
    durationDecreaseForLastSequence = 0;
    const ContainerType origin = added.Origin();
    const bool counts =
        _game && _game->Rules->ShouldDecreaseMaximumDurationForQuickMovesInARow && !added.IsAutoComplete &&
        added.MoveType == MoveType::CHANGE_CONTAINER && origin != ContainerType::DECK &&
        !(added.OriginConnector == added.DestinationConnector) && origin != ContainerType::STOCK &&
        TypeOf(added.DestinationConnector) != ContainerType::STOCK;
    // A move that doesn't count leaves the sequence undecided: if a flip is added first, the
    // flight after it can still decide.
    if (!counts) return;
    const double now = Clock::Now();
    // Flights counted at 10.0 and 10.6 are 0.6 apart, so the second gets the decrease of 0.1. One
    // at 12.0 would be 1.4 later and get none.
    if (now - lastTimeAddedMove < TIME_BETWEEN_QUICK_MOVES)
        added.MaximumDurationDecrease = durationDecreaseForLastSequence = QUICK_MOVE_DECREASE;
    lastTimeAddedMove = now;
    lastMoveSequenceForQuickMoves = latestMoveSequence;
}

// The order matters. RememberSpreads looks for moves that carry the number being filled, so it
// must run before the number rises; the check starts sequences below that number, so it must run
// after.
void MovementManager::FlushMovement() {
    RememberSpreads();
    ++latestMoveSequence;
    CheckIfShouldExecuteNextSequence();
}

// By the time the sequence is played, the cards may have moved on: a completed run leaves at once.
void MovementManager::RememberSpreads() {
    // One snapshot for each view, shared by the moves of this sequence, so that they agree on how
    // a container is to look.
    std::map<const BaseSolitaireObjectUIConnector*, SpreadPtr> spreads;
    const auto spreadOf = [&](const Ref<BaseSolitaireObjectUIConnector>& view) {
        SpreadPtr& spread = spreads[view.get()];
        // A missing view or one without a container keeps a null spread.
        if (!spread && ContainerOf(view)) spread = std::make_shared<const Spread>(view->CurrentSpread());
        return spread;
    };
    // Numbers never fall along the queue, so the walk starts at the newest move and can stop at
    // the first older one.
    for (auto queued = _movesToExecute.rbegin(); queued != _movesToExecute.rend(); ++queued) {
        if (queued->sequence < latestMoveSequence) break;
        Move& move = *queued->move;
        if (move.MoveType != MoveType::CHANGE_CONTAINER) continue;
        move.OriginSpread = spreadOf(move.OriginConnector);
        move.DestinationSpread = spreadOf(move.DestinationConnector);
    }
}

void MovementManager::CheckIfShouldExecuteNextSequence() {
    // A move that isn't to be waited for doesn't hold up the next sequence, though it still keeps
    // IsMovementInProgress true in the line below.
    if (ShouldWaitForMovesToComplete()) return;
    IsMovementInProgress = !AreAllMovesCompleted();
    const auto isLater = [this](const Queued& queued) {
        return queued.sequence > _currentlyExecutingMoveSequence;
    };
    // Looks for the next number present in the queue, not for the current number plus one, because
    // a flush without moves leaves a gap.
    const auto next = std::find_if(_movesToExecute.begin(), _movesToExecute.end(), isLater);
    // The sequence that is still being filled doesn't start before its flush.
    if (next != _movesToExecute.end() && next->sequence < latestMoveSequence) {
        // The number and the flag must be set before Start: the sequence may finish inside that
        // call and come back to this method.
        _currentlyExecutingMoveSequence = next->sequence;
        IsMovementInProgress = true;
        Start(PlaySequence(_currentlyExecutingMoveSequence));
    }
    // The lambda reads the playing number afresh, so this holds even if Start has just moved it
    // on. Moves that await their flush also count as later and suppress the offer.
    if (!IsMovementInProgress && std::none_of(_movesToExecute.begin(), _movesToExecute.end(), isLater))
        Screen().ShowAutoCompleteIfShouldShow();
    DeleteOldMoves();
}

void MovementManager::DeleteOldMoves() {
    const bool isAutoComplete = _game && _game->GameState == SolitaireGameState::AUTO_COMPLETE;
    while (!_movesToExecute.empty()) {
        const Queued& oldest = _movesToExecute.front();
        // Moves of the playing sequence stay even when completed, since the questions about that
        // sequence search the queue.
        if (oldest.sequence >= _currentlyExecutingMoveSequence) break;
        // During autocomplete the first unfinished old move stops the clearing, and it shields
        // those behind it. Otherwise an old move leaves the queue even if it is unfinished.
        if (isAutoComplete && !oldest.move->IsCompleted) break;
        _movesToExecute.pop_front();
    }
}

// --- A sequence

// Starting a move may complete it, and with it the sequence, and begin the next one at once.
Routine MovementManager::PlaySequence(int sequence) {
    // The routine keeps its own pointers, because the queue can grow or shrink while it waits, and
    // a move dropped from the queue must live on here.
    std::vector<MovePtr> moves;
    for (const Queued& queued : _movesToExecute) {
        if (queued.sequence == sequence) moves.push_back(queued.move);
    }
    MovePtr last;
    for (const MovePtr& move : moves) {
        if (move->DelayBeforeMove > 0) co_await Seconds(move->DelayBeforeMove);
        if (move->IsCompleted) continue;  // the move was cut short before its turn
        // Stays false if PlayMove breaks off early. The move is then reported as done below,
        // unless it was completed before the failure, so that it isn't reported twice.
        bool hasBegun = false;
        Guarded(*this, "PlayMove", [&] {
            PlayMove(move);
            hasBegun = true;
        });
        // A move that failed to start counts as done, so that it doesn't hold up the others.
        if (!hasBegun && !move->IsCompleted) Screen().MoveCompleted(*move);
        // The follow-up is told of the last move that carried a card elsewhere or came from the
        // wand. Flips are passed over, and a sequence of flips alone hands over null.
        const bool isFlip = move->MoveType == MoveType::FLIP || move->MoveType == MoveType::INSTANT_FLIP;
        if (!isFlip && (move->IsMagicWandMove || !(move->DestinationConnector == move->OriginConnector)))
            last = move;
        if (move->DelayAfterMove > 0) co_await Seconds(move->DelayAfterMove);
        // Tested after each move and its delay, since the move that wins need not be the last of
        // the sequence.
        PlayWinSoundIfWon(*move);
    }
    // No follow-up move is made while all movement is being cut short.
    if (_game && !_terminating) _game->TryToMakeFollowUpIfPossible(last.get());
}

void MovementManager::PlayMove(const MovePtr& move) {
    if (move->MoveType == MoveType::CHANGE_CONTAINER) {
        // The target must be known first: SetHome takes it, and the duration below is measured
        // from the way to it.
        move->UpdateMoveDestinationPosition();
        move->CardConnector->SetHome(*move->DestinationConnector, move->DestinationPosition);
    }
    // Needed before the containers are redrawn, because they adjust over the same time as the card
    // flies. For hints and flips ExecuteMove replaces this value.
    move->Duration = CalcMovementDuration(*move);
    if (move->MoveType != MoveType::HINT) {
        if (!move->IsDuringDeal && Screen().ShouldMarkUndraggableCards())
            Screen().MarkDraggableCardsWithDuration(false, move->Duration);
        // The neighbours are handled before the start, because starting a move may complete it at
        // once and begin the next sequence.
        RedrawRelevantContainersBeforeMovingCard(*move);
    }
    ExecuteMove(move);
    // The front order is set after the start, so that the cards that lay over the moved card end
    // up in front.
    if (move->IsMagicWandMove) RedrawRelevantContainersAfterMagicWand(*move);
}

void MovementManager::PlayWinSoundIfWon(const Move& move) {
    // The flag lets the sound through once per game; InitializeForNewGame clears it.
    if (_wasGameWonSoundPlayed || _terminating || !_game || !_game->IsGameWon()) return;
    if (!_movesToExecute.empty()) {
        const Queued& newest = _movesToExecute.back();
        // The last pair or run leaves only after the move that completed it; the win is heard then.
        if (newest.sequence > _currentlyExecutingMoveSequence) return;
        // When the wand takes several cards, the newest queued move alone may sound the win.
        if (move.IsMagicWandMove && newest.move.get() != &move) return;
    }
    Screen().PlaySFX(SoundableActions::END_GAME_CARDS_DANCE);
    _wasGameWonSoundPlayed = true;
}

void MovementManager::ExecuteMove(const MovePtr& move) {
    // Set before the start, because a move that completes at once clears the flag; set afterwards,
    // it would mark a finished move as executing. The questions about future moves also rely on
    // it.
    move->SetIsExecuting();
    switch (move->MoveType) {
        case MoveType::CHANGE_CONTAINER:
            move->CardConnector->StartMovement(move);
            break;
        case MoveType::HINT:
            // Replaces the general duration from PlayMove, which uses the gameplay speeds and
            // limits.
            move->Duration = HintDuration(*move);
            move->CardConnector->StartMovement(move);
            break;
        case MoveType::FLIP:
            move->Duration = FlipDuration();
            move->CardConnector->Flip(move);
            break;
        case MoveType::INSTANT_FLIP:
            move->Duration = 0;
            move->CardConnector->Flip(move);
            break;
    }
}

// --- How long it takes

float MovementManager::FlipDuration() const {
    // A flip takes as long as the flight that it belongs to.
    const auto flight =
        std::find_if(_movesToExecute.begin(), _movesToExecute.end(), [this](const Queued& queued) {
            // The first flight of the playing sequence sets the pace, wherever the flip stands in
            // the sequence.
            return queued.sequence == _currentlyExecutingMoveSequence &&
                   queued.move->MoveType == MoveType::CHANGE_CONTAINER;
        });
    float duration = defaultDurationOfFlipAnimation;
    if (flight != _movesToExecute.end()) {
        duration = flight->move->Duration;
        if (duration == 0) {  // it has not begun yet
            // A flight gets its target when it is played, so it is worked out early here;
            // otherwise the way would be measured to an outdated place.
            flight->move->UpdateMoveDestinationPosition();
            duration = CalcMovementDuration(*flight->move);
        }
    }
    // The limits also apply to the default, and to a slow flight: one of 1.0 with a maximum of 0.4
    // gives a flip of 0.4.
    return std::clamp(duration, minDurationOfFlipAnimation, maxDurationOfFlipAnimation);
}

float MovementManager::HintDuration(const Move& move) const {
    const MovementSettings& settings = CurrentOrientationMovementSettings();
    const Singletons& registry = Registry();
    const Vector2 way = move.DestinationPosition - move.CardConnector->Rect().Position();
    // Distance counts as a share of the screen's diagonal, so the same relative way takes equally
    // long on small and large screens.
    const float distance = way.Length() / registry.LayoutManager->ScreenDiagonal;
    const GameManager* games = registry.GameManager.get();
    if (games && games->OnboardingActive()) {
        // Onboarding hints have a maximum but no minimum, and the option for fast hints doesn't
        // affect them.
        return std::clamp(distance / settings.speedDuringOnboardingHint, 0.0f,
                          settings.maxDurationOfOnboardingHintAnimation);
    }
    const float factor = registry.OptionsManager->IsFastHintsOn ? 1 : slowHintSpeedMultiplier;
    return std::clamp(distance / (settings.speedDuringHint * factor),
                      settings.minimumDurationOfHintAnimation * factor,
                      settings.maximumDurationOfHintAnimation * factor);
}

namespace {

// The curves to the foundations of a Spider have times of their own.
std::optional<float> DurationOfCurve(CardsMovementType path) {
    if (path == CardsMovementType::UPWARDS_ARC) return 0.38f;
    if (path == CardsMovementType::SCATTERED_STREAK) return 0.5f;
    return std::nullopt;
}

// No value means that the time has to be worked out from the distance.
std::optional<float> DurationOfWand(CardsMovementType path) {
    switch (path) {
        case CardsMovementType::MAGIC_WAND:
        case CardsMovementType::MAGIC_WAND_WITH_FLIP:
            return 1.0f;
        case CardsMovementType::MAGIC_WAND_SPIDER:
        case CardsMovementType::MAGIC_WAND_SPIDER_WITH_FLIP:
            return 1.2f;
        default:
            return std::nullopt;
    }
}

}  // namespace

// Picks the time limits and a speed by the kind of move, then divides the way by the speed. Wand
// moves and the curves to a foundation have fixed times and return early, past the limits.
float MovementManager::CalcMovementDuration(const Move& move) const {
    using enum ContainerType;
    const MovementSettings& settings = CurrentOrientationMovementSettings();
    const BaseGameRules& rules = *_game->Rules;
    // A move without an origin container counts as coming from the deck and so gets the dealing
    // speed and limits.
    const ContainerType origin = move.Origin(), destination = TypeOf(move.DestinationConnector);
    const bool betweenStockAndWaste =
        (origin == STOCK && destination == WASTE) || (origin == WASTE && destination == STOCK);
    // Judged by the foundation rule and not by the family, so any game with automatic foundations
    // is treated this way.
    const bool isSpider = rules.MovingCardToFoundationRule == MovingCardToFoundationRule::AUTO;
    const bool isKlondikeOneCard =
        _game->SolitaireFamily == SolitaireFamily::KLONDIKE && rules.StockCardsAmountToDeal == 1;

    float least = settings.minimumDurationOfMovementAnimation;
    float most = settings.maximumDurationOfMovementAnimation;
    if (origin == DECK) {
        least = settings.minimumDurationOfDealingAnimation;
        most = settings.maximumDurationOfDealingAnimation;
    } else if (betweenStockAndWaste) {
        least = isKlondikeOneCard ? settings.minimumDurationOfStockToWasteMovementAnimationInKlondike1
                                  : settings.minimumDurationOfStockToWasteMovementAnimation;
    }
    // The decrease can't push the maximum below the quick one: 0.4 less 0.1 is 0.3, but with a
    // quick maximum of 0.35 the result is 0.35.
    most = std::max(most - move.MaximumDurationDecrease, settings.maximumDurationOfQuickMovesAnimation);

    float speed = settings.speedDuringGameplay;
    // The order of these cases decides. Dealing beats the wand, the wand beats stock and waste,
    // and those beat autocomplete, so a card from stock to waste keeps its speed while the game
    // completes itself.
    if (origin == DECK) {
        speed = settings.speedDuringDealing;
    } else if (const auto wand = DurationOfWand(move.MovementType)) {
        return *wand;
    } else if (betweenStockAndWaste) {
        speed = settings.speedMovingToWasteInKlondikeDuringGameplay;
    } else if (move.IsAutoComplete) {
        if (isKlondikeOneCard) {
            speed = destination == WASTE ? settings.speedMovingToWasteInKlondikeDuringAutocomplete
                                         : settings.speedDuringAutoCompleteWithStock;
        } else if (isSpider) {
            // A path without a time of its own falls through to the speed in the next line.
            if (const auto curve = DurationOfCurve(move.MovementType)) return *curve;
            speed = settings.speedDuringAutocompleteInSpider;
        } else {
            speed = settings.speedDuringAutoComplete;
        }
    } else if (move.DestinationConnector && destination != WASTE &&
               _game->SolitaireFamily == SolitaireFamily::PYRAMID) {
        // Covers flights to other containers than the waste, not just those to a foundation.
        speed = settings.speedMovingToFoundationInPyramid;
    } else if (isSpider && move.OriginConnector &&
               (origin == STOCK || (destination == STOCK && move.IsUndo))) {
        // Undoing a deal runs at the same speed as the deal itself.
        speed = settings.speedDuringDealFromStockInSpider;
    } else if (isSpider && destination == FOUNDATION) {
        // A regular path finds no fixed time here and keeps the gameplay speed.
        if (const auto curve = DurationOfCurve(move.MovementType)) return *curve;
    }

    const Vector2 way = move.DestinationPosition - move.CardConnector->Rect().Position();
    // A way of 500 on a diagonal of 2000 is 0.25; at speed 0.5 and scale 1 it takes 0.5. With
    // limits of 0.2 and 0.4 the result is 0.4. std::clamp won't do here, because it requires that
    // the minimum isn't above the maximum.
    const float duration =
        way.Length() / Registry().LayoutManager->ScreenDiagonal / speed * Screen().GetGameCanvasScale();
    // If the minimum is above the maximum, the minimum applies.
    return duration < least ? least : std::max(least, std::min(duration, most));
}

// --- The end of a move

void MovementManager::MoveCompleted(Move& completedMove) {
    const int sequence = FindSequenceNumberForMove(completedMove);
    // Marked before the question below; otherwise the last move would keep its own sequence open.
    completedMove.SetCompleted();
    if (IsSequenceCompleted(sequence)) SequenceCompleted(completedMove);
}

void MovementManager::SequenceCompleted(Move& completedMove) {
    // The screen hears of the end first, because the check may clear old moves from the queue and
    // start the next sequence.
    Screen().MoveSequenceCompleted(completedMove);
    CheckIfShouldExecuteNextSequence();
}

// --- Questions

int MovementManager::FindSequenceNumberForMove(const Move& move) const {
    for (const Queued& queued : _movesToExecute) {
        if (queued.move.get() == &move) return queued.sequence;
    }
    // No queued move carries -1, so IsSequenceCompleted answers true for it. A move that has
    // already left the queue is thus treated as a finished sequence of its own.
    return -1;
}

bool MovementManager::IsSequenceCompleted(int sequenceNumber) const {
    // Flips count as well as flights, and a move that was terminated but not completed keeps the
    // sequence open.
    return std::all_of(_movesToExecute.begin(), _movesToExecute.end(), [&](const Queued& queued) {
        return queued.sequence != sequenceNumber || queued.move->IsCompleted;
    });
}

bool MovementManager::AreAllMovesCompleted() const {
    // Later sequences are left out, so this can be true while moves are still waiting in the
    // queue.
    return std::all_of(_movesToExecute.begin(), _movesToExecute.end(), [this](const Queued& queued) {
        return queued.sequence > _currentlyExecutingMoveSequence || queued.move->IsCompleted;
    });
}

bool MovementManager::ShouldWaitForMovesToComplete() const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(), [this](const Queued& queued) {
        // Differs from AreAllMovesCompleted by the last condition: a move that isn't waited for is
        // no obstacle.
        return queued.sequence <= _currentlyExecutingMoveSequence && !queued.move->IsCompleted &&
               queued.move->ShouldWaitUntilDone;
    });
}

// Whether the move is unfinished and belongs to the sequence that is playing, or to a later one.
bool MovementManager::IsStillToCome(const Queued& queued) const {
    // Unfinished moves of older sequences don't count, although they may still be flying.
    return queued.sequence >= _currentlyExecutingMoveSequence && !queued.move->IsCompleted &&
           !queued.move->IsTerminated;
}

bool MovementManager::AreThereAnyMovesToExecute() const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(),
                       [this](const Queued& queued) { return IsStillToCome(queued); });
}

bool MovementManager::IsToChange(const BaseSolitaireObjectUIConnector& container) const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(), [&](const Queued& queued) {
        const Move& move = *queued.move;
        // Moves that have started are left out, since their containers were already redrawn when
        // they began. Flips and hints don't count.
        return IsStillToCome(queued) && !move.IsExecuting && move.MoveType == MoveType::CHANGE_CONTAINER &&
               (move.OriginConnector == &container || move.DestinationConnector == &container);
    });
}

bool MovementManager::AreThereFutureMovesFromOriginContainer(const Move& move) const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(), [&](const Queued& queued) {
        const Move& other = *queued.move;
        // Compares containers, not views, and takes in moves of any type. The test for an origin
        // view keeps a move without one from matching another missing container.
        return &other != &move && IsStillToCome(queued) && !other.IsExecuting && other.OriginConnector &&
               ContainerOf(other.OriginConnector) == ContainerOf(move.OriginConnector);
    });
}

bool MovementManager::AreThereFutureMovesToDestinationContainer(const Move& move) const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(), [&](const Queued& queued) {
        const Move& other = *queued.move;
        // The mirror of the method above, for the container where the card arrives.
        return &other != &move && IsStillToCome(queued) && !other.IsExecuting && other.DestinationConnector &&
               ContainerOf(other.DestinationConnector) == ContainerOf(move.DestinationConnector);
    });
}

bool MovementManager::DoesCardHaveUncompletedMovement(const CardUIConnector* cardUIConnector) const {
    return std::any_of(_movesToExecute.begin(), _movesToExecute.end(), [&](const Queued& queued) {
        // Wider than IsStillToCome: it takes in flips, older sequences and terminated moves that
        // were not completed.
        return queued.move->CardConnector == cardUIConnector && !queued.move->IsCompleted;
    });
}

MovementManager::CardViews MovementManager::GetCardsWithUncompletedFlip() const {
    CardViews views;
    for (const Queued& queued : _movesToExecute) {
        const Move& move = *queued.move;
        // Instant flips are left out. A card with two open flips appears twice in the list.
        if (move.MoveType == MoveType::FLIP && !move.IsCompleted && !move.IsTerminated && move.CardConnector)
            views.push_back(move.CardConnector.get());
    }
    return views;
}

// --- Containers round a flight

void MovementManager::RedrawRelevantContainersBeforeMovingCard(const Move& move) {
    if (move.MoveType != MoveType::CHANGE_CONTAINER) return;
    // The last move into a container redraws it. If three cards go to one pile, the first two find
    // another still to come, and the third moves the pile into its final shape.
    if (!AreThereFutureMovesToDestinationContainer(move))
        move.DestinationConnector->Show(move.DestinationSpread, move.Duration);
    // While a game completes itself, what is left of its piles stays where it is.
    const bool isAutoComplete = _game->GameState == SolitaireGameState::AUTO_COMPLETE &&
                                _game->Rules->MovingCardToFoundationRule != MovingCardToFoundationRule::AUTO;
    // Games whose foundations fill automatically are exempt from that rule, so their piles close
    // up even during autocomplete. A move within one container was already handled above.
    if (!isAutoComplete && move.OriginSpread && !(move.DestinationConnector == move.OriginConnector) &&
        !AreThereFutureMovesFromOriginContainer(move))
        move.OriginConnector->Show(move.OriginSpread, move.Duration);
}

void MovementManager::RedrawRelevantContainersAfterMagicWand(const Move& move) {
    const auto bringToFront = [](const Card* card) {
        if (auto* view = card->CardUIConnector.get()) view->GetObject().MoveLast();
    };
    // In an undo the destination's cards come to the front first and the origin's after them, so
    // the origin's end up on top.
    if (move.IsUndo && ContainerOf(move.DestinationConnector)) {
        for (const Card* card : move.DestinationConnector->Container->Cards) bringToFront(card);
    }
    if (ContainerOf(move.OriginConnector)) {
        const BaseSolitaireObject* origin = move.OriginConnector->Container;
        for (const Card* card : origin->Cards) {
            // Cards from the moved card's old place onwards are raised in their own order, which
            // keeps them properly stacked.
            if (card->Position >= move.CardOriginPosition) bringToFront(card);
        }
        // Walks from the newest move to the oldest, so that among the cards still to leave this
        // container, the one that goes next ends in front. Cards from below the old place are left
        // alone.
        for (auto queued = _movesToExecute.rbegin(); queued != _movesToExecute.rend(); ++queued) {
            const Move& other = *queued->move;
            if (&other != &move && IsStillToCome(*queued) && !other.IsExecuting &&
                ContainerOf(other.OriginConnector) == origin &&
                other.CardOriginPosition >= move.CardOriginPosition && other.CardConnector)
                other.CardConnector->GetObject().MoveLast();
        }
    }
    // A flight has had its containers redrawn before it began; a flip by the wand had not, so its
    // container follows here.
    if (move.MoveType != MoveType::FLIP && move.MoveType != MoveType::INSTANT_FLIP) return;
    const Card* card = move.CardConnector ? move.CardConnector->Card : nullptr;
    // The container is the one where the card lies now, which may be none.
    auto* view = card && card->Container ? card->Container->UIConnector() : nullptr;
    if (!view) return;
    // A pile takes a fixed 0.3 to adjust; other containers take as long as the flip, which is 0
    // for an instant one.
    view->Redraw(card->ContainerType() == ContainerType::PILE ? 0.3f : move.Duration);
}

// --- For developers

std::string MovementManager::Debug_PrintMovesData() const {
    // The trailing comma is wanted: another entry or the queue's length follows.
    const auto name = [](const CardUIConnector& view) {
        return EnumName(view.Card->Suit) + "/" + EnumName(view.Card->Rank) + ", ";
    };
    std::string text;
    for (size_t i = 0; i < _draggedCards.size(); ++i)
        text += "Dragged card " + std::to_string(i) + ": " + name(*_draggedCards[i]);
    for (const Queued& queued : _movesToExecute) {
        if (queued.sequence >= _currentlyExecutingMoveSequence && !queued.move->IsCompleted &&
            queued.move->CardConnector)
            text += "Moved card: " + name(*queued.move->CardConnector);
    }
    // The length counts the whole queue, with completed moves that aren't listed above it.
    return text + "MovesToExecute.length=" + std::to_string(_movesToExecute.size());
}
